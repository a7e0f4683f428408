import type { AnalyticsService, EventParams } from './types';

let getService: (() => AnalyticsService) | undefined;

/** Sets the analytics service. Until then, events are dropped and an error is logged. */
export function initializeFirebaseAnalytics(getter: () => AnalyticsService) {
  getService = getter;
}

function call(use: (service: AnalyticsService) => unknown) {
  if (getService) return use(getService());
  console.error('Analytics was not initialized');
}

/** Never rejects: if the service fails, the caller must go on, so the error is only logged. */
async function send(use: (service: AnalyticsService) => unknown) {
  try {
    await call(use);
  } catch (error) {
    console.warn('Analytics', error);
  }
}

export const logEvent = (name: string, params?: EventParams) => void send((service) => service.logEvent(name, params));
export const setCurrentScreen = (name: string) => void send((service) => service.logScreenView({ screen_name: name }));
export const setUserId = (id: string | null) => void send((service) => service.setUserId(id));
export const setUserProperty = (name: string, value: string | null) =>
  void send((service) => service.setUserProperty(name, value));
export const resetAnalyticsData = async () => {
  await call((service) => service.resetAnalyticsData());
};
