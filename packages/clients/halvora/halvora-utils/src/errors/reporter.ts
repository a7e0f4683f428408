import * as Sentry from '@sentry/react-native';
import { privacy } from './privacy';
import type { ErrorReporter } from './types';

/** Without this, Sentry's native iOS SDK records full URLs and screen titles. */
const noNativeBreadcrumbs = { enableNetworkBreadcrumbs: false, enableAutoBreadcrumbTracking: false };

export const reporter: ErrorReporter = {
  start: (dsn) => Sentry.init({ dsn, enableAutoPerformanceTracing: false, ...privacy, ...noNativeBreadcrumbs }),
  capture: (error) => void Sentry.captureException(error),
};
