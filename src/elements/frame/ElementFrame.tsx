import type { ErrorInfo } from 'core';
import { BannerScreen, PullToRefreshControl, PullToRefreshProvider, RetryElement } from 'halvora-elements';
import { useParams } from 'halvora-navigation';
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { BlocksLoading } from './BlocksLoading';

interface ElementFrameProps {
  /** Reads the user's fork again. */
  refetch: () => Promise<unknown>;
  forkLoading: boolean;
  loading: boolean;
  error?: Partial<ErrorInfo> | null;
  /** The heights of the blocks that will come. */
  placeholder: readonly number[];
  /** Nothing is shown until there is something to show. */
  children: ReactNode;
}

/** The page of an element: it can be pulled to be read again, and says when it is loading or has failed. */
export function ElementFrame({ refetch, forkLoading, loading, error, placeholder, children }: ElementFrameProps) {
  const { params } = useParams();
  // A page that is come to from elsewhere begins at its top, also when its screen was open already.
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
