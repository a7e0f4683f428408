import Svg, { Circle, Ellipse, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const PibboThinking = (size: DrawingProps) => (
  <Svg {...size} aria-hidden viewBox="0 0 110 100">
    <Circle cx="84" cy="34" r="3" fill="#CFB8FF" />
    <Circle cx="90" cy="25" r="4.5" fill="#CFB8FF" />
    <Circle cx="100" cy="12" r="8" fill="#CFB8FF" />
    <Ellipse cx="45" cy="95" rx="24" ry="4" fill="#2A0F66" opacity="0.16" />
    <Path d="M45 18c-3-9 3-16 14-16 0 10-5 16-14 16Z" fill="#84EB86" />
    <Path d="M45 18c-1-7-6-11-14-11 1 8 6 12 14 11Z" fill="#5FD162" />
    <Path d="M45 16c22 0 33 19 33 42 0 21-13 35-33 35S12 79 12 58c0-23 11-42 33-42Z" fill="#FFF3DC" />
    <Path d="M78 58c0 21-13 35-33 35-12 0-21-5-27-13 24 8 46-6 49-42 7 5 11 12 11 20Z" fill="#F6DDB4" opacity="0.7" />
    <Circle cx="26" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
    <Circle cx="66" cy="62" r="4.5" fill="#F76294" opacity="0.35" />
    <Circle cx="36" cy="52" r="4.6" fill="#2C2934" />
    <Circle cx="60" cy="52" r="4.6" fill="#2C2934" />
    <Circle cx="38.6" cy="49.8" r="1.5" fill="#FFFFFF" />
    <Circle cx="62.6" cy="49.8" r="1.5" fill="#FFFFFF" />
    <Path d="M54 43c3-2 7-2 10 0" stroke="#2C2934" strokeWidth="3" strokeLinecap="round" fill="none" />
    <Path d="M42 65c3-2 7-2 10 0" stroke="#2C2934" strokeWidth="3" strokeLinecap="round" fill="none" />
  </Svg>
);
