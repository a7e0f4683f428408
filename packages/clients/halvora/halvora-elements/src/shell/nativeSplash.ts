import { hideAsync, preventAutoHideAsync } from 'expo-splash-screen';

/** Keeps the native splash screen open until `hideSplash` is called. */
export const keepSplash = () => void preventAutoHideAsync().catch(() => undefined);
export const hideSplash = () => void hideAsync().catch(() => undefined);
