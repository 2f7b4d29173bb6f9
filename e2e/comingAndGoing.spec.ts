/*
 * Takes a random but repeatable walk through logging in, logging out, reloading, being refused and
 * typing, in two tabs of one browser. Device.who holds who should be logged in; a step acts on one
 * tab and then updates it. After each step both tabs are searched for traces of Ann and Bob, and
 * must show exactly the person expected, or nobody. A step that doesn't fit the present state is
 * passed over.
 */
import type { Page } from '@playwright/test';
import fc from 'fast-check';
import type { Sandbox } from '../sandbox/sandbox';
import { App, expect, test, withAccounts } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';

withAccounts();

type Person = 'Ann' | 'Bob';
const surnames = { Ann: 'Berg', Bob: 'Moor' } as const;

/** The device that both share, and who should be there. */
class Device {
  /**
   * Undefined while nobody is logged in. The steps set it themselves once the app has done its
   * part; look compares both tabs with it, so a step that forgot to would fail there.
   */
  who: Person | undefined;

  constructor(
    readonly tabs: readonly App[],
    readonly accounts: Record<Person, { email: string; password: string }>,
    readonly sandbox: Sandbox,
  ) {}

  /**
   * A step that can't be taken is left out without a trace in the report: logging out while nobody
   * is there does nothing. A walk may thus do less than its length says.
   */
  async take(step: Step, tab: number): Promise<void> {
    const app = this.tabs[tab];
    if (!app || !step.can(this)) return;
    await test.step(`tab ${tab + 1}: ${step.words}`, async () => {
      await app.page.bringToFront();
      await step.take(this, app);
      await this.look();
    });
  }

  /** Each tab names who is there, and nothing in it is of anybody else, whatever lies below the page in view. */
  async look(): Promise<void> {
    for (const { page } of this.tabs) {
      // Polls, because the tab that wasn't touched may learn of the change a moment later.
      await expect.poll(() => this.peopleIn(page)).toEqual(this.who ? [this.who] : []);
    }
  }

  private async peopleIn(page: Page): Promise<Person[]> {
    // textContent includes text that is hidden or covered, which innerText would partly leave out.
    // What is typed into fields is in neither, so the values are gathered separately.
    const text = await page.locator('body').textContent();
    const typed = await page
      .locator('input')
      .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value));
    const all = [text, ...typed].join('\n');
    // The result keeps the order Ann, Bob. If Ann is there and "Bob's" still stands in a field, it
    // is both names, and the comparison with Ann alone fails.
    return (['Ann', 'Bob'] as const).filter((name) =>
      [`${name} ${surnames[name]}`, `${name}'s`, this.accounts[name].email].some((part) =>
        all.includes(part),
      ),
    );
  }
}

interface Step {
  words: string;
  can(device: Device): boolean;
  take(device: Device, app: App): Promise<void>;
}

async function openMenu(app: App): Promise<void> {
  const close = app.button('Close').last();
  const leave = app.button(/^Leave$/);
  const menu = app.page.getByRole('dialog', { name: 'Menu' });
  // What lies over the page differs from step to step, so each round looks afresh. Closing may
  // raise the question whether to leave, hence the second look at Leave. The short timeouts make a
  // blocked click throw, and toPass then starts over.
  await expect(async () => {
    if (await menu.isVisible()) return;
    if (!(await leave.isVisible()) && (await close.isVisible())) await close.click({ timeout: 3000 });
    if (await leave.isVisible()) await leave.click({ timeout: 3000 });
    await app.home.last().click({ timeout: 3000 });
  }).toPass();
}

const logIn = (name: Person): Step => ({
  words: `${name} logs in`,
  can: ({ who }) => !who,
  async take(device, app) {
    await openMenu(app);
    await app.button('Log in | Join').click();
    await app.logIn(device.accounts[name]);
    device.who = name;
  },
});

const logOut: Step = {
  words: 'logs out',
  can: ({ who }) => who !== undefined,
  async take(device, app) {
    await openMenu(app);
    await app.button('Log out').click();
    device.who = undefined;
  },
};

const reload: Step = {
  words: 'loads the page anew',
  can: () => true,
  async take({ who }, app) {
    await app.page.reload();
    const invitation = app.page.getByTestId('popup.login.button.close');
    await expect(who ? app.home.first() : invitation).toBeVisible();
  },
};

const beRefused: Step = {
  words: 'is refused by the backends',
  can: ({ who }) => who !== undefined,
  async take(device, app) {
    // Has to be set before the reload that runs into it, and cleared only after the heading is
    // there; left in place, it could refuse the next login, too.
    device.sandbox.answer({ path: '/mobile/users/profile', status: 401, body: { message: 'TokenInvalid' } });
    await app.page.reload();
    await expect(app.page.getByRole('heading', { name: 'You have been logged out' })).toBeVisible();
    device.sandbox.clearAnswers();
    device.who = undefined;
  },
};

const writeProfile: Step = {
  words: 'begins a travel profile',
  can: ({ who }) => who !== undefined,
  async take({ who }, app) {
    await openMenu(app);
    const menu = app.page.getByRole('dialog', { name: 'Menu' });
    await menu.getByRole('button', { name: new RegExp(`${who} `) }).click();
    await app.button('Add a travel profile').last().click();
    // The name is typed and not saved. "Ann's" is one of the traces that peopleIn looks for, so a
    // form left open in one tab gives itself away when the person changes.
    await new PassengerStep(app, app.page).textField('First name', 1).fill(`${who}'s`);
  },
};

/**
 * Entries listed twice are drawn twice as often: writeProfile in two of eight cases, logOut in
 * one.
 */
const steps = [
  logIn('Ann'),
  logIn('Bob'),
  logIn('Bob'),
  logOut,
  reload,
  beRefused,
  writeProfile,
  writeProfile,
];
const LENGTH = 16;

test('whoever comes and goes, in either tab: both tabs know who is there, and nothing stays of anybody else', async ({
  page,
  sandbox,
}) => {
  const account = (name: Person) =>
    sandbox.account({ profile: { firstName: name, lastName: surnames[name] } });
  const accounts = { Ann: await account('Ann'), Bob: await account('Bob') };
  // Both pages belong to one browser context and so share cookies and storage, as two tabs of one
  // person's browser do.
  const tabs = [page, await page.context().newPage()].map((tab) => new App(tab, sandbox));
  for (const { page: tab } of tabs) {
    await tab.goto(sandbox.url);
    await tab.getByTestId('popup.login.button.close').click();
  }
  const device = new Device(tabs, accounts, sandbox);
  const walk = fc.array(fc.tuple(fc.constantFrom(...steps), fc.nat(1)), {
    minLength: LENGTH,
    maxLength: LENGTH,
  });
  // Another number is another walk.
  const seed = Number(process.env.SEED ?? 2);
  // One sample with a fixed seed gives the same walk on each run. The second part of each pair, 0
  // or 1, is the tab.
  const [taken = []] = fc.sample(walk, { numRuns: 1, seed });
  for (const [step, tab] of taken) await device.take(step, tab);
});
