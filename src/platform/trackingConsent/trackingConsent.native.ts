/*
 * Asks for leave to track only while the status is undetermined; the answer isn't returned, and a
 * failure reaches the caller.
 */
import {
  getTrackingPermissionsAsync,
  PermissionStatus,
  requestTrackingPermissionsAsync,
} from 'expo-tracking-transparency';
import type { TrackingConsent } from './types';

export const trackingConsent: TrackingConsent = {
  async askOnce() {
    const { status } = await getTrackingPermissionsAsync();
    if (status === PermissionStatus.UNDETERMINED) await requestTrackingPermissionsAsync();
  },
};
