import type { Analytics } from './types';

/** No analytics service takes events from this app in a browser, so none leave it. */
export const analytics: Analytics = {
  logEvent: () => undefined,
  logScreenView: () => undefined,
  setUserId: () => undefined,
  setUserProperty: () => undefined,
};
