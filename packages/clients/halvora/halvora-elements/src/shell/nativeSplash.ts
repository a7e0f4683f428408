import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** The picture that the platform itself shows until the app can render. */
export const keepSplash = () => void preventAutoHideAsync().catch(() => undefined);
export const hideSplash = () => void hideAsync().catch(() => undefined);
