/** Hands an address to the system: the browser, or the app that owns it. */
export interface SystemLinks {
  /** Fails when nothing on the device opens it. Phones answer that beforehand only for schemes listed in the build. */
  open(link: string): Promise<void>;
  /** This app's page in the system settings. */
  openSettings(): Promise<void>;
}
