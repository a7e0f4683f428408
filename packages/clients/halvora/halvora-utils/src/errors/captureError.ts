import { reporter } from './reporter';

let started = false;

/** Starts sending errors to Sentry. In development, or if `address` is empty, they are only logged. */
export function startErrorReporter(address: string) {
  if (!address || __DEV__) return;
  reporter.start(address);
  started = true;
}

/** Reports a caught error to Sentry, or logs it if the reporter hasn't been started. */
export function captureError(error: unknown) {
  if (started) reporter.capture(error);
  else console.warn(error);
}
