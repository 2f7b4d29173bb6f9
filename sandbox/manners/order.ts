import { orderBy, sortBy } from 'es-toolkit';
import { chance } from '../flights/chance';
import { everywhere, type Fields, isRecord } from './members';

/** Lists are known by a member of their records: most have no other name that both backends use. */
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

/** The first charge is the price itself, and the first traveller the one who has booked. */
const ledByTheFirst = ['chargeType', 'passengerTypeCode', 'passenger'];

/** Lists whose order says nothing come in another one each time. */
export function withOtherOrder(answer: unknown, turn: number): unknown {
  const shuffled = <T>(list: readonly T[]): T[] =>
    sortBy(
      list.map((entry, index) => ({ entry, place: chance(turn, index) })),
      ['place'],
    ).map(({ entry }) => entry);
  return everywhere(answer, (list, name) => {
    if (!Array.isArray(list)) return list;
    if (name === 'availableDates') return shuffled(list);
    // What departs stands in the order in which it is flown.
    if (!list.every(isRecord) || holds(list, ['departure'])) return list;
    // One day of flights after the other.
    if (holds(list, ['fareOptions'])) return sortBy(shuffled(list), ['departureDate']);
    if (holds(list, unordered)) return shuffled(list);
    if (holds(list, ledByTheFirst)) return [...list.slice(0, 1), ...shuffled(list.slice(1))];
    return list;
  });
}

/** English readers, too, get the Vietnamese text first. */
export const withFixedLanguages = (answer: unknown): unknown =>
  everywhere(answer, (list) => {
    const isTranslated = (entry: unknown) =>
      isRecord(entry) && 'languageCode' in entry && !('languageOrder' in entry);
    // The languages themselves come in the airline's order.
    if (!Array.isArray(list) || !list.every(isTranslated)) return list;
    return orderBy(list, ['languageCode'], ['desc']);
  });
