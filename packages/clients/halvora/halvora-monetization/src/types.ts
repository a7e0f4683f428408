import { type EnumOf, enumOf } from 'core';
import type { ComponentType } from 'react';

export const AdmobBannerAdSize = enumOf('BANNER', 'LARGE_BANNER', 'MEDIUM_RECTANGLE');
export type AdmobBannerAdSize = EnumOf<typeof AdmobBannerAdSize>;

export interface Admob {
  /** Whether there are ads at all. */
  readonly available: boolean;
  /** Resolves once the ad service runs. */
  readonly init: () => Promise<void>;
  /** An ad for everyone alike, whoever the user is. */
  readonly Banner: ComponentType<{ unit: string; size: AdmobBannerAdSize; onError: () => void }>;
  /** Asks for the consent to ad tracking, where there is anything to ask. */
  readonly requestTracking: () => Promise<unknown>;
}
