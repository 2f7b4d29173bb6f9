/** What a tab is busy with, for the others to know. It ends with the tab, in whatever way that goes. */
export interface TabLocks {
  /** Holds the lock until the returned function is called. */
  hold(name: string): () => void;
  isHeldElsewhere(name: string): Promise<boolean>;
}
