import { type ComponentProps, type ReactNode, useEffect, useId, useRef } from 'react';
import { Animated, Easing, StyleSheet, View } from 'react-native';
import Svg, { Circle, Defs, LinearGradient, Stop } from 'react-native-svg';
import { Typography } from '../text/Typography';

/**
 * `arc` is the percentage of a full circle, and `rotation` the start angle in degrees, clockwise from three o'clock.
 */
const SHAPES = {
  none: { arc: 100, rotation: undefined },
  half: { arc: 50, rotation: -180 },
  horseshoe: { arc: 76, rotation: 134 },
};

interface CircleProgressProps {
  /** From 0 to 100. */
  percents: number;
  /** Describes the value to screen readers, which skip the content in the middle. */
  'aria-label'?: string;
  color?: string;
  /** The colour of the track. */
  bg?: string;
  fill?: string;
  size?: number;
  strokeWidth?: number;
  animationTime?: number;
  animationDelay?: number;
  /** The start angle in degrees. Ignored if `cut` is set, because its shapes have their own. */
  rotate?: number;
  cut?: keyof typeof SHAPES;
  gradient?: { start: { color: string }; end: { color: string } };
  onAnimationFinished?: Animated.EndCallback;
  /** Replaces the percentage in the middle. */
  children?: ReactNode;
}

// `Animated` adds the prop `collapsable`, which browsers don't know for SVG elements.
const AnimatedCircle = Animated.createAnimatedComponent(
  ({ collapsable: _, ...props }: ComponentProps<typeof Circle> & { collapsable?: boolean }) => <Circle {...props} />,
);

export function CircleProgress({
  percents,
  'aria-label': label,
  color,
  bg,
  fill = 'transparent',
  size = 80,
  strokeWidth = 6,
  animationTime = 500,
  animationDelay,
  rotate = -90,
  cut = 'none',
  gradient,
  onAnimationFinished,
  children,
}: CircleProgressProps) {
  const gradientId = `cpGradient-${useId()}`;
  const shown = useRef(new Animated.Value(0)).current;

  useEffect(() => {
    const run = Animated.timing(shown, {
      toValue: percents,
      duration: animationTime,
      delay: animationDelay,
      easing: Easing.linear,
      useNativeDriver: false,
    });
    run.start(onAnimationFinished);
    return () => run.stop();
  }, [shown, percents, animationTime, animationDelay, onAnimationFinished]);

  const { arc, rotation = rotate } = SHAPES[cut];
  const centre = size / 2;
  const radius = centre - strokeWidth / 2;
  const length = 2 * Math.PI * radius;
  const offsetOf = (percent: number) => length - (length * arc * percent) / 10_000;
  const ring = {
    cx: centre,
    cy: centre,
    strokeWidth,
    strokeLinecap: 'round',
    strokeDasharray: length,
    transform: `rotate(${rotation} ${centre} ${centre})`,
  } as const;

  return (
    <View
      accessible
      role="progressbar"
      aria-label={label}
      aria-valuemin={0}
      aria-valuemax={100}
      aria-valuenow={Math.min(Math.round(percents), 100)}
      style={{ width: size, height: size }}
    >
      <Svg width={size} height={size} viewBox={`0 0 ${size} ${size}`}>
        {gradient && (
          <Defs>
            {/* Undo the rotation of the ring, so that the gradient always runs from top to bottom. */}
            <LinearGradient
              id={gradientId}
              x1="0"
              y1="0"
              x2="0"
              y2="1"
              gradientTransform={`rotate(${-rotation} 0.5 0.5)`}
            >
              <Stop offset="0" stopColor={gradient.start.color} />
              <Stop offset="1" stopColor={gradient.end.color} />
            </LinearGradient>
          </Defs>
        )}
        <Circle {...ring} r={radius - 0.3} stroke={bg} fill={fill} strokeDashoffset={offsetOf(100)} />
        <AnimatedCircle
          {...ring}
          r={radius}
          stroke={gradient ? `url(#${gradientId})` : color}
          fill="none"
          strokeDashoffset={shown.interpolate({
            inputRange: [0, 100],
            outputRange: [offsetOf(0), offsetOf(100)],
            extrapolate: 'clamp',
          })}
        />
      </Svg>
      <View style={styles.middle}>
        {children ?? (
          <Typography role="base" fontWeight="bold">
            {percents}%
          </Typography>
        )}
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  middle: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center' },
});
