/*
 * Books, changes and checks in trips of two or three flights that are searched one by one. The
 * sheets for bags and seats go through the flights in order and, within a flight, through the
 * travellers, so a test counts its turns to know whom a press is for. What was chosen on the page
 * is then compared with the sandbox's reservations, by notes that name the thing, the traveller
 * and the flight, both counted from 1.
 */
import { expect, test } from './helpers/app';
import { cents, placed, placedAs } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { takeFreeSeat } from './helpers/seatMap';
import { SeveralStops, threeFlights } from './helpers/severalStops';

test('two adults book three flights with a bag on one of them and seats on all; the next trip starts afresh', async ({
  app,
  page,
  sandbox,
}) => {
  // Gives the test three times the usual timeout.
  test.slow();
  const trip = new SeveralStops(app, page);
  const people = new PassengerStep(app, page);
  const payment = new PaymentStep(app, page);
  const press = (name: string) => page.getByRole('button', { name, exact: true }).last().click();

  await app.openHome();
  await trip.start();
  await trip.enterAll(threeFlights);
  await people.bring(['Adult']);
  await new SearchForm(app, page).search();
  await trip.chooseFlights(3, 'Light');
  await people.enterAdult(1, 'Lan');
  await people.enterAdult(2, 'Minh');
  await press('Continue');

  // Minh takes a bag on the second flight.
  await app.button(/^Baggage/).click();
  // Three flights for two people make six turns. Half the turn, rounded up, is the flight, and odd
  // turns are Lan's: turn 4 is flight 2 and Minh, who gets the bag.
  for (const turn of [1, 2, 3, 4, 5, 6]) {
    await expect(page.getByRole('tab', { selected: true })).toHaveText(`Flight ${Math.ceil(turn / 2)}/3`);
    await expect(page.locator('[aria-current="true"]')).toContainText(turn % 2 ? 'LAN TRAN' : 'MINH TRAN');
    if (turn === 4) await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
    await press('Confirm');
  }
  await expect(app.button(/^Baggage.*\$12\.00/)).toBeVisible();

  const seats: string[] = [];
  await app.button(/^Seats/).click();
  for (const flight of [1, 2, 3]) {
    for (const passenger of [1, 2]) {
      await expect(page.getByRole('tab', { selected: true })).toHaveText(`Flight ${flight}/3`);
      // Taking a seat also passes the turn on, so the loops have to run in the order of the sheet:
      // both travellers on a flight, then the next flight.
      seats.push(placed(await takeFreeSeat(page), passenger, flight));
    }
  }

  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // Read before the payment, because the form is gone afterwards.
  const total = await payment.amount('Total amount');
  await press('Confirm');
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();

  const [booking, ...others] = sandbox.reservations();
  if (!booking) throw new Error('Nothing was booked');
  expect(others).toEqual([]);
  expect(booking.journeys).toHaveLength(3);
  // Row and letter are joined to "7A", the way the label on the map names the seat.
  const bookedSeats = booking.seatSelections.map((seat) =>
    placedAs(`${seat.seatMapCell.rowIdentifier}${seat.seatMapCell.seatIdentifier}`, seat),
  );
  // Sorted on both sides, as the reservation may list its seats in another order.
  expect(bookedSeats.sort()).toEqual(seats.sort());
  expect(booking.ancillaryPurchases.map((bag) => placedAs(bag.ancillaryItem?.name ?? '', bag))).toEqual([
    placed('Checked bag 20kg', 2, 2),
  ]);
  for (const money of [booking.charges, booking.paymentTransactions]) {
    // Compared in whole cents: 1.1 * 100 is 110.00000000000001 in floating point, which Math.round
    // brings back to 110. Charges and payments must each make up the total that was shown.
    expect(cents(money.flatMap(({ currencyAmounts }) => currencyAmounts))).toBe(Math.round(total * 100));
  }

  await app.button('Done').click();
  // A new trip starts with two empty flights, so the third one is gone as well.
  await expect(trip.flight(2)).toBeVisible();
  await expect(trip.flight(3)).toBeHidden();
  await expect(trip.flight(1).getByRole('button', { name: 'From Where from?' })).toBeVisible();
});

