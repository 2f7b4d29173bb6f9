import { getAnalytics, logEvent, setUserId, setUserProperty } from '@react-native-firebase/analytics';
import type { Analytics } from './types';

/** Sending is best effort: nobody waits for an event, and a lost one must not disturb the traveller. */
const quietly = async (send: () => unknown) => {
  try {
    await send();
  } catch {
    // The build carries no Firebase configuration, or the service refused the event.
  }
};

export const analytics: Analytics = {
  logEvent: (name, parameters) => quietly(() => logEvent(getAnalytics(), name, parameters)),
  logScreenView: (screenName) =>
    quietly(() => logEvent(getAnalytics(), 'screen_view', { screen_name: screenName })),
  setUserId: (id) => quietly(() => setUserId(getAnalytics(), id)),
  setUserProperty: (name, value) => quietly(() => setUserProperty(getAnalytics(), name, value)),
};
