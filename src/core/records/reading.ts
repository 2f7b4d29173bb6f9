import { AxiosError } from 'axios';
import { mapKeys } from 'es-toolkit';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { recordMissing, refusalOf } from '../backends/failures';
import { isRecord, type Shape, saysNothing } from '../shapes';

// How what backends answer is read: once, where it arrives, so that behind it there is one form only. What is general here
// opens the envelope and takes nothing away: what an empty text, record or list means is said by each record's own shape.
// `shapes.ts` has the forms of single values, the files beside this one have the records.

interface Answer {
  data: unknown;
  config: { url?: string };
}

/** Whether an answer stands in an envelope: those of the serverless and the older API do, the reservation system's don't. */
export const isEnveloped = ({ url = '' }: Answer['config']) => /(^|\/)(mobile|api)\//.test(url);

/** What was asked for, out of its envelope, in which remarks stay behind. */
export const contentOf = ({ data: body, config }: Answer): unknown =>
  isRecord(body) && isEnveloped(config) ? body.data : body;

/** The failure of an answer that has something else in place of its record, with what that says. */
export function inPlaceOfRecord(answer: Answer) {
  const content = contentOf(answer);
  if (saysNothing(content)) return recordMissing(answer.data);
  // An error may stand beside the words in the envelope; the status there only says that the request arrived.
  const { error = undefined } = isRecord(answer.data) ? answer.data : {};
  return recordMissing(typeof content === 'string' ? { error, message: content } : content);
}

/** The one record that was asked for. Words in its place refuse it, and say why. */
export function recordIn<Read>(answer: Answer, read: Shape<Read>): Read {
  const content = contentOf(answer);
  const isNothing = saysNothing(content);
  let fault: unknown = new TypeError('The answer lacks what it needs');
  try {
    const record = isNothing || typeof content === 'string' ? undefined : read(content);
    if (record !== undefined) return record;
  } catch (error) {
    fault = error;
  }
  const refusal = inPlaceOfRecord(answer);
  if (isNothing || refusalOf(refusal)?.reasons.length) throw refusal;
  throw fault;
}

/** Whether an entry of a list says nothing. An empty list within it does say something: that there are none of its kind. */
const isNothing = (received: unknown): boolean =>
  isRecord(received)
    ? Object.values(received).every(isNothing)
    : !Array.isArray(received) && saysNothing(received);

/**
 * The entries of a list, without those that say nothing. No answer at all is an empty list; anything else than a list can't be
 * read.
 */
export function listIn(answer: unknown): unknown[] {
  if (Array.isArray(answer)) return answer.filter((entry) => !isNothing(entry));
  if (isNothing(answer)) return [];
  // The list may have come under a name that the app doesn't know.
  if (isRecord(answer))
    crashReporting.report(new Error(`There is no list, but a record of ${Object.keys(answer)}`));
  throw new AxiosError('The answer lacks its list');
}

/** The usable records of a list. All others are left out and reported: one slip must not take away everything. */
export function readEach<Received, Read>(
  list: readonly Received[],
  read: (received: Received) => Read | undefined,
): Read[] {
  const faults: unknown[] = [];
  const found = list.flatMap((received) => {
    try {
      const record = read(received);
      if (record !== undefined) return [record];
      faults.push(`it lacks what it needs: ${Object.keys(received ?? {})}`);
    } catch (error) {
      faults.push(error);
    }
    return [];
  });
  if (faults.length) {
    crashReporting.report(
      new Error(`${faults.length} of ${list.length} records can't be used; ${faults[0]}`),
    );
  }
  return found;
}

/** A backend's list, each record read by itself. A single record may stand there without a list around it. */
export function readRecords<Read>(answer: unknown, read: Shape<Read>): Read[] {
  const alone = isRecord(answer) && !isNothing(answer) ? read(answer) : undefined;
  return alone === undefined ? readEach(listIn(answer), read) : [alone];
}

/** Reads a list within a record as `readRecords` does. */
export const recordsOf =
  <Read>(read: Shape<Read>): Shape<Read[]> =>
  (received) =>
    readRecords(received, read);

/** What the app makes of a record once it has been read. */
export const madeFrom =
  <Received, Made>(read: Shape<Received>, make: (record: Received) => Made | undefined): Shape<Made> =>
  (received) => {
    const record = read(received);
    return record === undefined ? undefined : make(record);
  };

/**
 * Reads a record of which hardly a member is demanded. `tells` says whether it has any that matters: without one it is another kind
 * of record, such as `{ "total": 0 }`.
 */
export const telling = <Read>(read: Shape<Read>, tells: (record: Read) => unknown): Shape<Read> =>
  madeFrom(read, (record) => (tells(record) ? record : undefined));

/**
 * Reads the records of both backends by one shape. The older API's names are the app's own; `names` leads from the other backend's
 * name of a member to that one.
 */
export const renamed =
  <Read>(names: Readonly<Record<string, string>>, read: Shape<Read>): Shape<Read> =>
  (received) =>
    read(isRecord(received) ? mapKeys(received, (_, name) => names[name] ?? name) : received);
