import * as Sentry from '@sentry/react-native';
import { privacy } from './privacy';
import type { ErrorReporter } from './types';

/** The iPhone's own part of the reporter would write down whole addresses and the titles of screens. */
const silentSystem = { enableNetworkBreadcrumbs: false, enableAutoBreadcrumbTracking: false };

export const reporter: ErrorReporter = {
  start: (dsn) => Sentry.init({ dsn, enableAutoPerformanceTracing: false, ...privacy, ...silentSystem }),
  capture: (error) => void Sentry.captureException(error),
};
