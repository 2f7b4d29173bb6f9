import { test as base, errors, expect, type Locator, type Page } from '@playwright/test';
import type { Dayjs } from 'dayjs';
import { type Sandbox, startSandbox } from '../../sandbox/sandbox';
import { aheadMs, moveClock } from '../../scripts/testDay';
import { findMissingTexts } from './missingTexts';
import { translateForEver } from './translator';

/**
 * APP_URL takes the app from a running `npm run dev`, so that a change can be tried without a build. Its sandbox then
 * leads to the sign-in service.
 */
const { APP_URL: appUrl, SIGN_IN_URL: signInUrl = appUrl && 'http://localhost:8080' } = process.env;
const usualApp = appUrl ? undefined : (process.env.APP_DIR ?? 'dist/web');

interface Account {
  email: string;
  password: string;
}

interface Fixtures {
  /** The backends of this journey alone, in their usual state. */
  sandbox: Sandbox;
  app: App;
  /** Whether home invites whoever isn't signed in, which would lie in the way of all other journeys. */
  invitesToSignIn: boolean;
  /** Whether the start-up picture stays for two seconds, for which only journeys about the start wait. */
  showsStartPicture: boolean;
  /** Whether the browser translates each page for as long as it is open. */
  isTranslated: boolean;
}

/**
 * Presses a button until it has helped. A journey is quicker than any traveller. What was chosen just now still makes room for
 * its details, from under the next press; and a press where the last one was passes for the second half of a double one.
 */
export async function pressUntil(isDone: () => Promise<boolean>, button: Locator): Promise<void> {
  await expect(async () => {
    if (!(await isDone())) await button.click({ timeout: 3000 });
    await expect.poll(isDone, { timeout: 3000, intervals: [20, 50, 100] }).toBe(true);
  }).toPass();
}

export const tick = (choice: Locator) => pressUntil(() => choice.isChecked(), choice);

const ATTEMPTS = 4;
const ATTEMPT_MS = 15_000;

/**
 * Lets each press look anew from time to time. It holds on to what it found first, also when that has gone out of sight for
 * good, with the page below for one.
 */
function letPressesLookAnew(page: Page): void {
  const locators: Locator = Object.getPrototypeOf(page.locator('html'));
  const { click } = locators;
  if (click.name === 'press') return;
  locators.click = async function press(options) {
    if (options?.timeout) return click.call(this, options);
    for (let attempt = 1; ; attempt += 1) {
      try {
        return await click.call(this, { ...options, timeout: ATTEMPT_MS });
      } catch (error) {
        if (attempt === ATTEMPTS || !(error instanceof errors.TimeoutError)) throw error;
      }
    }
  };
}

/** What every journey does with the app. */
export class App {
  constructor(
    readonly page: Page,
    private readonly sandbox: Sandbox,
  ) {}

  async open(path = '/'): Promise<void> {
    await this.page.goto(this.sandbox.url + path);
  }

  private passedMs = 0;

  /** Lets time pass, here and at the airline. */
  async passTime(byMs: number): Promise<void> {
    moveClock(byMs);
    this.passedMs += byMs;
    await this.page.evaluate(moveClock, byMs);
  }

  /** Turns time back, for the next journey. */
  turnTimeBack(): void {
    moveClock(-this.passedMs);
  }

  get home(): Locator {
    return this.page.getByRole('button', { name: 'Open menu' });
  }

  async openHome(): Promise<void> {
    await this.open();
    // The bench opens it, too, and doesn't have the journeys' patience.
    await expect(this.home).toBeVisible({ timeout: 60_000 });
  }

  /** Opens a page from the menu, and waits until it lies over the one below, which can still be pressed until then. */
  async openFromMenu(entry: string): Promise<void> {
    await this.home.last().click();
    await this.button(entry).last().click();
  }

  /** A destination on the page of all of them: home, which may still lie below, has links of the same names. */
  destination(name: RegExp): Locator {
    const list = this.page.getByRole('main').filter({ hasText: 'Where would you like to go?' });
    return list.last().getByRole('link', { name });
  }

  /** Taps the logo, which is the developers' way into the stories. */
  async tapLogo(): Promise<void> {
    await this.openHome();
    const logo = this.page.getByLabel(/^Marenne/).first();
    // On a busy machine the taps would come too slowly to belong together.
    await logo.evaluate((element: HTMLElement) => {
      for (let tap = 0; tap < 5; tap += 1) element.click();
    });
  }

  /** Logs in on the card that invites to it. */
  async logIn({ email, password }: Account): Promise<void> {
    await this.page.getByRole('textbox', { name: 'E-mail address', exact: true }).fill(email);
    await this.page.getByRole('textbox', { name: 'Password', exact: true }).fill(password);
    await this.button('Log in').click();
  }

  /** The button that says who is signed in. */
  get myAccount(): Locator {
    return this.button(/^My account: /);
  }

  /** Opens home signed in, with a new account if none is given. */
  async openSignedIn(given?: Account): Promise<Account> {
    const account = given ?? (await this.sandbox.account());
    await this.open();
    await expect(this.page.getByTestId('popup.login.button.close')).toBeVisible();
    await this.logIn(account);
    await expect(this.myAccount).toBeVisible();
    return account;
  }

  /** Logs out from the menu of the page in view. */
  async logOut(): Promise<void> {
    await this.openFromMenu('Log out');
    await expect(this.button('Log in').first()).toBeVisible();
  }

  /** Changes the language; `name` is what the present one calls the other. */
  async changeLanguage(name: string, confirm: string): Promise<void> {
    await this.page.getByRole('button', { name: /^(EN|VI|Language|Ngôn ngữ)/ }).click();
    await this.page.getByRole('radio', { name }).click();
    await this.button(confirm).click();
  }

