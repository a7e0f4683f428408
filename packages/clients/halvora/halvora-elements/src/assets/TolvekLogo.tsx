import Svg, { Circle, Ellipse, G, Path, Rect } from 'react-native-svg';
import type { DrawingProps } from './types';

export const TolvekLogo = ({ height = 120, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 120 120" style={style} aria-hidden>
    <Rect width="120" height="120" rx="34" fill="#8A51FF" />
    <G transform="translate(10.5 4.5) scale(1.1)">
      <Path d="M45 18c-3-9 3-16 14-16 0 10-5 16-14 16Z" fill="#84EB86" />
      <Path d="M45 18c-1-7-6-11-14-11 1 8 6 12 14 11Z" fill="#5FD162" />
      <Ellipse cx="45" cy="95" rx="24" ry="4" fill="#2A0F66" opacity="0.16" />
      <Path d="M45 16c22 0 33 19 33 42 0 21-13 35-33 35-20 0-33-14-33-35 0-23 11-42 33-42Z" fill="#FFF3DC" />
      <Path
        d="M74 36C76.7 42.4 78 50 78 58 78 79 65 93 45 93 33 93 23.5 88 17.9 79.4 42 87 69 74 74 36Z"
        fill="#F9E4C0"
      />
      <Circle cx="26" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
      <Circle cx="66" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
      <Circle cx="34" cy="53" r="4.6" fill="#2C2934" />
      <Circle cx="58" cy="53" r="4.6" fill="#2C2934" />
      <Circle cx="35.6" cy="51.2" r="1.5" fill="#FFFFFF" />
      <Circle cx="59.6" cy="51.2" r="1.5" fill="#FFFFFF" />
      <Path d="M38 63c3 5 13 5 16 0" stroke="#2C2934" strokeWidth="3" strokeLinecap="round" fill="none" />
    </G>
  </Svg>
);
