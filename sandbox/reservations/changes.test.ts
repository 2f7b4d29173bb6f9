/*
 * Plays changes to bookings through from start to end: seats, extras, flights, insurance, check-in
 * and payment. A test usually puts a booking into the sandbox, reads it back as a record, has the
 * change priced and then sends that change with the payment filled in. The amount to pay comes out
 * of the quotation, so pricing has to come before paying. What the backend answers is then held
 * against the record from before, with sums compared in cents. One client serves the whole module,
 * so a test makes a booking of its own and works with its key.
 */
import { describe, expect, test } from 'vitest';
import { card, connect, methods, payWith, sum } from '../testClient';
import type { BookingWish } from './bookForTest';
import type { reservationRecord } from './reservationRecord';

/**
 * This hides TypeScript's built-in Record in the whole module, so Record<string, X> can't be
 * written here. As the type follows the function that builds the answer, a renamed field shows up
 * in the type check.
 */
type Record = ReturnType<typeof reservationRecord>;

const client = connect();
const { call, ok } = client;

const VISA = '4111111111111111';

async function bookedAs(wish: BookingWish): Promise<Record> {
  // The booking is made directly in the sandbox but read over the interface, so that later
  // comparisons start from the form in which it is served.
  const { locator, lastName, firstName } = client.sandbox.book(wish);
  return ok(
    'GET',
    `/mobile/reservations?reservationLocator=${locator}&passengerLastName=${lastName}&passengerFirstName=${firstName}`,
  );
}

/** The keys of the seats that can be had with a fare. */
async function freeSeats(bookingKey = ''): Promise<string[]> {
  // Just the first map of the answer is read; keys from a further map would not be in the result.
  const [map] = await ok('GET', `/mobile/seatSelectionOptions?bookingKey=${bookingKey}`);
  return map.seatOptions
    .filter((option: { selectionValidity: { available: boolean } }) => option.selectionValidity.available)
    .map(({ selectionKey }: { selectionKey: string }) => selectionKey);
}

/**
 * The fare of the first passenger on the first journey. It is undefined for a record without
 * journeys.
 */
const fareOf = ({ journeys }: Record) => journeys[0]?.passengerJourneyDetails[0]?.bookingKey;

const codesOf = ({ charges }: Record) => charges.map(({ chargeType }) => chargeType.code);
/**
 * Sums of dollars are floating-point numbers: 0.1 + 0.2 gives 0.30000000000000004, which isn't
 * 0.3. In whole cents both are 30 and can be compared exactly.
 */
const cents = (amount: number) => Math.round(amount * 100);

/** Has the change priced, and puts in what is to be paid. */
async function priced(change: object, quotation: string, quoted: object = change) {
  // The quotation gets a payment method without card or amount, since the amount is what it is
  // asked for. A caller passes quoted when the quotation wants the change in another shape than
  // the request that carries it out.
  const quote = await ok('PUT', quotation, { ...quoted, paymentTransactions: payWith(methods.visa, {}) });
  const [{ key, currencyAmounts, processingCurrencyAmounts }] = quote.paymentTransactions;
  // A quotation must not book a payment, so its transaction has no key yet.
  expect(key).toBeNull();
  const { totalAmount } = currencyAmounts[0];
  // The total includes the fee for paying by card. With a total of 32.50 and a fee of 2.50, the
  // price of the change is 30, but the card has to be charged 32.50, or the payment wouldn't cover
  // the fee.
  const fee = processingCurrencyAmounts[0]?.totalAmount ?? 0;
  const paymentTransactions = payWith(methods.visa, card(VISA), totalAmount);
  return { quote, fee, price: totalAmount - fee, change: { ...change, paymentTransactions } };
}

/**
 * Both checks are needed: equal sums show that nothing is owed, and the keys show that the money
 * was also assigned to the single charges, since an unpaid charge has none.
 */
function expectPaid(reservation: Record) {
  expect(cents(sum(reservation.charges))).toBe(cents(sum(reservation.paymentTransactions)));
  expect(reservation.charges.every(({ key }) => key)).toBe(true);
}

