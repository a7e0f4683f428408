import Svg, { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const PibboThinking = ({ height = 100, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 90 100" style={style} aria-hidden>
    <Circle cx="70" cy="25" r="2.2" fill="#CFB8FF" />
    <Circle cx="78" cy="10.5" r="9" fill="#CFB8FF" />
    <Path
      d="M75 8.5c0-4 6.5-4 6.5 0 0 2.5-3.2 2.3-3.2 4.7M78.3 16l0 0.1"
      stroke="#691FFF"
      strokeWidth="2"
      strokeLinecap="round"
      fill="none"
    />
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
    <G transform="translate(2 -2)">
      <Circle cx="34" cy="53" r="4.6" fill="#2C2934" />
      <Circle cx="58" cy="53" r="4.6" fill="#2C2934" />
      <Circle cx="35.6" cy="51.2" r="1.5" fill="#FFFFFF" />
      <Circle cx="59.6" cy="51.2" r="1.5" fill="#FFFFFF" />
    </G>
    <Path
      d="M30 45c2-2 5-2 8-1M55 41c3-3 7-3 10 0"
      stroke="#2C2934"
      strokeWidth="2.5"
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M43 66c3-2 7-2 10-1" stroke="#2C2934" strokeWidth="3" strokeLinecap="round" fill="none" />
  </Svg>
);
