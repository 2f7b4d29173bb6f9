/*
 * Checks the choices that a one-press booking makes for the traveller: the flight that fits the
 * wished hours, the seats, the extras, and the passenger's form. The functions run directly on
 * small records that hold just the fields a case needs, hence the many casts. Service definitions,
 * texts and form definitions are set globally inside some tests and aren't put back, so the order
 * of the tests can matter. The fixtures put the day, time or weight into their keys, so that an
 * expected key tells which record was picked.
 */
import { groupBy } from 'es-toolkit';
import { expect, test } from 'vitest';
import { dataCountries } from '@/assets/resourcesPhoneInput/dataCountries';
import { App } from '@/core/airline/app';
import { setAncillaryServicesDefinition } from '@/core/airline/serviceDefinitions';
import { InputType } from '@/core/constants/inputType';
import type { TravelOption } from '@/core/records/flights';
import { addTexts, configTranslation } from '@/core/texts/translation';
import { tripTexts } from '@/core/texts/tripTexts';
import { defaultForms } from '@/forms/definitions/defaultForms';
import { initDataPassengers } from '@/state/booking/passengerForms';
import type { PassengerFormData, SelectedFlight, TravelOptionCalendar } from '@/state/booking/types';
import { withOwnFlights } from '@/state/service/ownFlights';
import type { AncillaryChoice, SeatMapsByFlight } from '@/state/service/types';
import type { ChosenJourney } from '@/state/trip/journeys';
import { findFittingTravelOption } from './fittingFlight';
import { profilePassenger } from './profilePassenger';
import { addExtras, pickSeatsInZone, wishedExtras } from './wishedServices';

/**
 * The first fare is sold out in every flight, so an expected key without "sold out" also proves
 * that the search passes over it to the second. With soldOut set, neither fare is left and the
 * whole flight drops out.
 */
const flight = (day: string, time: string, { soldOut = false, arrival = `${day} 23:00` } = {}) =>
  ({
    fromTimeHours: time,
    flights: [{ departure: { scheduledTime: `${day} ${time}` }, arrival: { scheduledTime: arrival } }],
    fareOptions: [
      { bookingKey: `${day} ${time} sold out`, fareValidity: { soldOut: true } },
      { bookingKey: `${day} ${time}`, fareValidity: { soldOut } },
    ],
  }) as TravelOption;

/**
 * The keys keep the order in which a case writes its days, and that is the order in which the
 * search tries them.
 */
const calendar = (data: Record<string, TravelOption[] | null>) =>
  ({ keys: Object.keys(data), data }) as TravelOptionCalendar;

/**
 * Both bounds are exclusive: 08:45 fits, while 06:00 and 09:00 don't.
 */
const morning = { start: '06:00', end: '09:00' };

// In the third case "wished" is tried before "a", although it stands second. In the fourth its
// only flight, at 10:30, is too late, so the search starts over with the first day and stops at
// "a" before it gets to "z".
test.each([
  ['the last one of the first day', { a: ['06:00', '07:30', '08:45', '09:00'], b: ['07:00'] }, 'a 08:45'],
  ['none at the edges of the hours', { a: ['06:00', '09:00'], b: ['07:00'] }, 'b 07:00'],
  ['those of the wished day first', { a: ['07:00'], wished: ['07:30'], z: ['08:00'] }, 'wished 07:30'],
  ['else the first day', { a: ['07:00'], wished: ['10:30'], z: ['08:00'] }, 'a 07:00'],
  ['none without flights', { a: [] }, undefined],
])('of the flights within the hours, %s', (_, days: Record<string, string[]>, key) => {
  const data = Object.fromEntries(
    Object.entries(days).map(([day, times]) => [day, times.map((time) => flight(day, time))]),
  );
  // The leading day with null stands for one without loaded flights: it must be skipped without an
  // error. The wished day is passed in every case, also where the calendar has no such day.
  expect(
    findFittingTravelOption(calendar({ unloaded: null, ...data }), { hours: morning, day: 'wished' })?.key,
  ).toBe(key);
});

