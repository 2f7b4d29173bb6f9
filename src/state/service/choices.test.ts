/*
 * Checks how service choices are made for passengers, journeys and flights, and how they are
 * summed up in text. The fixtures carry just the fields that the tested functions read and are
 * cast to the full types, so a function that starts to read another field needs it added here. The
 * summary test sets its own translations first, since its expected lines depend on them; names
 * without a text there are expected to appear as they are.
 */
import { describe, expect, test } from 'vitest';
import type { AncillaryOption, SeatCell } from '@/core/records/services';
import { configTranslation } from '@/core/texts/translation';
import {
  createFreeAncillaryForAllPass,
  createSeatChoice,
  getChosenJourney,
  partitionDataService,
} from './choices';
import {
  getAdditionalFromList,
  getAdditionSeatFromList,
  getChosenSeatTitle,
  getKgBaggage,
  getSeatNames,
} from './choiceTexts';
import { withOwnFlights } from './ownFlights';
import type { AncillaryChoice, ChosenSeatSegment, SeatChoice } from './types';

const item = (name: string) =>
  ({ key: name, ancillaryItem: { key: name, name }, ancillaryCharges: [] }) as unknown as AncillaryOption;

// Indexes are counted after infants are left out: the child stands fourth in the list but gets
// index 3, while its key stays p3.
test('free items go to everybody but infants', () => {
  const passengers = ['adult', 'adult', 'infant', 'child'].map((key, position) => ({
    key,
    passengerKey: `p${position}`,
  }));
  const choices = createFreeAncillaryForAllPass([item('Bag')], { index: 1 }, passengers);
  expect(choices.map(({ passenger }) => passenger)).toEqual([
    { index: 1, key: 'p0' },
    { index: 2, key: 'p1' },
    { index: 3, key: 'p3' },
  ]);
});

// Every case asks for the return trip, so index 2 is the default and only the extra fields change
// the result.
describe('the journey that a service is chosen for', () => {
  const flights = { departureFlight: { key: 'out' }, arrivalFlight: { key: 'back' }, isMoreAncillary: true };
  const edited = { index: 3, key: 'edited' };
  const legs = { journeyIndex: 2, multiCityBookingFlights: [{ key: 'a' }, { key: 'b' }] };

  test.each([
    { what: 'follows the trip', chosen: flights, journey: { index: 2, key: 'back' } },
    { what: 'has no key yet', chosen: { ...flights, isMoreAncillary: false }, journey: { index: 2 } },
    { what: 'is the edited one', chosen: { ...flights, journeyChooseEdit: edited }, journey: edited },
    { what: 'is a leg', chosen: { ...flights, ...legs }, journey: { index: 2, key: 'b' } },
  ])('$what', ({ chosen, journey }) => {
    // toEqual ignores properties that are undefined, so a journey whose key is undefined matches {
    // index: 2 }.
    expect(getChosenJourney({ trip: 'return', ...chosen })).toEqual(journey);
  });

  // A third leg lands in the first part, because the split asks only whether the index is 2.
  test('only the second counts as the return', () => {
    const choices = [1, 2, 3].map((index) => ({ journey: { index } }) as AncillaryChoice);
    const [outbound, back] = partitionDataService(choices);
    expect([outbound, back].map((part) => part.map(({ journey }) => journey.index))).toEqual([[1, 3], [2]]);
  });
});

// The presence of legs marks a booked flight. Even an empty list counts, since an empty array is
// truthy; without legs the key is dropped and only the index remains.
test('the flight of a seat is known by its key only once it is booked', () => {
  const seat = {
    seatName: '7-A',
    selectionKey: 'seat',
    seatCharges: [],
    seatMapCell: { seatQualifiers: {} },
  };
  const on = (segmentInfo: ChosenSeatSegment) =>
    createSeatChoice(seat as unknown as SeatCell, {
      trip: 'departure',
      passenger: { index: 1 },
      segment: 2,
      segmentInfo,
    }).segment;
  expect(on({ key: 'search' })).toEqual({ index: 2 });
  expect(on({ key: 'booked', legs: [] })).toEqual({ index: 2, key: 'booked', legs: [] });
});

