import { useEventEmitters } from 'halvora-elements';
import { FIREBASE_IN_ARRAY_ITEMS_LIMIT as WINDOW } from 'queries';
import { useEffect, useMemo, useState } from 'react';
import { useStore } from 'react-redux';
import { createUuid } from 'requests';
import { useStoreDispatch } from 'store';
import { type SliceName, selectRequestState } from '../../data/common/live';
import type { createElementRequests, LookupReply } from '../../data/common/requests';
import { EMITTER_ELEMENTS_CHANGED } from '../../data/common/vocabulary';
import type { RootState } from '../../store';
import type { ListFilters } from './filters';

const TYPING_PAUSE = 500;

export type Lookup = ReturnType<typeof createElementRequests>['lookup'];

/** One page of the service's answer, asked for by how much came before it. */
interface Page {
  readonly filters: ListFilters;
  readonly paginatedForks: number;
  readonly paginatedBase: number;
  /** Does not wait until the user has stopped typing. */
  readonly atOnce?: boolean;
  /** Asks anew, whatever was answered before, and tells when that has come to an end. */
  readonly onEnd?: () => void;
}

interface Answer extends Pick<LookupReply, 'allIds' | 'paginatedForks' | 'paginatedBase'> {
  readonly page: Page;
}

const firstPage = (filters: ListFilters): Page => ({ filters, paginatedForks: 0, paginatedBase: 0 });
const isLater = ({ paginatedForks, paginatedBase }: Page) => paginatedForks + paginatedBase > 0;
const isFull = (count: number) => count > 0 && count % WINDOW === 0;

/** The ids of what the filters let through, ten at a time. The ids before stay until others come. */
export function useItemsListLookup(collection: SliceName, lookup: Lookup, filters: ListFilters) {
  const dispatch = useStoreDispatch();
  const { getState } = useStore<RootState>();
  const [page, setPage] = useState((): Page => ({ ...firstPage(filters), atOnce: true }));
  const [answer, setAnswer] = useState<Answer>();
  const [failed, setFailed] = useState<Page>();
  const [start, setStart] = useState(0);
  if (page.filters !== filters) setPage(firstPage(filters));
  const isAsked = Object.keys(filters).length > 0;

  useEffect(() => {
    const { atOnce, onEnd, filters: fields, ...counters } = page;
    if (!isAsked) {
      onEnd?.();
      return setAnswer(undefined);
    }
    let wanted = true;
    const requestId = createUuid();
    const ask = async () => {
      const offset = counters.paginatedForks + counters.paginatedBase;
      const query = { offset, limit: WINDOW, ...counters, ...fields };
      const reply = await dispatch(lookup({ query, cache: { skip: !!onEnd } }, requestId));
      if (!wanted) return;
      onEnd?.();
      if (!reply) return setFailed(page);
      const { allIds, paginatedForks, paginatedBase } = reply.result;
      setStart(0);
      setAnswer({ page, allIds, paginatedForks, paginatedBase });
    };
    const timer = setTimeout(ask, atOnce || isLater(page) ? 0 : TYPING_PAUSE);
    return () => {
      wanted = false;
      clearTimeout(timer);
      selectRequestState(collection)(requestId)(getState()).cancelTokenSource?.cancel();
      onEnd?.();
    };
  }, [page, isAsked, collection, lookup, dispatch, getState]);

  useEventEmitters(EMITTER_ELEMENTS_CHANGED, (changed: SliceName) => {
    if (changed === collection) setPage({ ...firstPage(filters), atOnce: true });
  });

  const hasFailed = failed === page;
  const isCurrent = answer?.page === page;
  const ids = useMemo(() => answer?.allIds.slice(start, start + WINDOW) ?? [], [answer, start]);

  return {
    ids,
    hasFailed,
    loading: isAsked && !isCurrent && !hasFailed,
    /** The ids go on from those before. */
    isContinued: start > 0 || (!!answer && isLater(answer.page)),
    onNext: () => {
      if (!answer || !isCurrent) return;
      const { allIds, paginatedForks, paginatedBase } = answer;
      if (start + WINDOW < allIds.length) setStart(start + WINDOW);
      else if (isFull(paginatedForks) || isFull(paginatedBase)) setPage({ filters, paginatedForks, paginatedBase });
    },
    refetch: () =>
      new Promise<void>((onEnd) => {
        setPage({ ...firstPage(filters), atOnce: true, onEnd });
      }),
  };
}
