import type { Permissions } from './types';

/** A browser asks by itself when the position is read, and a download needs no leave. */
export const permissions: Permissions = {
  requestLocation: async () => true,
  requestStorage: async () => true,
  askForPhotosAhead: async () => undefined,
};
