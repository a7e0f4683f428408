import { noop } from 'core';
import { RefreshControl } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { useLatest, useOneAtATime } from 'hooks';
import {
  type ComponentProps,
  createContext,
  type ReactNode,
  useCallback,
  useContext,
  useEffect,
  useMemo,
  useState,
} from 'react';
import type { RefreshControlProps } from 'react-native';
import { InfoElement } from '../widgets/InfoElement';

/** Loads something again, bypassing all caches. */
type Refetch = () => unknown;

interface PullToRefresh {
  refreshing: boolean;
  onRefresh: () => void;
  /** Adds a function that is called on each refresh. Returns a function that removes it. */
  register: (refetch: Refetch) => () => void;
}

export const PullToRefreshContext = createContext<PullToRefresh>({
  refreshing: false,
  onRefresh: noop,
  register: () => noop,
});

interface PullToRefreshProviderProps {
  /** Reloads the screen's own data. Lists on the screen add their own with `useRefetch`. */
  onRefreshData?: Refetch;
  children: ReactNode;
}

/** Lets the user reload everything inside: by pulling, with a button in browsers, or with "Retry" after an error. */
export function PullToRefreshProvider({ onRefreshData, children }: PullToRefreshProviderProps) {
  const [reads] = useState(() => new Set<Refetch>());
  const [refreshing, setRefreshing] = useState(false);
  const latest = useLatest(onRefreshData);
  const run = useOneAtATime();

  const onRefresh = useCallback(
    () =>
      void run(async () => {
        setRefreshing(true);
        // Each function reports its own errors.
        await Promise.allSettled([latest.current?.(), ...[...reads].map((refetch) => refetch())]);
        setRefreshing(false);
      }),
    [run, latest, reads],
  );
  const register = useCallback(
    (refetch: Refetch) => {
      reads.add(refetch);
      return () => {
        reads.delete(refetch);
      };
    },
    [reads],
  );
  const value = useMemo(() => ({ refreshing, onRefresh, register }), [refreshing, onRefresh, register]);
  return <PullToRefreshContext value={value}>{children}</PullToRefreshContext>;
}

export const WithPullToRefreshProvider = <Props extends object>(Screen: (props: Props) => ReactNode) =>
  function Refreshable(props: Props) {
    return (
      <PullToRefreshProvider>
        <Screen {...props} />
      </PullToRefreshProvider>
    );
  };

/** Calls `refetch` whenever the screen is refreshed. */
export function useRefetch(refetch: Refetch) {
  const { register } = useContext(PullToRefreshContext);
  const latest = useLatest(refetch);
  useEffect(() => register(() => latest.current()), [register, latest]);
}

/** Use this as the `refreshControl` of a scroll view. The scroll view adds the other props itself. */
export function PullToRefreshControl(props: Partial<RefreshControlProps>) {
  const { refreshing, onRefresh } = useContext(PullToRefreshContext);
  return <RefreshControl {...props} refreshing={refreshing} onRefresh={onRefresh} />;
}

interface RetryElementProps extends Pick<ComponentProps<typeof InfoElement>, 'error'> {
  /** Refreshes the whole screen by default. */
  onRetry?: () => void;
}

export function RetryElement({ error, onRetry }: RetryElementProps) {
  const { t } = useTranslate();
  const { onRefresh } = useContext(PullToRefreshContext);
  return <InfoElement error={error} onAction={onRetry ?? onRefresh} buttonText={t('RETRY')} />;
}
