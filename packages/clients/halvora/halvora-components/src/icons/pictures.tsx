import { useId } from 'react';
import Svg, { Circle, Defs, LinearGradient, Path, Rect, Stop } from 'react-native-svg';
import { useColors } from '../theme/AppThemeProvider';
import type { DrawingProps } from './SvgIcon';

export const OrvaneLogoSvg = ({ width = 84, height = 71, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="21 28 214 187" style={style} aria-hidden>
    <Path d="M128 126L101.1 101.6A40 40 0 1 1 154.9 101.6Z" fill="#8A51FF" />
    <Path d="M138.4 144L172.9 132.9A40 40 0 1 1 146.1 179.5Z" fill="#691FFF" />
    <Path d="M117.6 144L109.9 179.5A40 40 0 1 1 83.1 132.9Z" fill="#A174FE" />
  </Svg>
);

/** The mascot's head, used as the assistant's avatar. */
export const TinyTolvGuySvg = ({ height = 40, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="-1 1 92 92" style={style} aria-hidden>
    <Path d="M45 18c-3-9 3-16 14-16 0 10-5 16-14 16Z" fill="#84EB86" />
    <Path d="M45 18c-1-7-6-11-14-11 1 8 6 12 14 11Z" fill="#5FD162" />
    <Path d="M45 16c22 0 33 19 33 42 0 21-13 35-33 35S12 79 12 58c0-23 11-42 33-42Z" fill="#FFF3DC" />
    <Path d="M78 58c0 21-13 35-33 35-12 0-21-5-27-13 24 8 46-6 49-42 7 5 11 12 11 20Z" fill="#F6DDB4" opacity={0.7} />
    <Circle cx={34} cy={53} r={5} fill="#2C2934" />
    <Circle cx={58} cy={53} r={5} fill="#2C2934" />
    <Path d="M38 64c3 5 13 5 16 0" stroke="#2C2934" strokeWidth={3.5} strokeLinecap="round" fill="none" />
    <Circle cx={25} cy={63} r={5} fill="#F76294" opacity={0.35} />
    <Circle cx={67} cy={63} r={5} fill="#F76294" opacity={0.35} />
  </Svg>
);

/** The placeholder for foods, recipes and other elements that have no picture. */
export const ProductsAndRecipesSvg = ({ height = 80, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 120 120" style={style} aria-hidden>
    <Circle cx={38} cy={52} r={13} fill="#5FD162" />
    <Circle cx={56} cy={44} r={15} fill="#84EB86" />
    <Circle cx={72} cy={54} r={11} fill="#FFC500" />
    <Path d="M16 58h72c0 24-13 38-36 38S16 82 16 58Z" fill="#8A51FF" />
    <Path d="M88 58c0 24-13 38-36 38-6 0-11-1-16-3 26 1 40-12 42-35Z" fill="#691FFF" />
    <Path
      d="M91 66c-10-6-21 1-21 13 0 11 8 19 14 19 3 0 4-2 7-2s4 2 7 2c6 0 14-8 14-19 0-12-11-19-21-13Z"
      fill="#F76294"
    />
    <Path d="M91 66c0-7 3-11 8-12" stroke="#73A54B" strokeWidth={3} strokeLinecap="round" fill="none" />
  </Svg>
);

/** A gradient from transparent to the background colour, for fading out the end of a screen. */
export function TransparentBGGradientSvg({ width = '100%', height = '100%', style }: DrawingProps) {
  const ground = useColors().base.b_1.color;
  const id = useId();
  return (
    <Svg width={width} height={height} preserveAspectRatio="none" style={style} aria-hidden>
      <Defs>
        <LinearGradient id={id} x1="0" y1="0" x2="0" y2="1">
          <Stop offset="0" stopColor={ground} stopOpacity={0} />
          <Stop offset="0.4" stopColor={ground} />
        </LinearGradient>
      </Defs>
      <Rect width="100%" height="100%" fill={`url(#${id})`} />
    </Svg>
  );
}
