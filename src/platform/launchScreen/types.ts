/** The picture that the system (in a browser: the page itself) shows before the app can draw. */
export interface LaunchScreen {
  hide(): void;
  /** A browser's page shows the start-up picture from its first paint on; a phone's own one doesn't count. */
  shownForMs(): number;
}
