export type AnalyticsValue = string | number | boolean | null | undefined | object;

export interface Analytics {
  logEvent(name: string, parameters?: Record<string, AnalyticsValue>): void;
  logScreenView(screenName: string): void;
  setUserId(id: string | null): void;
  setUserProperty(name: string, value: string | null): void;
}
