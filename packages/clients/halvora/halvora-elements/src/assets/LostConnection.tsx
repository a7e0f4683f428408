import Svg, { Circle, Ellipse, G, Path } from 'react-native-svg';
import type { DrawingProps } from './types';

export const LostConnection = ({ height = 180, width = height, style }: DrawingProps) => (
  <Svg width={width} height={height} viewBox="0 0 180 180" style={style} aria-hidden>
    <Circle cx="90" cy="90" r="80" fill="#8A51FF" opacity="0.12" />
    <G transform="translate(26 10) scale(1.42)">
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
      <Path
        d="M27 45.5c3-0.5 6-2.5 8-5.5M65 45.5c-3-0.5-6-2.5-8-5.5"
        stroke="#2C2934"
        strokeWidth="2.8"
        strokeLinecap="round"
        fill="none"
      />
      <Path d="M39 67c3-4.5 11-4.5 14 0" stroke="#2C2934" strokeWidth="3" strokeLinecap="round" fill="none" />
    </G>
    <Path
      d="M62 128C34 128 44 160 24 160 10 160 12 142 4 142M118 128c26 0 16 34 38 34 12 0 12-14 20-14"
      stroke="#8A51FF"
      strokeWidth="5"
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M76 124h9M76 132h9" stroke="#646A82" strokeWidth="3.5" strokeLinecap="round" fill="none" />
    <Path d="M60 128c0-7 5-11 11-11h5c1 0 2 1 2 2v18c0 1-1 2-2 2h-5c-6 0-11-4-11-11Z" fill="#8A51FF" />
    <Path d="M122 128c0-7-5-11-11-11h-7c-1 0-2 1-2 2v18c0 1 1 2 2 2h7c6 0 11-4 11-11Z" fill="#8A51FF" />
    <Path
      d="M46 116c1 7 5 11 13 12M135 116c-1 7-5 11-12 12"
      stroke="#F3D6A6"
      strokeWidth="11"
      strokeLinecap="round"
      fill="none"
    />
    <Path d="M93 118v-4M87 119l-3-3M99 119l3-3" stroke="#FFC500" strokeWidth="3" strokeLinecap="round" fill="none" />
  </Svg>
);
