import type { Page } from '@playwright/test';

interface Move extends PerformanceEntry {
  hadRecentInput: boolean;
  sources: { node?: Node }[];
}

/** Watches from the next page on, and gives the texts of what moved without a press, and would make the next one miss. */
export async function watchMoves(page: Page): Promise<() => Promise<string[]>> {
  await page.addInitScript(() => {
    const moves: string[] = [];
    Object.assign(globalThis, { moves });
    new PerformanceObserver((list) => {
      for (const { hadRecentInput, sources } of list.getEntries() as Move[]) {
        if (!hadRecentInput) moves.push(...sources.map(({ node }) => node?.textContent ?? ''));
      }
    }).observe({ type: 'layout-shift', buffered: true });
  });
  return () => page.evaluate('moves');
}
