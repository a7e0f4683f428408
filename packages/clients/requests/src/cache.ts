import type { Fields } from './actions';
import { encodeQuery } from './url';

const TIME_TO_LIVE = 600_000;

const entries = new Map<string, { data: unknown; expires: number }>();
let emptied = 0;

const keyOf = (url: string, params: Fields) => `${url}?${encodeQuery(params)}`;

/** Replies to reads, until they are ten minutes old or something is written. */
export const responseCache = {
  load(url: string, params: Fields) {
    const key = keyOf(url, params);
    const entry = entries.get(key);
    if (entry && entry.expires >= Date.now()) return entry.data;
    entries.delete(key);
    return undefined;
  },
  /** Gives the function that stores the reply: one that was under way while something was written is not kept. */
  begin(url: string, params: Fields) {
    const begun = emptied;
    return (data: unknown) => {
      if (begun === emptied) entries.set(keyOf(url, params), { data, expires: Date.now() + TIME_TO_LIVE });
    };
  },
  clear() {
    entries.clear();
    emptied += 1;
  },
};
