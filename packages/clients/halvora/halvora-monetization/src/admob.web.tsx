import type { Admob } from './types';

export const admob: Admob = {
  available: false,
  init: async () => undefined,
  Banner: () => null,
  requestTracking: async () => undefined,
};
