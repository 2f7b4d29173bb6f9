/** A browser may show the app in several tabs, which share what is kept. */
export interface OtherTabs {
  /** Calls the listener when another tab may have changed an entry. */
  onEntryChanged(key: string, listener: () => void): void;
}
