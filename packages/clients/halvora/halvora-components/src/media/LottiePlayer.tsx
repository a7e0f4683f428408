import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { useEffect, useImperativeHandle, useRef } from 'react';
import type { LottiePlayerProps } from './lottieTypes';

/** Does nothing, because the native player is part of the app. */
export const preloadLottie = async () => undefined;

export function LottiePlayer({ ref, source, progress, paused, onEnd, ...props }: LottiePlayerProps) {
  const view = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({ play: () => view.current?.play() }), []);
  const isHeld = useRef(false);
  useEffect(() => {
    if (paused) view.current?.pause();
    else if (isHeld.current) view.current?.resume();
    isHeld.current = paused;
  }, [paused]);
  return (
    <LottieView
      {...props}
      ref={view}
      source={source as LottieViewProps['source']}
      progress={props.autoPlay ? undefined : progress}
      onAnimationFinish={(cancelled) => {
        if (!cancelled) onEnd();
      }}
    />
  );
}
