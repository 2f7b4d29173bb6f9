/*
 * Describes a browser in the phones' terms, from Expo's config and the user agent. Both
 * identifiers are the same stored random one.
 */
import Constants from 'expo-constants';
import { installationId } from './randomId';
import type { DeviceIdentity } from './types';

/**
 * The order matters: Edge and Opera also name 'Chrome/' and 'Safari/', and Chrome names 'Safari/',
 * so the first mark found must be the most particular.
 */
const BROWSERS: [mark: string, name: string][] = [
  ['Edg/', 'Edge'],
  ['OPR/', 'Opera'],
  ['Firefox/', 'Firefox'],
  ['Chrome/', 'Chrome'],
  ['Safari/', 'Safari'],
];

function browserName(): string {
  const agent = globalThis.navigator?.userAgent ?? '';
  return BROWSERS.find(([mark]) => agent.includes(mark))?.[1] ?? 'Browser';
}

export const identity: DeviceIdentity = {
  deviceId: installationId,
  installId: installationId,
  deviceName: async () => browserName(),
  appName: Constants.expoConfig?.name ?? '',
  bundleId: Constants.expoConfig?.android?.package ?? '',
  appVersion: Constants.expoConfig?.version ?? '',
  // The record of the phones' builds isn't part of a browser build.
  appBuildNumber: String(Constants.expoConfig?.extra?.buildNumber ?? ''),
  isTablet: false,
  hasDynamicIsland: false,
};
