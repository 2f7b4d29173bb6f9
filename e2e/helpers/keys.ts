import type { Locator, Page } from '@playwright/test';
import { expect, letPressesAct } from './app';
import { expectForEverybody } from './wcag';

/** How many stops there are at most between two things that belong together. */
const MOST_STOPS = 60;

/** A traveller who has no pointer and hears what the page says. */
export class Keys {
  private readonly said: string[] = [];

  constructor(private readonly page: Page) {}

  /** Begins to listen, before the app opens: what is told passes by. */
  async listen(): Promise<void> {
    await this.page.exposeFunction('hear', (text: string) => this.said.push(text));
    await this.page.addInitScript(() => {
      const { hear } = window as unknown as { hear: (text: string) => void };
      const watch = (changes: MutationRecord[]) => {
        for (const { target, addedNodes } of changes) {
          const isSaid = (target as Element).closest?.('[aria-live="polite"]');
          for (const node of isSaid ? Array.from(addedNodes) : []) hear(node.textContent ?? '');
        }
      };
      new MutationObserver(watch).observe(document, { childList: true, subtree: true });
    });
  }

  /** The element to which the next key goes. */
  get place(): Locator {
    return this.page.locator('*:focus');
  }

  async press(...keys: string[]): Promise<void> {
    for (const key of keys) {
      await this.page.keyboard.press(key);
      // The next key goes where this one leads.
      if (['Enter', 'Space'].includes(key)) await this.page.evaluate(letPressesAct);
    }
  }

  async type(text: string): Promise<void> {
    await this.page.keyboard.insertText(text);
  }

  private name(): Promise<string> {
    return this.page.evaluate(() => {
      const place = document.activeElement as HTMLElement | null;
      return (place?.getAttribute('aria-label') ?? place?.textContent ?? '').replace(/\s+/g, ' ').trim();
    });
  }

  /** Goes to an element by the Tab key, from where one is. */
  async goTo(name: RegExp, key = 'Tab'): Promise<void> {
    const passed: string[] = [];
    for (let stops = 0; stops < MOST_STOPS; stops += 1) {
      await this.press(key);
      const here = await this.name();
      if (name.test(here)) return;
      passed.push(here.slice(0, 40));
    }
    throw new Error(`${name} isn't within reach: ${passed.join(' | ')}`);
  }

  async choose(name: RegExp, key = 'Enter'): Promise<void> {
    await this.goTo(name);
    await this.press(key);
  }

  async fill(name: RegExp, text: string): Promise<void> {
    await this.goTo(name);
    await this.type(text);
  }

  /** Checks that a page or sheet has opened, is read from its title and keeps to the rules; bars write theirs in capitals. */
  async expectTitle(name: string): Promise<void> {
    await expect(this.place).toHaveRole('heading');
    await expect(this.place).toHaveAccessibleName(name, { ignoreCase: true });
    await expectForEverybody(this.page);
  }

  async expectPlace(name: string | RegExp): Promise<void> {
    await expect(this.place).toHaveAccessibleName(name);
  }

  /** Waits until a change elsewhere on the page is told; each word of it counts once. */
  async expectSaid(text: RegExp): Promise<void> {
    await expect(() => expect(this.said.join('\n')).toMatch(text)).toPass();
    this.said.length = 0;
  }
}
