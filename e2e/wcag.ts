import { AxeBuilder } from '@axe-core/playwright';
import type { Page } from '@playwright/test';
import { expect } from './app';

const RULES = ['wcag2a', 'wcag2aa', 'wcag21a', 'wcag21aa', 'wcag22aa'];

/** The page on top, with what lies above it, keeps to the rules for everybody. */
export async function expectForEverybody(page: Page): Promise<void> {
  // What still fades in is pale for a moment.
  await expect(async () => {
    const { violations } = await new AxeBuilder({ page }).withTags(RULES).analyze();
    const faults = violations.flatMap(({ help, nodes }) => nodes.map(({ html }) => `${help}: ${html}`));
    expect(faults).toEqual([]);
  }).toPass({ timeout: 10_000 });
}
