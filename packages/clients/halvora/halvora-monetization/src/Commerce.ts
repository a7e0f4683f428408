import { MINUTE_MS } from 'core';
import { captureError } from 'halvora-utils';
import { useLatest } from 'hooks';
import { useEffect, useRef, useState } from 'react';
import { useAdmobInterstitial } from './fullScreenAds';

const AD_FREE_START_MS = MINUTE_MS;

export function useCommerce(authorized: boolean) {
  const { onScreenChange } = useAdmobInterstitial();
  return { onScreenChange: async () => authorized && onScreenChange() };
}

/**
 * Shows a full-screen ad between two screens, at most once a minute. Shows none in the first minute after the start,
 * and none before a modal.
 */
export function Commerce({ screen, authorized }: { screen: string; authorized: boolean }) {
  const change = useLatest(useCommerce(authorized).onScreenChange);
  const [startedAt] = useState(Date.now);
  const last = useRef(screen);
  useEffect(() => {
    if (last.current === screen) return;
    last.current = screen;
    if (Date.now() - startedAt > AD_FREE_START_MS && !/modal/i.test(screen)) change.current().catch(captureError);
  }, [screen, startedAt, change]);
  return null;
}