test('flights that can’t follow each other are refused, and a step back gives up just the later one', async ({
  app,
  page,
  sandbox,
}) => {
  const trip = new SeveralStops(app, page);
  const form = new SearchForm(app, page);
  const lists = new FlightLists(app, page);
  const outOfOrder = 'Each flight has to leave after the one before it has landed.';
  const [first, second] = threeFlights;
  if (!first || !second) throw new Error('Two flights are needed');

  await app.openHome();
  await trip.start();
  await trip.enter(1, first);
  await form.search();
  await app.expectMessage('Flight 2: Where do you want to leave from?');
  await trip.enter(2, { ...second, day: dayFromNow(19) });
  await form.search();
  await app.expectMessage(outOfOrder);

  // Two flights on the same day are allowed; whether they fit is only known once their times are
  // chosen.
  await trip.chooseDay(2, first.day);
  // Just one of the two searches comes back empty. Which one asks first isn't fixed, hence the
  // [12] below.
  sandbox.answer({ path: '/RESTv1/travelOptions', times: 1, body: [] });
  await form.search();
  await expect(page.getByText(/^Flight [12]: No flights found/)).toBeVisible();
  await app.button('Close').last().click();
  await form.search();

  await trip.expectList(1, 2);
  await lists.choose(0, 'Light');
  const firstPrice = await lists.total();
  await app.goOn();
  await trip.expectList(2, 2);
  // This flight leaves at dawn, before the first one is there.
  await lists.flight(0).click();
  await app.expectMessage(outOfOrder);
  // The refused flight must not have been added to the price.
  expect(await lists.total()).toBe(firstPrice);
  await lists.choose(3, 'Light');
  expect(await lists.total()).toBeGreaterThan(firstPrice);

  await page.goBack();
  await trip.expectList(1, 2);
  // Going back drops the second flight from the total but leaves the first one and its fare
  // chosen.
  await expect.poll(() => lists.total()).toBe(firstPrice);
  await expect(lists.fare('Light')).toBeChecked();
});

test('a bag is added to one flight of a booked tour, and nobody loses their seat', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN-HAN-DAD', days: [10, 13, 17], seats: true });
  const payment = new PaymentStep(app, page);
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Seats/).click();
  for (const flight of [1, 2, 3]) {
    await expect(page.getByRole('tab', { selected: true })).toHaveText(`Flight ${flight}/3`);
    // Confirms the seat that is booked already, which must not count as something new.
    await app.button('Confirm').click();
  }
  await app.goOn();
  await expect(page.getByText('You haven’t added anything yet.')).toBeVisible();
  await app.button('Close').click();

  await app.button(/^Baggage/).click();
  for (const flight of [1, 2, 3]) {
    await expect(page.getByRole('tab', { selected: true })).toHaveText(`Flight ${flight}/3`);
    if (flight === 2) {
      const bag = page.getByRole('checkbox', { name: /^Checked bag, 20/ });
      await bag.click();
      // The flight is shown already.
      await page.getByRole('tab', { selected: true }).click();
      await expect(bag).toBeChecked();
    }
    await app.button('Confirm').click();
  }
  await app.goOn();
  // Only the bag is due, $12.00; the three seats confirmed again cost nothing.
  await expect.poll(() => payment.amount('Still to pay')).toBe(12);
  await payment.payBy(GOOD_CARD);
  await expect(page.getByText('Your extras are booked.')).toBeVisible();

  const [booking] = sandbox.reservations();
  expect(booking?.seatSelections).toHaveLength(3);
  expect(booking?.ancillaryPurchases.map((bag) => placedAs(bag.ancillaryItem?.name ?? '', bag))).toContain(
    placed('Checked bag 20kg', 1, 2),
  );
});

test('who has cancelled the first of three flights checks in for the last one, and has the new bag there', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const { locator } = sandbox.book({
    route: 'DAD-SGN-HAN-DAD',
    days: [1, 1, 2],
    fare: 'Light',
    seats: true,
    givenUp: [1],
  });
  const checkIn = new CheckInSteps(app);
  await checkIn.findBooking(locator);
  await expect(page.getByText('This flight is cancelled')).toBeVisible();
  // Means the last flight, from HAN to DAD, where the bag is looked for below.
  await checkIn.chooseFlight(2);
  await checkIn.choosePassengers('Lan Tran');
  await checkIn.confirmWithBag();
  const payment = new PaymentStep(app, page);
  await expect.poll(() => payment.amount('Still to pay')).toBe(12);
  await payment.chooseCard(GOOD_CARD);
  // The payment goes through and only the check-in after it fails, once. That leaves a bag that is
  // paid for and a traveller who isn't checked in.
  sandbox.answer({ path: '/mobile/oci/checkIn', times: 1, status: 500 });
  await app.button('Confirm').click();
  await app.button('Close').click();

  // The bag stands with its flight also after the payment.
  await page.goBack();
  // The parent of the bag's line has to begin with HAN and name DAD, so the bag isn't listed under
  // another flight.
  await expect(page.getByText('• Checked bag, 20 kg').locator('..')).toHaveText(/^HAN.*DAD/);
  await checkIn.goOn();
  await checkIn.confirm();
  await checkIn.expectPasses('Lan Tran');
  const bags = sandbox.reservations()[0]?.ancillaryPurchases ?? [];
  // Exactly one bag, so the second attempt hasn't bought it again. The cancelled flight still
  // counts, which makes this flight 3 and not 2.
  expect(bags.map((bag) => placedAs(bag.ancillaryItem?.key ?? '', bag))).toEqual([placed('bag-20', 1, 3)]);
});
