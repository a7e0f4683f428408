import type { Admob } from './types';

export const admob: Admob = {
  available: false,
  init: async () => undefined,
  Banner: () => null,
  createFullScreenAd: () => {
    throw new Error('Browsers have no ads');
  },
  requestTracking: async () => undefined,
};