// The tests in here run once for each backend. The name decides on path, method and shape of the
// body, while the expectations stay nearly the same.
describe.each(['the mobile backend', 'the older backend'])('by %s', (backend) => {
  const isOlder = backend.includes('older');

  test('seats and extras come and go; what stays keeps its key, and a lost answer costs nothing', async () => {
    const before = await bookedAs({
      passengers: ['adult', 'child'],
      fare: 'Light',
      seats: true,
      extras: ['bag-20'],
    });
    // Two travellers on one way have two seats and two bags, so one of each can go while the other
    // shows that it is left alone.
    const [seat, otherSeat] = before.seatSelections;
    const [bag, otherBag] = before.ancillaryPurchases;
    const bookingKey = fareOf(before);
    const offers = await ok(
      'GET',
      `/mobile/ancillaryOptions?bookingKey=${bookingKey}&reservationKey=${before.key}`,
    );
    const bigger = offers.find((offer: typeof bag) => offer?.ancillaryItem?.key === 'bag-30');
    // This has to be looked up before the change, as the seat isn't free any longer afterwards.
    const freeSeat = (await freeSeats(bookingKey)).at(-1);

    // The first seat and the first bag go.
    const seatsAfter = [otherSeat, { ...seat, seatKey: undefined, key: undefined, selectionKey: freeSeat }];
    // The lists say what the booking shall have in the end, not what is added. The old bag is
    // missing and so given up, while the other one is sent with its key and stays. The bigger bag
    // takes over passenger and journey from the one that it replaces.
    const extrasAfter = [otherBag, { ...bigger, passenger: bag?.passenger, journey: bag?.journey }];
    const wanted = isOlder
      ? { reservationKey: before.key, handlingSeat: seatsAfter, handlingAncillary: extrasAfter }
      : { seatSelections: seatsAfter, ancillaryPurchases: extrasAfter };
    const { price, fee, change } = await priced(
      wanted,
      isOlder
        ? '/api/ancillary/quotationPayment'
        : `/mobile/quotations?httpMethod=post&reservationKey=${before.key}`,
    );
    // Seats are found by their selection key, so the order in the answer doesn't matter. A seat
    // that isn't there counts as one without charges.
    const seatOf = (record: Record, key?: string) =>
      record.seatSelections.find((one) => one.selectionKey === key)?.seatCharges ?? [];
    // A function, so that exactly the same request can be sent a second time at the end.
    const pay = (): Promise<Record> =>
      isOlder
        ? ok('POST', '/api/ChangeFlight/handlingAncillary', change)
        : ok('POST', `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`, change);
    const after = await pay();

    // Within one change, what goes is set off against what comes. If the bags cost 30 and 20 and
    // the seats 6 and 4, new before old, the difference is 10 + 2 = 12.
    const difference =
      sum(bigger.ancillaryCharges) -
      sum(bag?.ancillaryCharges ?? []) +
      sum(seatOf(after, freeSeat)) -
      sum(seatOf(before, seat?.selectionKey));
    expect(cents(price)).toBe(cents(difference));
    expect(after.seatSelections.map(({ key }) => key)).toContain(otherSeat?.key);
    expect(after.ancillaryPurchases.map(({ key }) => key)).toContain(otherBag?.key);
    expect(after.ancillaryPurchases.map(({ key }) => key)).not.toContain(bag?.key);
    // The fee for the card is paid on top of the price, so the payments grow by both.
    expect(cents(sum(after.paymentTransactions) - sum(before.paymentTransactions))).toBe(cents(price + fee));
    expectPaid(after);
    // The old seat must be on sale again and the new one gone, or two bookings could hold the same
    // seat.
    expect(await freeSeats(bookingKey)).toContain(seat?.selectionKey);
    expect(await freeSeats(bookingKey)).not.toContain(freeSeat);
    // The older backend gives as number what the mobile one gives as locator.
    expect(isOlder ? after.number : after.locator).toBe(before.locator);

    // An app that never got the answer sends its request again. The payments must then be those
    // from the first time, without another one.
    expect((await pay()).paymentTransactions).toEqual(after.paymentTransactions);
  });

  test('another flight costs its difference and the fee of the old fare, once', async () => {
    // The way back is there to show that a change of the first journey doesn't touch it, and two
    // adults show that the fee is due per person.
    const before = await bookedAs({ route: 'DAD-SGN-DAD', passengers: ['adult', 'adult'], seats: true });
    const [journey, back] = before.journeys;
    // Five days after 14 May would reach 19 May, but the way back sets an earlier end. Dates
    // written as year, month and day can be compared as strings.
    const options = await ok(
      'GET',
      `/RESTv1/travelOptions?reservation=${before.key}&journey=${journey?.key}&cityPair=DAD-SGN&departure=2032-05-14&daysAfterDeparture=5&passengerCounts=ADT:2`,
    );
    // Nobody flies out after the way back.
    expect(options.at(-1).departureDate <= '2032-05-16').toBe(true);
    // The seats are taken along as they were, to a flight that has them free.
    const held = before.seatSelections.filter((seat) => seat.journey.key === journey?.key);
    // A selection key ends with the name of the seat after its last colon. The rest differs from
    // flight to flight, so only the names can be compared between two flights.
    const namesOf = (keys: string[]) => keys.map((key) => key.split(':').at(-1));
    const names = namesOf(held.map(({ selectionKey }) => selectionKey));
    let bookingKey = '';
    // The search ends at the first flight on which the names of the held seats are all free, and
    // its fare stays in bookingKey for the requests below.
    for (const option of options) {
      bookingKey = `${option.key}.P.USD`;
      const free = namesOf(await freeSeats(bookingKey));
      if (names.every((name) => free.includes(name))) break;
    }
    const details = journey?.passengerJourneyDetails.map((detail) => ({ ...detail, bookingKey }));
    // Both shapes carry the same change. The older backend wants the key of the reservation in the
    // body, the mobile one has it in the address.
    const older = {
      reservationKey: before.key,
      journeyKey: journey?.key,
      passengerJourneyDetails: details,
      SeatSelections: held,
      Ancillaries: [],
    };
    const newer = { key: journey?.key, passengerJourneyDetails: details, seatSelections: held };
    // The mobile quotation takes a list of journeys, but the change itself is a single journey,
    // hence the third argument.
    const { quote, price, change } = isOlder
      ? await priced(older, '/api/reserve/quotations')
      : await priced(
          newer,
          `/mobile/quotations?httpMethod=put&reservationKey=${before.key}&journeyKey=${journey?.key}`,
          { journeys: [newer] },
        );
    // The quotation lists a line for the fee per traveller and none for the fare. Two lines make
    // 30, so it is 15 for each.
    expect(quote.charges.map(({ chargeType }: Record['charges'][number]) => chargeType.code)).toEqual([
      'MD',
      'MD',
    ]);
    expect(sum(quote.charges)).toBe(30);

    const pay = (): Promise<Record> =>
      isOlder
        ? ok('PUT', '/api/ChangeFlight/changeJourney', change)
        : ok('PUT', `/mobile/reservations/${before.key}/journeys/${journey?.key}`, change);
    const after = await pay();
    const fares = (record: Record) =>
      sum(record.charges.filter(({ chargeType }) => ['FA', 'A1', 'SC'].includes(chargeType.code)));
    // A cheaper flight pays nothing back. If the fares rise from 200 to 210, the price is 10 + 30
    // = 40; if they fall to 180, it is 0 + 30 = 30.
    expect(cents(price)).toBe(cents(Math.max(0, fares(after) - fares(before)) + 30));
    expectPaid(after);
    expect(after.journeys[0]?.passengerJourneyDetails[0]?.bookingKey).toBe(bookingKey);
    // The whole journey is compared, so its fare and times have to be the same as before, too.
    expect(after.journeys[1]).toEqual(back);
    const moved = after.seatSelections.filter((seat) => seat.journey.key === journey?.key);
    expect(namesOf(moved.map(({ selectionKey }) => selectionKey))).toEqual(names);
    // Sent again, the change must not ask for the fee a second time, so the complete record has to
    // be equal.
    expect(await pay()).toEqual(after);
  });
});

