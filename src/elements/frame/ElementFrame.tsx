import type { ErrorInfo } from 'core';
import { BannerScreen, PullToRefreshControl, PullToRefreshProvider, RetryElement } from 'halvora-elements';
import { useParams } from 'halvora-navigation';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BlocksLoading } from './BlocksLoading';

interface ElementFrameProps {
  refetch: () => Promise<unknown>;
  forkLoading: boolean;
  loading: boolean;
  error?: Partial<ErrorInfo> | null;
  /** The heights of the placeholders that are shown while loading. */
  placeholder: readonly number[];
  /** Placeholders are shown as long as there are no children. */
  children: ReactNode;
}

/** The frame of an element's page. It handles pull-to-refresh, loading and errors. */
export function ElementFrame({ refetch, forkLoading, loading, error, placeholder, children }: ElementFrameProps) {
  const { params } = useParams();
  // Remount when the route parameters change. A link can reuse a screen that is already open, which would otherwise
  // keep its scroll position.
  return (
    <PullToRefreshProvider key={Object.values(params).join()} onRefreshData={refetch}>
      <BannerScreen topSpace={16} loading={forkLoading} refreshControl={<PullToRefreshControl />}>
        {error ? (
          <RetryElement error={error} />
        ) : loading || !children ? (
          <BlocksLoading heights={placeholder} />
        ) : (
          <View style={{ gap: 12 }}>{children}</View>
        )}
      </BannerScreen>
    </PullToRefreshProvider>
  );
}
