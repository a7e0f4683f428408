import { withTimeout } from 'core';
import { Asset } from 'expo-asset';
import { FontDisplay, loadAsync } from 'expo-font';
import { preloadLottie } from 'halvora-components';
import { captureError } from 'halvora-utils';
import { useEffect, useState } from 'react';
import { splash } from '../assets';

// In browsers, text would be invisible while its font loads, even that of the splash screen, which is already visible.
const withFallback = (uri: number) => ({ uri, display: FontDisplay.SWAP });

const FONTS = {
  'Roboto-Light': withFallback(require('@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf')),
  'Roboto-Regular': withFallback(require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf')),
  'Roboto-Medium': withFallback(require('@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf')),
  'Roboto-Bold': withFallback(require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf')),
  'Roboto-Black': withFallback(require('@expo-google-fonts/roboto/900Black/Roboto_900Black.ttf')),
};

/** Without a limit, browsers wait minutes for a response that got lost. */
const PICTURE_LIMIT_MS = 5000;

async function loadFonts() {
  try {
    await loadAsync(FONTS);
  } catch (error) {
    console.warn('The fonts could not be loaded', error);
    captureError(error);
  }
}

const loadPicture = () => withTimeout(Asset.fromModule(splash).downloadAsync(), PICTURE_LIMIT_MS);

let loading: Promise<unknown> | undefined;

/** Loads the fonts and the splash picture once. Never rejects: the app can also start with the system's fonts. */
export function loadResources() {
  if (!loading) void preloadLottie(); // not awaited: the splash picture stays visible until the animation plays
  loading ??= Promise.all([loadFonts(), loadPicture().catch(captureError)]);
  return loading;
}

/** Returns true once the fonts and the splash picture have loaded or failed. */
export function useCachedResources() {
  const [done, setDone] = useState(false);
  useEffect(() => {
    void loadResources().then(() => setDone(true));
  }, []);
  return done;
}