test('what is given up isn’t paid back, nor does it pay for the next thing', async () => {
  const before = await bookedAs({ fare: 'Light', extras: ['bag-30'] });
  const path = `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`;
  // An empty list gives up the extras that the booking has. No payment is sent along, because
  // nothing new is bought.
  const without: Record = await ok('POST', path, { ancillaryPurchases: [] });
  expect(codesOf(without)).toContain('NR');
  // The bag is gone but its money stays, so the NR line has to keep the charges level with the
  // payments.
  expectPaid(without);
  const { price } = await priced(
    { ancillaryPurchases: before.ancillaryPurchases },
    `/mobile/quotations?httpMethod=post&reservationKey=${before.key}`,
  );
  // The same bag costs its full price again. If the lost money counted as credit, the price would
  // be lower.
  expect(price).toBe(sum(before.ancillaryPurchases[0]?.ancillaryCharges ?? []));
});

test.each(['bag-20', 'bag-40'])(
  'whoever takes an unpaid %s out again owes the fee for the change',
  async (bag) => {
    const before = await bookedAs({ fare: 'Premium' });
    const [journey] = before.journeys;
    // Only the middle part of the key is exchanged, so the flight stays the same and just the fare
    // differs.
    const bookingKey = fareOf(before)?.replace('.W.', '.F.');
    const place = { passenger: { index: 1 }, journey: { index: 1 } };
    const path = `/mobile/reservations/${before.key}`;
    // What is open, in cents: charges less payments.
    const owed = ({ charges, paymentTransactions }: Record) => cents(sum(charges) - sum(paymentTransactions));
    // The request carries no payment, so whatever the new fare and the bag cost remains open on
    // the booking.
    const moved: Record = await ok('PUT', `${path}/journeys/${journey?.key}`, {
      passengerJourneyDetails: journey?.passengerJourneyDetails.map((one) => ({ ...one, bookingKey })),
      ancillaryPurchases: [{ ...place, purchaseKey: `${bookingKey}:${bag}:DAD-SGN` }],
    });
    // First there is only a lower bound, as the bag may add to the fee. Once it is taken out,
    // exactly the 15.00 for the change must be left, with nothing for a bag that was never paid.
    expect(owed(moved)).toBeGreaterThanOrEqual(1500);
    expect(owed(await ok('POST', `${path}/changeSeatsAndAncillaries`, { ancillaryPurchases: [] }))).toBe(
      1500,
    );
  },
);

