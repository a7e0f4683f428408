import { useFocused, useLatest } from 'hooks';
import { memo, useEffect, useReducer, useRef } from 'react';
import { useAppState } from '../device/useAppState';
import { LottiePlayer } from './LottiePlayer';
import type { LottiePlayerHandle, LottiePlayerProps } from './lottieTypes';

interface LottieProps extends Pick<LottiePlayerProps, 'source' | 'style' | 'resizeMode'> {
  autoPlay?: boolean;
  /** Plays without an end, while its screen is the one that the user sees. */
  infinite?: boolean;
  /** Plays again after each play-through, unless `prevent` holds at that moment. */
  loop?: boolean;
  prevent?: boolean;
  /** Told once, when the animation has ended for good. */
  onFinished?: () => void;
  speed?: number;
  progress?: number;
}

/** Plays a vector animation; afresh whenever the app returns to the foreground. */
export const Lottie = memo(function Lottie({
  autoPlay = false,
  infinite = false,
  loop = false,
  prevent = false,
  onFinished,
  speed = 1,
  progress = 1,
  ...props
}: LottieProps) {
  const isFocused = useFocused();
  const player = useRef<LottiePlayerHandle>(null);
  const ended = useRef(false);
  const finished = useRef(false);
  const [playerKey, replacePlayer] = useReducer((key: number) => key + 1, 0);
  useAppState(replacePlayer);

  const goOn = () => {
    if (!ended.current || finished.current) return;
    if (loop && !prevent) {
      player.current?.play();
    } else if (onFinished) {
      finished.current = true;
      onFinished();
    }
  };
  const latest = useLatest(goOn);
  const awaited = !!onFinished;
  useEffect(() => latest.current(), [latest, loop, prevent, awaited, playerKey]);

  return (
    <LottiePlayer
      {...props}
      key={playerKey}
      ref={player}
      autoPlay={autoPlay}
      loop={infinite}
      paused={infinite && !isFocused}
      speed={speed}
      progress={progress}
      onEnd={() => {
        ended.current = true;
        goOn();
      }}
    />
  );
});
