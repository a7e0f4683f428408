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

/** True once the fonts are there, or have failed to load: then the system's own are used. */
export function useCachedResources() {
  const [done, setDone] = useState(false);
  useEffect(() => {
    loadAsync(FONTS)
      .catch((error) => {
        console.warn('The fonts could not be loaded', error);
        captureError(error);
      })
      .finally(() => setDone(true));
  }, []);
  return done;
}
