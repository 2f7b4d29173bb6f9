/** The picture that the system (in a browser: the page itself) shows before the app can draw. */
export interface LaunchScreen {
  hide(): void;
}
