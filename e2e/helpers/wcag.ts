import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect } from './app';

const RULES = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

const PRESSED = ['button', 'link', 'tab', 'radio', 'checkbox'].map((role) => `[role="${role}"]`);
const NAMED = PRESSED.map((pressed) => `${pressed}[aria-label]`);

/**
 * Finds buttons that can't be pressed by voice: one says what one reads, so the name has to hold those words in their order.
 * The rule of axe-core for it takes words that stand below each other for one.
 */
const misnamed = (page: Page): Promise<string[]> =>
  page.locator(NAMED.join()).evaluateAll((elements) => {
    const letters = (text: string | null) => (text ?? '').toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');
    return elements
      .filter((element) => !element.closest('[inert]'))
      .map((element) => [element.getAttribute('aria-label'), element.textContent] as const)
      .filter(([name, seen]) => !letters(name).includes(letters(seen)))
      .map(([name, seen]) => `"${name}" doesn't hold what is seen: ${seen}`);
  });

/**
 * Finds buttons that are too small. A finger needs 44 points. Whatever the app's own buttons are drawn like, they take that;
 * links within a text can't.
 */
const tooSmall = (page: Page): Promise<string[]> =>
  page
    .locator(
      PRESSED.map(
        (pressed) => `${pressed}:not([data-reach], [data-testid="a"], [aria-disabled="true"])`,
      ).join(),
    )
    .evaluateAll((elements) =>
      elements
        .filter((element) => !element.closest('[inert]') && element.checkVisibility())
        .map((element) => [element, element.getBoundingClientRect()] as const)
        .filter(([, { width, height }]) => Math.min(width, height) < 43.5)
        .map(
          ([element, { width, height }]) =>
            `${width} × ${height} are too small to press: ${element.outerHTML}`,
        ),
    );

/** Checks that the page on top, with what lies above it, keeps to the rules for everybody. */
export async function expectForEverybody(page: Page): Promise<void> {
  // A text that still fades in is pale for a moment.
  await expect(async () => {
    const { violations } = await new AxeBuilder({ page }).withTags(RULES).analyze();
    const faults = violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
    expect([...faults, ...(await misnamed(page)), ...(await tooSmall(page))]).toEqual([]);
  }).toPass();
}
