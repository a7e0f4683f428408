import { nowSeconds } from 'core';
import { useGlobalMyself } from 'halvora-auth';
import { useMemo } from 'react';

/** For how many seconds an account has been there, 0 if that is not known. The device's clock may be slow. */
export const getAccountAge = (createdAt?: number) => (createdAt ? Math.max(1, nowSeconds() - createdAt) : 0);

/** For how many seconds the user had had the family's account when the caller was first shown. */
export function useOrvaneAge() {
  const createdAt = useGlobalMyself().globalUser?.createdAt;
  return useMemo(() => getAccountAge(createdAt), [createdAt]);
}
