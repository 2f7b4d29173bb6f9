export interface AppWindow {
  /**
   * A payment page has come back to the app's own address, in the frame in which the app shows it. Whoever shows it
   * reads the address there; a second app inside the first one would only disturb it.
   */
  isInsideApp(): boolean;
}
