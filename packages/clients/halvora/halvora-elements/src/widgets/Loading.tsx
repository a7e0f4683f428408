import type { EnumOf } from 'core';
import { makeWebStyles, useColors, useDelay } from 'halvora-components';
import { useEffect, useRef } from 'react';
import {
  ActivityIndicator,
  type ActivityIndicatorProps,
  Animated,
  Easing,
  Platform,
  StyleSheet,
  View,
} from 'react-native';

export const LoadingEntity = Object.freeze({ default: 'default', dottedLine: 'dotted-line' });
export type LoadingEntity = EnumOf<typeof LoadingEntity>;

interface LoadingProps extends Pick<ActivityIndicatorProps, 'size' | 'color' | 'style'> {
  entity?: LoadingEntity;
  /** Nothing is drawn for so many milliseconds, so that short waits show nothing. */
  delay?: number;
}

/** Shows that something is under way. */
export function Loading({ entity = LoadingEntity.default, delay = 0, size = 'large', color, style }: LoadingProps) {
  const primary = useColors().primary.default.color;
  if (!useDelay(delay)) return null;
  if (entity === LoadingEntity.dottedLine) return <DottedLine />;
  return <ActivityIndicator size={size || 'large'} color={color ?? primary} style={style} />;
}

const STEP_MS = 160;
const BEAT_MS = 1200;
const DOTS = [0, 1, 2, 3];

function DottedLine() {
  return (
    <View style={styles.line} role="progressbar">
      {DOTS.map((dot) => (
        <Dot key={dot} delay={dot * STEP_MS} />
      ))}
    </View>
  );
}

function Dot({ delay }: { delay: number }) {
  const backgroundColor = useColors().primary.default.color;
  const opacity = useRef(new Animated.Value(FADED)).current;
  useEffect(() => {
    if (Platform.OS === 'web') return;
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, { toValue, duration: BEAT_MS / 2, easing: Easing.ease, useNativeDriver: true });
    const beat = Animated.sequence([
      Animated.delay(delay),
      Animated.loop(Animated.sequence([fadeTo(1), fadeTo(FADED)])),
    ]);
    beat.start();
    return () => beat.stop();
  }, [opacity, delay]);
  return (
    <Animated.View
      style={[
        styles.dot,
        { backgroundColor, opacity },
        styles.webBeat,
        makeWebStyles({ animationDelay: `${delay}ms` }),
      ]}
    />
  );
}

const FADED = 0.25;
const styles = StyleSheet.create({
  line: { width: '100%', height: 30, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 8 },
  dot: { width: 8, height: 8, borderRadius: 4 },
  // A browser beats by itself, without any script.
  webBeat: makeWebStyles({
    animationKeyframes: [{ '0%': { opacity: FADED }, '50%': { opacity: 1 }, '100%': { opacity: FADED } }],
    animationDuration: `${BEAT_MS}ms`,
    animationIterationCount: 'infinite',
  }),
});
