export interface AppWindow {
  /**
   * A payment page has come back to the app's own address, in the frame in which the app shows it. Whoever shows it
   * reads the address there; a second app inside the first one would only disturb it.
   */
  isInsideApp(): boolean;
  /**
   * Translators put elements of their own in the place of texts, and password keepers and extensions wrap, move and take
   * away what the app has drawn. React, which holds on to all of it, finds its way there all the same.
   */
  shareWithOthers(): void;
  /**
   * A browser asks before it closes the page, with which all that was entered would go, and can't tell that from a
   * reload. Until what it gives back is called.
   */
  askBeforeEnd(): () => void;
  /** For who has agreed to it, or loses nothing: the browser doesn't ask. */
  endUnasked(end: () => void): void;
}
