import { privacy } from './privacy';
import type { ErrorReporter } from './types';

// Sentry is large, so it is only loaded if there is an address to report to.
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
      () => console.warn(error), // Sentry could not be loaded
    ),
};
