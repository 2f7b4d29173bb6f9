import type { Page } from '@playwright/test';
import { moveClock } from '../../scripts/testDay';

/** How long it takes until an account's data is asked for anew. */
export const LATER_MS = 6 * 60_000;

/** Lets somebody look at the app again who has put it aside, or looked at another tab, so much later. */
export async function comeBack(page: Page, afterMs = 0): Promise<void> {
  if (afterMs) await page.evaluate(moveClock, afterMs);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
}
