import type { LinkSdk } from './types';

export const linkSdk: LinkSdk = {
  getReferringParams: async () => null,
  subscribe: () => () => undefined,
};
