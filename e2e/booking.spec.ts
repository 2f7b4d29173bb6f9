/*
 * Books a trip for two adults, a child and an infant through the pages, then compares the
 * sandbox's record with what was shown. On the way it collects the seats taken and the total; the
 * checks at the end read the one reservation against them. Each page step leads to the next, so
 * their order matters.
 */
import { expect, test } from './helpers/app';
import { type Booking, cents, placed, placedAs } from './helpers/bookedTrip';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';

/**
 * Passengers and the infants nested in them share these fields, so one function describes both,
 * for instance as "INF An" with a birth date.
 */
const personOf = ({
  passengerTypeCode,
  reservationProfile,
}: Booking['passengers'][number]['infants'][number]) =>
  `${passengerTypeCode.code} ${reservationProfile.firstName} ${reservationProfile.birthDate}`;

test('a family books there and back with seats and a bag; what was booked is what the pages showed', async ({
  app,
  page,
  sandbox,
}) => {
  test.slow();
  const passengers = new PassengerStep(app, page);
  const payment = new PaymentStep(app, page);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();
  // Counted back from today, so a child born(8) turns eight on the day of the run.
  const born = (age: number) => dayFromNow(0).subtract(age, 'year').format('YYYY-MM-DD');

  await app.openHome();
  await passengers.bring(['Adult', 'Child', 'Infant']);
  await new SearchForm(app, page).findFlights(
    /Da Nang.*DAD/,
    /Ho Chi Minh.*SGN/,
    dayFromNow(20),
    dayFromNow(25),
  );
  await new FlightLists(app, page).chooseThereAndBack(1, 'Plus');

  await passengers.enterAdult(1, 'Lan');
  await passengers.enterAdult(2, 'Minh');
  await passengers.enterPerson(3, 'Bao', 8);
  await passengers.textField('Phone number', 3).fill('912345678');
  await passengers.enterPerson(4, 'An', 1);
  await passengers.chooseLap(1, 'Mr Minh Tran');
  await press('Continue');

  const seats: string[] = [];
  const seatEverybody = async (way: number) => {
    // Seats are taken one after another, as each choice belongs to the passenger whose turn it is.
    // The infant sits on a lap, so two ways give 3 + 3 = 6 entries.
    for (const passenger of [1, 2, 3]) seats.push(placed(await takeFreeSeat(page), passenger, way));
  };
  await app.button(/^Seats/).click();
  await seatEverybody(1);
  await press('No');
  // Waits for the map of the way back; otherwise a seat might still be picked on the first one.
  await expect(page.getByText('SGN-DAD (').first()).toBeInViewport({ ratio: 1 });
  await seatEverybody(2);

  await app.button(/^Baggage/).click();
  await page.getByRole('checkbox', { name: /^Checked bag, 30/ }).click();
  for (const answer of ['Confirm', 'Confirm', 'Confirm', 'No', 'Confirm', 'Confirm', 'Confirm']) {
    await press(answer);
  }

  await payment.open();
  await payment.chooseCard('5555555555554444');
  const total = await payment.amount('Total amount');
  await press('Confirm');
  await payment.enterBankCode();
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
  expect(await payment.amount('Total amount')).toBe(total);

  const [booking, ...others] = sandbox.reservations();
  if (!booking) throw new Error('Nothing was booked');
  expect(others).toEqual([]);
  await expect(page.getByText(booking.locator, { exact: true })).toBeVisible();
  expect(booking.passengers.map((one) => [one, ...one.infants].map(personOf))).toEqual([
    [`ADT Lan ${born(30)}`],
    [`ADT Minh ${born(30)}`, `INF An ${born(1)}`],
    [`CHD Bao ${born(8)}`],
  ]);
  const bookedSeats = booking.seatSelections.map((seat) =>
    placedAs(`${seat.seatMapCell.rowIdentifier}${seat.seatMapCell.seatIdentifier}`, seat),
  );
  // Both sides are sorted, so the order of the records doesn't matter.
  expect(bookedSeats.sort()).toEqual(seats.sort());
  // Three free bags on each of two ways make six; with the bought one, seven are expected.
  const freeBags = [1, 2].flatMap((way) => [1, 2, 3].map((one) => placed('Your free bag 20kg', one, way)));
  const bookedBags = booking.ancillaryPurchases.map((bag) => placedAs(bag.ancillaryItem?.name ?? '', bag));
  expect(bookedBags.sort()).toEqual([placed('Checked bag 30kg', 1, 1), ...freeBags].sort());

  expect(booking.paymentTransactions.map(({ paymentMethod }) => paymentMethod.identifier)).toEqual(['MC']);
  // Compared in whole cents, because 19.99 * 100 is 1998.9999999999998 before rounding.
  expect(cents(booking.paymentTransactions.flatMap(({ currencyAmounts }) => currencyAmounts))).toBe(
    Math.round(total * 100),
  );
  // Charges equal to the payments mean that nothing is left owing.
  expect(cents(booking.charges.flatMap(({ currencyAmounts }) => currencyAmounts))).toBe(
    Math.round(total * 100),
  );
});
