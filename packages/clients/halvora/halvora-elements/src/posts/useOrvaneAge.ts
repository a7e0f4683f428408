import { nowSeconds } from 'core';
import { useGlobalMyself } from 'halvora-auth';
import { useMemo } from 'react';

/** Returns the age of an account in seconds, or 0 if unknown. It is at least 1, even if the device's clock is slow. */
export const getAccountAge = (createdAt?: number) => (createdAt ? Math.max(1, nowSeconds() - createdAt) : 0);

/** Returns the age of the user's family account in seconds at the time of the first render. */
export function useOrvaneAge() {
  const createdAt = useGlobalMyself().globalUser?.createdAt;
  return useMemo(() => getAccountAge(createdAt), [createdAt]);
}