test('money settles the lines that it covers, and the rest is paid once', async () => {
  const held = await bookedAs({ fare: 'Light', status: 'held', extras: ['bag-20'] });
  // A charge gets its key when it is paid, so those without one are still open.
  const codesUnpaid = ({ charges }: Record) =>
    charges.filter(({ key }) => !key).map(({ chargeType }) => chargeType.code);
  expect(codesUnpaid(held)).toEqual(codesOf(held));

  const [bag] = held.ancillaryPurchases;
  // The empty lists change neither seats nor extras; only the open rest is to be paid.
  const { change: rest } = await priced(
    { remainingAmount: 1, handlingAncillary: [], handlingSeat: [] },
    `/mobile/quotations?httpMethod=post&reservationKey=${held.key}`,
  );
  const pay = (): Promise<Record> => ok('PUT', `/mobile/reservations/${held.key}/pay`, rest);
  const paid = await pay();
  // With the payment the booking is no longer just held, and the bag chosen before must still be
  // there, unchanged.
  expect(paid.bookingInformation.hold).toBeNull();
  expect(paid.ancillaryPurchases).toEqual([bag]);
  expectPaid(paid);
  expect((await pay()).paymentTransactions).toEqual(paid.paymentTransactions);

  // Whoever pays outside the app gets the extra first, and owes it.
  const priority = { ...bag, key: undefined, purchaseKey: `${fareOf(paid)}:priority:DAD` };
  // The bag is listed again so that it isn't given up. Without a payment the new extra is added
  // all the same, and its line is the only one left open.
  const open: Record = await ok('POST', `/mobile/reservations/${held.key}/changeSeatsAndAncillaries`, {
    ancillaryPurchases: [bag, priority],
  });
  expect(codesUnpaid(open)).toEqual(['SR']);
  const outside = `/RESTv1/reservations/${held.key}/paymentTransactions`;
  // Only the open lines count, as those paid before must not be charged again.
  const due = sum(open.charges.filter(({ key }) => !key));
  const [transaction] = payWith(methods.maya, { ThirdParty: {} }, due);
  // The transaction has to exist before the checkout, because the payment page finds it by this
  // id.
  const { paymentId } = (await ok('POST', outside, transaction)).velaMetadata.externalPayment;

  // The gateway's page takes just what is owed.
  const checkout = (value: number) => ({
    paymentId,
    totalAmount: { value, currency: 'USD' },
    redirectUrl: { success: '/back?paymentStatus=success' },
  });
  // A sum that is one dollar too high is refused, and the refusal must not use up the payment: the
  // right sum goes through with the same id right after.
  expect((await call('POST', '/maya/checkout', checkout(due + 1))).status).toBe(400);
  const { redirectUrl } = await ok('POST', '/maya/checkout', checkout(due));
  // This stands for pressing the button on the payment page. The redirect isn't followed, since
  // only the effect on the booking matters here.
  await fetch(redirectUrl, { method: 'POST', body: 'answer=pay', redirect: 'manual' });
  expect((await ok('GET', `/externalPayments/${paymentId}`)).paymentStep).toBe('Paid');
  expectPaid(await ok('GET', `/RESTv1/reservations/${held.key}`));
});

