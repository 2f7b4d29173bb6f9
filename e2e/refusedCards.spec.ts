/*
 * Pays with a card that is refused and then with a good one, and checks that the traveller ends up
 * with exactly what was paid for. `beforeEach` sets how the sandbox treats refusals, `PaymentStep`
 * enters the cards, and `refusal` finds the dialog that tells of it. What was bought decides what
 * follows: a new trip or another flight stays and is owed for, while a bag is taken out again and
 * bought anew with the second card.
 */
import { type App, expect } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { test } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

// Some airlines answer a refused card with what was to be paid for: it stands in the booking, and nothing has come for it.

const EMPTY_CARD = '4000000000009995';
/**
 * Bound to the dialog and to the start of its text, so the same words elsewhere in the page don't
 * count.
 */
const refusal = ({ page }: App) => page.getByRole('dialog').getByText(/^The payment was refused\./);

test.beforeEach(({ sandbox }) => {
  sandbox.setManners({ heldRefusals: true, keepsRefused: true });
});

for (const untimedHolds of [false, true]) {
  const when = untimedHolds ? 'it names no end' : 'it is held';
  test(`a new trip whose card is refused is kept, and paid with another one: ${when}`, async ({
    app,
    page,
    sandbox,
  }) => {
    // All three settings are named again, so the test doesn't depend on whether a call adds to the
    // one in `beforeEach` or replaces it.
    sandbox.setManners({ heldRefusals: true, keepsRefused: true, untimedHolds });
    const payment = new PaymentStep(app, page);
    await payment.reach();
    await payment.payBy(EMPTY_CARD);
    await expect(refusal(app)).toContainText('is still waiting to be paid.');
    // A hold without an end has no time that could be named, so this is expected only of the other
    // kind.
    if (!untimedHolds) await expect(refusal(app)).toContainText(/You have until .* to pay/);
    await app.button('Close').click();
    // On this page it would be booked once more.
    await app.button('Confirm').click();
    await expect(page.getByRole('dialog')).toContainText('is still waiting to be paid');
    await app.button('Pay another way').click();
    await expect(page.getByText('Still to pay', { exact: true })).toBeVisible();
    // The step back leads from the payment to the booking, which must say by itself that it is
    // unpaid and offer to pay.
    await page.goBack();
    await expect(page.getByText('Not paid yet')).toBeVisible();
    if (!untimedHolds) await expect(page.getByText(/^before .* \| /)).toBeVisible();
    await app.button('Pay now').click();
    await payment.payBy(GOOD_CARD);
    await app.button('Done').click();
    await expect(page.getByRole('tab', { name: 'Home' })).toBeVisible();
    // The refused card, the second Confirm and the good card all have to end in the same booking.
    expect(sandbox.reservations()).toHaveLength(1);
    expect(sandbox.reservations()[0]?.bookingInformation.hold).toBeNull();
  });
}

test('an extra whose card is refused is paid with another one, on the same page', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ fare: 'Light' });
  await addBagTo(app, locator);
  const payment = new PaymentStep(app, page);
  await payment.payBy(EMPTY_CARD);
  await expect(refusal(app)).toBeVisible();
  await app.button('Close').click();
  // Nobody has to keep what they can't pay for.
  expect(sandbox.reservations()[0]?.ancillaryPurchases).toEqual([]);
  await payment.enterCardNumber(GOOD_CARD);
  await app.button('Confirm').click();
  await app.button('Done').click();
  // The list was empty after the refusal, so the one bag comes from the second payment. This is
  // read once, without waiting, which is why Done has to be pressed first.
  expect(sandbox.reservations()[0]?.ancillaryPurchases).toHaveLength(1);
  await findBooking(app, locator);
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
});

test('another flight whose card is refused is owed for, and paid from the booking', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ fare: 'Light' });
  await findBooking(app, locator);
  await new FlightLists(app, page).changeToNextDay('Outbound', 'Plus', 1);
  await app.goOnTo('Extras on your new flight');
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.payBy(EMPTY_CARD);
  // Unlike a bag, the new flight stays in the booking, so the rest is paid from there by Pay now
  // and not by another Confirm.
  await expect(refusal(app)).toContainText('Your booked flight is now');
  await app.button('Close').click();
  await app.button('Pay now').click();
  await payment.payBy(GOOD_CARD);
  await app.button('Done').click();
  await findBooking(app, locator);
  await expect(page.getByText('Paid', { exact: true })).toBeVisible();
});

test('at check-in nobody goes on with an extra whose card is refused', async ({
  app,
  page,
  sandbox,
  checkIn,
}) => {
  const { locator } = sandbox.book({ days: [1], fare: 'Light', seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  const payment = new PaymentStep(app, page);
  await payment.payBy(EMPTY_CARD);
  await expect(refusal(app)).toBeVisible();
  await app.button('Close').click();
  // The payment page is still open after the refusal. The passes may come only once the second
  // card has paid.
  await payment.enterCardNumber(GOOD_CARD);
  await app.button('Confirm').click();
  await checkIn.expectPasses('Lan Tran');
  expect(sandbox.reservations()[0]?.ancillaryPurchases).toHaveLength(1);
});

test('what a booking owes can be paid with another card', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ status: 'held' });
  await findBooking(app, locator);
  await app.button('Pay now').click();
  const payment = new PaymentStep(app, page);
  await payment.payBy(EMPTY_CARD);
  await expect(refusal(app)).toContainText(/You have until .* to pay/);
  await app.button('Close').click();
  await payment.enterCardNumber(GOOD_CARD);
  await app.button('Confirm').click();
  await expect(app.button('Done')).toBeVisible();
  // The hold goes away with the payment; a missing booking would give `undefined` and fail.
  expect(sandbox.reservations()[0]?.bookingInformation.hold).toBeNull();
});
