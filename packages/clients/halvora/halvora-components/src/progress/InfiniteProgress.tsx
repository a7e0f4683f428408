import { LinearGradient } from 'expo-linear-gradient';
import { useTranslate } from 'halvora-localization';
import { useEffect, useRef } from 'react';
import { Animated, Easing, Platform, StyleSheet, View } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';
import { useColors } from '../theme/AppThemeProvider';

const ACROSS = { start: { x: 0, y: 0.5 }, end: { x: 1, y: 0.5 } };

type GradientColors = readonly [string, string, ...string[]];

interface InfiniteProgressProps {
  height?: number;
  /** The duration of one sweep in milliseconds. */
  duration?: number;
  bgColors?: GradientColors;
  lineColors?: GradientColors;
}

export function InfiniteProgress({ height = 4, duration = 3000, bgColors, lineColors }: InfiniteProgressProps) {
  const { t } = useTranslate();
  const { primary, secondary } = useColors();
  const ground = bgColors ?? [secondary.default.color, secondary.default.color];
  const line = lineColors ?? ['transparent', primary.default.color, primary.default.color, 'transparent'];
  return (
    <View role="progressbar" aria-label={t('IN_PROGRESS')} style={[styles.track, { height }]}>
      <LinearGradient colors={ground} {...ACROSS} style={StyleSheet.absoluteFill} />
      <Stripe colors={line} duration={duration} delay={0} />
      <Stripe colors={line} duration={duration} delay={duration / 2} />
    </View>
  );
}

interface StripeProps {
  colors: GradientColors;
  duration: number;
  /** The delay before the first sweep, in milliseconds. */
  delay: number;
}

function Stripe({ colors, duration, delay }: StripeProps) {
  const position = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (Platform.OS === 'web') return;
    const sweep = Animated.timing(position, { toValue: 1, duration, easing: Easing.linear, useNativeDriver: false });
    const run = Animated.sequence([Animated.delay(delay), Animated.loop(sweep)]);
    run.start();
    return () => run.stop();
  }, [position, duration, delay]);

  const left = position.interpolate({ inputRange: [0, 1], outputRange: ['-100%', '100%'] });
  const web = makeWebStyles({ animationDuration: `${duration}ms`, animationDelay: `${delay}ms` });
  return (
    <Animated.View style={[styles.stripe, { left }, styles.webSweep, web]}>
      <LinearGradient colors={colors} {...ACROSS} style={StyleSheet.absoluteFill} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  track: { width: '100%', overflow: 'hidden' },
  stripe: { position: 'absolute', top: 0, width: '100%', height: '100%' },
  // In browsers, `Animated` would run JavaScript for each frame, and slow down the screen that is loading. So use CSS.
  webSweep: makeWebStyles({
    animationKeyframes: [{ from: { transform: 'translateX(0)' }, to: { transform: 'translateX(200%)' } }],
    animationIterationCount: 'infinite',
    animationTimingFunction: 'linear',
  }),
});
