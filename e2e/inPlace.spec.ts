/*
 * Measures where a control stands, lets something appear above it, and measures again: the two
 * boxes have to be equal. What appears is made slow beforehand, and each test waits until it has
 * come before the second measurement, since an early one would compare the page with itself.
 */
import type { Locator } from '@playwright/test';
import { expect } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { test } from './helpers/checkInSteps';

/** Where a button stands once the page has come to rest. */
async function placeOf(button: Locator) {
  // A trial click waits until the button is visible and no longer moves, scrolls to it, and
  // presses nothing.
  await button.click({ trial: true });
  return button.boundingBox();
}

test('whoever chooses a bag finds what stands below where it was', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book();
  await findBooking(app, locator);
  await app.button('Extras').click();
  // The text above the bags takes its time.
  sandbox.answer({ path: /posts$/, delayMs: 1500 });
  await app.button(/^Baggage/).click();
  const below = page.getByRole('checkbox', { name: /^Checked bag, 40/ });
  const place = await placeOf(below);
  await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
  // The counter and the note come with the choice, so both have to be there before the place is
  // compared.
  await expect(app.button('Increase: Checked bag, 20 kg')).toBeVisible();
  await expect(page.getByText(/^Buying now is/)).toBeVisible();
  expect(await placeOf(below)).toEqual(place);
});

test('the buttons below a boarding pass stay where they are when its code comes', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  sandbox.setManners({ lateMs: 8000 });
  await checkIn.refuseExtras();
  await checkIn.confirm();
  await expect(page.getByText(/Your boarding pass is on its way/)).toBeVisible();
  // Measured while the pass is still on its way; `expectPasses` then waits for it.
  const place = await placeOf(app.button('Save as a picture'));
  await checkIn.expectPasses('Lan Tran');
  expect(await placeOf(app.button('Save as a picture'))).toEqual(place);
});
