import { withinTime } from '../timeLimit';
import { countryOfTimeZone } from './timeZoneCountry';
import type { Coordinates, DeviceLocation } from './types';

const LIMIT_MS = 10_000;

const readPosition = () =>
  new Promise<Coordinates>((resolve, reject) => {
    navigator.geolocation.getCurrentPosition(({ coords }) => resolve(coords), reject);
  });

export const deviceLocation: DeviceLocation = {
  // The browser's own time limit doesn't count the time that its permission prompt stays open.
  currentPosition: () => withinTime(LIMIT_MS, readPosition()),
  // Browsers have no geocoder. The time zone follows the traveller and names one country.
  countryCode: async () => countryOfTimeZone(Intl.DateTimeFormat().resolvedOptions().timeZone),
};
