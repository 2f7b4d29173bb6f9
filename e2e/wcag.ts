import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect } from './app';

const RULES = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

const PRESSED = ['button', 'link', 'tab', 'radio', 'checkbox'].map((role) => `[role="${role}"][aria-label]`);

/**
 * Buttons that can't be pressed by voice: one says what one reads, so the name has to hold those words in their
 * order. The rule of axe-core for it takes words that stand below each other for one.
 */
const misnamed = (page: Page): Promise<string[]> =>
  page.locator(PRESSED.join()).evaluateAll((elements) => {
    const letters = (text: string | null) => (text ?? '').toLowerCase().replace(/[^\p{L}\p{N}]/gu, '');
    return elements
      .filter((element) => !element.closest('[inert]'))
      .map((element) => [element.getAttribute('aria-label'), element.textContent] as const)
      .filter(([name, seen]) => !letters(name).includes(letters(seen)))
      .map(([name, seen]) => `"${name}" doesn't hold what is seen: ${seen}`);
  });

/** The page on top, with what lies above it, keeps to the rules for everybody. */
export async function expectForEverybody(page: Page): Promise<void> {
  // What still fades in is pale for a moment.
  await expect(async () => {
    const { violations } = await new AxeBuilder({ page }).withTags(RULES).analyze();
    const faults = violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
    expect([...faults, ...(await misnamed(page))]).toEqual([]);
  }).toPass();
}
