/*
 * Checks what becomes of booked or chosen extras and seats when a flight is exchanged for another.
 * Small builders make what a traveller holds and what the new flight sells; carryOver, chosenAnew
 * and their helpers match the two, and the purchase or selection key of each result tells which
 * side it came from. What doesn't come through is then read with leftBehind, and the last test
 * turns the outcome into a price with priceOfChange and fareDifference. The tests share the
 * builders, one flight and its seat maps, and one airline switch in App, which has to be put back
 * after each test.
 */
import { afterEach, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { CurrencyAmount } from '@/core/records/amounts';
import { amountOf } from '@/state/booking/prices';
import type { SelectedFlight } from '@/state/booking/types';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import { withOwnFlights } from '@/state/service/ownFlights';
import type {
  AncillaryChoice,
  AncillaryGroups,
  NewFlightOffer,
  SeatChoice,
  SeatMapsByFlight,
  ServiceState,
} from '@/state/service/types';
import { broughtAlong, carryOver, chosenAnew, isNoDearer, withChosen, withFreeLuggage } from './carryOver';
import { withPaidPrices } from './paidPrices';
import { fareDifference, priceOfChange } from './priceOfChange';
import { leftBehind } from './wishes';

/**
 * The same number serves as base and total amount, so an expected sum doesn't depend on which of
 * the two is read.
 */
const charge = (amount: number) => ({
  currencyAmounts: [{ baseAmount: amount, totalAmount: amount }] as CurrencyAmount[],
});

/**
 * The "old:" in the purchase key marks a thing as booked or chosen before. If a result still has
 * it, the thing was kept as it was; "new:" means it was matched with something on sale.
 */
const held = (key: string, category: string, price: number) =>
  ({
    ancillaryItem: { key, name: key, ancillaryCategory: { name: category } },
    ancillaryCharges: [charge(price)],
    ancillaryCharge: charge(price),
    purchaseKey: `old:${key}`,
    passenger: { index: 1 },
    journey: { index: 2 },
  }) as AncillaryChoice;

/**
 * Has the list of charges but no single ancillaryCharge, unlike what is held. A result with
 * ancillaryCharge at the new price therefore shows that the price was taken over from the offer.
 */
const offered = (key: string, price: number, available = true) => ({
  ancillaryItem: { key },
  ancillaryCharges: [charge(price)],
  purchaseKey: `new:${key}`,
  purchaseApplicability: { available },
});

/**
 * Both legs run from DAD to SGN, so these are the airports the new flight touches. The bus tests
 * rely on it: SGN belongs to the flight and HAN doesn't.
 */
const leg = (flightCode: string) => ({
  flightCode,
  departure: { airport: { code: 'DAD' }, localScheduledTime: '' },
  arrival: { airport: { code: 'SGN' } },
});
const flight = { flight: { flights: [leg('MQ1'), leg('MQ2')] } } as SelectedFlight;

/**
 * Row and letter together have to give the name by which a booked seat is found: row 12 with C
 * answers to "12-C".
 */
const cell = (row: string, price: number, available = true) => ({
  selectionKey: `new:${row}C`,
  seatCharges: [charge(price)],
  seatMapCell: { rowIdentifier: row, seatIdentifier: 'C', seatQualifiers: {} },
  selectionValidity: { available },
});
/**
 * The empty string and the cell marked empty are places without a seat, which a search has to pass
 * over. Row 12 costs 5 on MQ1 and 9 on MQ2, so the price shows on which flight a seat was looked
 * up.
 */
const maps = {
  MQ1: [{ seats: [['', cell('12', 5), cell('13', 5, false), { empty: true }]] }],
  MQ2: [{ seats: [[cell('12', 9)]] }],
} as unknown as SeatMapsByFlight;
/**
 * The index counts flights from 1: 1 is MQ1, 2 is MQ2, and 3 points past the end of the new
 * flight.
 */
const seat = (name: string, price: number, index = 1) =>
  ({ seatName: name, seatCharges: charge(price), segment: { index } }) as SeatChoice;

/**
 * Read once before any test runs. The seat tests replace the whole object, and without the reset
 * below their setting would decide the outcome of later tests.
 */
const { enabled: downgrades } = App.featureMMBAllowsDowngrading;
afterEach(() => {
  App.featureMMBAllowsDowngrading = { enabled: downgrades };
});

test('bags and meals come along at their new price where the flight has them, and no bag gets dearer', () => {
  // Of the bags, only bag-20 passes: 18 is no more than the 20 paid. Bag-30 would rise from 30 to
  // 40, and bag-40 costs the same but can't be had. Meals have no such limit, so rice comes along
  // from 7 to 9, while soup isn't sold at all.
  const offer = {
    categories: {
      Baggage: [offered('bag-20', 18), offered('bag-30', 40), offered('bag-40', 50, false)],
      Meals: [offered('rice', 9)],
    },
  } as unknown as AncillaryGroups;
  const { extras } = carryOver(
    {
      extras: {
        Baggage: [
          held('bag-20', 'Baggage', 20),
          held('bag-30', 'Baggage', 30),
          held('bag-40', 'Baggage', 50),
        ],
        Meals: [held('rice', 'Meals', 7), held('soup', 'Meals', 7)],
        Bus: [held('bus', 'Bus', 3)],
      },
      seats: [],
    },
    flight,
    { extras: offer, seats: {} },
  );
  // toMatchObject compares the length of arrays too, so this also proves that the two other bags
  // are gone.
  expect(extras.Baggage).toMatchObject([{ purchaseKey: 'new:bag-20', ancillaryCharge: charge(18) }]);
  expect(extras.Meals).toMatchObject([{ purchaseKey: 'new:rice', ancillaryCharge: charge(9) }]);
  // The offer has no Bus category, and the booked bus stays as it is, with its old key. A category
  // that is offered but lacks the item loses it instead, as the soup shows.
  expect(extras.Bus).toMatchObject([{ purchaseKey: 'old:bus' }]);
});

test('what was chosen for another flight is sold as this one has it, or not at all', () => {
  // Both buses share the item key "bus" and differ only in their airport, so a match by item key
  // alone could pick the wrong one.
  const bus = (purchaseKey: string, code: string) => ({
    ...offered('bus', 3),
    purchaseKey,
    requirementLocation: { airport: { code } },
  });
  const offer = {
    categories: {
      Baggage: [offered('bag-20', 18), offered('bag-40', 50, false)],
      Bus: [bus('new:DAD', 'DAD'), bus('new:SGN', 'SGN')],
    },
  } as unknown as AncillaryGroups;
  const toTown = { ...held('bus', 'Bus', 2), requirementLocation: { airport: { code: 'SGN' } } };
  // Without a price rule as the last argument, dearer things are taken as well: bag-20 goes from
  // 12 to 18. The seat 12-C goes from 8 to 5, which carryOver would refuse unless the airline
  // allows it.
  const { extras, seats } = chosenAnew(
    {
      extras: {
        Baggage: [held('bag-20', 'Baggage', 12), held('bag-40', 'Baggage', 26)],
        Meals: [held('rice', 'Meals', 7)],
        Bus: [toTown as AncillaryChoice],
      },
      // While nothing is paid yet, a cheaper seat of the same name does.
      seats: [seat('12-C', 8), seat('13-C', 5)],
    },
    flight,
    { extras: offer, seats: maps },
  );
  const keys = Object.values(extras).flatMap((choices) => choices.map(({ purchaseKey }) => purchaseKey));
  // The meal is gone because nothing in the offer answers to it. Unlike a booked thing, a mere
  // choice isn't kept under its old key.
  expect(keys).toEqual(['new:bag-20', 'new:SGN']);
  expect(extras.Baggage?.[0]?.ancillaryCharge).toEqual(charge(18));
  expect(seats.map(({ selectionKey }) => selectionKey)).toEqual(['new:12C']);
});

// The price belongs to the 20kg bag that came along: 20 means it was paid for, 0 that the fare
// brought it. In the last case the free 20kg bag outweighs the 15kg that was chosen, so the choice
// is dropped.
test.each([
  ['30kg', 20, ['new:30kg']],
  // A bag that is paid already isn't bought again.
  ['20kg', 20, ['old:20kg']],
  // A lighter bag isn't bought where the fare brings a heavier one.
  ['15kg', 0, ['old:20kg']],
])('where one bag can be had, and %s was chosen beside 20kg for %i, there is one', (key, price, keys) => {
  // The weight stands only in texts such as key and name, so whatever compares two bags has to get
  // it from there.
  const along = { extras: { Baggage: [held('20kg', 'Baggage', price)] }, seats: [] };
  const chosen = { ...held(key, 'Baggage', 30), purchaseKey: `new:${key}` };
  const { extras } = withChosen(along, { extras: { Baggage: [chosen] }, seats: [] });
  expect(extras.Baggage?.map(({ purchaseKey }) => purchaseKey)).toEqual(keys);
});

test('a bus to an airport that the new flight doesn’t touch stays behind, and is named', () => {
  const bus = (code: string) => ({
    ...held('bus', 'Bus', 3),
    requirementLocation: { airport: { code, name: '' } },
  });
  // The offer has no categories at all, so the airport alone decides: HAN is not on the way from
  // DAD to SGN, and SGN is.
  const before = { extras: { Bus: [bus('HAN'), bus('SGN')] }, seats: [] };
  const offer = { categories: {} } as unknown as AncillaryGroups;
  const after = carryOver(before, flight, { extras: offer });
  expect(after.extras.Bus).toEqual([bus('SGN')]);
  expect(leftBehind(before, after).extras.Bus).toEqual([bus('HAN')]);
  // Not every airline repeats what a booked extra is for.
  const unnamed = { extras: { Bus: [bus('')] }, seats: [] };
  // An empty airport code counts as unknown, not as a place the flight doesn't touch, so the bus
  // is kept.
  expect(carryOver(unnamed, flight, { extras: offer })).toEqual(unnamed);
});

test('free luggage is for those who fly on the changed way', () => {
  const journey = (key: string, index: number, ...travellers: string[]) =>
    ({
      ...{ key, index, isDeparture: index === 1, segments: [{}], flights: [] },
      passengerJourneyDetails: travellers.map((traveller) => ({ passenger: { key: traveller } })),
    }) as unknown as JourneyView;
  const passengers = ['lan', 'minh'].map((passengerKey) => ({
    ...{ key: 'adult', passengerKey, multiCityBookingSelectedSeats: [] },
    selectedAncillary: { departure: {}, return: {} },
  }));
  // Both fly out but only minh flies back. Free bags must therefore follow the travellers of the
  // way that is changed, not the passengers of the booking.
  const journeys = [journey('out', 1, 'lan', 'minh'), journey('back', 2, 'minh')];
  const free = {
    ...offered('free-20', 0),
    ancillaryItem: { key: 'free-20', ancillaryCategory: { name: 'Baggage' } },
  };
  // The free bag is listed twice, among the bags on sale and among the free items, and still each
  // traveller has to end up with one.
  const offer = {
    bookingKey: 'new',
    extras: { categories: { Baggage: [free] }, free: { PackageItems: [free] } },
  } as unknown as NewFlightOffer;
  const reservation = { passengers, journeys, isMultiCityBooking: false } as unknown as ReservationView;
  const whoHasBags = (way: JourneyView | undefined) =>
    way &&
    broughtAlong(
      reservation,
      way,
      { ...flight, fareOption: { fareType: {} } } as SelectedFlight,
      offer,
    ).extras.Baggage?.map(({ passenger }) => passenger.key);
  expect(journeys.map(whoHasBags)).toEqual([['lan', 'minh'], ['minh']]);
});

/**
 * Airline code and number together give a code such as "MQ8", the form in which withOwnFlights is
 * told the flights of a way.
 */
const on = (flightNumber: string) => ({
  requirementLocation: { flight: { flightNumber, airlineCode: { code: 'MQ' } } },
});

// A dish keeps its position: flight 9 is second of 8 and 9, so it goes to 2, the second of 1 and
// 2. With a different number of flights there is no such position, unless the very same flight is
// in both ways. Bags and priority count for the whole way: they come along if all its flights had
// them, and one bag isn't stretched over two flights.
test.each<[string, string, string[], string[], string[], string[]]>([
  // its category; the flights of the way, and those with it; the flights of the new way, and those with it
  ['a dish on the long flight', 'Meals', ['8', '9'], ['9'], ['1', '2'], ['2']],
  ['dishes on both flights', 'Meals', ['8', '9'], ['8', '9'], ['1', '2'], ['1', '2']],
  ['a dish, and the new way has fewer flights', 'Meals', ['8', '9'], ['9'], ['1'], []],
  ['a dish, and the new way has more flights', 'Meals', ['8'], ['8'], ['1', '2'], []],
  ['a dish on a flight that belongs to both ways', 'Meals', ['8', '9'], ['9'], ['1', '2', '9'], ['9']],
  ['a bag on all flights', 'Baggage', ['8', '9'], ['8', '9'], ['1'], ['1']],
  ['a bag, and the new way has more flights', 'Baggage', ['8'], ['8'], ['1', '2'], []],
  ['priority on all flights', 'Priority', ['8', '9'], ['8', '9'], ['1'], ['1']],
  ['priority on one flight', 'Priority', ['8', '9'], ['8'], ['1'], []],
])('%s comes along to the same place or not at all', (_, category, way, had, newWay, expected) => {
  const items = had.map((flightNumber) => ({ ...held('one', category, 9), ...on(flightNumber) }));
  const codes = (numbers: string[]) => numbers.map((number) => `MQ${number}`);
  const extras = { [category]: withOwnFlights(items, codes(way)) };
  // The purchase key is the bare flight number here, so the result reads as the list of flights
  // that got the thing.
  const options = newWay.map((number) => ({ ...offered('one', 9), ...on(number), purchaseKey: number }));
  const offer = { categories: { [category]: withOwnFlights(options, codes(newWay)) } };
  const after = carryOver({ extras, seats: [] }, flight, { extras: offer as unknown as AncillaryGroups });
  expect(after.extras[category]?.map(({ purchaseKey }) => purchaseKey)).toEqual(expected);
  const lost = leftBehind({ extras, seats: [] }, after).extras[category] ?? [];
  // Whatever didn't find a place has to be named. Two bags that shrink to one on a way with a
  // single flight leave one behind: 2 - 1 = 1.
  expect(lost).toHaveLength(had.length - expected.length);
});

// Nothing held here says which flight it is for, so the count has to tell. Four bags on two
// flights make two for each, hence 1, 2, 1, 2. One dish on two flights can't be shared out, and it
// is dropped rather than guessed.
test.each<[string, string, number, string[], string[]]>([
  // its category, and how many were booked for two flights; the flights of the new way, and those with it
  ['bags', 'Baggage', 2, ['1', '2'], ['1', '2']],
  ['two bags each', 'Baggage', 4, ['1', '2'], ['1', '2', '1', '2']],
  ['dishes', 'Meals', 2, ['1', '2'], ['1', '2']],
  ['bags', 'Baggage', 2, ['1'], ['1']],
  ['one dish, nobody knows for which', 'Meals', 1, ['1', '2'], []],
])('%s on both flights, where a booking doesn’t say so', (_, category, count, newWay, expected) => {
  const extras = { [category]: Array.from({ length: count }, () => held('one', category, 9)) };
  const options = newWay.map((number) => ({ ...offered('one', 9), ...on(number), purchaseKey: number }));
  const codes = newWay.map((number) => `MQ${number}`);
  const offer = { categories: { [category]: withOwnFlights(options, codes) } } as unknown as AncillaryGroups;
  // The last argument is the number of flights the old way had, by which the count of things is
  // divided.
  const after = carryOver({ extras, seats: [] }, flight, { extras: offer }, 2);
  expect(after.extras[category]?.map(({ purchaseKey }) => purchaseKey)).toEqual(expected);
});

// The two bags cost 21 each, 42 together. One for 26 is dearer than either but cheaper than both,
// so it passes; one for 44 doesn't.
test.each([
  [26, ['1']],
  [44, []],
])(
  'bags for two flights are exchanged for one of %s where that costs no more than both',
  (price, expected) => {
    const bags = ['8', '9'].map((number) => ({ ...held('bag', 'Baggage', 21), ...on(number) }));
    const wished = { extras: { Baggage: withOwnFlights(bags, ['MQ8', 'MQ9']) }, seats: [] };
    const Baggage = [{ ...offered('bag', price), ...on('1'), purchaseKey: '1' }];
    const offer = { extras: { categories: { Baggage } } as unknown as AncillaryGroups };
    // isNoDearer is the price rule that chosenAnew leaves out by default. Without it the bag for
    // 44 would be taken too.
    const { extras } = chosenAnew(wished, flight, offer, isNoDearer);
    expect(extras.Baggage?.map(({ purchaseKey }) => purchaseKey)).toEqual(expected);
  },
);

test('who loses one of two dishes reads for which flight it was', () => {
  const dishes = ['8', '9'].map((number) => ({ ...held('rice', 'Meals', 9), ...on(number) }));
  const before = { extras: { Meals: withOwnFlights(dishes, ['MQ8', 'MQ9']) }, seats: [] };
  // Rice is sold only on the second flight. The dish of MQ9, second on the old way, moves there,
  // so the one that is lost must be that of MQ8.
  const Meals = withOwnFlights([{ ...offered('rice', 9), ...on('2') }], ['MQ1', 'MQ2']);
  const offer = { categories: { Meals } } as unknown as AncillaryGroups;
  const lost = leftBehind(before, carryOver(before, flight, { extras: offer })).extras.Meals;
  expect(lost?.map(({ ownFlight }) => ownFlight?.flightCode)).toEqual(['MQ8']);
});

test('a paid bag comes along though the airline doesn’t repeat what it has cost', () => {
  const offer = { categories: { Baggage: [offered('bag-20', 18)] } } as unknown as AncillaryGroups;
  // An empty list of charges means the price isn't known. Were it read as 0, the offer at 18 would
  // look dearer and the paid bag would be lost.
  const bag = { ...held('bag-20', 'Baggage', 0), ancillaryCharges: [] };
  const { extras } = carryOver({ extras: { Baggage: [bag] }, seats: [] }, flight, { extras: offer });
  expect(extras.Baggage).toMatchObject([{ purchaseKey: 'new:bag-20' }]);
});

test('a better fare brings its free bags for whoever hasn’t got them', () => {
  const bagOf = (passenger: string, key: string) => ({
    ...held(key, 'Baggage', 0),
    passenger: { index: 1, key: passenger },
  });
  const kept = { extras: { Baggage: [bagOf('lan', 'free-20'), bagOf('lan', 'bag-20')] }, seats: [] };
  const { extras } = withFreeLuggage(kept, [bagOf('lan', 'free-20'), bagOf('minh', 'free-20')]);
  // Lan has the free bag already and gets no second one. The bag added for minh goes in front, and
  // what was kept stays in its order.
  expect(
    extras.Baggage?.map(({ passenger, ancillaryItem }) => `${passenger.key} ${ancillaryItem.key}`),
  ).toEqual(['minh free-20', 'lan free-20', 'lan bag-20']);
});

// Where several bags are allowed, both stay. Where one is allowed, the heavier wins, and at equal
// weight the free one does: 20 paid against 20 free leaves "free 20kg".
test.each<[number, number, boolean, string[]]>([
  [30, 20, true, ['free 20kg', '30kg']],
  [30, 20, false, ['30kg']],
  [20, 20, false, ['free 20kg']],
  [20, 30, false, ['free 30kg']],
])(
  'with a paid bag of %i kg, on a fare that brings %i kg, and several bags allowed: %s',
  (paid, free, allowMultipleItems, expected) => {
    const bag = (key: string, price: number) => {
      const one = held(key, 'Baggage', price);
      const ancillaryCategory = { ...one.ancillaryItem.ancillaryCategory };
      ancillaryCategory.purchaseConditions = { allowMultipleItems };
      return { ...one, ancillaryItem: { ...one.ancillaryItem, ancillaryCategory } };
    };
    const along = { extras: { Baggage: [bag(`${paid}kg`, 18)] }, seats: [] };
    const { extras } = withFreeLuggage(along, [bag(`free ${free}kg`, 0)]);
    expect(extras.Baggage?.map(({ ancillaryItem }) => ancillaryItem.name)).toEqual(expected);
  },
);

// The first number is what the old seat cost; the exit seat costs 14. A booked seat doesn't say
// that it was at an exit, so its price has to tell: 14 passes, 5 doesn't, though the new seat is
// no worse. On the same flight the traveller sits there already, and the price doesn't matter.
test.each<[string, number, boolean, number]>([
  ['where there was none', 5, false, 0],
  ['that was one before', 14, false, 1],
  ['on the same flight as before', 5, true, 1],
])('nobody comes to sit at an emergency exit but %s', (_, paid, isSameFlight, seated) => {
  const exit = cell('12', 14);
  Object.assign(exit.seatMapCell, { seatQualifiers: { emergencyExit: true } });
  const seats = { MQ1: [{ seats: [[exit]] }] } as unknown as SeatMapsByFlight;
  const extras = { categories: {}, defaultChooseBaggage: [] };
  const before = { extras: {}, seats: [seat('12-C', paid)] };
  expect(carryOver(before, flight, { extras, seats }, 1, isSameFlight).seats).toHaveLength(seated);
  // chosenAnew isn't told whether the flight is the same, so it is compared only where the flight
  // is another one.
  if (!isSameFlight) expect(chosenAnew(before, flight, { extras, seats }).seats).toHaveLength(seated);
  // Not every airline repeats with a booked seat what it has cost: the journey's charges have it.
  const passenger = { index: 1, key: 'Lan' };
  // The passenger key has to agree with that of the charge below, which is how a price is found
  // for this traveller's seat.
  const unpriced = { extras: {}, seats: [{ ...seat('12-C', paid), seatCharges: undefined, passenger }] };
  const charges = [
    { ...charge(paid), chargeType: { code: 'SA' }, passenger },
  ] as unknown as JourneyView['charges'];
  expect(carryOver(unpriced, flight, { extras, seats }, 1, isSameFlight, charges).seats).toHaveLength(seated);
  // They don't say for which flight, where planes are changed.
  expect(carryOver(unpriced, flight, { extras, seats }, 2, false, charges).seats).toEqual([]);
});

test('a seat that is sold without a charge costs nothing, whatever was paid for the one before', () => {
  // The seat goes from 5 to nothing, which counts as a cheaper one. Without this switch it would
  // be left behind before any price could be looked at.
  App.featureMMBAllowsDowngrading = { enabled: true };
  const free = { ...cell('12', 0), seatCharges: [] };
  const seats = { MQ1: [{ seats: [[free]] }] } as unknown as SeatMapsByFlight;
  const extras = { categories: {}, defaultChooseBaggage: [] };
  const before = { ...seat('12-C', 5), passenger: { index: 1 }, journey: { index: 1 } };
  const along = carryOver({ extras: {}, seats: [before] }, flight, { extras, seats });
  const journeys = [{ charges: [{ ...charge(5), chargeType: { code: 'SA' } }] }] as unknown as JourneyView[];
  const service = { ancillary: {}, seats: {}, multiCityBooking: { ancillaries: [], seats: [] } };
  // withPaidPrices knows from the journey's charges that 5 was paid. It must not fill that in for
  // the new seat, whose empty list of charges means free, not unknown.
  const priced = withPaidPrices(
    { ...along, choosing: [], isTour: false },
    { journeys },
    service as unknown as ServiceState,
  );
  expect(amountOf(priced.seats[0]?.seatCharges)).toBe(0);
});

// A seat may cost the same or more, but not less, unless the airline lets that pass. The seat for
// 8 fails against 5 on MQ1 yet passes against 9 on MQ2, which proves that the segment picks the
// map. One that was free is never swapped for one that is charged.
test.each<[string, SeatChoice, boolean, string | undefined]>([
  ['free', seat('12-C', 5), false, 'new:12C'],
  ['taken', seat('13-C', 5), false, undefined],
  ['not in this aircraft', seat('40-C', 5), false, undefined],
  ['free before, and charged there', seat('12-C', 0), false, undefined],
  ['cheaper, so a worse one', seat('12-C', 8), false, undefined],
  ['cheaper, and the airline lets that pass', seat('12-C', 8), true, 'new:12C'],
  ['looked up on its own flight', seat('12-C', 8, 2), false, 'new:12C'],
  ['for a flight that there is no more', seat('12-C', 5, 3), false, undefined],
])('a seat that is %s', (_, before, enabled, selectionKey) => {
  App.featureMMBAllowsDowngrading = { enabled };
  const offer = { extras: { categories: {}, defaultChooseBaggage: [] }, seats: maps };
  const { seats } = carryOver({ extras: {}, seats: [before] }, flight, offer);
  expect(seats[0]?.selectionKey).toBe(selectionKey);
});

test('a change costs what the new flight costs more, with all that comes along', () => {
  // Paid so far are 100 for the flight and 27 for extras, 127 in all. The new fare is 120 for the
  // one adult, and the bag and the meal add 20 and 7: 147, so 20 is due.
  const journey = { index: 2, totalAmountNoInsurance: 100, totalPriceAncillaryNotSeatInsurance: 27 };
  const fare = {
    fareOption: {
      fareCharges: [{ chargeType: { code: 'FA' }, passengerApplicability: { adult: true }, ...charge(120) }],
    },
  } as unknown as SelectedFlight;
  const paid = {
    journeys: [],
    isPayment: true,
    remainingAmount: 0,
    amountPassenger: { adult: 1 },
    bookingInformation: { currency: { code: 'USD' } },
  };
  const kept = {
    extras: { Baggage: [held('bag', 'Baggage', 20)], Meals: [held('rice', 'Meals', 7)] },
    seats: [],
  };
  expect(priceOfChange(paid, journey, fare, kept)).toEqual({ newPrice: 147, paid: 127, requirePayment: 20 });
  // What is given up pays for the new fare.
  expect(priceOfChange(paid, journey, fare, { extras: {}, seats: [] }).requirePayment).toBe(-7);
  // What was still owed is added on top: 20 + 5 = 25.
  expect(priceOfChange({ ...paid, remainingAmount: 5 }, journey, fare, kept).requirePayment).toBe(25);
  // A list of flights counts what was paid for the flight alone, and never less than nothing.
  const seat = { ...charge(10), chargeType: { code: 'SA' } };
  const withSeat = { ...journey, charges: [seat] } as unknown as JourneyView;
  // The seat's 10 is taken off the 100 first, since a list of flights compares fares alone: 120 -
  // 90 = 30.
  expect(fareDifference(paid, withSeat, fare.fareOption)).toBe(30);
  // 120 - 490 would be far below zero, and the list shows 0 instead.
  expect(fareDifference(paid, { ...withSeat, totalAmountNoInsurance: 500 }, fare.fareOption)).toBe(0);
  // With an amount of 0 nothing is known of what the flight has cost, so there is no difference to
  // show, rather than the full 120.
  expect(
    fareDifference(paid, { ...withSeat, charges: [], totalAmountNoInsurance: 0 }, fare.fareOption),
  ).toBeUndefined();
  // Of taxes, and of a fee for the whole booking, an airline may not say which way they are for.
  const charges = ['FA', 'A1'].map((code) => ({ ...charge(9.01), chargeType: { code }, isForAll: true }));
  const journeys = [{ charges }, { charges: [] }] as unknown as JourneyView[];
  // One of the two charges is shared by both ways: 9.01 / 2 = 4.505, and 127 + 4.505 is given as
  // 131.51. That leaves 147 - 131.51 = 15.49. Counting both charges would give 136.01.
  expect(priceOfChange({ ...paid, journeys }, journey, fare, kept)).toMatchObject({
    paid: 131.51,
    requirePayment: 15.49,
  });

  const others = [
    { index: 1, totalPrice: 80.355 },
    { index: 2, totalPrice: 300 },
  ] as JourneyView[];
  // Nothing is paid yet, so the other way is due as well: 147 + 80.355 = 227.355. The 300 belongs
  // to the way with index 2, which is the one being replaced, and must not be counted.
  const open = { ...paid, isPayment: false, journeys: others };
  expect(priceOfChange(open, journey, fare, kept)).toEqual({
    newPrice: 147,
    paid: 0,
    requirePayment: 227.355,
  });
});
