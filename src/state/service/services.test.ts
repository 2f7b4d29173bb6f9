/*
 * Drives the service slice through a store that talks to a sandbox backend, from the request
 * action to the state that its answer leaves behind. Tests dispatch an action, wait with
 * `answerTo` for its answer or with `until` for a state, and then compare the slice. Seat maps are
 * checked twice: as the sandbox serves them, and as `buildSeatMaps` makes them from rows written
 * as text, where a blank is an aisle. The later tests deal with timing: answers that come late,
 * and questions that are left before they are answered. One backend serves all tests, so what a
 * test changes outside the store's state has to be put back.
 */
import { beforeEach, describe, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import { dayjs } from '@/core/dates';
import type { AncillaryOption, SeatMapAnswer, SeatMapGrid } from '@/core/records/services';
import { setPassengers } from '../booking/actions';
import { initDataPassengers } from '../booking/passengerForms';
import { answerTo, leave } from '../effects';
import { getParams } from '../main/actions';
import { connectTestBackend } from '../testBackend';
import {
  fetchMultiCityBookingAncillaries,
  fetchMultiCityBookingSeatSelections,
  getAncillary,
  getSeat,
  getServiceRequests,
  setAncillary,
  setMultiCityBookingSelectedAncillaries,
  setSeatsChoose,
} from './actions';
import { buildSeatMaps } from './seatGrid';
import type { AncillaryChoice, SeatChoice } from './types';

const backend = await connectTestBackend();
const { sandbox } = backend;

/**
 * Counted from today, so that the flights asked for lie ahead whenever the tests run.
 */
const day = dayjs().add(30, 'day').format('YYYY-MM-DD');

/** A fare of the first flight: "L" has no free bag, "P" has one, "F" as well. */
async function fareKey(cityPair: string, family = 'P') {
  // The sandbox is asked directly, past the store, so getting a key leaves no trace in the state.
  // The key is that of the first option, with fare family and currency appended.
  const route = new URLSearchParams({ cityPair, departure: day, currency: 'USD' });
  const [option] = await (await fetch(`${sandbox.url}/RESTv1/travelOptions?${route}`)).json();
  return `${option.key}.${family}.USD`;
}

/**
 * A function and not a constant, because reducers put a new object in place of the old one: a
 * slice read before a dispatch would still show the old values.
 */
const service = () => backend.store.getState().service;

// The grid depends on airline parameters, as the test without an aisle shows, so they have to be
// there before a seat map is asked for.
beforeEach(async () => {
  backend.store.dispatch(getParams());
  await backend.until(({ main }) => expect(main.params).not.toEqual([]));
});

/**
 * Loads the departure map and returns the first grid of the first flight. The wait ends as soon as
 * the slice has any departure seats, so it tells that the answer has come only while there were
 * none before.
 */
async function loadSeats(cityPair: string, seatChooseForce?: SeatChoice[]): Promise<SeatMapGrid> {
  const key = await fareKey(cityPair);
  backend.store.dispatch(getSeat({ key, keyFlight: 'departure', seatChooseForce }));
  await backend.until((state) => expect(state.service.seats.departure).toBeDefined());
  const [grids = []] = Object.values(service().seats.departure ?? {});
  return grids[0] as SeatMapGrid;
}

/**
 * Draws a row as text, to be compared at a glance: a letter for a seat, a dot for a gap and the
 * row number in brackets for an aisle. Row 1 with seats A, C, D and F gives "A·C[1]D·F". A number
 * that no row has gives an empty text.
 */
const drawRow = ({ seats }: SeatMapGrid, number: string) => {
  const cells = seats.find((row) => row.includes(number)) ?? [];
  return cells
    .map((cell) => {
      if (typeof cell === 'string') return `[${cell}]`;
      return 'empty' in cell ? '·' : cell.seatMapCell.seatIdentifier;
    })
    .join('');
};

/**
 * An aisle cell is the row number as a string, so the first string in a row tells its number,
 * however many aisles there are.
 */
const rowNumbers = ({ seats }: SeatMapGrid) =>
  seats.map((row) => row.find((cell) => typeof cell === 'string'));

describe('a seat map', () => {
  test.each([
    {
      cityPair: 'DAD-SGN',
      aisles: 'by its seats',
      labels: ['A', 'B', 'C', '', 'D', 'E', 'F'],
      rows: { 1: 'A·C[1]D·F', 12: 'ABC[12]DEF' },
    },
    {
      cityPair: 'HAN-HPH',
      aisles: 'by the airline',
      labels: ['A', 'C', '', 'D', 'F'],
      rows: { 1: 'AC[1]DF', 12: 'AC[12]DF' },
    },
  ])('knows the aisles $aisles', async ({ cityPair, labels, rows }) => {
    const grid = await loadSeats(cityPair);
    expect(grid.listLabelHeader).toEqual(labels);
    // `Object.entries` turns the keys 1 and 12 into strings, which `drawRow` needs, as it looks
    // for the number among the string cells.
    for (const [number, cells] of Object.entries(rows)) expect(drawRow(grid, number)).toBe(cells);
    const numbers = rowNumbers(grid).map(Number);
    // Compared as numbers, since a sort by text would put 10 before 2.
    expect(numbers).toEqual(numbers.toSorted((a, b) => a - b));
  });

  test('without any aisle ends each row with its number', async () => {
    sandbox.setParameter('configs_AT76_aisle', undefined);
    backend.store.dispatch(getParams());
    // Waiting for a list that isn't empty wouldn't do here: the parameters from `beforeEach` are
    // still there until the new answer replaces them.
    await backend.until(({ main }) =>
      expect(main.params.some(({ parameterKey }) => parameterKey === 'configs_AT76_aisle')).toBe(false),
    );
    const grid = await loadSeats('HAN-HPH');
    // The column with the row numbers remains, but it moves from the middle to the end, with its
    // empty label.
    expect(grid.listLabelHeader).toEqual(['A', 'C', 'D', 'F', '']);
    expect(drawRow(grid, '5')).toBe('ACDF[5]');
  });

  test('offers passengers the seats that they hold, on that flight only', async () => {
    const key = await fareKey('DAD-SGN');
    sandbox.takeSeat(key, '20A');
    sandbox.takeSeat(key, '21A');
    // The key starts with the flight code, so the held seat can be given the very flight whose map
    // is loaded below.
    const flightCode = `MQ${/^MQ(\d+)/.exec(key)?.[1]}`;
    // Both seats are taken in the sandbox and both are held, but the second one on another flight.
    // Only the flight code can make the difference between them.
    const held = [
      { seatName: '20-A', segmentInfo: { flightCode } },
      { seatName: '21-A', segmentInfo: { flightCode: 'MQ1' } },
    ] as SeatChoice[];
    const { seats } = await loadSeats('DAD-SGN', held);
    const validityOf = (name: string) => {
      // The check for an object comes first because `in` throws on a string, and aisle cells are
      // strings.
      const seat = seats
        .flat()
        .find((cell) => typeof cell === 'object' && 'seatName' in cell && cell.seatName === name);
      return (seat as { selectionValidity: object }).selectionValidity;
    };
    expect(validityOf('20-A')).toMatchObject({ available: true, reserved: false });
    expect(validityOf('21-A')).toMatchObject({ available: false, reserved: true });
  });

  test('that is refused leaves the choices untouched, and the map of the other way', async () => {
    // The departure map is loaded first, so that there is something that the refused request for
    // the return could spoil.
    const other = await loadSeats('DAD-SGN');
    const seatsChoose = { departure: [{ seatName: '12-A' } as SeatChoice], return: [] };
    backend.store.dispatch(setSeatsChoose({ seatsChoose }));
    sandbox.answer({ path: '/mobile/seatSelectionOptions', status: 500 });
    await answerTo(backend.store.dispatch(getSeat({ key: 'any', keyFlight: 'return' })));
    expect(service()).toMatchObject({ seatsChoose, loadingSeatMap: false });
    // `toEqual` ignores members that are undefined, so `return` may be absent or undefined, but it
    // can't hold a map.
    expect(service().seats).toEqual({ departure: { [other.flightCode]: [other] } });
  });

  // A blank is an aisle.
  test.each([
    {
      what: 'rows that lack seats, or a whole block',
      rows: ['A DG K', ' DEFG ', 'BC DEFG HJ', 'ABC DEFG HJK', 'ABC  HJK', 'AC DEFG HK'],
      header: 'ABC_DEFG_HJK',
      drawn: ['A··_D··G_··K', '···_DEFG_···', '·BC_DEFG_HJ·', 'ABC_DEFG_HJK', 'ABC_····_HJK', 'A·C_DEFG_H·K'],
    },
    {
      what: 'no row with all letters',
      rows: ['A DG K', 'ABC DEF HJK'],
      header: 'ABC_DEFG_HJK',
      drawn: ['A··_D··G_··K', 'ABC_DEF·_HJK'],
    },
    {
      what: 'five in the middle',
      rows: ['AB DF JK', 'AB DEFGH JK'],
      header: 'AB_DEFGH_JK',
      drawn: ['AB_D·F··_JK', 'AB_DEFGH_JK'],
    },
    {
      what: 'blocks of two only',
      rows: ['AC DG HK'],
      header: 'AC_DG_HK',
      drawn: ['AC_DG_HK'],
    },
    {
      what: 'a single seat at the door',
      rows: [' D', 'C DF', 'C DF'],
      header: 'C_DF',
      drawn: ['·_D·', 'C_DF', 'C_DF'],
    },
  ])('has each seat under its letter: $what', ({ rows, header, drawn }) => {
    // "A DG K" shows the rule: A, D, G and K are seats in a grid of twelve columns with two
    // aisles. B and C are missing after A, E and F between D and G, H and J before K, which gives
    // "A··_D··G_··K".
    const map = mapOf(rows);
    const [grid] = Object.values(buildSeatMaps([map])).flat();
    // Unlike `drawRow`, this leaves the row number out and draws each aisle as "_", so that rows
    // and header can be compared letter by letter.
    const draw = (cells: SeatMapGrid['seats'][number] = []) =>
      cells
        .map((cell) => {
          if (typeof cell === 'string') return '_';
          return 'empty' in cell ? '·' : cell.seatMapCell.seatIdentifier;
        })
        .join('');
    expect(grid?.listLabelHeader.map((label) => label || '_').join('')).toBe(header);
    expect(grid?.seats.map(draw)).toEqual(drawn);
  });

  test('without any seats is none, and the other flight keeps its own', () => {
    const free = mapOf([]);
    // `mapOf` builds a new object at each call, so changing the number here doesn't touch the
    // other flight, which stays "1".
    free.flightSegment.flight.flightNumber = '2';
    expect(Object.keys(buildSeatMaps([free, mapOf(['ABC DEF'])]))).toEqual(['MQ1']);
  });
});

/**
 * Turns rows of letters into the answer of a backend. Blanks yield no seat, only a mark on their
 * neighbours, and rows are numbered from 1.
 */
function mapOf(rows: readonly string[]): SeatMapAnswer {
  const seatOptions = rows.flatMap((letters, row) =>
    [...letters].flatMap((letter, position) => {
      if (letter === ' ') return [];
      // Beyond either end of the text the index gives undefined, which isn't a blank, so a seat at
      // the wall isn't marked. In " D" the D is marked because of the blank before it.
      const aisle = [letters[position - 1], letters[position + 1]].includes(' ');
      return [
        { seatMapCell: { rowIdentifier: `${row + 1}`, seatIdentifier: letter, seatQualifiers: { aisle } } },
      ];
    }),
  );
  return {
    flightSegment: { flight: { airlineCode: { code: 'MQ' }, flightNumber: '1' } },
    seatMap: { key: 'x', aircraftModel: { identifier: 'X' } },
    seatOptions,
  } as unknown as SeatMapAnswer;
}

describe('what can be added to a fare', () => {
  const travellers = initDataPassengers({ adult: 2, child: 1, infant: 1 });
  const slugsOf = (items: AncillaryOption[] = []) => items.map(({ ancillaryItem }) => ancillaryItem.slug);

  // The four travellers give three bags for each way, as the infant gets none: six choices over
  // two journeys.
  test('comes by category, with the free bag chosen for everybody who may have one', async () => {
    backend.store.dispatch(setPassengers(travellers));
    const ways = [
      { key: await fareKey('DAD-SGN'), keyTrip: 'departureFlight' },
      { key: await fareKey('SGN-DAD'), keyTrip: 'arrivalFlight' },
    ] as const;
    for (const way of ways) {
      backend.store.dispatch(getAncillary({ ...way, defaultBaggage: true, fareClass: 'Plus' }));
    }
    await backend.until(({ service: { ancillary } }) => expect(Object.keys(ancillary)).toHaveLength(2));

    const { Baggage = [], ...otherChoices } = service().chooseAncillary;
    expect(otherChoices).toEqual({});
    const chosen = Baggage.map(({ journey, passenger, ancillaryItem }) => [
      journey.index,
      passenger.index,
      ancillaryItem.key,
    ]);
    // Without a comparator `toSorted` compares the entries as text. With numbers of one digit that
    // is the order by journey and then by passenger, in which the expected list is built.
    expect(chosen.toSorted()).toEqual(
      [1, 2].flatMap((journey) => [1, 2, 3].map((passenger) => [journey, passenger, 'free-bag-20'])),
    );
    expect(slugsOf(service().ancillary.departureFlight?.categories.Baggage)[0]).toBe('your-free-bag-20kg');
  });

  test('follows the order that the airline has set', async () => {
    const { configsAncillaryItemsSortOrder } = App;
    App.configsAncillaryItemsSortOrder = {
      enabled: true,
      default: {
        letterStartItemSortOrder: 'DESC',
        numberStartItemSortOrder: 'ASC',
        showNumberStartItemOnTop: false,
      },
      baggage: { priorityItems: ['checked-bag-30kg', 'checked-bag-20kg'] } as never,
    };
    const key = await fareKey('DAD-SGN', 'L');
    await answerTo(backend.store.dispatch(getAncillary({ key, keyTrip: 'departureFlight' })));
    // Put back before the comparison, because `App` is shared and a failed expectation would end
    // the test with the changed order still in place.
    App.configsAncillaryItemsSortOrder = configsAncillaryItemsSortOrder;
    // The two priority items come first in their given order, 30 before 20. The rest follows by
    // descending letter, so "oversize" precedes "checked".
    expect(slugsOf(service().ancillary.departureFlight?.categories.Baggage)).toEqual([
      'checked-bag-30kg',
      'checked-bag-20kg',
      'oversize-bag-32kg',
      'checked-bag-40kg',
    ]);
  });

  test('comes for all legs of a trip at once; a leg without a seat map leaves the others theirs', async () => {
    backend.store.dispatch(setPassengers(travellers));
    const keys = [await fareKey('DAD-SGN'), await fareKey('SGN-HAN')];
    const legs = keys.map((bookingKey) => ({
      bookingKey,
      keyTrip: '',
      defaultBaggage: true,
      fareClass: 'Plus',
    }));
    backend.store.dispatch(fetchMultiCityBookingAncillaries(legs));
    await backend.until(({ service: { multiCityBooking } }) => {
      // Two legs with three travellers each who may have a free bag.
      expect(multiCityBooking.chosenAncillaries.Baggage).toHaveLength(6);
      expect(multiCityBooking.ancillaries.map(({ journeyIndex }) => journeyIndex)).toEqual([1, 2]);
    });

    // The key "gone" belongs to no fare. Its leg keeps its place in the list as undefined, so that
    // the positions still match the legs.
    const seatRequests = [...keys, 'gone'].map((key) => ({ key, keyFlight: '' }));
    backend.store.dispatch(fetchMultiCityBookingSeatSelections(seatRequests));
    await backend.until(({ service: { multiCityBooking } }) => {
      expect(multiCityBooking.seats.map((maps) => maps !== undefined)).toEqual([true, true, false]);
      expect(multiCityBooking.loadingSeats).toBe(false);
    });
    // Now only the leg without a map is asked for. With nothing to show, the list is emptied and a
    // modal opens.
    backend.store.dispatch(fetchMultiCityBookingSeatSelections(seatRequests.slice(2)));
    await backend.until(({ modal }) => expect(modal.modal.status).toBe(true));
    expect(service().multiCityBooking).toMatchObject({ seats: [], loadingSeats: false });
  });
});

test.each([200, 500])(
  'offers and seats are those of the fare asked for last, also when the first answer comes late with %i',
  async (status) => {
    const { dispatch } = backend.store;
    const [givenUp, chosen] = [await fareKey('DAD-SGN', 'L'), await fareKey('DAD-SGN', 'P')];
    // Holds back only the answers for the fare given up, so that they arrive after those for the
    // chosen one, as a success or as a failure.
    sandbox.answer({ path: /Options.*\.L\.USD/, delayMs: 150, ...(status !== 200 && { status }) });
    const asked = [givenUp, chosen].flatMap((key) => [
      dispatch(getAncillary({ key, keyTrip: 'departureFlight' })),
      dispatch(getSeat({ key, keyFlight: 'departure' })),
    ]);
    await Promise.all(asked.map(answerTo));
    expect(service().loadingSeatMap).toBe(false);
    // Shows that the late requests were really answered with the given status and not just
    // dropped, without which the checks below would prove little.
    expect(sandbox.requests(/bookingKey=/).map((request) => request.status)).toEqual([
      ...[status, status],
      ...[200, 200],
    ]);
    expect(service().ancillary.departureFlight?.bookingKey).toEqual([chosen]);
    expect(JSON.stringify(service().seats.departure)).toContain(chosen);
    expect(JSON.stringify(service().seats.departure)).not.toContain(givenUp);
  },
);

test('who steps back before the extras of another fare have come keeps those that they had chosen', async () => {
  const { dispatch } = backend.store;
  const key = await fareKey('DAD-SGN');
  const chooseAncillary = { Meals: [{ key: 'soup', journey: { index: 1 } } as AncillaryChoice] };
  dispatch(setAncillary({ chooseAncillary }));
  dispatch(setMultiCityBookingSelectedAncillaries(chooseAncillary));
  const fare = { keyTrip: 'departureFlight', defaultBaggage: true } as const;
  const questions = [
    dispatch(getAncillary({ ...fare, key })),
    dispatch(fetchMultiCityBookingAncillaries([{ ...fare, bookingKey: key }])),
  ];
  // Left in the same turn as they were asked, so no answer can have come yet. Waiting for them
  // afterwards gives a late answer the chance to do harm: `defaultBaggage` would otherwise replace
  // or extend the soup with a free bag.
  questions.forEach(leave);
  await Promise.all(questions.map(answerTo));
  expect(service().chooseAncillary).toEqual(chooseAncillary);
  expect(service().multiCityBooking.chosenAncillaries).toEqual(chooseAncillary);
});

test('special requests can be chosen from the list of the reservation system', async () => {
  backend.store.dispatch(getServiceRequests());
  // Until the list has come its first entry is undefined, which doesn't match, so the wait goes
  // on.
  await backend.until(({ service: { serviceRequests } }) =>
    expect(serviceRequests[0]).toMatchObject({ code: expect.any(String), description: expect.any(String) }),
  );
});
