/*
 * Pays under an airline that reports received payments as pending, and checks that the traveller
 * reads "Paid" all the same. Each test books or pays first and then ends in a look at the booking
 * or at the boarding passes. expectPaid() moves the clock and leaves the browser on the booking it
 * has looked up, from where the flight change sets out.
 */
import { type App, expect } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { test } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

// Some airlines list a payment as "Pending" for days, until the banks have settled it. Whoever has paid has paid.

const MINUTE = 60_000;

// Set before a test does anything, so that its first payment is already listed this way.
test.beforeEach(({ sandbox }) => {
  sandbox.setManners({ received: 'pending' });
});

/** Checks that minutes later, too, nobody reads a doubt: neither at home nor in the booking. */
async function expectPaid(app: App, locator: string): Promise<void> {
  // The payment has to be through before the clock moves, or the time would pass in the middle of
  // it.
  await expect(app.button('Done')).toBeVisible();
  await app.passTime(6 * MINUTE);
  await findBooking(app, locator);
  await expect(app.page.getByText('Paid', { exact: true })).toBeVisible();
  // Checked after "Paid" is there, since a page that is still loading shows none of these words
  // either.
  await expect(app.page.getByText(/confirmed yet|has ended|Nothing was paid/)).toBeHidden();
}

test('a trip that was booked to be paid later is paid by card the next day', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  await payment.payLater();
  await expect(app.button('Done')).toBeVisible();
  const locator = sandbox.reservations()[0]?.locator ?? '';
  // 20 hours, within the 24 for which the seats are kept.
  await app.passTime(20 * 60 * MINUTE);
  await findBooking(app, locator);
  await app.button('Pay now').click();
  await payment.chooseCard(GOOD_CARD);
  await app.button('Confirm').click();
  await expectPaid(app, locator);
});

test('a bag is paid, and then another flight', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ fare: 'Light' });
  await addBagTo(app, locator);
  const payment = new PaymentStep(app, page);
  await payment.payBy(GOOD_CARD);
  await expectPaid(app, locator);

  // Starts from the booking that expectPaid() has opened; the second payment is for the change and
  // must not bring doubts about the first.
  await new FlightLists(app, page).changeToNextDay('Outbound');
  await app.goOnTo('Extras on your new flight');
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expectPaid(app, locator);
});

test('whoever pays for a bag at check-in is checked in with it', async ({ app, page, sandbox, checkIn }) => {
  const { locator } = sandbox.book({ days: [1], fare: 'Light', seats: true });
  await checkIn.begin(locator, 'Lan Tran');
  await checkIn.confirmWithBag();
  // The payment stands in the middle of the check-in, which has to go on to the passes by itself.
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await checkIn.expectPasses('Lan Tran');
});