test('summaries count equal items and list seats by flight', () => {
  configTranslation('en-US', {
    'en-US': { bag_20kg: '20 kg bag', priority: 'Priority', seat_high_class: 'Front row' },
  });
  const bags = ['Bag 20kg', 'Bag 20kg'].map(item);
  expect(getAdditionalFromList(bags, 'baggage')).toBe('• 20 kg bag x2');
  expect(getAdditionalFromList([item('Phở'), item('Bánh mì'), item('Phở')], 'Meals')).toBe(
    '• Phở x2\r\n• Bánh mì',
  );
  // Builds one item for each flight number and matches them against the flights of the way, which
  // decides whether a line names a flight.
  const onFlights = (name: string, numbers: string[], way: string[]) =>
    withOwnFlights(
      numbers.map((flightNumber) => ({
        ...item(name),
        requirementLocation: { flight: { flightNumber, airlineCode: { code: 'MQ' } } },
      })),
      way,
    );
  const [direct, withChange] = [['MQ1'], ['MQ1', 'MQ2']];
  for (const [kind, name, text] of [
    ['Meals', 'Phở', '• Phở'],
    ['Baggage', 'Bag 20kg', '• 20 kg bag'],
    ['Priority', 'Early', 'Priority'],
    ['Sports Equipment', 'Skis', 'Skis'],
  ] as const) {
    // On a way with two flights, items are grouped by text and flight, so 1, 2, 2 gives one line
    // for MQ1 and one for MQ2 with x2. On a direct way the flight goes without saying and is left
    // out.
    const read = (numbers: string[], way: string[]) =>
      getAdditionalFromList(onFlights(name, numbers, way), kind);
    expect(read(['1', '2', '2'], withChange)).toBe(`${text} (MQ1)\r\n${text} (MQ2) x2`);
    expect(read(['2'], withChange)).toBe(`${text} (MQ2)`);
    expect(read(['1', '1'], direct)).toBe(`${text} x2`);
  }
  expect(getAdditionalFromList([item('Priority')], 'Priority')).toBe('Priority');
  const at = (requirementLocation: AncillaryChoice['requirementLocation']) =>
    getAdditionalFromList(withOwnFlights([{ ...item('Lounge'), requirementLocation }], withChange), 'Lounge');
  const airport = { code: 'DAD', name: 'Da Nang' };
  expect(at({ airport })).toBe('Lounge (DAD)');
  // An item that also names a city pair isn't tied to the one airport, so no place is added.
  expect(at({ airport, cityPair: { identifier: 'DAD-IST' } })).toBe('Lounge');
  expect(getAdditionalFromList(undefined, 'Priority')).toBe('');
  // These travellers have no keys, so owners are found by position: index 1 is Lan and index 2 is
  // An. The count after the item covers all three, the ones in brackets each owner's share.
  const travellers = ['Lan', 'An'].map((name) => ({ name, surName: 'Le' }));
  const owned = [1, 2, 2].map((index) => ({ ...item('Lounge'), passenger: { index } }));
  expect(getAdditionalFromList(owned, 'Lounge', { travellers })).toBe('Lounge x3 (Lan Le, An Le x2)');

  // The last digit of the flight code doubles as the segment index, which is what seats are sorted
  // by.
  const seat = (flightCode: string, seatName: string) =>
    ({ seatName, segmentInfo: { flightCode }, segment: { index: Number(flightCode.at(-1)) } }) as SeatChoice;
  // MQ2 is passed first but comes out second, and each line carries its own line break.
  expect(getAdditionSeatFromList([seat('MQ2', '3-C'), seat('MQ1', '1-A'), seat('MQ1', '1-B')])).toEqual([
    '• MQ1: 1-A, 1-B\r\n',
    '• MQ2: 3-C\r\n',
  ]);
  // Without flight codes the seats count as being on one flight, so no flight is named.
  const ofLan = [2, 1].map((index) => ({ seatName: `${index}-A`, segment: { index } }));
  expect(getSeatNames(ofLan)).toBe('1A, 2A');
  expect(getSeatNames([seat('MQ2', '3-C'), seat('MQ1', '1-A')])).toBe('1A (MQ1), 3C (MQ2)');
  // Both qualifiers are set to show that the front row wins over the emergency exit.
  const seatMapCell = { seatQualifiers: { bulkheadFront: true, emergencyExit: true } };
  expect(getChosenSeatTitle({ seatMapCell, seatName: '1-A' } as unknown as SeatCell).hasNameSeat).toBe(
    '1-A: Front row',
  );
  // The match ignores case, but only a lower-case s is removed, and a text without a weight gives
  // an empty string.
  expect(['Bag 20kgs', 'Bag 23KGS', 'Bag'].map(getKgBaggage)).toEqual(['20kg', '23KGS', '']);
});
