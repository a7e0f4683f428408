import Svg, { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const PibboCelebrating = (size: DrawingProps) => (
  <Svg {...size} aria-hidden viewBox="0 0 110 100">
    <Path
      d="M22 56C13 52 9 45 8 36M88 56c9-4 13-11 14-20"
      stroke="#F6DDB4"
      strokeWidth="8"
      strokeLinecap="round"
      fill="none"
    />
    <Path
      d="M14 14l5 6M30 4l1 7M96 14l-5 6M80 4l-1 7"
      stroke="#8A51FF"
      strokeWidth="3.5"
      strokeLinecap="round"
      fill="none"
    />
    <Circle cx="21" cy="30" r="3" fill="#FFC500" />
    <Circle cx="90" cy="29" r="3" fill="#F76294" />
    <Circle cx="69" cy="8" r="3" fill="#84EB86" />
    <G transform="translate(10 0)">
      <Ellipse cx="45" cy="95" rx="24" ry="4" fill="#2A0F66" opacity="0.16" />
      <Path d="M45 18c-3-9 3-16 14-16 0 10-5 16-14 16Z" fill="#84EB86" />
      <Path d="M45 18c-1-7-6-11-14-11 1 8 6 12 14 11Z" fill="#5FD162" />
      <Path d="M45 16c22 0 33 19 33 42 0 21-13 35-33 35S12 79 12 58c0-23 11-42 33-42Z" fill="#FFF3DC" />
      <Path d="M78 58c0 21-13 35-33 35-12 0-21-5-27-13 24 8 46-6 49-42 7 5 11 12 11 20Z" fill="#F6DDB4" opacity="0.7" />
      <Circle cx="26" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
      <Circle cx="66" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
      <Path
        d="M29 54c2-5 8-5 10 0M53 54c2-5 8-5 10 0"
        stroke="#2C2934"
        strokeWidth="3"
        strokeLinecap="round"
        fill="none"
      />
      <Path d="M36 61c2 11 18 11 20 0Z" fill="#2C2934" />
      <Path d="M41 67c3-2 7-2 10 0-2 3-8 3-10 0Z" fill="#F76294" />
    </G>
  </Svg>
);
