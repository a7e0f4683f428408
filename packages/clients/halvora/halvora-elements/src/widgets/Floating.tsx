import { makeWebStyles, useReducedMotion } from 'halvora-components';
import { type ReactNode, useEffect, useRef } from 'react';
import { Animated, Easing, Platform, type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

interface FloatingProps {
  children?: ReactNode;
  /** The duration of one movement up or down, in milliseconds. */
  duration?: number;
  delay?: number;
  /** Moves further, for large pictures in the background. */
  far?: boolean;
  style?: StyleProp<ViewStyle>;
}

const REACH = 10;
const FAR_REACH = 40;

export function Floating({ children, duration = 1800, delay = 0, far = false, style }: FloatingProps) {
  const shift = useRef(new Animated.Value(0)).current;
  const still = useReducedMotion();
  const reach = far ? FAR_REACH : REACH;

  useEffect(() => {
    if (still || Platform.OS === 'web') return;
    const floatTo = (toValue: number) =>
      Animated.timing(shift, { toValue, duration, easing: Easing.inOut(Easing.sin), useNativeDriver: true });
    const float = Animated.sequence([
      Animated.delay(delay),
      Animated.loop(Animated.sequence([floatTo(-reach), floatTo(0)])),
    ]);
    float.start();
    return () => float.stop();
  }, [shift, still, duration, delay, reach]);

  const web = !still && [
    far ? styles.farFloat : styles.float,
    makeWebStyles({ animationDuration: `${duration}ms`, animationDelay: `${delay}ms` }),
  ];
  return <Animated.View style={[style, { transform: [{ translateY: shift }] }, web]}>{children}</Animated.View>;
}

// Browsers use a CSS animation, which needs no JavaScript while it runs.
const createWebFloat = (reach: number) =>
  makeWebStyles({
    animationKeyframes: [{ from: { transform: 'translateY(0)' }, to: { transform: `translateY(${-reach}px)` } }],
    animationDirection: 'alternate',
    animationIterationCount: 'infinite',
    animationTimingFunction: 'ease-in-out',
  });
const styles = StyleSheet.create({ float: createWebFloat(REACH), farFloat: createWebFloat(FAR_REACH) });