test.each<{ what: string; wish: BookingWish; message: string }>([
  { what: 'a cancelled booking', wish: { status: 'cancelled' }, message: 'ThisReservationIsCancelled' },
  { what: 'a booking that nobody paid', wish: { status: 'expired' }, message: 'ThisReservationIsCancelled' },
  { what: 'a flight that has left', wish: { days: [-2] }, message: 'Journeyisexpired' },
  { what: 'who is checked in', wish: { checkedIn: [1] }, message: 'Somebody is checked in for this flight.' },
])('nothing changes for $what', async ({ wish, message }) => {
  // The bag is added to whatever the row wishes, so there is something that could be given up.
  const before = await bookedAs({ ...wish, extras: ['bag-20'] });
  const path = `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`;
  const { status, body } = await call('POST', path, { ancillaryPurchases: [] });
  // The exact status isn't fixed here, but it must be an error, and the body has to repeat it.
  expect([status >= 400, body.statusCode, body.message]).toEqual([true, status, message]);
  // Extras that the choice didn’t begin with are none of its business.
  if (before.bookingInformation.cancellation) return;
  expect((await ok('POST', path, { ancillaryPurchases: [], oldAncillary: [] })).charges).toEqual(
    before.charges,
  );
});

test('of two flights one is cancelled: its money is back, and extras are sold for the other one', async () => {
  const before = await bookedAs({ route: 'DAD-SGN-DAD', seats: true, givenUp: [1] });
  const { key, journeys, ancillaryPurchases } = before;
  expect(journeys.map(({ reservationStatus }) => reservationStatus.cancelled)).toEqual([true, false]);
  // The charges of the cancelled flight and the money paid for it must both be gone or balanced,
  // or the sums would differ.
  expectPaid(before);
  const path = `/mobile/reservations/${key}/changeSeatsAndAncillaries`;
  // The extras that are there already are sent along, otherwise the request would give them up.
  // Journeys are counted from 1, the array from 0.
  const withPriority = (journey: number, airport: string) => {
    const fare = journeys[journey - 1]?.passengerJourneyDetails[0]?.bookingKey;
    const place = { passenger: { index: 1 }, journey: { index: journey } };
    return {
      ancillaryPurchases: [...ancillaryPurchases, { ...place, purchaseKey: `${fare}:priority:${airport}` }],
    };
  };
  // An extra for the cancelled way is refused, although the booking as a whole is still valid.
  expect((await call('POST', path, withPriority(1, 'DAD'))).body.message).toBe('This flight is cancelled.');
  const quotation = `/mobile/quotations?httpMethod=post&reservationKey=${key}`;
  const { change } = await priced(withPriority(2, 'SGN'), quotation);
  expectPaid(await ok('POST', path, change));
});

