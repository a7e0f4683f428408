import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const PibboSleeping = ({ height = 100, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 90 100" style={style} aria-hidden>
    <Path
      d="M75 25h6l-6 7h6M78 7h9l-9 11h9"
      stroke="#CFB8FF"
      strokeWidth="2.8"
      strokeLinecap="round"
      strokeLinejoin="round"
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
    <Path
      d="M29 52c2.5 3.5 8 3.5 10.5 0M53 52c2.5 3.5 8 3.5 10.5 0"
      stroke="#2C2934"
      strokeWidth="3"
      strokeLinecap="round"
      fill="none"
    />
    <Ellipse cx="46" cy="62.5" rx="3" ry="3.5" fill="#2C2934" />
    <Path d="M7 72c2 11 9 18 20 21 1 2 2 3 5 3h26c3 0 4-1 5-3 11-3 18-10 20-21Z" fill="#8A51FF" />
    <Path d="M7 71c18 5 58 5 76 0" stroke="#B794FF" strokeWidth="7" strokeLinecap="round" fill="none" />
  </Svg>
);
