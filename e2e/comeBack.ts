import type { Page } from '@playwright/test';
import { moveClock } from '../scripts/testDay';

/** After so long an account's data is asked for anew. */
export const LATER_MS = 6 * 60_000;

/** Who has put the app aside, or looked at another tab, looks at it again, so much later. */
export async function comeBack(page: Page, afterMs = 0): Promise<void> {
  if (afterMs) await page.evaluate(moveClock, afterMs);
  await page.evaluate(() => document.dispatchEvent(new Event('visibilitychange')));
}
