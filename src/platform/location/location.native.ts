import { Accuracy, getCurrentPositionAsync, reverseGeocodeAsync } from 'expo-location';
import { POSITION_LIMIT_MS, withinTime } from './timeLimit';
import type { DeviceLocation } from './types';

const GEOCODER_LIMIT_MS = 3_000;

export const deviceLocation: DeviceLocation = {
  currentPosition: async () => {
    const request = getCurrentPositionAsync({ accuracy: Accuracy.Low });
    return (await withinTime(POSITION_LIMIT_MS, request)).coords;
  },
  countryCode: async (position) => {
    const places = await withinTime(GEOCODER_LIMIT_MS, reverseGeocodeAsync(position)).catch(() => []);
    return places[0]?.isoCountryCode?.toUpperCase() ?? '';
  },
};
