import type { Fields } from './actions';

const encode = encodeURIComponent;

/** Encodes a query with sorted keys. An array becomes one pair for each item, and null a key without a value. */
export const encodeQuery = (query: Fields) =>
  Object.keys(query)
    .sort()
    .flatMap((key) =>
      [query[key]]
        .flat()
        .filter((value) => value !== undefined)
        .map((value) => (value === null ? encode(key) : `${encode(key)}=${encode(String(value))}`)),
    )
    .join('&');

const decode = (text: string) => decodeURIComponent(text.replace(/\+/g, ' '));

function decodeQuery(query: string) {
  const fields = new Map<string, unknown>();
  for (const pair of query.split('&').filter(Boolean)) {
    const [key = '', ...rest] = pair.split('=');
    const name = decode(key);
    const value = rest.length ? decode(rest.join('=')) : null;
    fields.set(name, fields.has(name) ? [fields.get(name), value].flat() : value);
  }
  return Object.fromEntries(fields);
}

const fill = (url: string, params: Fields, write: (value: string) => string) =>
  Object.entries(params).reduce((filled, [name, value]) => filled.replace(`:${name}`, () => write(String(value))), url);

/**
 * Replaces the ":name" parameters of a URL and merges `query` into its query string. Throws if a parameter is missing.
 */
export function setParamsAndQuery(url: string, params: Fields = {}, query: Fields = {}) {
  const raw = fill(url, params, (value) => value);
  if (/:[a-z[\\\]^_`-]/i.test(raw)) throw new Error(`Url ${raw} has unresolved params`);
  const filled = fill(url, params, encode);
  const mark = filled.lastIndexOf('?');
  const [path, own] = mark < 0 ? [filled, ''] : [filled.slice(0, mark), filled.slice(mark + 1)];
  const encoded = encodeQuery({ ...decodeQuery(own), ...query });
  return encoded ? `${path}?${encoded}` : filled;
}
