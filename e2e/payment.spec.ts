import { expect, test } from './app';
import { PaymentStep } from './paymentStep';

const BOOKINGS = /^\/mobile\/reservations$/;
const GOOD_CARD = '4111111111111111';

interface Booking {
  paymentTransactions: {
    paymentMethod: { identifier: string };
    currencyAmounts: { totalAmount: number }[];
  }[];
}

test('a voucher pays its 50 and the card the rest, once, however often the button is pressed', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await app.openHome();
  await payment.reach();
  const price = await payment.amount('Flights and extras');

  await payment.redeem('SUMMER30');
  await expect(page.getByText('This voucher has expired.')).toBeVisible();
  await payment.redeem('SEA50');
  await expect(payment.line('SEA50')).toContainText('-$50.00');
  expect(await payment.amount('Voucher')).toBe(-50);
  expect(await payment.amount('Total to pay')).toBeCloseTo(price - 50, 2);

  await app.button('Credit or debit card').click();
  await expect(page.getByText('Please confirm first')).toBeVisible();
  await app.button('Got it').click();
  await payment.accept();
  await app.button('Credit or debit card').click();
  await payment.enterCard(GOOD_CARD);
  await expect(payment.line('Payment fee')).toBeVisible();
  const fee = await payment.amount('Payment fee');
  const rest = await payment.amount('Total to pay');
  expect(rest).toBeCloseTo(price + fee - 50, 2);

  await app.button('Confirm').dblclick();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  const bookings = sandbox.requests(BOOKINGS).map(({ body }) => body as Booking);
  expect(bookings).toHaveLength(1);
  expect(
    bookings[0]?.paymentTransactions.map(({ paymentMethod, currencyAmounts }) => [
      paymentMethod.identifier,
      currencyAmounts[0]?.totalAmount,
    ]),
  ).toEqual([
    ['VI', rest],
    ['VO', 50],
  ]);

  await page.goBack();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  await app.button('Done').click();
  await expect(app.button('Search flights')).toBeVisible();
});

test('who pays later reads until when, and that nothing has been paid', async ({ app, page, sandbox }) => {
  const payment = new PaymentStep(app, page);
  await app.openHome();
  await payment.reach();
  const price = await payment.amount('Flights and extras');
  await payment.accept();
  await app.button('Pay later').click();
  await app.button('Confirm').click();

  await expect(page.getByText(/We keep your seats for another (24 h|23 h 59 min)/)).toBeVisible();
  await expect(page.getByText(/\d\d:\d\d \(local time\)/)).toBeVisible();
  expect(await payment.amount('Total to pay')).toBe(price);
  expect(sandbox.requests(BOOKINGS)).toHaveLength(1);

  const download = page.waitForEvent('download');
  await app.button('Save as a picture').click();
  expect((await download).suggestedFilename()).toMatch(/\.jpg$/);
  await expect(page.getByText('Saved to your photos.')).toBeVisible();
});

test('without an answer the traveller hears that the booking may exist, and nothing is sent by itself', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await app.openHome();
  await payment.reach();
  await payment.accept();
  await app.button('Credit or debit card').click();
  await payment.enterCard(GOOD_CARD);
  await expect(payment.line('Payment fee')).toBeVisible();
  // The booking is made, and its answer lost. A closed connection won't do: the browser itself would send again.
  await page.route('**/mobile/reservations', async (route) => {
    await route.fetch();
    await route.abort();
  });
  await app.button('Confirm').click();

  await expect(page.getByText('Your booking and payment may have gone through')).toBeVisible();
  await app.button('Close').click();
  await expect(app.button('Confirm')).toBeEnabled();
  await page.reload();
  await expect(app.button('Search flights')).toBeVisible();
  expect(sandbox.requests(BOOKINGS)).toHaveLength(1);
});
