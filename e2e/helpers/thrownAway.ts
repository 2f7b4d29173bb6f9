import type { Page } from '@playwright/test';

/**
 * Does what a phone's browser does while somebody looks for the passport: it hides the page, ends it without a word a moment
 * later, and loads it anew once they are back.
 */
export async function throwAway(page: Page): Promise<void> {
  await page.evaluate(async () => {
    Object.defineProperty(document, 'visibilityState', { get: () => 'hidden' });
    document.dispatchEvent(new Event('visibilitychange'));
    await new Promise((resolve) => setTimeout(resolve, 1200));
    // Loading it anew ends it in the usual way, of which the app must learn nothing.
    Storage.prototype.setItem = () => undefined;
    Storage.prototype.removeItem = () => undefined;
    window.addEventListener('beforeunload', (event) => event.stopImmediatePropagation(), { capture: true });
  });
  await page.goto(page.url());
}
