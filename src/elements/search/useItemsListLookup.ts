import { FIREBASE_IN_ARRAY_ITEMS_LIMIT as WINDOW } from 'queries';
import { useEffect, useMemo, useState } from 'react';
import { useStoreDispatch } from 'store';
import type { createElementRequests, LookupReply } from '../../data/common/requests';
import type { ListFilters } from './filters';

const TYPING_PAUSE = 500;

export type Lookup = ReturnType<typeof createElementRequests>['lookup'];

/** One page of the service's answer, asked for by how much came before it. */
interface Page {
  readonly filters: ListFilters;
  readonly paginatedForks: number;
  readonly paginatedBase: number;
  /** Asks anew, whatever was answered before. */
  readonly isFresh?: boolean;
}

interface Answer extends Pick<LookupReply, 'allIds' | 'paginatedForks' | 'paginatedBase'> {
  readonly page: Page;
}

const firstPage = (filters: ListFilters): Page => ({ filters, paginatedForks: 0, paginatedBase: 0 });
const isLater = ({ paginatedForks, paginatedBase }: Page) => paginatedForks + paginatedBase > 0;
const isFull = (count: number) => count > 0 && count % WINDOW === 0;

/** The ids of what the filters let through, ten at a time. The ids before stay until others come. */
export function useItemsListLookup(lookup: Lookup, filters: ListFilters) {
  const dispatch = useStoreDispatch();
  const [page, setPage] = useState(() => firstPage(filters));
  const [answer, setAnswer] = useState<Answer>();
  const [failed, setFailed] = useState<Page>();
  const [start, setStart] = useState(0);
  if (page.filters !== filters) setPage(firstPage(filters));
  const isAsked = Object.keys(filters).length > 0;

  useEffect(() => {
    if (!isAsked) return setAnswer(undefined);
    let wanted = true;
    const { isFresh, filters: fields, ...counters } = page;
    const ask = async () => {
      const offset = counters.paginatedForks + counters.paginatedBase;
      const query = { offset, limit: WINDOW, ...counters, ...fields };
      const reply = await dispatch(lookup({ query, cache: { skip: !!isFresh } }));
      if (!wanted) return;
      if (!reply) return setFailed(page);
      const { allIds, paginatedForks, paginatedBase } = reply.result;
      setStart(0);
      setAnswer({ page, allIds, paginatedForks, paginatedBase });
    };
    const timer = setTimeout(ask, isFresh || isLater(page) ? 0 : TYPING_PAUSE);
    return () => {
      wanted = false;
      clearTimeout(timer);
    };
  }, [page, isAsked, lookup, dispatch]);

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
    refetch: () => setPage({ ...firstPage(filters), isFresh: true }),
  };
}
