import * as firebase from '@react-native-firebase/analytics';
import type { AnalyticsService } from './types';

export const analytics = (): AnalyticsService => {
  const service = firebase.getAnalytics();
  return {
    logEvent: (name, params) => firebase.logEvent(service, name, params),
    logScreenView: (params) => firebase.logEvent(service, 'screen_view', params),
    setUserId: (id) => firebase.setUserId(service, id),
    setUserProperty: (name, value) => firebase.setUserProperty(service, name, value),
    resetAnalyticsData: () => firebase.resetAnalyticsData(service),
  };
};