test('two travellers can swap seats, but not share one', async () => {
  const before = await bookedAs({ passengers: ['adult', 'adult'], seats: true });
  const [one, other] = before.seatSelections;
  const change = (first?: string, second?: string) =>
    call('POST', `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`, {
      seatSelections: [
        { ...one, selectionKey: first },
        { ...other, selectionKey: second },
      ],
    });
  // The refusal must leave both seats where they were, because the swap below starts from them.
  expect((await change(one?.selectionKey, one?.selectionKey)).body.message).toBe(
    'SelectedSeatIsAlreadyAssigned',
  );
  // Either seat is still held by the other traveller when the request comes in. It can only work
  // if the seats are judged by how they are after the whole change, not one by one.
  const { body } = await change(other?.selectionKey, one?.selectionKey);
  const seatOf = (passenger?: string) =>
    body.data.seatSelections.find((seat: typeof one) => seat?.passenger.key === passenger)?.selectionKey;
  expect(seatOf(one?.passenger.key)).toBe(other?.selectionKey);
});

test('an insurance can be added to a booking, and is offered once', async () => {
  const before = await bookedAs({ route: 'DAD-SGN-DAD', passengers: ['adult', 'adult'] });
  // Asked twice, before and after the purchase, so it is a function.
  const offers = () => ok('PUT', `/api/reserve/insurance?reservationNumber=${before.number}`, {});
  const [{ purchaseKey, chargeAmount }] = await offers();
  const { price, change } = await priced(
    { insurancePolicies: { purchaseKey } },
    `/mobile/quotations?httpMethod=post&reservationKey=${before.key}`,
  );
  expect(price).toBe(chargeAmount.totalAmount);
  const after: Record = await ok(
    'POST',
    `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`,
    change,
  );
  // Two travellers on two ways still have one policy, not one for each.
  expect(after.insurancePolicies).toHaveLength(1);
  expectPaid(after);
  expect(await offers()).toEqual([]);
});

test('at check-in the own seats are free to choose', async () => {
  const { locator, seatSelections, journeys } = await bookedAs({ seats: true, days: [1] });
  const bookingKey = journeys[0]?.passengerJourneyDetails[0]?.bookingKey;
  // Unlike the usual seat map, this one is told the booking and the last name, so it can know
  // whose seats are whose.
  const path = `/mobile/oci/seatSelectionOptions?bookingKey=${bookingKey}&passengerLastName=Tran`;
  const [map] = await ok('GET', `${path}&reservationLocator=${locator}`);
  const own = map.seatOptions.find(
    ({ selectionKey }: { selectionKey: string }) => selectionKey === seatSelections[0]?.selectionKey,
  );
  expect(own.selectionValidity).toMatchObject({ available: true, reserved: false });
  // For somebody who only has the fare, the very same seat is taken.
  expect(await freeSeats(bookingKey)).not.toContain(own.selectionKey);
});

test('a refused card leaves booking and seats as they were', async () => {
  const before = await bookedAs({ seats: true, fare: 'Light' });
  const [seat] = before.seatSelections;
  // Matches keys that end in row 12 or 13 and one more character: ":12A" does, ":2A" and ":21A"
  // don't.
  const exit = (await freeSeats(fareOf(before))).find((key) => /:1[23]\w$/.test(key));
  const other = { ...seat, key: undefined, selectionKey: exit };
  const { price, fee, change } = await priced(
    { seatSelections: [other] },
    `/mobile/quotations?httpMethod=post&reservationKey=${before.key}`,
  );
  // The amount is right, so the card alone can be the reason for the 402.
  const refused = payWith(methods.visa, card('4000000000000002'), price + fee);
  const path = `/mobile/reservations/${before.key}/changeSeatsAndAncillaries`;
  expect((await call('POST', path, { ...change, paymentTransactions: refused })).status).toBe(402);
  // The whole record is compared, so neither a charge nor a seat may be left over from the failed
  // attempt.
  expect(await ok('GET', `/RESTv1/reservations/${before.key}`)).toEqual(before);
  // The same change then succeeds with a good card, which shows that the wanted seat wasn't kept
  // blocked.
  expectPaid(await ok('POST', path, change));
});

