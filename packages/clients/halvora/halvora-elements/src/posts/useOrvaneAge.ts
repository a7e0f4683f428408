import { nowSeconds } from 'core';
import { useGlobalMyself } from 'halvora-auth';
import { useMemo } from 'react';

/** For how many seconds the user had had the family's account when the caller was first shown. */
export function useOrvaneAge() {
  const since = useGlobalMyself().globalUser?.createdAt;
  return useMemo(() => (since ? nowSeconds() - since : 0), [since]);
}
