import { type EnumOf, enumOf } from 'core';
import type { ComponentType } from 'react';

export const AdmobBannerAdSize = enumOf('BANNER', 'LARGE_BANNER', 'MEDIUM_RECTANGLE');
export type AdmobBannerAdSize = EnumOf<typeof AdmobBannerAdSize>;

export const AdmobTipsTheme = enumOf('white', 'grayRed');
export type AdmobTipsTheme = EnumOf<typeof AdmobTipsTheme>;

export interface AdmobTipsProps {
  theme: AdmobTipsTheme;
  noAnimation?: boolean;
}

export type FullScreenAdKind = 'interstitial' | 'rewarded';

/** An ad that covers the app. It has to be loaded before each show. */
export interface FullScreenAd {
  readonly loaded: boolean;
  readonly load: () => void;
  readonly show: () => Promise<void>;
  /** Tells of every change, and whether it was that the user has earned the reward. */
  readonly subscribe: (listener: (earned: boolean) => void) => () => void;
}

export interface Admob {
  /** Whether there are ads at all. */
  readonly available: boolean;
  /** Resolves once the ad service runs. */
  readonly init: () => Promise<void>;
  /** An ad for everyone alike, whoever the user is; so are all others. */
  readonly Banner: ComponentType<{ unit: string; size: AdmobBannerAdSize; onError: () => void }>;
  readonly createFullScreenAd: (kind: FullScreenAdKind, unit: string) => FullScreenAd;
  /** Asks for the consent to ad tracking, where there is anything to ask. */
  readonly requestTracking: () => Promise<unknown>;
}
