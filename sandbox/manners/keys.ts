import { mapValues } from 'es-toolkit';
import { everywhere, isRecord } from './members';

/** Members that say nothing but which record a later request is about. */
const handles = new Set(['key', 'bookingKey', 'purchaseKey', 'selectionKey', 'cancellationToken']);

/**
 * Records with one of these are known beyond an answer, so that their keys stay: parameters name extras and layouts of
 * seats, and two answers are compared by fare classes, ways to pay and flights on sale.
 */
const namesOfTheirOwn = ['code', 'identifier', 'name', 'value', 'contents', 'aircraftModel'];

/** Gives every record another key than it had in any answer before. */
export function withNewKeys(answer: unknown, turn: number): unknown {
  return everywhere(answer, (record) => {
    if (!isRecord(record) || namesOfTheirOwn.some((name) => name in record)) return record;
    return mapValues(record, (value, name) =>
      handles.has(name) && typeof value === 'string' ? `${value}~${turn}~` : value,
    );
  });
}

const marks = /~\d+~/g;
const leadingZeros = /(?<="flightNumber":")0+/g;

/** With the keys and numbers of before, whichever answers gave those that stand in it. */
export const inFirstWords = <Asked>(asked: Asked): Asked =>
  asked === undefined
    ? asked
    : JSON.parse(JSON.stringify(asked).replace(marks, '').replace(leadingZeros, ''));
