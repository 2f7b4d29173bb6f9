import { NativeModules } from 'react-native';
import { missingCollector } from './missingCollector';
import type { PaypalDeviceData } from './types';

/** The provider hands its package to merchants only, so a build may lack it. */
function collector(): PaypalDeviceData {
  const module: PaypalDeviceData | undefined = NativeModules.BraintreeSdk;
  if (!module) throw missingCollector();
  return module;
}

export const paypalUtils: PaypalDeviceData = {
  client: async (tokenizationKey) => collector().client(tokenizationKey),
  getDeviceData: async () => collector().getDeviceData(),
};
