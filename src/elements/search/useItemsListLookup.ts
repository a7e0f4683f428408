import { createUuid } from 'core';
import { useDebounce } from 'halvora-components';
import { useEventEmitters } from 'halvora-elements';
import { EMITTER_CHANGE_LANGUAGE } from 'halvora-localization';
import { FIREBASE_IN_ARRAY_ITEMS_LIMIT as WINDOW } from 'queries';
import { useCallback, useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { useStoreDispatch } from 'store';
import type { createElementRequests, LookupReply } from '../../data/common/requests';
import { type SliceName, selectRequestState } from '../../data/common/slices';
import { EMITTER_ELEMENT_EDITED, EMITTER_ELEMENTS_CHANGED } from '../../data/common/vocabulary';
import type { RootState } from '../../store';
import type { ListFilters } from './filters';

export type Lookup = ReturnType<typeof createElementRequests>['lookup'];

/** A page of the results. The backend identifies it by how many of the user's and of the other elements came before. */
interface Page {
  readonly filters: ListFilters;
  readonly paginatedForks: number;
  readonly paginatedBase: number;
}

interface Answer extends Pick<LookupReply, 'allIds' | 'paginatedForks' | 'paginatedBase'> {
  readonly page: Page;
  /** The hook returns ten of `allIds` at a time, starting at this index. */
  readonly start: number;
}

interface Search {
  /** The last page that was requested. */
  readonly page: Page;
  readonly failed?: boolean;
  /** The response for `page` or, until that arrives, the previous response. */
  readonly answer?: Answer;
}

const firstPage = (filters: ListFilters): Page => ({ filters, paginatedForks: 0, paginatedBase: 0 });
const isLater = ({ paginatedForks, paginatedBase }: Page) => paginatedForks + paginatedBase > 0;
const isFull = (count: number) => count > 0 && count % WINDOW === 0;
const getNextPage = ({ page: { filters }, paginatedForks, paginatedBase }: Answer): Page | undefined =>
  isFull(paginatedForks) || isFull(paginatedBase) ? { filters, paginatedForks, paginatedBase } : undefined;

/**
 * Searches with the given filters and returns the ids of one page of results, at most ten. It keeps the previous page
 * until the next one arrives.
 */
export function useItemsListLookup(collection: SliceName, lookup: Lookup, filters: ListFilters) {
  const dispatch = useStoreDispatch();
  const { getState } = useStore<RootState>();
  const [{ page, failed, answer }, setSearch] = useState<Search>({ page: firstPage(filters) });
  const latestId = useRef<string>(undefined);
  /**
   * The ids found with these filters so far. If the user edits an element that isn't among them, it may match now, so
   * the search is repeated.
   */
  const found = useRef(new Set<string>()).current;
  /** The ids on all pages since the latest first page. */
  const listed = useRef(new Set<string>()).current;
  /** The found elements that the user has edited since the first page arrived. */
  const edited = useRef(new Set<string>()).current;
  const hasFilters = Object.keys(filters).length > 0;
  const isTyping = useDebounce(filters) !== filters;

  const requestPage = useCallback(
    async function request(nextPage: Page, cache?: { clear: boolean }): Promise<void> {
      const requestId = createUuid();
      latestId.current = requestId;
      setSearch((before) => ({ page: nextPage, answer: before.answer }));
      const { filters: fields, paginatedForks, paginatedBase } = nextPage;
      if (!isLater(nextPage)) edited.clear();
      // The backend counts an edited element of the catalogue among the user's own, so the elements after it move up.
      // Start the page earlier by as many, or it would skip the first ones. It then contains known elements again.
      const moved = Math.min(edited.size, paginatedBase);
      const counters = { paginatedForks, paginatedBase: paginatedBase - moved };
      const offset = counters.paginatedForks + counters.paginatedBase;
      const query = { offset, limit: WINDOW, ...counters, ...fields };
      const reply = await dispatch(lookup({ query, cache }, requestId));
      if (latestId.current !== requestId) return;
      // Forget the results of the previous filters. The user would take them for results of the current ones.
      if (!reply)
        return setSearch(({ answer: previous }) => ({
          page: nextPage,
          failed: true,
          answer: previous?.page.filters === fields ? previous : undefined,
        }));
      const { result } = reply;
      if (!isLater(nextPage)) listed.clear();
      const allIds = result.allIds.filter((id) => !listed.has(id));
      for (const id of allIds) {
        found.add(id);
        listed.add(id);
      }
      const answer = { ...result, allIds, paginatedBase: result.paginatedBase + moved, page: nextPage, start: 0 };
      // After a page without new elements, the list would not request another one.
      const following = result.allIds.length && !allIds.length ? getNextPage(answer) : undefined;
      if (following) return request(following);
      setSearch({ page: nextPage, answer });
    },
    [lookup, dispatch, found, listed, edited],
  );
  const searchAgain = async (cache?: { clear: boolean }) => {
    if (hasFilters) await requestPage(firstPage(filters), cache);
  };

  useEffect(() => {
    found.clear();
    if (!hasFilters) setSearch({ page: firstPage(filters) });
    else if (!isTyping) void requestPage(firstPage(filters));
    return () => {
      const { current: requestId = '' } = latestId;
      latestId.current = undefined;
      selectRequestState(collection)(requestId)(getState()).cancelTokenSource?.cancel();
    };
  }, [filters, hasFilters, isTyping, requestPage, collection, getState, found]);

  useEventEmitters(EMITTER_ELEMENTS_CHANGED, (changed: SliceName) => {
    if (changed === collection) void searchAgain();
  });
  useEventEmitters(EMITTER_ELEMENT_EDITED, ({ slice, id }: { slice: SliceName; id: string }) => {
    if (slice !== collection) return;
    if (found.has(id)) edited.add(id);
    else if (filters.public === 'false') {
      found.add(id); // otherwise, each edit of an element that the filters exclude would repeat the search
      void searchAgain({ clear: true });
    }
  });
  // The backend searches for names in the user's language, so another language has other results.
  useEventEmitters(EMITTER_CHANGE_LANGUAGE, () => void searchAgain({ clear: true }));

  const isCurrent = page.filters === filters;
  const isAnswered = isCurrent && answer?.page === page;
  const hasFailed = isCurrent && !!failed;
  const ids = useMemo(() => answer?.allIds.slice(answer.start, answer.start + WINDOW) ?? [], [answer]);

  return {
    ids,
    /** The filters of the last request. While the user is typing, they differ from the current ones. */
    requestedFilters: page.filters,
    hasFailed,
    loading: hasFilters && !isAnswered && !hasFailed,
    /** Whether `ids` are still the results of earlier filters. */
    isOutdated: !!answer && answer.page.filters !== filters,
    /** True if `ids` is the next page of the same results, and false if it replaces the earlier ids. */
    isContinued: !!answer && (answer.start > 0 || isLater(answer.page)),
    onNext: isAnswered
      ? () => {
          const start = answer.start + WINDOW;
          const next = getNextPage(answer);
          if (start < answer.allIds.length) setSearch({ page, answer: { ...answer, start } });
          else if (next) void requestPage(next);
        }
      : undefined,
    /** Repeats the search, or only requests the page that has failed. */
    refetch: () => (hasFailed ? requestPage(page, { clear: true }) : searchAgain({ clear: true })),
  };
}
