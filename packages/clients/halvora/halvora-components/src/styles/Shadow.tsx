import { useMemo } from 'react';
import { type ColorValue, Platform, View, type ViewProps, type ViewStyle } from 'react-native';
import { useColors } from '../theme/AppThemeProvider';

export const ShadowElevation = Object.freeze({
  NO_ELEVATION: 'no_elevation',
  ELEVATION_0: 'elevation_0',
  ELEVATION_1: 'elevation_1',
  ELEVATION_2: 'elevation_2',
  ELEVATION_3: 'elevation_3',
  ELEVATION_4: 'elevation_4',
  ELEVATION_5: 'elevation_5',
  ELEVATION_6: 'elevation_6',
  ELEVATION_7: 'elevation_7',
  ELEVATION_8: 'elevation_8',
  ELEVATION_9: 'elevation_9',
});
export type ShadowElevation = (typeof ShadowElevation)[keyof typeof ShadowElevation];

/** Android only uses `elevation`, and the other platforms only the rest. */
type ShadowShape = [elevation: number, height: number, opacity: number, radius: number];

/** One shape per elevation, starting with `ELEVATION_0`. */
const SHAPES: Record<'tight' | 'fluffy', ShadowShape[]> = {
  tight: [
    [2, 1, 0.05, 5],
    [4, 1, 0.1, 10],
    [6, 1.25, 0.12, 12],
    [8, 2, 0.14, 14],
    [10, 2, 0.15, 15],
    [12, 3, 0.16, 16],
    [14, 3.5, 0.17, 17],
    [16, 7, 0.18, 18],
    [18, 12, 0.19, 19],
    [20, 13, 0.2, 20],
  ],
  fluffy: [
    [1, 5, 0.065, 10],
    [3, 5, 0.065, 12],
    [5, 6.25, 0.075, 14],
    [7, 10, 0.085, 20],
    [9, 10, 0.095, 25],
    [11, 15, 0.105, 40],
    [13, 17.5, 0.125, 50],
    [15, 35, 0.135, 60],
    [17, 35, 0.135, 70],
    [19, 35, 0.135, 80],
  ],
};

export function shadowStyles(color: ColorValue, [elevation, height, opacity, radius]: ShadowShape): ViewStyle {
  if (Platform.OS === 'android') return { elevation, shadowColor: color };
  if (Platform.OS === 'web') {
    const shade = `color-mix(in srgb, ${String(color)} ${opacity * 100}%, transparent)`;
    return { boxShadow: `0px ${height}px ${radius}px ${shade}` };
  }
  return { shadowColor: color, shadowOffset: { width: 0, height }, shadowOpacity: opacity, shadowRadius: radius };
}

export const defaultShadowStyles = Object.freeze(shadowStyles('#000', [4, 1, 0.1, 5]));

export type ShadowType = keyof typeof SHAPES;

interface ShadowProps extends Pick<ViewProps, 'style' | 'onLayout' | 'pointerEvents' | 'children'> {
  type?: ShadowType;
  elevation?: ShadowElevation;
  /** Makes the shadow transparent. */
  disabled?: boolean;
}

export function Shadow({
  type = 'tight',
  elevation = ShadowElevation.ELEVATION_0,
  disabled = false,
  style,
  pointerEvents,
  ...viewProps
}: ShadowProps) {
  const black = useColors().neutral.black.color;
  const shadow = useMemo(() => {
    if (elevation === ShadowElevation.NO_ELEVATION) return undefined;
    const level = Object.values(ShadowElevation).indexOf(elevation) - 1;
    return shadowStyles(disabled ? 'transparent' : black, SHAPES[type][level]!);
  }, [type, elevation, disabled, black]);
  return <View {...viewProps} style={[shadow, { pointerEvents }, style]} />;
}
