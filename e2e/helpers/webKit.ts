import { spawn } from 'node:child_process';
import { once } from 'node:events';
import { writeFile } from 'node:fs/promises';
import { setTimeout as sleep } from 'node:timers/promises';
import { Builder, By, Key, type WebDriver, type WebElement } from 'selenium-webdriver';
import { DriverService } from 'selenium-webdriver/remote';

/** A phone's, with the browser's bar. It doesn't get narrower than 447, where the app stands in a column of 430. */
const WINDOW = { x: 0, y: 0, width: 430, height: 954 };

/** A busy machine may take its time; nothing waits longer than it has to. */
const PATIENCE_MS = 60_000;

const ROLES = {
  button: 'button, [role="button"]',
  checkbox: 'input[type="checkbox"], [role="checkbox"]',
  combobox: 'select',
  heading: 'h1, h2, h3, [role="heading"]',
  link: 'a[href], [role="link"]',
  radio: 'input[type="radio"], [role="radio"]',
  textbox: 'input, textarea',
};

/**
 * What can be pressed and has a name: nothing below an open dialog, and nothing on a page below. The latest comes last. Runs in
 * the page.
 */
function findInReach(selector: string, name: string, flags: string): Element[] {
  const nameOf = (element: HTMLElement) =>
    element.getAttribute('aria-label') ?? ((element as HTMLInputElement).labels?.[0] ?? element).textContent;
  const dialog = Array.from(document.querySelectorAll('[aria-modal="true"]')).at(-1) ?? document;
  return Array.from(dialog.querySelectorAll<HTMLElement>(selector)).filter(
    (element) =>
      element.getClientRects().length > 0 &&
      !element.closest('[inert], [aria-hidden="true"], [aria-disabled="true"], :disabled') &&
      new RegExp(name, flags).test(nameOf(element).trim()),
  );
}

/** Where it stands, if a press on its middle would meet it there. Runs in the page. */
function placeInView(element: Element): string | undefined {
  const { left, top, width, height } = element.getBoundingClientRect();
  const isMet = element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
  return isMet ? `${left}, ${top}` : undefined;
}

/** WebKit, the engine of Safari and of every browser on an iPhone, in a window on a screen that nobody sees. */
export class WebKit {
  private constructor(
    readonly driver: WebDriver,
    private readonly end: () => Promise<void>,
  ) {}

  /** `command` starts WebKit's driver. */
  static async start(command: string): Promise<WebKit> {
    const screen = spawn('Xvfb', ['-displayfd', '1', '-screen', '0', '1000x1200x24', '-nolisten', 'tcp'], {
      stdio: ['ignore', 'pipe', 'ignore'],
    });
    const [display] = await once(screen.stdout, 'data');
    const service = new DriverService.Builder(command)
      .setLoopback(true)
      .setEnvironment({
        ...(process.env as Record<string, string>),
        DISPLAY: `:${String(display).trim()}`,
        // Windows of one session would find each other and become one browser.
        DBUS_SESSION_BUS_ADDRESS: 'disabled:',
        TZ: 'Asia/Ho_Chi_Minh',
        LANG: 'en_US.UTF-8',
        // It refuses to run as root otherwise, and opens nothing but the app.
        WEBKIT_DISABLE_SANDBOX_THIS_IS_DANGEROUS: '1',
      })
      .build();
    const end = async () => {
      await service.kill();
      screen.kill();
    };
    const driver = new Builder()
      .usingServer(await service.start())
      .withCapabilities({ browserName: 'MiniBrowser' })
      .build();
    return new WebKit(driver, end);
  }

  /** Ends the browser, and keeps a picture of what it has shown last. */
  async close(picture: string): Promise<void> {
    await this.driver
      .takeScreenshot()
      .then((shown) => writeFile(picture, shown, 'base64'))
      .then(() => this.driver.quit())
      // One that has crashed shows nothing more.
      .catch(() => undefined);
    await this.end();
  }

  async open(url: string): Promise<void> {
    await this.driver.manage().window().setRect(WINDOW);
    await this.driver.get(url);
  }

  /** Tries until it brings something, also after a failure: pages move and draw themselves anew. */
  private async until<Result>(failure: string, attempt: () => Promise<Result | undefined | false>) {
    const end = Date.now() + PATIENCE_MS;
    for (;;) {
      let cause: unknown;
      const result = await attempt().catch((error: unknown) => {
        cause = error;
      });
      if (result) return result;
      if (Date.now() > end) throw new Error(failure, { cause });
      await sleep(100);
    }
  }

  private async find(role: keyof typeof ROLES, name: RegExp): Promise<WebElement | undefined> {
    const found = await this.driver.executeScript<WebElement[]>(
      findInReach,
      ROLES[role],
      name.source,
      name.flags,
    );
    return found.at(-1);
  }

  /** Waits until it stands still where it can be pressed; what lies outside the window only counts with `scrolls`. */
  async see(role: keyof typeof ROLES, name: RegExp, scrolls = false): Promise<WebElement> {
    let lastPlace: string | undefined;
    return this.until(`No ${role} ${name} is in view`, async () => {
      const element = await this.find(role, name);
      const place = element && (await this.driver.executeScript<string | undefined>(placeInView, element));
      if (place && place === lastPlace) return element;
      lastPlace = place;
      if (element && !place && scrolls) {
        await this.driver.executeScript('arguments[0].scrollIntoView({ block: "center" })', element);
      }
      return undefined;
    });
  }

  /** Presses it, scrolling there first if need be. */
  async press(role: keyof typeof ROLES, name: RegExp): Promise<void> {
    await this.until(`No ${role} ${name} can be pressed`, async () => {
      await (await this.see(role, name, true)).click();
      return true;
    });
  }

  async type(name: RegExp, text: string): Promise<void> {
    await this.press('textbox', name);
    await this.driver.actions().keyDown(Key.CONTROL).sendKeys('a').keyUp(Key.CONTROL).perform();
    await this.driver.actions().sendKeys(text).perform();
  }

  async choose(name: RegExp, option: string): Promise<void> {
    const list = await this.see('combobox', name, true);
    await list.findElement(By.xpath(`./option[. = '${option}']`)).click();
  }
}
