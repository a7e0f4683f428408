import type { Admob } from './types';

export const admob: Admob = {
  available: false,
  init: async () => undefined,
  Banner: () => null,
  createFullScreenAd: () => {
    throw new Error('There are no ads in a browser');
  },
  requestTracking: async () => undefined,
};
