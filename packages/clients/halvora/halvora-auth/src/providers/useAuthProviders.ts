import { App } from 'core';
import { fcauth } from 'database';
import { captureError } from 'halvora-utils';
import { useMemo } from 'react';
import { useGlobalMyself } from '../globalUser/GlobalUserProvider';

const PROVIDERS = ['google', 'facebook', 'apple', 'password'] as const;

function readProviders() {
  const ids = fcauth(App.auth).currentUser?.providerData.map(({ providerId }) => providerId) ?? [];
  const linked = new Set(
    ids.map((id) => {
      const provider = PROVIDERS.find((name) => id.includes(name));
      if (!provider) captureError(new Error(`Could not find provider with id ${id}`));
      return provider;
    }),
  );
  const has = (name: (typeof PROVIDERS)[number]) => linked.has(name);
  return {
    password: has('password'),
    google: has('google'),
    facebook: has('facebook'),
    apple: has('apple'),
    /** True if no provider is linked. The user can't sign in to such an account on another device. */
    anonymous: !PROVIDERS.some(has),
  };
}

/** Returns which sign-in providers the user has linked. Updates when the account changes. */
export function useAuthProviders() {
  const changedAt = useGlobalMyself().globalUser?.updatedAt;
  return useMemo(readProviders, [changedAt]);
}
