import type { OtherTabs } from './types';

/** A phone shows the app once. */
export const otherTabs: OtherTabs = { onEntryChanged: () => undefined };
