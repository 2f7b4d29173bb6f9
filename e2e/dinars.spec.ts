/*
 * Buys a trip in Kuwaiti dinars, whose amounts have three decimals, and compares after each
 * payment what was paid with what was charged. The same booking goes through a first payment with
 * a voucher, a bag and a change of flight; a second, held booking is paid later. The steps depend
 * on each other: each starts from the booking page on which expectPaid ends.
 */
import { sumBy } from 'es-toolkit';
import { expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import type { Booking } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

const FILS = 1000;
const WEDNESDAY = 3;

/**
 * Adds up the first currency amount of each entry and rounds to whole fils, so that sums of
 * fractions can be compared exactly: 12.345 and 0.1 give 12445. No entries give 0.
 */
const fils = (entries: readonly Pick<Booking['charges'][number], 'currencyAmounts'>[] = []) =>
  Math.round(sumBy(entries, ({ currencyAmounts: [amount] }) => amount?.totalAmount ?? 0) * FILS);

test('a trip in dinars is paid to the last fils: booked, with a bag, on another flight, and paid later', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  const lists = new FlightLists(app, page);
  const price = /^(\d+\.\d{3})\sKWD$/;

  async function pay() {
    await payment.payBy(GOOD_CARD);
    await expect(app.button('Done')).toBeVisible();
  }

  // Payments and charges are both summed over the whole booking, so a later call also covers what
  // was paid earlier. The position is that in the sandbox's reservations: 0 for the trip booked
  // here, 1 for the held one.
  async function expectPaid(position: number) {
    const booking = sandbox.reservations()[position];
    expect(fils(booking?.paymentTransactions)).toBe(fils(booking?.charges));
    await findBooking(app, booking?.locator ?? '');
    await expect(page.getByText('Paid', { exact: true })).toBeVisible();
    await expect(app.button('Pay now')).toBeHidden();
  }

  await app.openHome();
  const search = new SearchForm(app, page);
  // Day 20 is moved to the Wednesday of its week and then a week on, which lands 24 to 30 days
  // from now.
  const day = dayFromNow(20).day(WEDNESDAY).add(1, 'week');
  await search.enter(/Ho Chi Minh.*SGN/, /Kuwait City.*KWI/, day);
  await app.button(/^Currency/).click();
  await page.getByRole('radio', { name: /KWD/ }).click();
  await app.goOn();
  await search.search();

  // Before the weekend the cheapest fare is sold out, and the day names the next one.
  await lists.turnTo('Next day');
  await lists.open(0);
  await expect(page.getByRole('radio', { name: /^Light, Sold out/ })).toBeDisabled();
  await app.button('Light: What this fare allows').click();
  await app.expectMessage('What this fare allows');
  const prices = (await page.getByText(price).allInnerTexts()).map(Number.parseFloat);
  // Amounts of zero are no fares and would win the minimum. Parsing turns "45.250" into 45.25, so
  // toFixed(3) restores the form that the day's tab shows.
  const lowest = Math.min(...prices.filter((one) => one > 0)).toFixed(3);
  await expect(page.getByRole('tab', { selected: true })).toContainText(lowest);
  // Back to Wednesday, since the sold-out fare was looked at on the day after.
  await lists.turnTo('Previous day');

  await lists.choose(0, 'Plus');
  await app.goOn();
  await new PassengerStep(app, page).enterAdult(1, 'Lan');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.redeem('SEA50');
  await expect.poll(() => payment.amount('Voucher')).toBe(-15.35);
  await pay();
  await expectPaid(0);

  await app.button('Extras').click();
  await addBag(app);
  await app.goOn();
  await pay();
  await expectPaid(0);

  await lists.changeToNextDay('Outbound', 'Flex');
  await app.goOnTo('Extras on your new flight');
  await payment.open();
  await pay();
  await expectPaid(0);

  const family = ['adult', 'child', 'infant'] as const;
  const held = { route: 'SGN-KWI-SGN', currency: 'KWD', status: 'held', passengers: [...family] } as const;
  // Booked directly in the sandbox with nothing paid, so this trip begins at the lookup.
  const { locator } = sandbox.book({ ...held, seats: true });
  await findBooking(app, locator);
  await expect(page.getByText('Not paid yet')).toBeVisible();
  await app.button('Pay now').click();
  await pay();
  await expectPaid(1);
});
