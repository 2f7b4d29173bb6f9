/*
 * Drives the build in dist/developer through the screens that a tap on the logo opens. The first
 * test stays on one page, goes from story to story and looks in each for something that it alone
 * should draw. The second pays by card from the same place, answers the bank's question and
 * compares the code on the screen with the last reservation in the sandbox.
 */
import { expect, test } from './helpers/app';

test.use({ appDir: 'dist/developer' });

test('five taps on the logo open the stories, and each kind draws one', async ({ app, page }) => {
  await app.tapLogo();
  // A story may leave another tab in front, as the first one leaves Actions, so each call goes
  // back to Stories before it looks for the name.
  const see = async (story: string) => {
    await page.getByRole('tab', { name: 'Stories' }).click();
    await app.button(story).click();
  };

  await see('Home Screen');
  await page.getByRole('button', { name: 'Messages' }).click();
  await page.getByRole('tab', { name: 'Actions' }).click();
  await expect(page.getByText(/navigate.*Notification/)).toBeVisible();

  await see('Multitouch buttons');
  await expect(app.button('Button 2')).toBeVisible();
  await see('Playground');
  await app.button('Show Message Modal').click();
  await expect(page.getByText('TEST MESSAGE')).toBeVisible();
  await page.keyboard.press('Escape');
  await see('Collect Device Data');
  await app.button('GET DEVICE INFO').click();
  await expect(page.getByText(/doesn't seem to be linked/)).toBeVisible();
  await see('Apple Login Button');
  await app.button('TEST GTM EVENTS').click();
  await expect(page.getByText('Fired event')).toBeVisible();
  await see('Section List');
  await expect(page.getByText('Upcoming Trips')).toBeVisible();
  await see('Grid');
  await expect(page.getByRole('button', { name: /card/i }).first()).toBeVisible();
  await see('With Tooltip');
  await app.button('Top Left action buttons').click();
  await expect(page.getByText('Toggle direction: row')).toBeVisible();
});

test('a card goes through the bank’s challenge to a booking', async ({ app, page, sandbox }) => {
  await app.tapLogo();
  await app.button('3DS Payment Flow').click();
  await page.getByLabel('Credit card number').fill('5555555555554444');
  await page.getByText('Create reservation after 3DS complete').click();
  await app.button('Create One-way Booking').click();
  await expect(page.getByText(/^Card type/)).toBeVisible();
  await app.button('Payment').click();

  // The bank's field sits in a frame within a frame, and locators of the page itself don't look
  // into frames.
  const bank = page.frameLocator('iframe').frameLocator('iframe');
  await bank.getByRole('textbox').fill('123456');
  await bank.getByRole('button').first().click();
  // From "PNR: AB12CD" the group takes AB12CD, which must be the locator of the last reservation.
  const code = /PNR: (\w+)/.exec((await page.getByText(/^PNR: /).textContent()) ?? '')?.[1];
  expect(sandbox.reservations().at(-1)?.locator).toBe(code);
});
