import { privacy } from './privacy';
import type { ErrorReporter } from './types';

// The library is large: only an app that has an address to report to loads it.
let sentry: Promise<typeof import('@sentry/browser')> | undefined;

export const reporter: ErrorReporter = {
  start(dsn) {
    sentry = import('@sentry/browser').then((library) => {
      library.init({ dsn, ...privacy });
      return library;
    });
    sentry.catch(console.warn);
  },
  capture: (error) =>
    void sentry?.then(
      (library) => library.captureException(error),
      () => console.warn(error), // better there than nowhere
    ),
};
