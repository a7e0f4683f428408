import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { captureError } from './errors/captureError';

/** Opens a web page, on phones in a browser inside the app. */
export const openPage = (address: string) => void openBrowserAsync(address).catch(captureError);

/** Opens an address in the app that handles it, such as the app store or the mail app. */
export const openOutside = (address: string) => void Linking.openURL(address).catch(captureError);
