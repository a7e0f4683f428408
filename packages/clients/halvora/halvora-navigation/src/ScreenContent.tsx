import { Button, Typography } from 'halvora-components';
import { useTranslate } from 'halvora-localization';
import { Component, type ComponentType, type ReactNode, Suspense, useDeferredValue } from 'react';
import { StyleSheet, View } from 'react-native';
import { ScreenWrapper } from './frames/ScreenWrapper';
import { LoadingFailure } from './lazyScreen';
import { MainPart } from './MainPart';
import { navigationRef } from './navigationRef';

/** Offers to load a screen once more. All other failures are for who stands around the app. */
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
 * A tap is answered by the screen's frame; what is on it is rendered after that, and makes way for the next tap. The first
 * screen answers nobody.
 */
export function ScreenContent({ Screen, ...props }: { Screen: ComponentType<object> }) {
  const isAnswered = useDeferredValue(true, !navigationRef.isReady());
  return (
    <MainPart>
      {isAnswered && (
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
