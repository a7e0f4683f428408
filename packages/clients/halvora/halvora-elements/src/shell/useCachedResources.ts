import { loadAsync } from 'expo-font';
import { captureError } from 'halvora-utils';
import { useEffect, useState } from 'react';

const FONTS = {
  'Roboto-Light': require('@expo-google-fonts/roboto/300Light/Roboto_300Light.ttf'),
  'Roboto-Regular': require('@expo-google-fonts/roboto/400Regular/Roboto_400Regular.ttf'),
  'Roboto-Medium': require('@expo-google-fonts/roboto/500Medium/Roboto_500Medium.ttf'),
  'Roboto-Bold': require('@expo-google-fonts/roboto/700Bold/Roboto_700Bold.ttf'),
  'Roboto-Black': require('@expo-google-fonts/roboto/900Black/Roboto_900Black.ttf'),
};

let loading: Promise<void> | undefined;

/** Loads the fonts, once. Without them the system's own are used. */
export function loadFonts() {
  loading ??= loadAsync(FONTS).catch((error) => {
    console.warn('The fonts could not be loaded', error);
    captureError(error);
  });
  return loading;
}

/** True once the fonts are there, or have failed to load. */
export function useCachedResources() {
  const [done, setDone] = useState(false);
  useEffect(() => {
    void loadFonts().then(() => setDone(true));
  }, []);
  return done;
}