test('what is sold out or leaves before the way out arrives doesn’t fit, nor does anything without hours', () => {
  const options = {
    a: [flight('a', '07:00')],
    b: [flight('b', '07:00'), flight('b', '08:00', { soldOut: true })],
  };
  // Lands at "a 08:00", so "a 07:00" is too early for the way back, whereas "b 07:00" is greater
  // as text and fits.
  const outbound = flight('a', '07:00', { arrival: 'a 08:00' });
  // On day b the later flight would win, but none of its fares can be bought, so the one at 07:00
  // is taken.
  expect(findFittingTravelOption(calendar(options), { hours: morning }, outbound)?.key).toBe('b 07:00');
  // Empty bounds don't mean any hour: without two readable times no flight counts as within them.
  expect(findFittingTravelOption(calendar(options), { hours: { start: '', end: '' } })).toBeUndefined();
});

/**
 * The price defaults to 0, so seats tie unless a case gives them prices. A seat that isn't
 * available is marked as reserved.
 */
const seat = (row: number, letter: string, available: boolean, emergencyExit = false, price = 0) => ({
  seatName: `${row}-${letter}`,
  selectionKey: `${row}${letter}`,
  seatCharges: [{ currencyAmounts: [{ totalAmount: price }] }],
  seatMapCell: { rowIdentifier: String(row), seatIdentifier: letter, seatQualifiers: { emergencyExit } },
  selectionValidity: { available, reserved: !available },
});
/**
 * Builds rows as the row's number followed by its cells, such as ["12", seat A, seat B].
 */
const map = (...seats: ReturnType<typeof seat>[]) => {
  // Keys that are whole numbers come out in ascending order, so row 12 stands before row 14 even
  // where a case names 14 first, as MQ2 does.
  const rows = groupBy(seats, ({ seatMapCell }) => seatMapCell.rowIdentifier);
  return [{ key: 'map', seats: Object.entries(rows).map(([row, cells]) => [row, ...cells]) }];
};

test('each flight gets the cheapest free seat of the first row of the zone that has one, but none at an exit, and no middle one for the same price', () => {
  const leg = (flightCode: string) => ({
    flightCode,
    departure: { airport: { code: 'DAD' } },
    arrival: { airport: { code: 'SGN' } },
  });
  const journey = {
    index: 1,
    flight: {
      flight: { flights: ['MQ1', 'MQ2', 'MQ3', 'MQ4', 'MQ5'].map(leg) },
    } as unknown as SelectedFlight,
    extras: {},
    seats: [],
  };
  // MQ1 has only an exit seat in row 12, so row 14 serves, where C and D cost the same and C comes
  // first. MQ2 takes 12-B, as an earlier row outweighs a better place. MQ3 has nothing in the
  // zone. On MQ4 the middle seat wins because 5 is less than 9, and the free seat in row 14
  // doesn't count. On MQ5 A is taken, and C beats the middle seat B at the same price.
  const maps = {
    MQ1: map(seat(12, 'A', true, true), seat(14, 'C', true), seat(14, 'D', true)),
    MQ2: map(seat(14, 'A', true), seat(12, 'B', true)),
    MQ3: map(seat(15, 'A', true)),
    MQ4: map(seat(12, 'A', true, false, 9), seat(12, 'B', true, false, 5), seat(14, 'B', true)),
    MQ5: map(seat(12, 'A', false), seat(12, 'B', true), seat(12, 'C', true)),
  } as unknown as SeatMapsByFlight;
  const chosen = pickSeatsInZone(journey, maps, [12, 14]);
  // A flight without a fitting seat keeps its place as undefined. Segments count from 1 and don't
  // close the gap: the seat on MQ4 still has index 4.
  expect(chosen.map((choice) => choice && [choice.seatName, choice.segment?.index])).toEqual([
    ['14-C', 1],
    ['12-B', 2],
    undefined,
    ['12-B', 4],
    ['12-C', 5],
  ]);
});

/**
 * The weight stands in the key, the name and the price, so a heavier bag also costs more. A free
 * one costs 0 and has a key of its own, such as "free-30", which never equals that of a wish.
 */
const bagOf = (kilos: number, { isFree = false, several = true } = {}) => ({
  ancillaryItem: {
    key: `${isFree ? 'free' : 'bag'}-${kilos}`,
    name: `Bag ${kilos}kg`,
    ancillaryCategory: { name: 'Baggage', purchaseConditions: { allowMultipleItems: several } },
  },
  ancillaryCharges: [{ currencyAmounts: [{ baseAmount: isFree ? 0 : kilos }] }],
});

