/*
 * Both methods are async, so a caller gets a rejected promise and no synchronous throw.
 */
import { missingCollector } from './missingCollector';
import type { PaypalDeviceData } from './types';

export const paypalUtils: PaypalDeviceData = {
  client: async () => {
    throw missingCollector();
  },
  getDeviceData: async () => {
    throw missingCollector();
  },
};
