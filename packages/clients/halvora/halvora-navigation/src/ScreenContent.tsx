import { Button, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { Component, type ComponentType, type ReactNode, Suspense, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenWrapper } from './frames/ScreenWrapper';
import { LoadingFailure } from './lazyScreen';
import { MainPart } from './MainPart';
import { navigationRef } from './navigationRef';

/** Shows a retry button if the code of a screen could not be loaded. Other errors go on to the app's error boundary. */
class LoadingCatcher extends Component<{ children: ReactNode }, { error?: unknown }> {
  state: { error?: unknown } = {};

  static getDerivedStateFromError = (error: unknown) => ({ error });

  render() {
    const { error } = this.state;
    if (!error) return this.props.children;
    if (!(error instanceof LoadingFailure)) throw error;
    const retry = () => {
      error.forget();
      this.setState({ error: undefined });
    };
    return <LoadingFailed onRetry={retry} />;
  }
}

function LoadingFailed({ onRetry }: { onRetry: () => void }) {
  const { t } = useTranslate();
  return (
    <ScreenWrapper staticScreen>
      <View style={styles.message} accessibilityRole="alert">
        <Typography variant="h4" fontWeight="medium" role="secondary" align="center">
          {t('SOMETHING_WENT_WRONG_ERROR')}
        </Typography>
        <Button type="round" onPress={onRetry}>
          {t('RETRY')}
        </Button>
      </View>
    </ScreenWrapper>
  );
}

/**
 * Opens a screen empty, so that the app responds to a tap immediately. The content follows in a deferred render, which
 * the next tap can interrupt. The first screen after the start has its content from the beginning.
 */
export function ScreenContent({ Screen, ...props }: { Screen: ComponentType<object> }) {
  const hasContent = useDeferredValue(true, !navigationRef.isReady());
  return (
    <MainPart>
      {hasContent && (
        <LoadingCatcher>
          <Suspense fallback={<ScreenWrapper staticScreen loading />}>
            <Screen {...props} />
          </Suspense>
        </LoadingCatcher>
      )}
    </MainPart>
  );
}

const styles = StyleSheet.create({
  message: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
});
