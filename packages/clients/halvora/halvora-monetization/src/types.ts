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

/** An ad that covers the app. Call `load` before each `show`. */
export interface FullScreenAd {
  readonly loaded: boolean;
  readonly load: () => void;
  readonly show: () => Promise<void>;
  /** Calls the listener for each event of the ad. `earned` is true if the user has earned the reward. */
  readonly subscribe: (listener: (earned: boolean) => void) => () => void;
}

export interface Admob {
  /** False in browsers, which have no ads. */
  readonly available: boolean;
  readonly init: () => Promise<void>;
  readonly Banner: ComponentType<{ unit: string; size: AdmobBannerAdSize; onError: () => void }>;
  readonly createFullScreenAd: (kind: FullScreenAdKind, unit: string) => FullScreenAd;
  /** Asks the user for permission to track them, on systems that require it. */
  readonly requestTracking: () => Promise<unknown>;
}
