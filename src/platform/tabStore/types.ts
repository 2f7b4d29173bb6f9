export interface FoundText {
  text: string;
  /** The page was loaded anew, and not thrown away. */
  wasReloaded: boolean;
}

/**
 * What a tab of a browser has kept, in case the browser throws it away or it begins anew: for this tab alone,
 * encrypted, and for an hour. A phone's app has none.
 */
export interface TabStore {
  /** Calls when the page is hidden, after which a browser may end it without a word. */
  onHidden(act: () => void): void;
  /** Calls a moment after something was typed or pressed, or has changed in the store. */
  onNews(subscribe: (listener: () => void) => unknown, act: () => void): void;
  /** Keeps a text in place of the last one. Says whether there is room for it. */
  keep(text: string): Promise<boolean>;
  /**
   * What was kept last, unless the tab was closed meanwhile, or an address was entered. Whoever `isBack` from a page to
   * which the app has sent the tab has entered none.
   */
  find(isBack?: boolean): Promise<FoundText | undefined>;
  /** Removes what this tab has kept, at once and for good. */
  forget(): void;
  /** Removes what all tabs have kept. */
  forgetAll(): void;
}
