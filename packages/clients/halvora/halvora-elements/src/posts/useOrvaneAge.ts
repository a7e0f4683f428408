import { nowSeconds } from 'core';
import { useGlobalMyself } from 'halvora-auth';
import { useMemo } from 'react';

/** Returns the age of an account in seconds, or 0 if unknown. A known age is at least 1, even if the clock is slow. */
export const getAccountAge = (createdAt?: number) => (createdAt ? Math.max(1, nowSeconds() - createdAt) : 0);

/** Returns the age in seconds of the account that the user has for all apps. It isn't updated as time passes. */
export function useOrvaneAge() {
  const createdAt = useGlobalMyself().globalUser?.createdAt;
  return useMemo(() => getAccountAge(createdAt), [createdAt]);
}
