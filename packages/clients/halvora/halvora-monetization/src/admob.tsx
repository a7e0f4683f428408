import { isDevice } from 'expo-device';
import { requestTrackingPermissionsAsync } from 'expo-tracking-transparency';
import mobileAds, {
  BannerAd,
  BannerAdSize,
  InterstitialAd,
  RewardedAd,
  RewardedAdEventType,
} from 'react-native-google-mobile-ads';
import type { Admob } from './types';

const REQUEST = { requestNonPersonalizedAdsOnly: true };
const FULL_SCREEN_ADS = { interstitial: InterstitialAd, rewarded: RewardedAd };

export const admob: Admob = {
  available: true,
  async init() {
    if (!isDevice) await mobileAds().setRequestConfiguration({ testDeviceIdentifiers: ['EMULATOR'] });
    await mobileAds().initialize();
  },
  Banner: ({ unit, size, onError }) => (
    <BannerAd unitId={unit} size={BannerAdSize[size]} requestOptions={REQUEST} onAdFailedToLoad={onError} />
  ),
  createFullScreenAd(kind, unit) {
    // The classes have the same methods, but only `RewardedAd` has the event for earned rewards.
    const ad = FULL_SCREEN_ADS[kind].createForAdRequest(unit, REQUEST) as RewardedAd;
    return {
      get loaded() {
        return ad.loaded;
      },
      load: () => ad.load(),
      show: () => ad.show(),
      subscribe: (listener) =>
        ad.addAdEventsListener(({ type }) => listener(type === RewardedAdEventType.EARNED_REWARD)),
    };
  },
  requestTracking: requestTrackingPermissionsAsync,
};