  async tick(name: string | RegExp): Promise<void> {
    await tick(this.page.getByRole('checkbox', { name }));
  }

  /**
   * Presses twice on the same spot. The second press hits what lies there by then; a busy page takes both late, as it does with
   * a finger's.
   */
  async pressTwice(button: Locator, apartMs = 150): Promise<void> {
    await button.click({ trial: true });
    const box = await button.boundingBox();
    if (!box) throw new Error('The button has gone.');
    const input = await this.page.context().newCDPSession(this.page);
    const place = {
      x: box.x + box.width / 2,
      y: box.y + box.height / 2,
      button: 'left',
      clickCount: 1,
    } as const;
    const press = () =>
      Promise.all([
        input.send('Input.dispatchMouseEvent', { type: 'mousePressed', ...place }),
        input.send('Input.dispatchMouseEvent', { type: 'mouseReleased', ...place }),
      ]);
    const first = press();
    await new Promise((resolve) => setTimeout(resolve, apartMs));
    await Promise.all([first, press()]);
  }

  button(name: string | RegExp): Locator {
    return this.page.getByRole('button', { name });
  }

  /**
   * Presses "Continue" on the page in view. The one below has the same button, and a press that has taken hold of that one
   * while it went out of sight would wait for it for ever.
   */
  async goOn(): Promise<void> {
    const press = () => this.button('Continue').last().click({ timeout: 20_000 });
    await expect(press).toPass({ timeout: 300_000 });
  }

  /** Goes on, and waits until the page with that title shows. */
  async goOnTo(title: string): Promise<void> {
    await this.goOn();
    await expect(this.page.getByRole('heading', { name: title })).toBeVisible();
  }

  /** Reads a message and closes it. Until it has gone, it also takes what is typed below it. */
  async expectMessage(text: string | RegExp): Promise<void> {
    const message = this.page.getByText(text);
    await expect(message).toBeVisible();
    await this.button('Close').last().click();
    await expect(message).toBeHidden();
  }

  /** Waits until a change is kept, which is a moment later: whoever loads the page anew sooner loses it. */
  async expectKept(entry: 'root' | 'session', part = ''): Promise<void> {
    const kept = () => this.page.evaluate((name) => localStorage.getItem(name), entry);
    await expect.poll(kept).toEqual(expect.stringContaining(part));
  }

  /** A day in an open calendar. */
  calendarDay(day: Dayjs): Locator {
    return this.button(new RegExp(`^[^,]* ${day.format('D')}, .*${day.format('MMMM YYYY')}$`));
  }
}

/**
 * Waits until a press has acted: what was pressed shows it before, and nobody is as quick. Runs in the page, whose time counts.
 */
export const letPressesAct = () =>
  new Promise((resolve) => setTimeout(() => requestIdleCallback(resolve, { timeout: 1000 }), 50));

/** Makes the app believe that its start-up picture has been there since long before. Runs in the page. */
function haveSeenStartPicture(): void {
  const read = performance.getEntriesByName.bind(performance);
  performance.getEntriesByName = (name, type) =>
    name === 'first-contentful-paint' ? [{ startTime: -10_000 } as PerformanceEntry] : read(name, type);
}

interface WorkerFixtures {
  /** The folder of the built app. */
  appDir: string | undefined;
  workerSandbox: Sandbox;
}

export const test = base.extend<Fixtures, WorkerFixtures>({
  appDir: [usualApp, { option: true, scope: 'worker' }],
  workerSandbox: [
    async ({ appDir }, use) => {
      const sandbox = await startSandbox({ appDir, appUrl, signInUrl });
      await use(sandbox);
      await sandbox.close();
    },
    { scope: 'worker' },
  ],
  invitesToSignIn: [false, { option: true }],
  showsStartPicture: [false, { option: true }],
  isTranslated: [false, { option: true }],
  sandbox: async ({ workerSandbox, invitesToSignIn }, use) => {
    workerSandbox.reset();
    workerSandbox.setParameter('feature_onboarding', { enabled: false });
    if (!invitesToSignIn) workerSandbox.setParameter('feature_authentication', { enabled: false });
    await use(workerSandbox);
  },
  app: async ({ page, sandbox, showsStartPicture, isTranslated }, use) => {
    await page.context().addInitScript(moveClock, aheadMs);
    if (!showsStartPicture) await page.context().addInitScript(haveSeenStartPicture);
    const missingTexts = new Set<string>();
    await page.context().exposeFunction('tellMissingText', (key: string) => missingTexts.add(key));
    await page.context().addInitScript(findMissingTexts);
    if (isTranslated) await page.context().addInitScript(translateForEver);
    // A file that somebody saves meanwhile must not load the page anew under the journey.
    if (appUrl) await page.routeWebSocket(/\/hot$/, () => undefined);
    const goBack = page.goBack.bind(page);
    page.goBack = async (options) => {
      await page.evaluate(letPressesAct);
      return goBack(options);
    };
    letPressesLookAnew(page);
    const app = new App(page, sandbox);
    await use(app);
    app.turnTimeBack();
    // What the app still asks for when a journey is over finds nobody to answer it.
    await page.context().unrouteAll({ behavior: 'ignoreErrors' });
    expect([...missingTexts]).toEqual([]);
  },
});

/** Lets the travellers of a file, or of a group, log in. */
export function withAccounts(): void {
  test.use({ invitesToSignIn: true });
  test.skip(!signInUrl, 'Nobody can sign in without the sign-in emulator.');
}

export { expect };
