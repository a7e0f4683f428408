import type { AppError } from 'core';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useMemo, useState } from 'react';

interface ReadState {
  readonly key?: string;
  readonly loading: boolean;
  readonly error: AppError | null;
  readonly finished: boolean;
}
const IDLE: ReadState = { loading: false, error: null, finished: false };

interface ReadCache {
  readonly skip: boolean;
}

/**
 * Calls `read` once for each `key`, unless the store has fresh data. It doesn't try again after a failure: for that,
 * call `refetch`, which also skips the cache.
 */
export function useRead(key: string | undefined, isFresh: boolean, read: (cache: ReadCache) => Promise<unknown>) {
  const [state, setState] = useState(IDLE);
  const latest = useLatest(read);
  const { loading, error, finished } = state.key === key ? state : IDLE;
  // Forget the finished request once the data is fresh. Otherwise the data wouldn't be read again when it expires.
  if (isFresh && state.finished && !error) setState(IDLE);

  const run = useCallback(
    async (cache: ReadCache) => {
      if (!key) return;
      const end = (failure: AppError | null) =>
        setState((now) => (now.key === key ? { key, loading: false, error: failure, finished: true } : now));
      setState({ key, loading: true, error: null, finished: false });
      await latest.current(cache).then(() => end(null), end);
    },
    [key, latest],
  );

  const isWanted = !!key && !isFresh && !loading && !finished;
  useEffect(() => {
    if (isWanted) void run({ skip: false });
  }, [isWanted, run]);

  const refetch = useCallback(async () => {
    if (!loading) await run({ skip: true });
  }, [loading, run]);
  // Also true in the render before the request: a list that is still empty would otherwise look complete.
  const isLoading = loading || isWanted;
  return useMemo(() => ({ loading: isLoading, error, finished, refetch }), [isLoading, error, finished, refetch]);
}
