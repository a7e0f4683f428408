import { isDevice } from 'expo-device';
import mobileAds from 'react-native-google-mobile-ads';
import type { Admob } from './types';

export const admob: Admob = {
  available: true,
  async init() {
    if (!isDevice) await mobileAds().setRequestConfiguration({ testDeviceIdentifiers: ['EMULATOR'] });
    await mobileAds().initialize();
  },
};
