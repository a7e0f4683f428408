import { weakMapMemoize } from '@reduxjs/toolkit';
import { areDeepEqual, ERRORS } from 'core';
import { useGlobalUserId } from 'halvora-auth';
import {
  CONTENT_PADDING,
  createIcon,
  Segment,
  type SegmentOption,
  SIDE_PADDING,
  Skeleton,
  SvgNames,
  useSpaceBesideColumn,
} from 'halvora-components';
import {
  InfiniteScrollList,
  InfoElement,
  PullToRefreshContext,
  PullToRefreshControl,
  RetryElement,
  useRefetch,
  WithPullToRefreshProvider,
} from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { getPathWithParams, SearchContext, useHistory } from 'halvora-navigation';
import { useFocused } from 'hooks';
import { Compass } from 'phosphor-react-native/src/icons/Compass';
import { type ComponentType, memo, type ReactNode, useContext, useEffect, useMemo, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { useSelector } from 'react-redux';
import { EMITTER_ELEMENT_CREATE } from '../../data/common/vocabulary';
import { NavigationPaths } from '../../pages/paths';
import type { RootState } from '../../store';
import { CardButton } from '../cards/CardButton';
import { useHeaderAction } from '../useHeaderAction';
import { CATALOGUES, type Listed, type ListedKind } from './catalogue';
import type { ListFilters } from './filters';
import { useCumulativeList } from './useCumulativeList';
import { useItemsListLookup } from './useItemsListLookup';

const CompassIcon = createIcon(Compass);
const WHOLE_CATALOGUE: ListFilters = { public: 'true' };
/**
 * How many earlier pages of the results stay up to date. Each needs a Firestore listener, and `listenerPool` only has 100.
 * The user's own elements are on the first pages.
 */
const LIVE_PAGES = 10;

export const CardsLoading = ({ height, count = 4 }: { height: number; count?: number }) => (
  <View style={styles.placeholders}>
    {Array.from({ length: count }, (_, index) => (
      <Skeleton key={index} height={height} radius={16} />
    ))}
  </View>
);

/** Returns the options to search either the catalogue or the user's own elements. */
function usePublicFields() {
  const { t } = useTranslate();
  return useMemo(
    (): SegmentOption<'true' | 'false'>[] => [
      { label: t('DISCOVER'), value: 'true', iconLeft: CompassIcon },
      { label: t('LIBRARY'), value: 'false', iconLeft: SvgNames.Bookmark },
    ],
    [t],
  );
}

interface ElementSearchProps<Kind extends ListedKind> {
  kind: Kind;
  onAdd?: (element: Listed[Kind]) => void;
  /** Shown as long as the user doesn't search. By default, this is the whole catalogue. */
  children?: (showCatalogue: () => void) => ReactNode;
}

/** Searches the catalogue or the user's own elements. The search box is in the header. */
export const ElementSearch = WithPullToRefreshProvider(function Search<Kind extends ListedKind>({
  kind,
  onAdd,
  children,
}: ElementSearchProps<Kind>) {
  const { t } = useTranslate();
  const { push } = useHistory();
  const beside = useSpaceBesideColumn();
  const isFocused = useFocused();
  const providerId = useGlobalUserId();
  const { registerSearchCallback } = useContext(SearchContext);
  const { useFilters, lookup, createPath, createText, cardHeight } = CATALOGUES[kind];
  const { filters, filter, controls } = useFilters();
  const activeFilters = filter || children ? filters : WHOLE_CATALOGUE;
  const found = useItemsListLookup(`${kind}s`, lookup, activeFilters);
  useRefetch(found.refetch);

  useEffect(() => {
    if (isFocused) registerSearchCallback(controls.onChangeName);
  }, [isFocused, registerSearchCallback, controls]);

  const create = () => push(getPathWithParams(NavigationPaths[createPath], { providerId }));
  useHeaderAction(EMITTER_ELEMENT_CREATE, create);

  const showResult = () => {
    if (found.ids.length || found.isContinued) return <FoundList kind={kind} found={found} onAdd={onAdd} />;
    if (!found.hasFailed && found.loading) return <CardsLoading height={cardHeight} />;
    return (
      <ScrollView refreshControl={<PullToRefreshControl />} keyboardShouldPersistTaps="handled" style={styles.whole}>
        <View role="alert" aria-live="polite">
          {found.hasFailed ? (
            <RetryElement />
          ) : (
            <InfoElement error={ERRORS.NO_CONTENT} onAction={create} buttonText={t(createText)} />
          )}
        </View>
      </ScrollView>
    );
  };

  return (
    <View style={styles.whole}>
      <View style={styles.choice}>
        <Segment
          size="small"
          role="primary"
          items={usePublicFields()}
          selected={filters.public ?? 'true'}
          onChange={controls.onChangePublic}
          style={styles.segment}
        />
      </View>
      {!filter && children ? (
        <View style={[styles.whole, { marginHorizontal: -beside }]}>
          <ScrollView
            refreshControl={<PullToRefreshControl />}
            keyboardShouldPersistTaps="handled"
            style={styles.whole}
            contentContainerStyle={[styles.idle, { paddingHorizontal: beside }]}
          >
            {children(() => controls.onChangePublic('true', true))}
          </ScrollView>
        </View>
      ) : (
        showResult()
      )}
    </View>
  );
});

interface FoundListProps<Kind extends ListedKind> extends Pick<ElementSearchProps<Kind>, 'kind' | 'onAdd'> {
  found: ReturnType<typeof useItemsListLookup>;
}

/** Reads one page of the results, and the user's own versions of its elements (forks). */
function useFoundPage<Kind extends ListedKind>(kind: Kind, ids: readonly string[]) {
  const { useList, idsKey } = CATALOGUES[kind];
  const params = useMemo(() => (ids.length ? { query: { [idsKey]: ids, limit: ids.length } } : null), [ids, idsKey]);
  return useList(params, { ofAnyUser: true, loadingOnce: true });
}

/** Keeps an earlier page up to date in the store, where `FoundItem` selects the forks. */
function EarlierPage({ kind, ids }: { kind: ListedKind; ids: readonly string[] }) {
  useFoundPage(kind, ids);
  return null;
}

function FoundList<Kind extends ListedKind>({ kind, found, onAdd }: FoundListProps<Kind>) {
  const { ids, isContinued } = found;
  const [pages, setPages] = useState([ids]);
  if (pages.at(-1) !== ids) setPages(isContinued ? [...pages, ids] : [ids]);
  const { documents, isPrevious, error, refetch, ...list } = useFoundPage(kind, ids);
  const items = useCumulativeList(documents, isContinued, isPrevious);
  useRefetch(refetch);
  const loading = list.loading || !!isPrevious;
  return (
    <>
      {pages
        .slice(0, -1)
        .slice(0, LIVE_PAGES)
        .map((page, index) => (
          <EarlierPage key={index} kind={kind} ids={page} />
        ))}
      <FoundItems kind={kind} found={found} onAdd={onAdd} items={items} loading={loading} hasFailed={!!error} />
    </>
  );
}

interface FoundItemsProps extends Pick<FoundItemProps, 'kind' | 'onAdd'>, Pick<FoundListProps<ListedKind>, 'found'> {
  items: readonly Listed[ListedKind][];
  loading: boolean;
  hasFailed: boolean;
}

/**
 * Memoized, because `FoundList` renders whenever the user's own version of an element (fork) arrives, which only
 * changes one `FoundItem`.
 */
const FoundItems = memo(function FoundItems({ kind, found, onAdd, items, loading, hasFailed }: FoundItemsProps) {
  const providerId = useGlobalUserId();
  const beside = useSpaceBesideColumn();
  const { refreshing } = useContext(PullToRefreshContext);
  /** Whether the list still shows the results of the previous search. */
  const isOutdated = items.length > 0 && (found.isOutdated || (loading && !found.isContinued));
  return (
    <View style={[styles.whole, { marginHorizontal: -beside }, isOutdated && styles.outdated]}>
      <InfiniteScrollList
        items={items}
        keyField="id"
        Item={FoundItem}
        additionalProps={{ kind, providerId, onAdd }}
        onNext={loading ? undefined : found.onNext} // while loading, `items` are still the previous results
        accumulate={found.isContinued}
        startKey={JSON.stringify(found.requestedFilters)}
        refreshControl={<PullToRefreshControl />}
        style={styles.whole}
        contentStyle={[styles.found, { paddingHorizontal: beside }]}
        footer={
          found.hasFailed || hasFailed ? (
            <RetryElement />
          ) : !refreshing && (found.loading || loading) ? (
            <CardsLoading height={CATALOGUES[kind].cardHeight} count={items.length ? 1 : 4} />
          ) : null
        }
      />
    </View>
  );
});

interface FoundItemProps {
  item: Listed[ListedKind];
  kind: ListedKind;
  providerId: string | null;
  onAdd?: (element: never) => void;
}

/**
 * Compares two versions of an element, except for the time when they were stored. Memoized, because `useSelector`
 * compares the same two again whenever anything in the store changes.
 */
const isSameElement = weakMapMemoize(
  (a: object, b: object) => a === b || areDeepEqual({ ...a, persist: undefined }, { ...b, persist: undefined }),
);

/**
 * Selects the user's own version of the element (fork) from the store, because the list only updates the items of its
 * latest page after an edit. A fork that arrives for an unedited element has the same content, and causes no render.
 */
const FoundItem = memo(function FoundItem({ item: found, kind, providerId, onAdd }: FoundItemProps) {
  const { selectFork } = CATALOGUES[kind];
  const Card = CATALOGUES[kind].Card as ComponentType<Omit<FoundItemProps, 'kind' | 'onAdd'> & { action?: ReactNode }>;
  const item = useSelector((state: RootState) => (selectFork(found.id)(state) ?? found) as typeof found, isSameElement);
  return (
    <View style={[styles.row, kind !== 'meal' && styles.inset]}>
      <Card
        item={item}
        providerId={providerId}
        action={onAdd && <CardButton type="add" onPress={() => onAdd(item as never)} />}
      />
    </View>
  );
});

const styles = StyleSheet.create({
  whole: { flex: 1 },
  outdated: { opacity: 0.4 },
  choice: { paddingHorizontal: SIDE_PADDING, paddingBottom: 12 },
  segment: { marginVertical: 0 },
  idle: { paddingTop: 16, paddingBottom: CONTENT_PADDING, gap: 24 },
  found: { paddingTop: 4, paddingBottom: CONTENT_PADDING },
  // Padding instead of a gap: the list calculates positions from the heights of its rows alone.
  row: { paddingBottom: 16 },
  inset: { paddingHorizontal: SIDE_PADDING },
  placeholders: { paddingTop: 4, paddingHorizontal: SIDE_PADDING, gap: 16 },
});
