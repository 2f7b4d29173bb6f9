/*
 * Lets one traveller pay in two tabs and checks that nothing is paid or booked twice unasked. The
 * second tab is another App on a page of the same browser context, so both share local storage and
 * the sandbox. One tab begins a payment, the other confirms its own, and the question it shows is
 * either closed or answered with a second payment. The sandbox's transactions and reservations
 * tell what really happened.
 */
import { App, expect, test } from './helpers/app';
import { addBagTo } from './helpers/baggage';
import { findBooking } from './helpers/bookingLookup';
import { comeBack } from './helpers/comeBack';
import { bookAndPay, choose, press } from './helpers/outsidePayment';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

const PAID_ELSEWHERE = /^You are paying for this booking in another tab/;

test('who pays by card for what is open on a bank’s page in another tab is asked first; then that page leads on', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ seats: true, fare: 'Light' });
  // The other tab has begun before there was anything to know.
  const other = new App(await page.context().newPage(), sandbox);
  await addBagTo(other, locator);
  // The card is filled in but not confirmed, so this tab has made its choice before the other
  // payment begins.
  await new PaymentStep(other, other.page).chooseCard(GOOD_CARD);
  await page.bringToFront();
  await addBagTo(app, locator);
  await new PaymentStep(app, page).accept();
  await choose(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();

  await other.page.bringToFront();
  await other.button('Confirm').click();
  await expect(other.page.getByText(PAID_ELSEWHERE)).toBeVisible();
  // Only the payment begun in the first tab is there: while the question stands, the card hasn't
  // been charged.
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(1);
  await other.button('Pay again').click();
  await expect(other.button('Done')).toBeVisible();
  await page.bringToFront();
  // Nobody has answered on the bank's page. The first tab has to notice on its return that the
  // booking is paid by now.
  await comeBack(page);
  await expect(app.button('Done')).toBeVisible();
  expect(sandbox.reservations()[0]?.paymentTransactions).toHaveLength(2);
});

test('a look at another way to pay ends no booking that is being paid in another tab; it may be paid once that is closed, too', async ({
  app,
  page,
  sandbox,
}) => {
  await bookAndPay(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  const other = new App(await page.context().newPage(), sandbox);
  await findBooking(other, sandbox.reservations()[0]?.locator ?? '');
  await other.button('Pay now').click();
  const payment = new PaymentStep(other, other.page);
  // Opens the card form and leaves it again, which must not cancel the booking that the first tab
  // is paying for.
  await payment.openCardForm();
  await other.page.goBack();
  await payment.payBy(GOOD_CARD);
  await expect(other.page.getByText(PAID_ELSEWHERE)).toBeVisible();
  await other.button('Close').click();
  expect(sandbox.reservations()[0]?.bookingInformation.cancellation).toBeNull();

  await page.close();
  // Closing the first tab doesn't settle its payment, so the question comes once more and has to
  // be answered before the card is used.
  await other.button('Confirm').click();
  await other.button('Pay again').click();
  await expect(other.button('Done')).toBeVisible();
});

test('who books flights that they are paying for in another tab, or have paid there, is asked whether they want a second booking', async ({
  app,
  page,
  sandbox,
}) => {
  const other = new App(await page.context().newPage(), sandbox);
  const payment = new PaymentStep(other, other.page);
  await payment.reach();
  // This tab chooses the same flights before the first one has booked them, so it begins with no
  // booking to look up.
  await payment.chooseCard(GOOD_CARD);
  await page.bringToFront();
  await bookAndPay(app, 'Maya');
  await expect(page.locator('iframe')).toBeVisible();
  await other.page.bringToFront();
  await other.button('Confirm').click();
  await expect(other.page.getByText(/^You have begun to pay for this trip already/)).toBeVisible();
  await other.button('Close').click();
  await page.bringToFront();
  // Finishes the payment in the first tab. The same click on Confirm then brings another question,
  // about a booking that is complete and no longer one being paid.
  await press(app, 'Pay');
  await expect(app.button('Done')).toBeVisible();
  await other.page.bringToFront();
  await other.button('Confirm').click();
  await expect(other.page.getByText(/^You have booked these flights already/)).toBeVisible();
  expect(sandbox.reservations()).toHaveLength(1);
});

test('a duplicated tab pays nothing that is agreed to for the first one', async ({ app, page, sandbox }) => {
  await app.openHome();
  // Duplicating a tab copies its session storage, which pages otherwise don't share. The test does
  // this by hand, after home has opened and had the chance to store something.
  const copied = await page.evaluate(() => Object.entries(sessionStorage));
  const other = new App(await page.context().newPage(), sandbox);
  // An image from the same origin gives access to that origin's session storage without starting
  // the app. The entries are thus in place before the app first runs in this tab.
  await other.open('/favicon.png');
  await other.page.evaluate((entries) => {
    for (const [name, value] of entries) sessionStorage.setItem(name, value);
  }, copied);
  await bookAndPay(other, 'PayPal');
  const waits = other.page.getByText(/^The payment page opens in a window of its own/);
  await expect(waits).toBeVisible();

  await page.bringToFront();
  await bookAndPay(app, 'PayPal');
  await press(app, 'Pay with PayPal');
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  // The consent belongs to the first tab alone, so the copy must go on waiting for its own.
  await expect(waits).toBeVisible();
  expect(sandbox.reservations()).toHaveLength(1);
});
