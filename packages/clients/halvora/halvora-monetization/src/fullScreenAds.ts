import { HOUR_S, MINUTE_S } from 'core';
import { captureError, useAppConfig } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useCallback, useEffect, useMemo, useSyncExternalStore } from 'react';
import { Platform } from 'react-native';
import { admob } from './admob';
import type { FullScreenAd, FullScreenAdKind } from './types';
import { useStamp } from './useStamp';

const INTERSTITIAL_GAP = MINUTE_S;
const REWARDED_GAP = 5 * MINUTE_S;
const REWARDED_PROMOTED_AFTER = 12 * HOUR_S;

const ads = new Map<string, FullScreenAd>();

/** Returns an ad that the whole app shares, so that it is loaded only once. `type` tells ads of the same kind apart. */
function getAd(kind: FullScreenAdKind, type: string, unit: string) {
  const name = `${kind} ${type}`;
  const ad = ads.get(name) ?? admob.createFullScreenAd(kind, unit);
  ads.set(name, ad);
  return ad;
}

const noSubscription = () => () => undefined;

/** Loads an ad, and loads it again after each use. Without an ad unit, `ad` is `undefined`. */
function useFullScreenAd(kind: FullScreenAdKind, type: string) {
  const units = useAppConfig().values.ads.admob[Platform.OS === 'ios' ? 'ios' : 'android'];
  const { unit } = units[kind].main;
  const ad = useMemo(() => (admob.available && unit ? getAd(kind, type, unit) : undefined), [kind, type, unit]);
  const loaded = useSyncExternalStore(ad?.subscribe ?? noSubscription, () => !!ad?.loaded);
  useEffect(() => {
    if (!loaded) ad?.load();
  }, [ad, loaded]);
  return { ad, loaded };
}

/** A full-screen ad between two screens, at most once a minute. */
export function useAdmobInterstitial(type = 'main') {
  const { ad, loaded } = useFullScreenAd('interstitial', type);
  const { age = 0, mark } = useStamp('ADMOB:interstitial:show');
  const available = loaded && age > INTERSTITIAL_GAP;
  /** Resolves to whether an ad was shown. */
  const onScreenChange = async () => {
    if (!ad || !available) return false;
    await mark();
    await ad.show();
    return true;
  };
  return { onScreenChange, available };
}

export function useAdmobRewarded(onReward?: () => void, type = 'main') {
  const { ad, loaded } = useFullScreenAd('rewarded', type);
  const { age = 0, mark } = useStamp('ADMOB:rewarded:earn');
  const available = loaded && age > REWARDED_GAP;
  const reward = useLatest(onReward);

  useEffect(
    () =>
      ad?.subscribe((earned) => {
        if (!earned) return;
        mark().catch(captureError);
        reward.current?.();
      }),
    [ad, mark, reward],
  );

  const show = useCallback(async () => {
    if (available) await ad?.show();
  }, [ad, available]);
  /** Whether to draw the user's attention to the ad. Only valid while `available` is true. */
  const promoted = !available || age > REWARDED_PROMOTED_AFTER;
  return { available, show, promoted };
}
