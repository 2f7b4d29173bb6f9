/*
 * Tells which device and which build the app runs on. The plain values are read once, as the
 * module loads; the identifiers and the device's name come from functions that answer with
 * promises.
 */
import * as Application from 'expo-application';
import * as Device from 'expo-device';
import { Platform } from 'react-native';
import { installationId } from './randomId';
import type { DeviceIdentity } from './types';

async function vendorId(): Promise<string> {
  const id = Platform.OS === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId();
  // The system may have no identifier to give; the random one from the store then takes its place.
  return id || installationId();
}

/** iPhone 14 Pro, 15 and later report themselves as "iPhone15,2" and up; the plain 14 is "iPhone14,7". */
function hasDynamicIsland(): boolean {
  // An Android model or an iPad doesn't fit the pattern, so both numbers become 0 and the answer
  // is false.
  const [, generation = '0', variant = '0'] = /^iPhone(\d+),(\d+)$/.exec(Device.modelId ?? '') ?? [];
  return Number(generation) > 15 || (Number(generation) === 15 && Number(variant) >= 2);
}

export const identity: DeviceIdentity = {
  deviceId: vendorId,
  installId: installationId,
  deviceName: async () => Device.deviceName ?? Device.modelName ?? '',
  appName: Application.applicationName ?? '',
  bundleId: Application.applicationId ?? '',
  appVersion: Application.nativeApplicationVersion ?? '',
  appBuildNumber: Application.nativeBuildVersion ?? '',
  isTablet: Device.deviceType === Device.DeviceType.TABLET,
  hasDynamicIsland: hasDynamicIsland(),
};
