import { useEffect, useRef } from 'react';
import { Animated, Easing, View } from 'react-native';
import { useColors, useTheme } from '../theme/AppThemeProvider';
import type { Theme } from '../theme/theme';

interface LinearProgressProps {
  /** From 0 to 100. */
  percents: number;
  'aria-label'?: string;
  size?: keyof Theme['linearProgress']['sizes'];
  role?: keyof Theme['linearProgress']['roles'];
  duration?: number;
  animationDelay?: number;
  lineColor?: string;
  backgroundColor?: string;
  radius?: number;
}

export function LinearProgress({
  percents,
  'aria-label': label,
  size = 'default',
  role = 'primary',
  duration = 400,
  animationDelay,
  lineColor,
  backgroundColor,
  radius,
}: LinearProgressProps) {
  const { sizes, roles } = useTheme().linearProgress;
  const track = useColors().neutral.n_9.color;
  const filled = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const run = Animated.timing(filled, {
      toValue: percents,
      duration,
      delay: animationDelay,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    run.start();
    return () => run.stop();
  }, [filled, percents, duration, animationDelay]);

  const shape = { height: sizes[size].height, borderRadius: radius ?? sizes[size].radius };
  const width = filled.interpolate({ inputRange: [0, 100], outputRange: ['0%', '100%'], extrapolate: 'clamp' });
  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.min(Math.round(percents), 100)}
      style={[shape, { width: '100%', overflow: 'hidden', backgroundColor: backgroundColor ?? track }]}
    >
      <Animated.View style={[shape, { width, backgroundColor: lineColor ?? roles[role].colors.default }]} />
    </View>
  );
}
