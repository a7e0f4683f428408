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
  /** Plays on and on by itself, as long as it can be seen. */
  loop: boolean;
  /** Stands still where it is. */
  paused: boolean;
  autoPlay: boolean;
  /** Where an animation that does not start by itself stands, from 0 to 1. */
  progress: number;
  resizeMode?: 'cover' | 'contain' | 'center';
  /** Told at the end of each play-through. */
  onEnd: () => void;
}

export interface LottiePlayerHandle {
  /** Plays from the start. */
  play: () => void;
}
