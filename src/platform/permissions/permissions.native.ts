import * as Location from 'expo-location';
import * as MediaLibrary from 'expo-media-library';
import type { Permissions } from './types';

async function granted(request: () => Promise<{ granted: boolean }>): Promise<boolean> {
  try {
    return (await request()).granted;
  } catch {
    return false;
  }
}

const WRITE_ONLY = true;

export const permissions: Permissions = {
  requestLocation: () => granted(Location.requestForegroundPermissionsAsync),
  requestStorage: () => granted(() => MediaLibrary.requestPermissionsAsync(WRITE_ONLY)),
  requestPhotoLibrary: async () => {
    await granted(() => MediaLibrary.requestPermissionsAsync(WRITE_ONLY));
  },
};
