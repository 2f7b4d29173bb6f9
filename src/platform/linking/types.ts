/** Hands an address to the system: the browser, or the app that owns it. */
export interface SystemLinks {
  canOpen(link: string): Promise<boolean>;
  open(link: string): Promise<void>;
  /** This app's page in the system settings. */
  openSettings(): Promise<void>;
}
