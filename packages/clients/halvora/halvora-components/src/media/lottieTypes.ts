import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

export interface LottieSource {
  v: string;
  fr: number;
  ip: number;
  op: number;
  w: number;
  h: number;
  assets?: unknown[];
  layers: unknown[];
}

export interface LottiePlayerProps {
  ref: Ref<LottiePlayerHandle>;
  source: LottieSource;
  style?: StyleProp<ViewStyle>;
  speed: number;
  /** Plays in an endless loop until it is `paused`. */
  loop: boolean;
  paused: boolean;
  autoPlay: boolean;
  /** The position of an animation that doesn't play automatically, from 0 to 1. */
  progress: number;
  resizeMode?: 'cover' | 'contain' | 'center';
  /** Called whenever the animation has reached its end. */
  onEnd: () => void;
}

export interface LottiePlayerHandle {
  /** Plays from the start. */
  play: () => void;
}
