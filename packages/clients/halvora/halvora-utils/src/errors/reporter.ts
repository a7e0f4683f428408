import * as Sentry from '@sentry/react-native';
import type { ErrorReporter } from './types';

export const reporter: ErrorReporter = {
  start: (dsn) => Sentry.init({ dsn, enableAutoPerformanceTracing: false }),
  capture: (error) => void Sentry.captureException(error),
};
