/** What a tab is busy with, for the others to know. It ends with the tab, in whatever way that goes. */
export interface TabLocks {
  /** Until what it gives back is called. */
  hold(name: string): () => void;
  isHeldElsewhere(name: string): Promise<boolean>;
}
