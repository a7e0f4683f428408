export type EventParams = Readonly<Record<string, string | number | boolean | undefined>>;

export interface AnalyticsService {
  logEvent(name: string, params?: EventParams): unknown;
  logScreenView(params: { screen_name: string }): unknown;
  setUserId(id: string | null): unknown;
  setUserProperty(name: string, value: string | null): unknown;
  resetAnalyticsData(): unknown;
}
