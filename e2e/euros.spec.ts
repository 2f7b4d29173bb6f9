/*
 * Pays for a trip in euros and then for an extra on it, with an airline whose price patterns leave
 * out the decimals. After both payments the charges in the sandbox, the payments and the amount on
 * the screen must agree to the cent.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from './helpers/app';
import type { Booking } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

/**
 * Rounding matters here: 19.99 * 100 is 1998.9999999999998 in floating point and has to become
 * 1999.
 */
const cents = (entries: readonly Pick<Booking['charges'][number], 'currencyAmounts'>[] = []) =>
  Math.round(sumBy(entries, ({ currencyAmounts: [amount] }) => amount?.totalAmount ?? 0) * 100);

test('euros are paid to the cent, also to an airline that writes them without', async ({
  app,
  page,
  sandbox,
}) => {
  // Set before the app opens, so that prices are shown under this pattern from the first page on.
  sandbox.setManners({ patterns: 'whole' });
  const payment = new PaymentStep(app, page);
  async function expectPaid() {
    const [booking] = sandbox.reservations();
    const paid = cents(booking?.charges);
    expect(cents(booking?.paymentTransactions)).toBe(paid);
    // Must run while the page after the payment is still open, as the lookup below leaves it.
    // 123450 cents are looked for as "1234.50 EUR", with both decimals despite the airline's
    // pattern.
    const total = page.getByText(`${(paid / 100).toFixed(2)} EUR`).filter({ visible: true });
    await expect(total.first()).toBeVisible();
    await findBooking(app, booking?.locator ?? '');
    await expect(page.getByText('Paid', { exact: true })).toBeVisible();
    return paid;
  }

  await app.openHome();
  const search = new SearchForm(app, page);
  await search.enter(/Hanoi.*HAN/, /Paris.*CDG/, dayFromNow(20));
  await app.button(/^Currency/).click();
  await page.getByRole('radio', { name: /EUR/ }).click();
  await app.goOn();
  await search.search();
  await new FlightLists(app, page).choose(0, 'Light');
  await app.goOn();
  await new PassengerStep(app, page).enterAdult(1, 'Lan');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  const before = await expectPaid();

  // The shuttle costs less than ten euros.
  await app.button('Extras').click();
  await app.button(/^Airport shuttle/).click();
  await page.getByRole('checkbox', { name: /^Airport shuttle/ }).click();
  await app.button('Confirm').last().click();
  await app.goOn();
  await payment.payBy(GOOD_CARD);
  await expect(app.button('Done')).toBeVisible();
  // Equal sums alone would also hold if the shuttle had never been charged, so the total must have
  // grown as well.
  expect(await expectPaid()).toBeGreaterThan(before);
});
