import { isDevice } from 'expo-device';
import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import mobileAds, { BannerAd, BannerAdSize } from 'react-native-google-mobile-ads';
import type { Admob } from './types';

export const admob: Admob = {
  available: true,
  async init() {
    if (!isDevice) await mobileAds().setRequestConfiguration({ testDeviceIdentifiers: ['EMULATOR'] });
    await mobileAds().initialize();
  },
  Banner: ({ unit, size, onError }) => (
    <BannerAd
      unitId={unit}
      size={BannerAdSize[size]}
      requestOptions={{ requestNonPersonalizedAdsOnly: true }}
      onAdFailedToLoad={onError}
    />
  ),
  requestTracking: requestTrackingPermissionsAsync,
};
