import { useFocused, useLatest } from 'hooks';
import { memo, useEffect, useReducer, useRef } from 'react';
import { useAppState } from '../device/useAppState';
import { LottiePlayer } from './LottiePlayer';
import type { LottiePlayerHandle, LottiePlayerProps } from './lottieTypes';

interface LottieProps extends Pick<LottiePlayerProps, 'source' | 'style' | 'resizeMode'> {
  autoPlay?: boolean;
  /** Plays in an endless loop while its screen is focused. */
  infinite?: boolean;
  /** Repeats the animation until `prevent` is set. It then still plays to its end. */
  loop?: boolean;
  prevent?: boolean;
  /** Called when the animation ends and isn't repeated, but only the first time. */
  onFinished?: () => void;
  speed?: number;
  progress?: number;
}

/** Plays a Lottie animation. On phones, it restarts when the app returns to the foreground, even if it had ended. */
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

  const restartOrFinish = () => {
    if (!ended.current || finished.current) return;
    if (loop && !prevent) {
      player.current?.play();
    } else if (onFinished) {
      finished.current = true;
      onFinished();
    }
  };
  const latest = useLatest(restartOrFinish);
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
        restartOrFinish();
      }}
    />
  );
});
