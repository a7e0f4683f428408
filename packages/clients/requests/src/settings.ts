import type { AppError } from 'core';
import { getLocales } from 'expo-localization';

export type Headers = Readonly<Record<string, string>>;

interface Settings {
  headers: Headers;
  /** Returns the headers to send. Can be async, for example to refresh the token. */
  onHeaders: (headers: Headers) => Headers | Promise<Headers>;
  /** Called for each error response. The caller of the request gets the error that this returns. */
  onServerError: (
    error: AppError,
    ignoreStatuses: readonly number[],
    errorActionType: string,
    requestId: string,
  ) => AppError;
  errorTracker: { onError: (error: AppError) => void };
  cache: { clearOnMutations: boolean };
  /** Whether failed requests reject. By default they resolve to null. */
  upthrow: { fetch?: boolean; mutate?: boolean };
}

export const settings: Settings = {
  headers: { locale: getLocales()[0]?.languageTag ?? 'en' },
  onHeaders: (headers) => headers,
  onServerError: (error) => error,
  errorTracker: { onError: () => undefined },
  cache: { clearOnMutations: true },
  upthrow: {},
};

const setter =
  <K extends keyof Settings>(key: K) =>
  (value: Settings[K]) => {
    settings[key] = value;
  };

export const setOnHeaders = setter('onHeaders');
export const setOnServerError = setter('onServerError');
export const setErrorTracker = setter('errorTracker');
export const setCacheOptions = setter('cache');
export const setUpthrow = setter('upthrow');

export function setHeader({ name, value }: { name: string; value: string }) {
  settings.headers = { ...settings.headers, [name.toLowerCase()]: value };
}
export function removeHeader(name: string) {
  const { [name]: _, ...left } = settings.headers;
  settings.headers = left;
}
