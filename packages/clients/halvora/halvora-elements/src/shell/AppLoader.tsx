import type { DietTrackerUser, GlobalUser } from 'documents';
import {
  type DrawingProps,
  Image,
  Lottie,
  MAX_CONTAINER_WIDTH,
  NATIVE_DRIVER,
  type StyleFactoryInput,
  Typography,
  useStyles,
} from 'halvora-components';
import { type ComponentType, type ReactNode, useEffect, useRef, useState } from 'react';
import { Animated, Platform, StyleSheet, View } from 'react-native';
import { lottieSplashAnimation, splash } from '../assets';
import { hideSplash } from './nativeSplash';
import { useCachedResources } from './useCachedResources';

const HIDE_SPLASH_MS = 250;
const LOGO_SIZE = 120;

interface AppLoaderProps {
  user?: DietTrackerUser | null;
  globalUser?: GlobalUser | null;
  isUserLoading: boolean;
  app: { title: string; Logo: ComponentType<DrawingProps>; color: string };
  children: ReactNode;
}

/**
 * Takes over from the native splash screen: shows a picture, then an animation, and fades out. Mounts `children` behind
 * the animation, as soon as the user's data, the fonts and the picture are loaded.
 */
export function AppLoader({ user, globalUser, isUserLoading, app, children }: AppLoaderProps) {
  const styles = useStyles(createStyles);
  const resourcesReady = useCachedResources();
  const [phase, setPhase] = useState<'image' | 'lottie' | 'fadeOut' | 'complete'>('image');
  const fade = useRef(new Animated.Value(0)).current;
  const usersReady = !isUserLoading || (!!user && !!globalUser);

  useEffect(() => {
    if (phase === 'image' && resourcesReady && usersReady) setPhase('lottie');
  }, [phase, resourcesReady, usersReady]);

  const ready = phase !== 'image';
  useEffect(() => {
    if (!ready) return;
    const timer = setTimeout(hideSplash, HIDE_SPLASH_MS);
    return () => clearTimeout(timer);
  }, [ready]);

  useEffect(() => {
    if (phase !== 'fadeOut') return;
    const animation = Animated.timing(fade, { toValue: 1, delay: 100, duration: 300, useNativeDriver: NATIVE_DRIVER });
    animation.start(({ finished }) => finished && setPhase('complete'));
    return () => animation.stop();
  }, [phase, fade]);

  const fading = {
    opacity: fade.interpolate({ inputRange: [0, 1], outputRange: [1, 0] }),
    transform: [{ scale: fade.interpolate({ inputRange: [0, 1], outputRange: [1, 1.4] }) }],
  };

  return (
    <>
      {ready && children}
      {phase !== 'complete' && (
        <Animated.View style={[styles.background, fading]} pointerEvents="none">
          <View style={styles.layer}>
            <Image source={splash} />
          </View>
          {ready && (
            <>
              <app.Logo width={LOGO_SIZE} height={LOGO_SIZE} />
              <Typography size={30} fontWeight="bold" color={app.color}>
                {app.title}
              </Typography>
            </>
          )}
        </Animated.View>
      )}
      {phase === 'lottie' && (
        <Lottie
          source={lottieSplashAnimation}
          autoPlay
          speed={1.1}
          resizeMode="cover"
          style={[styles.layer, styles.animation]}
          onFinished={() => setPhase('fadeOut')}
        />
      )}
    </>
  );
}

const createStyles = ({ colors, sizes, window, screen }: StyleFactoryInput) => {
  const width = Math.min(window.width, MAX_CONTAINER_WIDTH);
  const height = Platform.OS === 'android' ? screen.height : window.height;
  return StyleSheet.create({
    layer: { position: 'absolute', bottom: 0, start: (window.width - width) / 2, width, height },
    background: {
      position: 'absolute',
      bottom: 0,
      start: 0,
      end: 0,
      height,
      alignItems: 'center',
      justifyContent: 'center',
      gap: 12,
      backgroundColor: colors.base.b_1.color,
    },
    animation: sizes.mobile ? {} : { height: undefined, top: 0 },
  });
};
