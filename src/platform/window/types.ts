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
   * reload. It asks until the returned function is called.
   */
  askBeforeEnd(): () => void;
  /** Ends the page without the browser's question, where its traveller has agreed to that or loses nothing. */
  endUnasked(end: () => void): void;
}
