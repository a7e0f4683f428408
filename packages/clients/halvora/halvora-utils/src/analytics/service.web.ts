import { getApp } from 'firebase/app';
import type { AnalyticsService } from './types';

type Library = typeof import('firebase/analytics');
type Call = (library: Library, service: ReturnType<Library['getAnalytics']>) => void;

let loaded: Promise<Parameters<Call> | undefined> | undefined;

async function load(): Promise<Parameters<Call> | undefined> {
  const app = getApp();
  if (!app.options.measurementId) return undefined;
  const library = await import('firebase/analytics');
  if (!(await library.isSupported())) return undefined;
  // By default, Google gets the address of the page with each event, which reveals what the user eats.
  const config = { page_location: window.location.origin, send_page_view: false };
  return [library, library.initializeAnalytics(app, { config })];
}

async function run(call: Call) {
  loaded ??= load();
  const ready = await loaded;
  if (ready) call(...ready);
}

const service: AnalyticsService = {
  logEvent: (name, params) => run((library, analytics) => library.logEvent(analytics, name, params)),
  logScreenView: (params) => run((library, analytics) => library.logEvent(analytics, 'screen_view' as string, params)),
  setUserId: (id) => run((library, analytics) => library.setUserId(analytics, id)),
  setUserProperty: (name, value) =>
    run((library, analytics) => library.setUserProperties(analytics, { [name]: value ?? '' })),
  resetAnalyticsData: () => undefined, // Firebase Analytics can't do this in browsers
};

export const analytics = () => service;
