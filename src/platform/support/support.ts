import type { Support } from './types';

/** The support service has no chat for this app in a browser. */
export const support: Support = {
  start: () => undefined,
  openMessaging: () => console.warn('Customer support chat is available in the phone app only'),
};
