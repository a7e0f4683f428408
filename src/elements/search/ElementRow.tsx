import { useGlobalUserId } from 'halvora-auth';
import { LinkButton, SIDE_PADDING, Skeleton, Strip, useArrows } from 'halvora-components';
import { InfoElement, SectionHeader, useRefetch } from 'halvora-elements';
import { type TextKey, useTranslate } from 'halvora-localization';
import { memo, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import { CardButton } from '../cards/CardButton';
import { IMAGE_CARD_HEIGHT, ImageCard, type ImageCardItem, useImageCardWidth } from '../cards/ImageCard';
import { CATALOGUES, type Listed } from './catalogue';

type RowKind = 'diet' | 'plan' | 'recipe';

interface ElementRowProps<Kind extends RowKind> {
  kind: Kind;
  title: TextKey;
  /** "desc" shows the newest elements, "asc" the oldest ones. */
  order: 'desc' | 'asc';
  limit: number;
  onMore?: () => void;
  onAdd?: (element: Listed[Kind]) => void;
}

export function ElementRow<Kind extends RowKind>({ kind, title, order, limit, onMore, onAdd }: ElementRowProps<Kind>) {
  const { t } = useTranslate();
  const providerId = useGlobalUserId();
  const width = useImageCardWidth();
  const { arrow } = useArrows();
  const params = useMemo(
    () => ({ query: { limit, orderBy: 'createdAt', orderByDirection: order, public: 'true' } }),
    [limit, order],
  );
  const { items, loading, error, refetch } = CATALOGUES[kind].useList(params, { loadingOnce: true });
  useRefetch(refetch);
  if (error) return onMore ? <InfoElement /> : null; // a row without `onMore` is only a suggestion, so hide it
  if (!loading && !items.length) return null;
  return (
    <View>
      <View style={styles.header}>
        <SectionHeader
          title={t(title)}
          additional={
            onMore && (
              <LinkButton iconRight={arrow} iconSize={16} onPress={onMore}>
                {t('MORE')}
              </LinkButton>
            )
          }
        />
      </View>
      <Strip toPageEdge inset={SIDE_PADDING} contentContainerStyle={{ paddingBottom: 8 }}>
        {items.length
          ? items.map((element) => (
              <RowCard
                key={element.id}
                kind={kind}
                element={element}
                providerId={providerId}
                onAdd={onAdd as RowCardProps['onAdd']}
              />
            ))
          : [0, 1].map((index) => (
              <View key={index} style={{ width }}>
                <Skeleton height={IMAGE_CARD_HEIGHT} radius={20} />
              </View>
            ))}
      </Strip>
    </View>
  );
}

interface RowCardProps {
  kind: RowKind;
  element: Listed[RowKind];
  providerId: string | null;
  onAdd?: (element: Listed[RowKind]) => void;
}

/**
 * Memoized, because the user's own versions of the elements (forks) arrive one by one, and each should only render its
 * card.
 */
const RowCard = memo(function RowCard({ kind, element, providerId, onAdd }: RowCardProps) {
  return (
    <ImageCard
      item={{ kind, element } as ImageCardItem}
      providerId={providerId}
      action={onAdd && <CardButton type="add" onPress={() => onAdd(element)} />}
    />
  );
});

const styles = StyleSheet.create({
  header: { paddingHorizontal: SIDE_PADDING },
});
