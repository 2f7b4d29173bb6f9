/** The scripts that come after the app's first one. A phone has them all; a browser fetches each when it is needed. */
export interface LaterScripts {
  /** Asks several times, then fails: `load(() => import('library'))`. */
  load<Module>(ask: () => Promise<Module>): Promise<Module>;
  /** A new version has taken the place of the running one: what hasn't arrived of that never will. */
  areReplaced(): boolean;
  /** Calls once a new version has taken the running one's place. Returns the function that ends this. */
  onReplaced(listener: () => void): () => void;
  /** Whether something stands in a field of an open page, unless the page keeps it (`data-kept`). */
  holdEntries(): boolean;
  /** Starts the app anew, in its newest version. */
  restart(): void;
}
