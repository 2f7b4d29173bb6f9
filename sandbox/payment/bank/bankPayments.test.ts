/*
 * Plays a payment at the bank from booking to answer, against a sandbox that both tests reach
 * through one client. goToBank books, reads the charges and starts the payment, then hands back a
 * press function that answers on the bank's page. The tests read the outcome from the redirect and
 * the recorded transactions.
 */
import { expect, test } from 'vitest';
import { connect, payWith } from '../../testClient';

const client = connect();
const { call, ok } = client;

const VNPAY = { key: 'payment-method-vnpay', identifier: 'VNPAY', description: 'Bank payment' };
const VERIFICATION = '/api/Payments/checkTransactionVNPay';

/** Makes a held booking whose traveller stands on the bank's page. */
async function goToBank() {
  const { locator } = client.sandbox.book({ status: 'held' });
  const found = await ok('GET', `/mobile/reservations?reservationLocator=${locator}`);
  const { key, charges } = found;
  // Each amount is rounded to whole cents before adding, since 19.99 * 100 gives
  // 1998.9999999999998; the sum is divided by 100 only once, for the request.
  const total = charges.reduce(
    (sum: number, { currencyAmounts }: { currencyAmounts: { totalAmount: number }[] }) =>
      sum + Math.round((currencyAmounts[0]?.totalAmount ?? 0) * 100),
    0,
  );
  const { redirect_url, transactionID } = await ok('PUT', `/mobile/reservations/${key}/pay`, {
    typePayment: 'qr_code',
    paymentTransactions: payWith(VNPAY, { ThirdParty: {} }, total / 100),
    SuccessURL: '/back?status_payment=success',
    FailURL: '/back?status_payment=fail',
  });
  // Only the path is kept, so the page's language parameter is dropped.
  const { pathname } = new URL(redirect_url);
  const press = async (answer: string) =>
    (await call('POST', pathname, { answer }, true)).headers.get('location');
  return { cancellationToken: found.extraData.cancellationToken, transactionID, press };
}

const payments = () => client.sandbox.reservations()[0]?.paymentTransactions;

test('the money arrives once, and only then does the bank confirm it', async () => {
  const { transactionID, press } = await goToBank();
  expect(await call('POST', VERIFICATION, { transactionID })).toMatchObject({
    status: 402,
    body: { message: 'PaymentNotSuccess' },
  });
  expect(await press('pay')).toContain('success');
  // The first press closes the payment, so a repeated one must still lead to success without
  // adding a second transaction.
  expect(await press('pay')).toContain('success');
  expect(payments()).toHaveLength(1);
  expect((await ok('POST', VERIFICATION, { transactionID })).bookingInformation.hold).toBeNull();
});

test('nobody pays for a booking that was given back meanwhile', async () => {
  const { cancellationToken, press } = await goToBank();
  await call('PUT', '/mobile/reservations/cancel', { cancellationToken, reason: 'Changed my mind' });
  // A cancelled reservation is no longer payable, even though its payment was opened before.
  expect(await press('pay')).toContain('fail');
  expect(payments()).toEqual([]);
});
