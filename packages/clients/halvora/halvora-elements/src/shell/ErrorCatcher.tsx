import { captureError } from 'halvora-utils';
import { Component, type ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { PibboWorried } from '../assets';
import { hideSplash } from './nativeSplash';

interface ErrorCatcherProps {
  /** Clears stored data that could make the next start fail as well. */
  onError?: () => Promise<void>;
  children: ReactNode;
}

/** The outermost error boundary: replaces the app with a plain error page when rendering fails. */
export class ErrorCatcher extends Component<ErrorCatcherProps, { error: boolean }> {
  state = { error: false };

  componentDidCatch(error: Error) {
    this.setState({ error: true });
    console.error(error);
    captureError(error);
    this.props.onError?.().catch(captureError);
    hideSplash(); // usually `AppLoader` does this, but it may never have mounted
  }

  render() {
    return this.state.error ? <ErrorCatcherView /> : this.props.children;
  }
}

// Uses no theme and no translations, since they may be what failed.
function ErrorCatcherView() {
  return (
    <View style={styles.screen}>
      <View style={styles.block} accessibilityRole="alert">
        <View style={styles.picture}>
          <PibboWorried width={225} height={225} />
        </View>
        <Text allowFontScaling={false} style={styles.title}>
          Unexpected error
        </Text>
        <Text allowFontScaling={false} style={styles.text}>
          Something went wrong, please reload the app!
        </Text>
      </View>
    </View>
  );
}

const text = { width: '85%', lineHeight: 24, color: '#5A6270', textAlign: 'center' } as const;
const styles = StyleSheet.create({
  screen: { height: '100%' },
  block: {
    width: '100%',
    marginTop: 100,
    padding: 16,
    alignItems: 'center',
    borderRadius: 20,
    backgroundColor: '#FFFFFF',
  },
  picture: { width: 225, height: 225, marginBottom: 20 },
  title: { ...text, fontSize: 20, fontWeight: '900', marginBottom: 8 },
  text: { ...text, fontSize: 16, fontWeight: '400', marginTop: 20 },
});
