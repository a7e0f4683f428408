import { captureError } from 'halvora-utils';
import type { AnimationItem } from 'lottie-web';
import { useEffect, useImperativeHandle, useRef } from 'react';
import { View } from 'react-native';
import { useLatest } from 'store';
import type { LottiePlayerProps } from './lottieTypes';

const FITS = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' };

export function LottiePlayer({
  ref,
  source,
  style,
  speed,
  loop,
  autoPlay,
  progress,
  resizeMode = 'contain',
  onEnd,
}: LottiePlayerProps) {
  const box = useRef<View>(null);
  const animation = useRef<AnimationItem>(undefined);
  const end = useLatest(onEnd);

  useImperativeHandle(ref, () => ({ play: () => animation.current?.goToAndPlay(0, true) }), []);

  useEffect(() => {
    let gone = false;
    const load = async () => {
      const { default: player } = await import('lottie-web/build/player/lottie_light');
      if (gone) return;
      const item = player.loadAnimation({
        container: box.current as unknown as Element,
        renderer: 'svg',
        animationData: structuredClone(source), // the player writes into it
        loop,
        autoplay: autoPlay,
        rendererSettings: { preserveAspectRatio: FITS[resizeMode] },
      });
      item.setSpeed(speed);
      if (!autoPlay) item.goToAndStop(progress * (item.totalFrames - 1), true);
      item.addEventListener('complete', () => end.current());
      animation.current = item;
    };
    load().catch((error) => {
      captureError(error);
      if (!gone) end.current(); // whoever waits for the end must not wait for ever
    });
    return () => {
      gone = true;
      animation.current?.destroy();
    };
  }, [source, speed, loop, autoPlay, progress, resizeMode, end]);

  return <View ref={box} style={style} aria-hidden />;
}
