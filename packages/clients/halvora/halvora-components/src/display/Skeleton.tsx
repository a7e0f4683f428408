import { useEffect, useRef } from 'react';
import { Animated, Easing, Platform, StyleSheet } from 'react-native';
import { makeWebStyles } from '../styles/useStyles';
import { useTheme } from '../theme/AppThemeProvider';

const FADED = 0.55;
const PULSE_MS = 900;

interface SkeletonProps {
  height: number;
  /** By default, the block fills the width of its parent. */
  width?: number;
  radius?: number;
}

export function Skeleton({ height, width, radius = 12 }: SkeletonProps) {
  const backgroundColor = useTheme().skeleton.colors.default;
  const opacity = useRef(new Animated.Value(1)).current;

  useEffect(() => {
    if (Platform.OS === 'web') return;
    const fadeTo = (toValue: number) =>
      Animated.timing(opacity, {
        toValue,
        duration: PULSE_MS,
        easing: Easing.inOut(Easing.ease),
        useNativeDriver: true,
      });
    const pulse = Animated.loop(Animated.sequence([fadeTo(FADED), fadeTo(1)]));
    pulse.start();
    return () => pulse.stop();
  }, [opacity]);

  return (
    <Animated.View
      aria-hidden
      style={[{ width: width ?? '100%', height, borderRadius: radius, backgroundColor, opacity }, styles.webPulse]}
    />
  );
}

// Browsers run the animation in CSS, without JavaScript.
const styles = StyleSheet.create({
  webPulse: makeWebStyles({
    animationKeyframes: [{ from: { opacity: 1 }, to: { opacity: FADED } }],
    animationDuration: `${PULSE_MS}ms`,
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  }),
});