test('a booking is made by request in the state that somebody wants to see', async () => {
  const wish: BookingWish = {
    route: 'HAN-DAD-SGN-HAN',
    days: [-3, 4],
    passengers: ['adult', 'adult', 'infant'],
    fare: 'Flex',
    insured: true,
    checkedIn: [2],
    agency: '12345678',
    restricted: true,
  };
  const { key } = await ok('POST', '/__sandbox/reservations', wish);
  const record: Record = await ok('GET', `/RESTv1/reservations/${key}`);
  const days = record.journeys.map(({ segments }) => segments[0]?.departure.localScheduledTime.slice(0, 10));
  // Days count from 1 May 2032: -3 is 28 April and 4 is 5 May. The third journey has no day in the
  // wish and follows five days after the second.
  expect(days).toEqual(['2032-04-28', '2032-05-05', '2032-05-10']);
  // The infant isn't a passenger of its own in the list but belongs to the first adult.
  expect(record.passengers.map(({ infants }) => infants.length)).toEqual([1, 0]);
  expect(record.bookingInformation.agency).toEqual({ iataNumber: '12345678' });
  expect(record.extraData.hasRestrictedBookingStatus).toBe(true);
  const checkedIn = record.passengerLegDetails.filter(({ travelStatus }) => travelStatus.checkedIn);
  // The wish checks in passenger 2, which shows on the second journey. The third one is still too
  // far ahead for anybody.
  expect(checkedIn.map(({ passenger, journey }) => [passenger.key, journey.key])).toEqual([
    // Everybody was there on the flight that has left.
    [`${key}-passenger-1`, `${key}-journey-1`],
    [`${key}-passenger-2`, `${key}-journey-1`],
    [`${key}-passenger-2`, `${key}-journey-2`],
  ]);
  expectPaid(record);
  const { status, body } = await call('POST', '/__sandbox/reservations', { route: 'DAD-XXX' });
  expect([status, body.message]).toEqual([400, 'Nobody flies from DAD to XXX.']);
});

test.each([
  ['Light', 400],
  ['Plus', 200],
])('the morning before a flight, %s answers a change with %i', async (fare, expected) => {
  // The booking flies tomorrow, so the two fares differ in whether a change is still possible this
  // late.
  const booked = await bookedAs({ fare, days: [1] });
  const [journey] = booked.journeys;
  const path = `/reservations/${booked.key}/journeys/${journey?.key}`;
  const { flightChangeRestriction } = await ok('GET', `${path}/status`);
  // What the status announces and what the quotation does must agree: where the restriction is
  // enabled, the quotation below is refused.
  expect(flightChangeRestriction.byFareClass.enabled).toBe(expected === 400);

  const [option] = await ok(
    'GET',
    `/RESTv1/travelOptions?reservation=${booked.key}&journey=${journey?.key}&cityPair=DAD-SGN&departure=2032-05-20&passengerCounts=ADT:1`,
  );
  const bookingKey = `${option.key}.P.USD`;
  const passengerJourneyDetails = journey?.passengerJourneyDetails.map((one) => ({ ...one, bookingKey }));
  // A refusal is one of the expected results, so the bare status is taken here.
  const { status } = await call(
    'PUT',
    `/mobile/quotations?httpMethod=put&reservationKey=${booked.key}&journeyKey=${journey?.key}`,
    { journeys: [{ key: journey?.key, passengerJourneyDetails }] },
  );
  expect(status).toBe(expected);
});
