import { openBrowserAsync } from 'expo-web-browser';
import { Linking } from 'react-native';
import { captureError } from './errors/captureError';

/** Shows a web page; phones do so without leaving the app. */
export const openPage = (address: string) => void openBrowserAsync(address).catch(captureError);

/** Leaves the app for what the device opens the address with, such as a store or the mail. */
export const openOutside = (address: string) => void Linking.openURL(address).catch(captureError);