const bagOf20 = { ancillaryCategoryIdentifier: 'Baggage', ancillaryItemKey: 'bag-20' };

test('a bag that is sold for each flight is taken on all of them', () => {
  // The next tests on baggage don't define the category themselves, so they run with what is set
  // here.
  setAncillaryServicesDefinition([{ key: 'Baggage', name: 'Baggage', enabledInBooking: true }]);
  // The same bag is offered twice under one key, and just the flight it belongs to tells the two
  // apart.
  const on = (flightNumber: string) => ({
    ancillaryItem: { key: 'bag-20', name: 'Bag 20kg', ancillaryCategory: { name: 'Baggage' } },
    ancillaryCharges: [],
    requirementLocation: { flight: { flightNumber, airlineCode: { code: 'MQ' } } },
  });
  const Baggage = withOwnFlights(['1', '2'].map(on), ['MQ1', 'MQ2']);
  const journey = { index: 1, offers: { categories: { Baggage } }, extras: {} } as unknown as ChosenJourney;
  const { choices, missing } = wishedExtras([bagOf20], [journey]);
  // One wish becomes two choices, one for each flight.
  expect(choices.map(({ ownFlight }) => ownFlight?.flightCode)).toEqual(['MQ1', 'MQ2']);
  expect(missing).toEqual([]);
});

test('what one way lacks isn’t said of the whole trip, nor of a way that nobody knows anything of', () => {
  addTexts(tripTexts);
  // The messages are compared word for word, so the language has to be set first. The later test
  // that looks for "Not added" sets none itself.
  configTranslation('en-US', { 'en-US': { Baggage: 'Baggage' } });
  const sold = bagOf(20);
  // Without a list the way has no offers at all, which means unknown. An empty list means that the
  // category is known to have nothing for sale. Only the latter may be reported as missing.
  const way = (index: number, items?: object[]) =>
    ({ index, offers: items && { categories: { Baggage: items } }, extras: {} }) as unknown as ChosenJourney;
  const missingOn = (...ways: ChosenJourney[]) => wishedExtras([bagOf20], ways).missing;
  expect(missingOn(way(1, [sold]), way(2, []))).toEqual(['Not offered on your return flight: Baggage.']);
  expect(missingOn(way(1, []), way(2, []))).toEqual(['Not offered on this trip: Baggage.']);
  expect(missingOn(way(1, [sold]), way(2))).toEqual([]);
});

// An included bag meets one wish for its weight or less. With 30 kg free and wishes for 20 and 30,
// it covers the 30, so just the 20 is bought. If a passenger may have one bag alone, the free 30
// kg leaves no room for either wish, and without a free bag the heavier wish wins.
test.each([
  { fare: 'a lighter bag', free: 20, wished: [30], bought: ['bag-30'], leftOut: 0 },
  { fare: 'as heavy a bag', free: 30, wished: [30], bought: [], leftOut: 1 },
  { fare: 'a heavier bag', free: 30, wished: [20], bought: [], leftOut: 1 },
  { fare: 'one of two bags', free: 30, wished: [20, 30], bought: ['bag-20'], leftOut: 1 },
  {
    fare: 'the heavier bag, and one alone',
    free: 30,
    wished: [20, 30],
    several: false,
    bought: [],
    leftOut: 2,
  },
  { fare: 'nothing, and one alone', wished: [20, 30], several: false, bought: ['bag-30'], leftOut: 1 },
])(
  'who wishes for $wished kg on a fare with $fare buys $bought',
  ({ free, wished, several, bought, leftOut }) => {
    // Both weights are always for sale, so a wish is never left out for want of an offer.
    const categories = { Baggage: [20, 30].map((kilos) => bagOf(kilos, { several })) };
    const wishes = wished.map((kilos) => ({ ...bagOf20, ancillaryItemKey: `bag-${kilos}` }));
    const own = free ? [bagOf(free, { isFree: true, several })] : [];
    // The included bag may be known as an extra that the journey already holds or as a package
    // item among the offers. Both must lead to the same result.
    const ways = [
      { extras: { Baggage: own }, offers: { categories } },
      { extras: {}, offers: { categories, free: { PackageItems: own } } },
    ];
    for (const way of ways) {
      const { choices, missing } = wishedExtras(wishes, [{ index: 1, ...way } as unknown as ChosenJourney]);
      expect(choices.map(({ ancillaryItem }) => ancillaryItem.key)).toEqual(bought);
      expect(missing.filter((text) => text.startsWith('Not added'))).toHaveLength(leftOut);
    }
  },
);

