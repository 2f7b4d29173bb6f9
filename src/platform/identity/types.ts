export interface DeviceIdentity {
  /** The same on every launch of this installation. */
  deviceId(): Promise<string>;
  installId(): Promise<string>;
  deviceName(): Promise<string>;
  /** Name under which the app is installed; also the name of its photo album. */
  appName: string;
  /** Name under which the stores know the app, such as "air.marenne.passenger". */
  bundleId: string;
  appVersion: string;
  appBuildNumber: string;
  isTablet: boolean;
  hasDynamicIsland: boolean;
}
