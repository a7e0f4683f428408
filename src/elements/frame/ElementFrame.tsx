import type { ErrorInfo } from 'core';
import { useFocused } from 'database';
import { RefreshControl, Skeleton } from 'halvora-components';
import { InfoElement } from 'halvora-elements';
import { useTranslate } from 'halvora-localization';
import { FIXED_AD_BOTTOM_OFFSET, FixedAdmobBanner } from 'halvora-monetization';
import { ScreenWrapper, useParams } from 'halvora-navigation';
import { type ReactNode, useEffect, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { useElementStack } from '../../data/common/ElementStack';

/** Tells the stack of an element's screens what its screen in front shows. */
export function useRegisterElementStackParams() {
  const { params } = useParams<Record<string, string | undefined>>();
  const { onParams } = useElementStack();
  const isFocused = useFocused();
  useEffect(() => {
    if (isFocused) onParams(params);
  }, [isFocused, params, onParams]);
  return params;
}

interface ElementFrameProps {
  /** Reads the user's copy again. */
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
  const { t } = useTranslate();
  const { bottom } = useSafeAreaInsets();
  const [refreshing, setRefreshing] = useState(false);
  const refresh = async () => {
    setRefreshing(true);
    await refetch().catch(() => undefined); // the element's own state says what went wrong
    setRefreshing(false);
  };
  return (
    <>
      <ScreenWrapper
        topSpace={16}
        bottomSpace={bottom + FIXED_AD_BOTTOM_OFFSET}
        loading={forkLoading}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={refresh} />}
      >
        {error ? (
          <InfoElement error={error} onAction={refresh} buttonText={t('RETRY')} />
        ) : loading || !children ? (
          <View style={{ gap: 12 }}>
            {placeholder.map((height, index) => (
              <Skeleton key={index} height={height} radius={16} />
            ))}
          </View>
        ) : (
          <View style={{ gap: 12 }}>{children}</View>
        )}
      </ScreenWrapper>
      <FixedAdmobBanner />
    </>
  );
}
