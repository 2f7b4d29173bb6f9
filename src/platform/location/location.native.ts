import { Accuracy, getCurrentPositionAsync, reverseGeocodeAsync } from 'expo-location';
import { withinTime } from '../timeLimit';
import type { DeviceLocation } from './types';

const LIMIT_MS = 10_000;
const GEOCODER_LIMIT_MS = 3_000;

export const deviceLocation: DeviceLocation = {
  currentPosition: async () => {
    const request = getCurrentPositionAsync({ accuracy: Accuracy.Low });
    return (await withinTime(LIMIT_MS, request)).coords;
  },
  countryCode: async (position) => {
    const places = await withinTime(GEOCODER_LIMIT_MS, reverseGeocodeAsync(position)).catch(() => []);
    return places[0]?.isoCountryCode?.toUpperCase() ?? '';
  },
};
