import type { PushNotifications } from './types';

/** The push service reaches phones only: a browser has no device id, so it is never registered. */
export const push: PushNotifications = {
  start: () => undefined,
  handle: () => undefined,
  inviteToSubscribe: async () => undefined,
  requestPermission: async () => 'blocked',
  sendTags: () => undefined,
};
