import LottieView, { type LottieViewProps } from 'lottie-react-native';
import { useImperativeHandle, useRef } from 'react';
import type { LottiePlayerProps } from './lottieTypes';

export function LottiePlayer({ ref, source, progress, onEnd, ...props }: LottiePlayerProps) {
  const view = useRef<LottieView>(null);
  useImperativeHandle(ref, () => ({ play: () => view.current?.play() }), []);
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