test('where nobody can have both, the heavier wish is bought, and the other one told, whatever kind of bag they are', () => {
  const bulky = bagOf(32, { several: false });
  // Only the name changes. The key remains "bag-32", by which the wish below finds it.
  bulky.ancillaryItem.name = 'Oversize bag 32kg';
  const wishesMet = (several: boolean) => {
    // The oversize bag never allows several; what varies is the 20 kg one. Once that allows it,
    // both are bought, the heavier first.
    const offers = { categories: { Baggage: [bagOf(20, { several }), bulky] } };
    const journey = { index: 1, offers, extras: {} } as unknown as ChosenJourney;
    return wishedExtras([bagOf20, { ...bagOf20, ancillaryItemKey: 'bag-32' }], [journey]);
  };
  const { choices, missing } = wishesMet(false);
  expect(addExtras({}, choices).Baggage).toMatchObject([bulky]);
  expect(missing).toHaveLength(1);
  expect(wishesMet(true)).toMatchObject({ choices: [bulky, bagOf(20)], missing: [] });
});

// What comes with the fare replaces a wish only if it is the same kind of thing. The included 32
// kg covers a checked bag of 30 kg, but not an oversize bag of the same weight, and a cabin bag
// doesn't stand in for a checked one.
test.each([
  { category: 'Meals', free: 'Beef', wished: 'Pasta', isBought: true },
  { category: 'Priority', free: 'Priority lane', wished: 'Lounge', isBought: true },
  { category: 'Priority', free: 'Priority lane', wished: 'Priority lane', isBought: false },
  { category: 'Baggage', free: 'Cabin bag 7kg', wished: 'Checked bag', isBought: true },
  { category: 'Baggage', free: 'Two bags 32kg', wished: 'Oversize bag 32kg', isBought: true },
  { category: 'Baggage', free: 'Two bags 32kg', wished: 'Checked bag 30kg', isBought: false },
])(
  '$wished is bought beside $free that comes with the fare: $isBought',
  ({ category, free, wished, isBought }) => {
    // The free item gets the key "included", so the two priority lanes can be recognised as the
    // same by their names alone, not by their keys.
    const item = (name: string, key = name) => ({
      ancillaryItem: {
        key,
        name,
        ancillaryCategory: { name: category, purchaseConditions: { allowMultipleItems: true } },
      },
      ancillaryCharges: [],
    });
    setAncillaryServicesDefinition([{ key: category, name: category, enabledInBooking: true }]);
    const offers = {
      categories: { [category]: [item(wished)] },
      free: { PackageItems: [item(free, 'included')] },
    };
    const journey = { index: 1, extras: {}, offers } as unknown as ChosenJourney;
    const wish = { ancillaryCategoryIdentifier: category, ancillaryItemKey: wished };
    const { choices, missing } = wishedExtras([wish], [journey]);
    expect([choices, missing]).toMatchObject(isBought ? [[item(wished)], []] : [[], [expect.any(String)]]);
  },
);

// Where one bag is the limit, the paid one takes the free one's place. Where several are allowed
// it is added, but a wish for the very bag that is there doesn't double it.
test.each([
  { several: false, wished: 'paid', expected: ['paid'] },
  { several: true, wished: 'paid', expected: ['free', 'paid'] },
  { several: true, wished: 'free', expected: ['free'] },
])(
  'a wished bag beside the free one: $wished, several allowed: $several',
  ({ several, wished, expected }) => {
    const bag = (key: string, index = 1) =>
      ({
        ancillaryItem: {
          key,
          ancillaryCategory: { name: 'Baggage', purchaseConditions: { allowMultipleItems: several } },
        },
        passenger: { index: 1 },
        journey: { index },
      }) as AncillaryChoice;
    const { Baggage = [] } = addExtras({ Baggage: [bag('free'), bag('free', 2)] }, [bag(wished)]);
    const keysOn = (way: number) =>
      Baggage.filter(({ journey }) => journey.index === way).map(({ ancillaryItem }) => ancillaryItem.key);
    // The second way has its own free bag in every case, which must survive a change to the first.
    expect([keysOn(1), keysOn(2)]).toEqual([expected, ['free']]);
  },
);

