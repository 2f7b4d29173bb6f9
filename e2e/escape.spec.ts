/*
 * Presses Escape on layers that lie on top of each other and checks that just the topmost reacts.
 * After each press something from the layer below is looked for, so a press that closed two at
 * once would fail.
 */
import { expect, test } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';

test('Escape closes one thing at a time: a list, a summary, a dialog, a page', async ({ app, page }) => {
  const step = new PassengerStep(app, page);
  await app.openHome();
  await step.reach([]);
  await step.enterAdult(1, 'Lan');

  await step.choice('Nationality', 1).click();
  await expect(page.getByRole('radio', { name: 'Vietnam' })).toBeVisible();
  await page.keyboard.press('Escape');
  // The list is gone but the form beneath still holds what was typed.
  await expect(step.textField('First name', 1)).toHaveValue('Lan');

  await app.button(/^Total/).click();
  const summary = page.getByRole('heading', { name: 'Your journey' });
  await expect(summary).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(summary).toBeHidden();
  await expect(step.textField('First name', 1)).toBeInViewport();

  await app.goOn();
  const seats = app.button(/^Seats/);
  await seats.click();
  await page
    .getByRole('checkbox', { name: /exit row.*, available$/ })
    .first()
    .click();
  const question = page.getByText('Seat at an emergency exit');
  await expect(question).toBeVisible();
  // The question wants an answer, and the page below it stays.
  await page.keyboard.press('Escape');
  await expect(question).toBeVisible();
  await page.getByRole('button', { name: 'Choose', exact: true }).last().click();
  // The dialog has to be gone before the next press, which is meant for the page with the seats.
  await expect(page.getByRole('dialog')).toHaveCount(0);

  await page.keyboard.press('Escape');
  await expect(seats).toBeVisible();
  // The seats were closed by the press before. With nothing left to close, this one must not lead
  // back to the passengers.
  await page.keyboard.press('Escape');
  await expect(seats).toBeVisible();
});
