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

/** Reads something again, past all caches. */
type Refetch = () => unknown;

interface PullToRefresh {
  refreshing: boolean;
  onRefresh: () => void;
  /** Adds what is to be read again, until the function that it gives is called. */
  register: (refetch: Refetch) => () => void;
}

const nothing = () => undefined;

export const PullToRefreshContext = createContext<PullToRefresh>({
  refreshing: false,
  onRefresh: nothing,
  register: () => nothing,
});

interface PullToRefreshProviderProps {
  /** What the screen itself reads; the lists in it add their own. */
  onRefreshData?: Refetch;
  children: ReactNode;
}

/** Lets what is inside be read again: by pulling the screen, by the button of a browser, and after a failure. */
export function PullToRefreshProvider({ onRefreshData, children }: PullToRefreshProviderProps) {
  const [reads] = useState(() => new Set<Refetch>());
  const [refreshing, setRefreshing] = useState(false);
  const latest = useLatest(onRefreshData);
  const run = useOneAtATime();

  const onRefresh = useCallback(
    () =>
      void run(async () => {
        setRefreshing(true);
        // Who reads says what went wrong.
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

/** Gives a screen a provider of its own. */
export const WithPullToRefreshProvider = <Props extends object>(Screen: (props: Props) => ReactNode) =>
  function Refreshable(props: Props) {
    return (
      <PullToRefreshProvider>
        <Screen {...props} />
      </PullToRefreshProvider>
    );
  };

/** Reads a list again whenever its screen is refreshed. */
export function useRefetch(refetch: Refetch) {
  const { register } = useContext(PullToRefreshContext);
  const latest = useLatest(refetch);
  useEffect(() => register(() => latest.current()), [register, latest]);
}

/** The `refreshControl` of a scroll view, which adds the other properties by itself. */
export function PullToRefreshControl(props: Partial<RefreshControlProps>) {
  const { refreshing, onRefresh } = useContext(PullToRefreshContext);
  return <RefreshControl {...props} refreshing={refreshing} onRefresh={onRefresh} />;
}

interface RetryElementProps extends Pick<ComponentProps<typeof InfoElement>, 'error'> {
  /** By default all that the screen shows is read again. */
  onRetry?: () => void;
}

/** In the place of what could not be read: offers to read it again. */
export function RetryElement({ error, onRetry }: RetryElementProps) {
  const { t } = useTranslate();
  const { onRefresh } = useContext(PullToRefreshContext);
  return <InfoElement error={error} onAction={onRetry ?? onRefresh} buttonText={t('RETRY')} />;
}
