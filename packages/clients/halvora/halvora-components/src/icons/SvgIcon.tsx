import type { ComponentType } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import Svg, { Circle, Path } from 'react-native-svg';
import { OUTLINES, SvgNames } from './table';

export interface DrawingProps {
  width?: number | string;
  height?: number | string;
  viewBox?: string;
  color?: string;
  secondaryColor?: string;
  style?: StyleProp<ViewStyle>;
}

/** The name of a built-in icon, or a custom drawing component. */
export type IconSource = SvgNames | ComponentType<DrawingProps>;

/** Filled icons whose symbol is a hole, through which `secondaryColor` is visible. */
const WITH_HOLE: ReadonlySet<SvgNames> = new Set([
  SvgNames.BicolorCircle,
  SvgNames.CircleCheckFilled,
  SvgNames.CircleFilledClose,
  SvgNames.InfoFilled,
  SvgNames.VerifiedStatus,
]);

export const isSvgName = (value: unknown): value is SvgNames => Object.values<unknown>(SvgNames).includes(value);

export function SvgIcon({
  name,
  height,
  width = height ?? 24,
  viewBox = '0 0 256 256',
  color = '#000000',
  secondaryColor = color,
  style,
}: DrawingProps & { name: SvgNames }) {
  return (
    <Svg
      width={width}
      height={height ?? width}
      viewBox={viewBox}
      style={[{ pointerEvents: 'none' }, style]}
      aria-hidden
    >
      {WITH_HOLE.has(name) && secondaryColor !== color && <Circle cx={128} cy={128} r={72} fill={secondaryColor} />}
      <Path d={OUTLINES[name] ?? OUTLINES[SvgNames.Check]} fill={color} />
    </Svg>
  );
}

interface IconElement {
  Icon?: IconSource;
  color?: string;
  height?: number;
}

const drawIcon = ({ Icon, color, height }: IconElement) => {
  if (!Icon) return Icon;
  if (isSvgName(Icon)) return <SvgIcon name={Icon} color={color} height={height} secondaryColor={color} />;
  return <Icon color={color} height={height} />;
};

export const useSetFCIcon = () => drawIcon;
