/*
 * Turns the system's permission requests into plain yes-or-no answers, where a request that fails
 * counts as a no.
 */
import * as Location from 'expo-location';
import * as MediaLibrary from 'expo-media-library';
import { Platform } from 'react-native';
import type { Permissions } from './types';

async function granted(request: () => Promise<{ granted: boolean }>): Promise<boolean> {
  try {
    return (await request()).granted;
  } catch {
    return false;
  }
}

/** iOS lets an app that may only add pictures neither see nor make albums. */
const WRITE_ONLY = Platform.OS !== 'ios';

export const permissions: Permissions = {
  requestLocation: () => granted(Location.requestForegroundPermissionsAsync),
  requestStorage: () => granted(() => MediaLibrary.requestPermissionsAsync(WRITE_ONLY)),
  askForPhotosAhead: async () => {
    // The answer is dropped here: `requestStorage` asks again with the same argument and gets the
    // decision itself.
    if (Platform.OS === 'ios') await granted(() => MediaLibrary.requestPermissionsAsync(WRITE_ONLY));
  },
};
