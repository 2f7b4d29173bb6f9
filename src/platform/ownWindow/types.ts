/** A page of somebody else, which may want to be reached by a form. */
export interface OutsidePage {
  uri: string;
  /** The form's fields, as in an address. */
  body?: string;
}

/**
 * A window for pages that refuse to stand in a frame of the app. Nobody can rely on it afterwards: browsers cut the tie
 * between the two as soon as either of them asks for it, so the window itself tells where it has come back to. A phone's
 * app shows all pages by itself.
 */
export interface OwnWindow {
  /** Opens the window, which browsers allow right after a press. Says whether it is open. */
  open(page: OutsidePage): boolean;
  close(): void;
  /** Goes to the page with the whole tab. Whatever the app needs afterwards is kept before. */
  leaveFor(page: OutsidePage): void;
  /** Calls back with the address to which such a window has come back, also after this tab has loaded anew. */
  onReturn(act: (address: string) => void): void;
  /** The address with which the app has begun in a browser, if it `isWanted`; then it isn't shown there any more. */
  takeAddress(isWanted: (address: string) => boolean): string | undefined;
  /** Gives the address to the tab that has opened this window, and closes it. Says whether that tab is there. */
  handOver(address: string): Promise<boolean>;
}
