import { captureError } from 'halvora-utils';
import { useLatest } from 'hooks';
import type { AnimationItem } from 'lottie-web';
import { type RefObject, useEffect, useImperativeHandle, useRef, useState } from 'react';
import { View } from 'react-native';
import type { LottiePlayerProps } from './lottieTypes';

const FITS = { cover: 'xMidYMid slice', contain: 'xMidYMid meet', center: 'xMidYMid meet' };

const loadPlayer = () => import('lottie-web/build/player/lottie_light');

/** Loads lottie-web in advance. Never rejects: `LottiePlayer` tries again. */
export const preloadLottie = () =>
  loadPlayer().then(
    () => undefined,
    () => undefined,
  );

/** Returns whether any part of the box is visible in the window. Always `true` unless `watched`. */
function useInView(box: RefObject<View | null>, watched: boolean) {
  const [isInView, setInView] = useState(true);
  useEffect(() => {
    if (!watched) return;
    const observer = new IntersectionObserver((changes) => setInView(!!changes.at(-1)?.isIntersecting));
    observer.observe(box.current as unknown as Element);
    return () => observer.disconnect();
  }, [box, watched]);
  return isInView || !watched;
}

export function LottiePlayer({
  ref,
  source,
  style,
  speed,
  loop,
  paused,
  autoPlay,
  progress,
  resizeMode = 'contain',
  onEnd,
}: LottiePlayerProps) {
  const box = useRef<View>(null);
  const animation = useRef<AnimationItem>(undefined);
  const end = useLatest(onEnd);
  const isInView = useInView(box, loop);
  const isMoving = autoPlay && !paused && isInView;
  const moving = useLatest(isMoving);

  useImperativeHandle(ref, () => ({ play: () => animation.current?.goToAndPlay(0, true) }), []);

  useEffect(() => {
    let gone = false;
    const load = async () => {
      const { default: player } = await loadPlayer();
      if (gone) return;
      const item = player.loadAnimation({
        container: box.current as unknown as Element,
        renderer: 'svg',
        animationData: structuredClone(source), // lottie-web modifies it
        loop,
        autoplay: moving.current,
        rendererSettings: { preserveAspectRatio: FITS[resizeMode] },
      });
      item.setSpeed(speed);
      if (!autoPlay) item.goToAndStop(progress * (item.totalFrames - 1), true);
      item.addEventListener('complete', () => end.current());
      animation.current = item;
    };
    load().catch((error) => {
      captureError(error);
      if (!gone) end.current(); // the caller may wait for the end of the animation, which could not be loaded
    });
    return () => {
      gone = true;
      animation.current?.destroy();
    };
  }, [source, speed, loop, autoPlay, progress, resizeMode, end, moving]);

  useEffect(() => {
    if (!loop) return;
    if (isMoving) animation.current?.play();
    else animation.current?.pause();
  }, [loop, isMoving]);

  return <View ref={box} style={style} aria-hidden />;
}
