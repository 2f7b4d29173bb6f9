import { mapValues } from 'es-toolkit';
import { airline } from '../flights/timetable';
import type { SandboxRequest } from '../http';
import { everywhere, isRecord } from './members';

/** Members that only serve to name the record in a later request. */
const handles = new Set(['key', 'bookingKey', 'purchaseKey', 'selectionKey', 'cancellationToken']);

/**
 * Records with one of these are known beyond an answer, so that their keys stay: parameters name extras and layouts of
 * seats, and two answers are compared by fare classes, ways to pay and flights on sale.
 */
const namesOfTheirOwn = ['code', 'identifier', 'name', 'value', 'contents', 'aircraftModel'];

/** Whether a record is a traveller. Their keys stay, as boarding passes say by them whose they are. */
const isTraveller = (name: string) => name === 'passenger' || name === 'passengers';

const marks = /~\d+~/g;
const marked = /([^"/~]+)~\d+~/g;
const besideNumber = new RegExp(`(?<="flightNumber":")(${airline})?0*`, 'g');

/** Gives every record another key than it had in any answer before. A quotation names the journey as it was asked. */
export function withNewKeys(answer: unknown, turn: number, { path, query, body }: SandboxRequest): unknown {
  const asked = /quotation/i.test(path) ? JSON.stringify([query, body]) : '';
  const known = new Map(Array.from(asked.matchAll(marked), ([key, first]) => [first, key]));
  return everywhere(answer, (record, name) => {
    if (!isRecord(record) || isTraveller(name) || namesOfTheirOwn.some((one) => one in record)) return record;
    return mapValues(record, (value, member) =>
      handles.has(member) && typeof value === 'string' ? (known.get(value) ?? `${value}~${turn}~`) : value,
    );
  });
}

/** A request with the sandbox's own keys and flight numbers, in place of those that any answer has given. */
export const inFirstWords = <Asked>(asked: Asked): Asked =>
  asked === undefined
    ? asked
    : JSON.parse(JSON.stringify(asked).replace(marks, '').replace(besideNumber, ''));
