// The web pages inside the phone's app, as Chromium shows them.
import { chromium } from '@playwright/test';

/** Gives pages the way to tell the app something that they have on a phone. */
function connect() {
  globalThis.ReactNativeWebView = { postMessage: (data) => globalThis.tellApp(data) };
}

export async function startWebViews() {
  const browser = await chromium.launch({
    executablePath: process.env.CHROMIUM,
    // A page that the app made by itself counts as one of the internet, which Chromium keeps away from this machine.
    args: ['--disable-features=LocalNetworkAccessChecks'],
  });
  let newest;
  return {
    /** `hear` gets what the page tells the app. */
    async open({ html, uri }, hear) {
      const page = await browser.newPage();
      newest = page;
      await page.exposeFunction('tellApp', hear);
      await page.addInitScript(connect);
      await page.goto(html ? `data:text/html;charset=utf-8,${encodeURIComponent(html)}` : uri);
    },
    /** Enters the code that the card's bank has sent. */
    async answerBank() {
      for (const end = Date.now() + 30_000; Date.now() < end; ) {
        const bank = newest?.frameLocator('iframe[title="3-D Secure"]');
        if (!(await bank?.getByRole('textbox').count())) {
          await new Promise((resolve) => setTimeout(resolve, 100));
          continue;
        }
        await bank.getByRole('textbox').fill('123456');
        return bank.getByRole('button', { name: 'Confirm' }).click();
      }
      throw new Error('The card’s bank doesn’t ask for its code.');
    },
  };
}
