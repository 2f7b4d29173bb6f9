import type { TrackingConsent } from './types';

/** Nothing tracks the traveller across sites, so there is nothing to ask. */
export const trackingConsent: TrackingConsent = { askOnce: async () => undefined };
