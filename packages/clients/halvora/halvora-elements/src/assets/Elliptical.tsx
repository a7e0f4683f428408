import Svg, { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const Elliptical = ({ height = 100, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 100 100" style={style} aria-hidden>
    <Ellipse cx="50" cy="92" rx="42" ry="4" fill="#2C2934" opacity="0.16" />
    <G fill="none" strokeLinecap="round">
      <Path d="M12 87H88" stroke="#6F6A80" strokeWidth="7" />
      <Path d="M69 80L62 26" stroke="#6F6A80" strokeWidth="6" />
      <Path d="M71 62L14 76M52 50C58 40 56 26 44 14" stroke="#9E94BC" strokeWidth="5" />
      <Path d="M9 75L24 72" stroke="#E07612" strokeWidth="7" />
    </G>
    <Circle cx="72" cy="66" r="18" fill="#7A38FF" />
    <Circle cx="72" cy="66" r="12" fill="#A174FE" />
    <Circle cx="72" cy="66" r="4" fill="#F4EEFF" />
    <G fill="none" strokeLinecap="round">
      <Path d="M72 76L22 62M60 72C70 52 72 34 58 16" stroke="#D5CCEA" strokeWidth="5" />
      <Path d="M44 14L49 19M58 16L62 23M16 59L34 64" stroke="#FF922D" strokeWidth="7" />
    </G>
    <Path d="M64 20L82 24 79 36 62 32Z" fill="#4A4656" stroke="#4A4656" strokeWidth="3" strokeLinejoin="round" />
    <Path d="M67 24L78 26.5 77 32 66 29.5Z" fill="#84EB86" />
  </Svg>
);
