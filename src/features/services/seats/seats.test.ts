/*
 * Checks the seat rules on small maps built by hand, without drawing a tile. The helpers make
 * seats, grids and choices whose names and keys follow from one string such as "12-A", so
 * expectations can be written as plain names. Most state is local to a test; the downgrading
 * setting on App is shared and has to be reset.
 */
import { beforeAll, beforeEach, describe, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import type { SeatCell, SeatMapGrid } from '@/core/records/services';
import { configTranslation } from '@/core/texts/translation';
import { withLap } from '@/features/common/seatZones';
import type { ServiceFlight } from '@/features/common/services/serviceRow';
import { createSeatChoice } from '@/state/service/choices';
import { isSeat } from '@/state/service/seatGrid';
import type { SeatChoice, SeatMapsByFlight } from '@/state/service/types';
import { findNeighbour, placeOf } from './seatCells';
import {
  chooseSeat,
  copySeatsToReturn,
  isCopyComplete,
  listSegments,
  mapOfFlight,
  withoutLostSeats,
} from './seatChoices';
import { createSeatLook } from './seatLook';
import { findBarredSeats } from './seatRules';

/**
 * One object shared by the seats that seat() makes: a test that wants an exit must put a new
 * object in its place, since changing a flag here would change the other seats too.
 */
const qualifiers = { emergencyExit: false, bulkheadFront: false, limitedRecline: false };

/**
 * "12-A" becomes row "12" and letter "A"; seatName keeps the hyphen and the key is "key:12-A".
 * Unless told otherwise the seat costs 5 and can be chosen.
 */
function seat(name: string, { price = 5, available = true, reserved = false } = {}): SeatCell {
  const [rowIdentifier = '', seatIdentifier = ''] = name.split('-');
  const currencyAmounts = [
    { baseAmount: price, totalAmount: price, discountAmount: 0, taxAmount: 0, currency: { code: 'USD' } },
  ];
  return {
    selectionKey: `key:${name}`,
    seatName: name,
    seatCharges: [{ currencyAmounts }],
    seatMapCell: {
      key: name,
      rowIdentifier,
      seatIdentifier,
      seatQualifiers: qualifiers,
    },
    selectionValidity: { available, reserved },
  };
}

/**
 * The cast hides that nothing but the seats is there. A test of mapOfFlight has to add
 * flightSegment itself, because the legs are read from it.
 */
const gridOf = (...seats: SeatMapGrid['seats']) => ({ seats }) as SeatMapGrid;

/**
 * The segment counts from 1, like the passenger's index.
 */
const choice = (name: string, passenger: number, segment = 1): SeatChoice =>
  createSeatChoice(seat(name), { trip: 'departure', passenger: { index: passenger }, segment });

const namesOf = (keys: Iterable<string>) => [...keys].map((key) => key.replace('key:', ''));

beforeAll(() => configTranslation('en-US', { 'en-US': { seat_standard: 'Standard' } }));

describe('seats that are free but not for this traveller', () => {
  const grid = gridOf(
    [seat('12-A', { price: 9 }), seat('12-B', { price: 8.99 })],
    [seat('13-A', { price: 20 })],
  );
  // Both zones name row 13, and the first one decides: a child is kept out there although the
  // second zone, with no criteria, bars nobody.
  const zones = [
    { rows: [13], passengerAccessCriteria: [{ key: 'key', criteria: ['adult'] }] },
    { rows: [12, 13], passengerAccessCriteria: [] },
  ];
  // Paid at 9, while the map now offers 12-B at 8.99: a single cent makes it a downgrade for
  // whoever holds another seat.
  const heldSeat = { ...choice('12-B', 1), seatCharges: seat('12-B', { price: 9 }).seatCharges[0] };

  // The last test of this group switches downgrading on, which makes the lowest price 0. Without
  // the reset, that setting would carry over into tests that expect cheaper seats to be barred.
  beforeEach(() => {
    App.featureMMBAllowsDowngrading = { enabled: false };
  });

  // Nobody here holds a paid seat, so the zones alone decide.
  test.each([
    { who: 'an adult', passenger: { key: 'adult' }, barred: [] },
    { who: 'a child, in the first zone that names the row', passenger: { key: 'child' }, barred: ['13-A'] },
    { who: 'somebody of unknown type', passenger: { key: '' }, barred: [] },
  ])('$who', ({ passenger, barred }) => {
    expect(namesOf(findBarredSeats(grid, { passenger, zones }))).toEqual(barred);
  });

  test.each([
    { who: 'somebody without an infant', passenger: { key: 'adult', keyFollow: 0 }, barred: [] },
    {
      who: 'who has one in a new booking',
      passenger: { key: 'adult', keyFollow: 1 },
      barred: ['12-A', '12-B'],
    },
    {
      who: 'who has one in a reservation',
      passenger: { key: 'adult', lap: 'infant' },
      barred: ['12-A', '12-B'],
    },
  ])('a zone may be closed to whoever has an infant on their lap: $who', ({ passenger, barred }) => {
    // An empty list of criteria under "lap" admits nobody with an infant, unlike a zone without
    // any access criteria. Row 13 is in no zone here and stays open.
    const handsFree = [{ rows: [12], passengerAccessCriteria: [{ key: 'lap', criteria: [] }] }];
    // In a new booking the infant is matched by number: keyFollow 1 meets followAdult 1, and 0
    // meets nothing. In a reservation the passenger already carries the lap.
    const traveller = withLap(passenger, [{ key: 'infant', followAdult: 1 }]);
    expect(namesOf(findBarredSeats(grid, { passenger: traveller, zones: handsFree }))).toEqual(barred);
  });

  test('a paid seat is not given up for a cheaper one, but may be kept when it has become cheaper', () => {
    const elsewhere = { ...heldSeat, seatName: '12-A' };
    // The floor is the 9 that was paid, so 12-B at 8.99 is barred and 12-A at 9 is not.
    expect(namesOf(findBarredSeats(grid, { zones, heldSeat: elsewhere }))).toEqual(['12-B']);
    // 12-B is below the floor here too, but it is the traveller's own seat and is exempt.
    expect(findBarredSeats(grid, { zones, heldSeat }).size).toBe(0);
    expect(findBarredSeats(grid, { zones, heldSeat, isEditingJourney: true }).size).toBe(0);
    // The one seat at 9 can't be had, so on a changed flight the floor drops to 0 and 12-A at 8
    // stays open.
    const cheaper = gridOf([seat('12-A', { price: 8 }), seat('12-C', { price: 9, available: false })]);
    expect(findBarredSeats(cheaper, { zones, heldSeat, isEditingJourney: true }).size).toBe(0);
    // What companions have chosen, or a child may not have, is nothing to choose from.
    const moved = { zones, heldSeat: { ...heldSeat, seatName: '20-A' }, isEditingJourney: true };
    // The held seat 20-A isn't on this map, so the exemption for one's own seat can't hide a
    // result.
    const barredWith = (more: object) => namesOf(findBarredSeats(grid, { ...moved, ...more }));
    // 13-A at 20 is still on offer, so the floor stays at 9.
    expect(barredWith({ ofOthers: [choice('12-A', 2)] })).toEqual(['12-B']);
    // With 13-A gone as well, nothing at 9 or more is left and the floor falls to 0.
    expect(barredWith({ ofOthers: [choice('12-A', 2), choice('13-A', 3)] })).toEqual([]);
    // The zone keeps the child out of 13-A, so that seat doesn't hold the floor up; 12-B opens,
    // and 13-A is barred by its zone, not by price.
    expect(barredWith({ ofOthers: [choice('12-A', 2)], passenger: { key: 'child' } })).toEqual(['13-A']);
    App.featureMMBAllowsDowngrading = { enabled: true };
    expect(findBarredSeats(grid, { zones, heldSeat: elsewhere }).size).toBe(0);
  });
});

test('a seat looks as it is for the passenger whose turn it is', () => {
  // 1-C belongs to passenger 1 on segment 2, so it must not be picked as their own seat on segment
  // 1.
  const choices = [choice('1-A', 1), choice('1-B', 2), choice('1-C', 1, 2)];
  const statuses = (passenger: number, pressedKey?: string) => {
    const look = createSeatLook({
      turn: { passenger: { index: passenger }, segment: 1 },
      choices,
      pressedKey,
      barred: new Set(['key:1-E']),
    });
    const seats = ['1-A', '1-B', '1-D', '1-E'].map((name) => seat(name));
    // 1-F is reserved yet still marked available, which shows that the reservation is looked at
    // first.
    return [...seats, seat('1-F', { reserved: true })].map((cell) => look(cell).status);
  };
  // The seat held and the one just pressed both look chosen.
  expect(statuses(1, 'key:1-D')).toEqual(['chosen', 'taken', 'chosen', 'closed', 'taken']);
  expect(statuses(2)).toEqual(['taken', 'chosen', 'free', 'closed', 'taken']);
});

test('a seat that somebody else has on the same flight is taken, whatever its number is in their own list', () => {
  const on = (flightCode: string, passenger: number, segment: number) => ({
    ...choice('1-A', passenger, segment),
    segmentInfo: { flightCode },
  });
  // Passenger 1 counts MQ2 as segment 1 and passenger 2 as segment 2. Both flight codes are known,
  // so they are compared and the numbers are ignored.
  const look = createSeatLook({
    turn: { passenger: { index: 2 }, segment: 2, flightCode: 'MQ2' },
    choices: [on('MQ2', 1, 1)],
    barred: new Set(),
  });
  expect(look(seat('1-A')).status).toBe('taken');
  // Passenger, number and seat name are equal; if the flight code were not compared, the second
  // press would give the seat back and leave no choices.
  expect(chooseSeat([on('MQ1', 1, 1)], on('MQ2', 1, 1)).choices).toHaveLength(2);
  // Where planes are changed, both parts may have one number.
  const from = (cityPair: string) => ({ ...on('MQ1', 1, 1), segmentInfo: { flightCode: 'MQ1', cityPair } });
  expect(chooseSeat([from('DAD-HAN')], from('HAN-SGN')).choices).toHaveLength(2);
  const grids = ['DAD', 'HAN'].map((code) => ({
    ...gridOf(),
    flightSegment: { legs: [{ departure: { airport: { code } } }] },
  }));
  const maps = { MQ1: grids } as unknown as SeatMapsByFlight;
  // The pair starts with "HAN-", the first departure of the second map. Going by flight number
  // alone would return the first.
  expect(mapOfFlight(maps, { flightCode: 'MQ1', cityPair: 'HAN-SGN' })).toBe(grids[1]);
});

test('everybody has one seat on a segment; taking it again gives it back', () => {
  const first = chooseSeat([choice('1-B', 2)], choice('1-A', 1));
  // The new choice goes where the old one stood, so the order of the list is kept.
  const changed = chooseSeat(first.choices, choice('2-A', 1));
  expect(changed.choices.map(({ seatName }) => seatName)).toEqual(['1-B', '2-A']);
  expect(chooseSeat(changed.choices, choice('2-A', 1))).toEqual({
    choices: [choice('1-B', 2)],
    isGivenBack: true,
  });
});

test('a seat that somebody else has taken meanwhile is given up; where no map is known, all stay', () => {
  const grid = gridOf([seat('1-A', { available: false, reserved: true }), seat('1-B')]);
  const choices = [choice('1-A', 1), choice('1-B', 2)];
  expect(withoutLostSeats(choices, () => grid).map(({ seatName }) => seatName)).toEqual(['1-B']);
  // A seat that isn't found on a map counts as kept, not as lost.
  expect(withoutLostSeats(choices, () => undefined)).toEqual(choices);
});

describe('the same seats on the way back', () => {
  // Results read as passenger, seat, journey: "1 12-A 2" is passenger 1 in 12-A on the way back.
  // The way out has as many segments as there are grids unless a number is given.
  const copy = (departure: SeatChoice[], grids: SeatMapGrid[], departureSegments = grids.length) => {
    const copies = copySeatsToReturn(departure, { grids, segments: [] });
    const segments = { departure: departureSegments, return: grids.length };
    return {
      seats: copies.map(
        ({ seatName, passenger, journey }) => `${passenger.index} ${seatName} ${journey.index}`,
      ),
      isComplete: isCopyComplete(departure, copies, segments),
    };
  };
  const both = [choice('12-A', 1), choice('12-B', 2)];

  test('are taken for everybody, or as far as they are free', () => {
    expect(copy(both, [gridOf([seat('12-A'), seat('12-B')])])).toEqual({
      seats: ['1 12-A 2', '2 12-B 2'],
      isComplete: true,
    });
    // One segment for two passengers needs 2 copies; there is 1.
    expect(copy(both, [gridOf([seat('12-A'), seat('12-B', { available: false })])])).toEqual({
      seats: ['1 12-A 2'],
      isComplete: false,
    });
  });

  test('aren’t taken at an exit by who sits elsewhere on the way out', () => {
    const exit = seat('12-A');
    exit.seatMapCell.seatQualifiers = { ...qualifiers, emergencyExit: true };
    const atExit = createSeatChoice(exit, { trip: 'departure', passenger: { index: 1 }, segment: 1 });
    // This choice was made from an ordinary seat, so its category differs from that of the exit
    // seat and the copy is skipped.
    expect(copy([choice('12-A', 1)], [gridOf([exit])])).toEqual({ seats: [], isComplete: false });
    expect(copy([atExit], [gridOf([exit])])).toEqual({ seats: ['1 12-A 2'], isComplete: true });
    const inFront = (emergencyExit: boolean) => {
      const cell = seat('12-A');
      return {
        ...cell,
        seatMapCell: {
          ...cell.seatMapCell,
          seatQualifiers: { ...qualifiers, bulkheadFront: true, emergencyExit },
        },
      };
    };
    const atFront = createSeatChoice(inFront(false), {
      trip: 'departure',
      passenger: { index: 1 },
      segment: 1,
    });
    // A front row on the way out doesn't show whether exit conditions were accepted, so a seat
    // that is both front row and exit is refused.
    expect(copy([atFront], [gridOf([inFront(true)])]).seats).toEqual([]);
  });

  test('cover the segments that both ways have', () => {
    const grid = gridOf([seat('12-A')]);
    // Nobody has a seat, so 0 copies are expected and 0 are made.
    expect(copy([], [grid]).isComplete).toBe(true);
    // Two segments out and one back: the second seat has no map and is skipped, and one copy for
    // one passenger is enough.
    expect(copy([choice('12-A', 1), choice('12-A', 1, 2)], [grid], 2)).toEqual({
      seats: ['1 12-A 2'],
      isComplete: true,
    });
    // One segment out and two back: 2 copies are expected, but the single choice yields 1.
    expect(copy([choice('12-A', 1)], [grid, grid], 1).isComplete).toBe(false);
    // Both ways have two segments but just one was chosen for, so the smaller count, 1, is
    // expected.
    expect(copy([choice('12-A', 1, 2)], [grid, grid]).isComplete).toBe(true);
    // The key of a seat may be the same on both flights.
    expect(copy([choice('12-A', 1), choice('12-A', 1, 2)], [grid, grid]).seats).toHaveLength(2);
  });
});

test('arrow keys pass over aisles and rows without the letter', () => {
  const [a, c, d] = ['1-A', '1-C', '1-D'].map((name) => seat(name));
  const below = seat('3-C');
  // The gap in the first row is a missing seat, the strings are aisles with row numbers, and the
  // last row has its C in the first column.
  const rows = [[a, { empty: true }, c, '1', d], [seat('2-A')], [below, '3']] as SeatMapGrid['seats'];
  const from = (cell: SeatCell | undefined, direction: { rows: number; columns: number }) =>
    cell && findNeighbour(rows, cell, direction)?.seatName;
  expect(from(a, { rows: 0, columns: 1 })).toBe('1-C');
  expect(from(d, { rows: 0, columns: -1 })).toBe('1-C');
  expect(from(d, { rows: 0, columns: 1 })).toBeUndefined();
  // Row 2 has no C and is passed over. In row 3 the seat is found by its letter, though it stands
  // in another column.
  expect(from(c, { rows: 1, columns: 0 })).toBe('3-C');
  expect(from(a, { rows: -1, columns: 0 })).toBeUndefined();
  // 1-C has seats on both sides and the aisle "1" next to it; 1-A and 1-D have none beyond them
  // and count as windows.
  const places = rows[0]?.flatMap((cell, position, row) => (isSeat(cell) ? [placeOf(row, position)] : []));
  expect(places).toEqual(['window', 'aisle', 'window']);
});

test('a seat is asked for on a flight as its airline writes the number', () => {
  const end = (code: string) => ({ airport: { code } });
  // The two spellings differ so that the test can tell which one reaches the legs: "MQ112", not
  // "112".
  const flight = { airlineCode: { code: 'MQ' }, flightNumber: '112', givenNumber: 'MQ112' };
  const legs = [{ departure: end('DAD'), arrival: end('SGN') }];
  const booked = { flight: { segments: [{ key: 'one', flight, legs }] } } as unknown as ServiceFlight;
  expect(listSegments(booked)[0]?.legs).toMatchObject([{ airlineCode: 'MQ', flightNumber: 'MQ112' }]);
});
