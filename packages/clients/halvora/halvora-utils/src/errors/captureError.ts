import { reporter } from './reporter';

let started = false;

/** Failures go out from here on, when there is an address for them; in development they stay in the console. */
export function startErrorReporter(address: string) {
  if (!address || __DEV__) return;
  reporter.start(address);
  started = true;
}

/** Where every caught failure ends. */
export function captureError(error: unknown) {
  if (started) reporter.capture(error);
  else console.warn(error);
}
