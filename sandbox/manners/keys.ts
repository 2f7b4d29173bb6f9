import { mapValues } from 'es-toolkit';
import { everywhere, isRecord } from './members';

/** Members that say nothing but which record a later request is about. */
const handles = new Set(['key', 'bookingKey', 'purchaseKey', 'selectionKey', 'cancellationToken']);

/**
 * Records with one of these are known beyond an answer: parameters name them, or two answers are compared by their
 * keys. So are fare classes, ways to pay, extras and layouts of seats.
 */
const namesOfTheirOwn = ['code', 'identifier', 'name', 'value', 'contents', 'aircraftModel'];

const mark = /~\d+~/g;

/** Gives every record another key than it had in any answer before. */
export function withNewKeys(answer: unknown, turn: number): unknown {
  return everywhere(answer, (record) => {
    if (!isRecord(record) || namesOfTheirOwn.some((name) => name in record)) return record;
    return mapValues(record, (value, name) =>
      handles.has(name) && typeof value === 'string' ? `${value}~${turn}~` : value,
    );
  });
}

/** With the keys of before, whichever answers gave those that stand in it. */
export const withFirstKeys = <T>(asked: T): T =>
  asked === undefined ? asked : JSON.parse(JSON.stringify(asked).replace(mark, ''));