test('a travel profile books as its form would: in plain letters, and its owner with the right passport', () => {
  const profile = {
    passengerProfile: {
      firstName: 'Işıl',
      lastName: 'Þórsdóttir ',
      address: { location: { country: { code: 'ESP' } } },
      personalContactInformation: { phoneNumber: '0612 345 678', email: 'isil@example.com' },
    },
  };
  const [blank] = initDataPassengers({ adult: 1 }) as [PassengerFormData];
  App.dataCountries = [...dataCountries];
  App.formInputDefinition = defaultForms;
  // The account writes the first name in capitals and the profile has a space after the surname,
  // yet they must count as one person. Only then does the nationality TUR come from the account,
  // rather than ESP from the address.
  const owner = { firstName: 'IŞIL', lastName: 'Þórsdóttir', nationality: { code: 'TUR' } };
  expect(profilePassenger(blank, profile, owner, 1)).toMatchObject({
    name: 'Isil',
    surName: 'Thorsdottir',
    phoneNumber: '+34612345678',
    nationality: { code: 'TUR' },
  });
  // Adds a birthday, a middle name and a newer phone number to the account, the details that may
  // only pass to its owner.
  const today = {
    ...owner,
    ...{ middleName: 'Çağla', birthDate: '1970-03-01' as const },
    ...{ phoneNumber: '0532 123 45 67', phoneNumberCode: 'tr' },
  };
  const bookedAs = (person: object, account = today) => {
    // The profile writes the day first: 01/03/1970 is the 1970-03-01 of the account.
    const passengerProfile = { ...profile.passengerProfile, birthDate: '01/03/1970', ...person };
    const { middleName, phoneNumber } = profilePassenger(blank, { passengerProfile }, account, 1);
    return [middleName, phoneNumber];
  };
  const [ownNumber, numberToday] = ['+34612345678', '+905321234567'];
  expect(bookedAs({})).toEqual(['Cagla', numberToday]);
  // The middle name already stands before the surname, so it isn't added again, but the number
  // still comes from the account.
  expect(bookedAs({ lastName: 'Çağla Þórsdóttir' })).toEqual([undefined, numberToday]);
  // Another surname makes another person, who keeps the profile's number with the prefix of the
  // address, +34.
  expect(bookedAs({ lastName: 'Yilmaz' })).toEqual([undefined, ownNumber]);
  // Her daughter may have the same name, but for the middle one.
  expect(bookedAs({ birthDate: undefined })).toEqual([undefined, numberToday]);
  // Same name, but two known birthdays that differ: this is a namesake and gets nothing from the
  // account. In the case above, a missing birthday withholds just the middle name.
  expect(bookedAs({ birthDate: '02/05/2001' }, { ...today, middleName: '' })).toEqual([undefined, ownNumber]);
  expect(profilePassenger(blank, profile, { firstName: 'Lan' }, 1)).toMatchObject({
    nationality: { code: 'ESP' },
  });
});

test('whoever has no address of their own has the booking sent to whose account it is, and no nationality that they haven’t seen', () => {
  const preset = { enabled: true, inputType: InputType.Country, defaultValue: { code: 'VNM' } };
  // Set before the blank form is made, so that the preset country has its chance to get in. The
  // result must still have no nationality, since the traveller never saw the form that proposed
  // it.
  App.formInputDefinition = { bookingPassengerInformation: { adult: [{ nationality: preset }] } };
  const [blank] = initDataPassengers({ adult: 1 }) as [PassengerFormData];
  const profile = { passengerProfile: { firstName: 'Bo', lastName: 'Le' } };
  const account = { email: 'lan@example.com' };
  expect(profilePassenger(blank, profile, account, 1)).toMatchObject({
    email: 'lan@example.com',
    nationality: undefined,
  });
});
