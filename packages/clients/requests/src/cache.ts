import { MINUTE_MS } from 'core';
import type { Fields } from './actions';
import { encodeQuery } from './url';

const TIME_TO_LIVE = 10 * MINUTE_MS;

const entries = new Map<string, { data: unknown; expires: number }>();
let generation = 0;

const keyOf = (url: string, params: Fields) => `${url}?${encodeQuery(params)}`;

/** Caches responses to GET requests for ten minutes, or until the next write request. */
export const responseCache = {
  /** Changes with each `clear`. Responses to requests from an earlier generation may be outdated. */
  get generation() {
    return generation;
  },
  load(url: string, params: Fields) {
    const key = keyOf(url, params);
    const entry = entries.get(key);
    if (entry && entry.expires >= Date.now()) return entry.data;
    entries.delete(key);
    return undefined;
  },
  save(url: string, params: Fields, data: unknown) {
    entries.set(keyOf(url, params), { data, expires: Date.now() + TIME_TO_LIVE });
  },
  clear() {
    entries.clear();
    generation += 1;
  },
};
