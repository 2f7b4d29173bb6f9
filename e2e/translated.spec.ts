/*
 * Runs the app with isTranslated set, which fills the page with font elements, and checks that
 * changed values still reach the screen. The first test books a trip and compares dates and sums
 * on the page with each other and with the reservation; the second checks in and looks at the
 * pass. The third disturbs the page itself, wrapping fields and removing icons, and then goes on
 * using it. Text on buttons is read through readOn, since soft hyphens would otherwise spoil the
 * comparison.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './helpers/app';
import { cents } from './helpers/bookedTrip';
import { CheckInSteps } from './helpers/checkInSteps';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow } from './helpers/searchForm';

test.use({ isTranslated: true });

/** The words on a button, without what the translation has put between the letters. */
const readOn = async (button: ReturnType<Page['getByRole']>) =>
  (await button.innerText()).replaceAll('\u00ad', '').trim();

test('a trip is booked on a page that is being translated all the time, and each sum and date is the present one', async ({
  app,
  page,
  sandbox,
}) => {
  test.slow();
  const step = new PassengerStep(app, page);
  const payment = new PaymentStep(app, page);
  await app.openHome();
  await step.reach(['Child']);
  // Waits until the translation has reached the page; without this the steps below could run on
  // untouched text and prove nothing.
  await expect(page.locator('main font font').filter({ visible: true }).first()).toBeVisible();
  await step.enterAdult(1, 'Lan');
  await step.enterPerson(2, 'Bao', 8);
  await step.textField('Phone number', 2).fill('912345678');

  // A date that is corrected leaves nothing of the one before.
  const birthday = step.choice('Date of birth', 1);
  const corrected = dayFromNow(0).subtract(41, 'year').subtract(3, 'month');
  await step.turnBirthday(1, corrected);
  await app.button('Confirm').click();
  // readOn reads once, so it is polled until the new date has replaced the old one.
  await expect.poll(() => readOn(birthday)).toBe(corrected.format('DD MMM YYYY'));

  await app.goOn();
  await app.button(/^Baggage/).click();
  const bag = page.getByRole('checkbox', { name: /^Checked bag, 20/ });
  const total = app.button(/^Total/);
  await bag.click();
  await app.button('Confirm').last().click();
  // The first Confirm is for the adult's bag, the second for the child, who gets none; then the
  // sheet closes.
  await app.button('Confirm').last().click();
  await expect(page.getByRole('heading', { name: 'Add an extra' })).toBeHidden();
  const withBag = (await readOn(total)).match(/\$[\d.,]+/)?.[0] ?? '';

  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  const amount = await payment.amount('Total amount');
  const fee = await payment.amount('Payment fee');
  // The fee joins the sum at the payment step, so the earlier total is the amount without it:
  // 130.50 with a fee of 5.50 must have been "$125.00".
  expect(withBag).toBe(`$${(amount - fee).toFixed(2)}`);
  await app.button('Confirm').last().click();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  expect(await payment.amount('Total amount')).toBe(amount);

  const [booking] = sandbox.reservations();
  if (!booking) throw new Error('Nothing was booked');
  // The charges are added in whole cents. The amount is rounded because a product such as 19.99 *
  // 100 falls just short of 1999.
  expect(booking.charges.reduce((sum, charge) => sum + cents(charge.currencyAmounts), 0)).toBe(
    Math.round(amount * 100),
  );
  expect(booking.passengers[0]?.reservationProfile.birthDate).toBe(corrected.format('YYYY-MM-DD'));
  // A code is no word.
  await expect(page.getByText(booking.locator, { exact: true }).locator('font')).toHaveCount(0);
});

test('whoever has the page translated checks in for a flight abroad, and their pass stays as it is', async ({
  app,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const steps = new CheckInSteps(app);
  const { locator } = sandbox.book({ route: 'DAD-SGN-SIN', days: [1, 2], seats: true });
  await steps.findBooking(locator);
  await steps.chooseFlight(2);
  await steps.choosePassengers('Lan Tran');
  await steps.enterPassport();
  await expect.poll(() => readOn(app.button(/^Valid until/))).toBe(dayFromNow(900).format('DD MMM YYYY'));
  await steps.goOn();
  await steps.confirm();
  await steps.expectPasses('Lan Tran');
  await expect(steps.pass('Lan Tran')).toContainText('Departure');
  // Text on the pass must hold no font element, whereas the words on its buttons may be
  // translated.
  await expect(steps.pass('Lan Tran').locator('font:not(button *)')).toHaveCount(0);
});

test('fields that a password keeper has wrapped, and pictures that an extension has taken away, end no page', async ({
  app,
  page,
}) => {
  const step = new PassengerStep(app, page);
  await app.openHome();
  await step.reach(['Child']);
  await page.evaluate(() => {
    document.querySelectorAll('input').forEach((field) => {
      const wrapper = document.createElement('div');
      // The wrapper takes the field's place first and receives the field afterwards. The other way
      // round, the wrapper would have to be put inside itself, which the DOM refuses with an
      // error.
      field.replaceWith(wrapper);
      wrapper.append(field, document.createElement('keeper-button'));
    });
    document.querySelectorAll('[role="group"] [aria-hidden="true"]').forEach((icon) => {
      icon.remove();
    });
  });
  await step.passenger(2).click();
  await step.passenger(2).click();
  await step.enterAdult(1, 'Lan');
  // Going back and on again makes the app take down and rebuild the form whose elements were
  // moved; the name must outlast that.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Outbound' })).toBeInViewport();
  await app.goOn();
  await expect(step.textField('First name', 1)).toHaveValue('Lan');
});
