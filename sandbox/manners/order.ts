import { orderBy, sortBy } from 'es-toolkit';
import { chance } from '../flights/chance';
import { everywhere, type Fields, isRecord } from './members';

/** Whether all records of a list have one of these members. Lists are known by that: most have no name that both backends use. */
const holds = (records: readonly Fields[], members: readonly string[]) =>
  members.some((member) => records.every((record) => member in record));

const unordered = [
  'fareType',
  'selectionKey',
  'ancillaryItem',
  'travelStatus',
  'delayMinutes',
  'legs',
  'type',
  'reservationSummary',
  'unpaidMoney',
  'countryId',
  'countryID',
];

/** Lists whose first entry stays: the first charge is the price itself, and the first traveller the one who has booked. */
const ledByTheFirst = ['chargeType', 'passengerTypeCode', 'passenger'];

/** Puts lists whose order says nothing into another order each time. */
export function withOtherOrder(answer: unknown, turn: number): unknown {
  const shuffled = <T>(list: readonly T[]): T[] =>
    sortBy(
      list.map((entry, index) => ({ entry, place: chance(turn, index) })),
      ['place'],
    ).map(({ entry }) => entry);
  return everywhere(answer, (list, name) => {
    if (!Array.isArray(list)) return list;
    if (name === 'availableDates') return shuffled(list);
    // Journeys and flights stand in the order in which they are flown.
    if (!list.every(isRecord) || holds(list, ['departure'])) return list;
    // Flights on sale are only shuffled within their day.
    if (holds(list, ['fareOptions'])) return sortBy(shuffled(list), ['departureDate']);
    if (holds(list, unordered)) return shuffled(list);
    if (holds(list, ledByTheFirst)) return [...list.slice(0, 1), ...shuffled(list.slice(1))];
    return list;
  });
}

/** Puts the Vietnamese text first, for English readers, too. */
export const withFixedLanguages = (answer: unknown): unknown =>
  everywhere(answer, (list) => {
    const isTranslated = (entry: unknown) =>
      isRecord(entry) && 'languageCode' in entry && !('languageOrder' in entry);
    // The languages themselves come in the airline's order.
    if (!Array.isArray(list) || !list.every(isTranslated)) return list;
    return orderBy(list, ['languageCode'], ['desc']);
  });
