import type { OtherTabs } from './types';

export const otherTabs: OtherTabs = {
  onEntryChanged(key, listener) {
    globalThis.addEventListener?.('storage', (event: StorageEvent) => {
      // Without a key the whole storage was emptied.
      if (event.key === key || event.key === null) listener();
    });
    // A page that the browser has put aside hears of nothing until it comes back.
    globalThis.addEventListener?.('pageshow', ({ persisted }: PageTransitionEvent) => {
      if (persisted) listener();
    });
  },
};
