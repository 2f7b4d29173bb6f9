import { AxiosError } from 'axios';
import { mapKeys } from 'es-toolkit';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { refusalOf } from '../failures';
import { isRecord, type Shape, saysNothing } from '../shapes';

// How what backends answer is read: once, where it arrives, so that behind it there is one form only. Absent, `null` and
// empty are the same nothing. `shapes.ts` has the forms of single values, the files beside this one have the records.

/**
 * What stands in the envelope that both the serverless API and the older one put around it. With nothing in there, a
 * message beside it says why.
 */
export function contentOf({ data: body }: { data: unknown }): unknown {
  if (!isRecord(body)) return body;
  const response = { status: 400, data: body };
  const [reason] = saysNothing(body.data) ? (refusalOf({ response })?.reasons ?? []) : [];
  if (!reason || /^(ok|success)/i.test(reason)) return body.data;
  throw Object.assign(new AxiosError(reason, AxiosError.ERR_BAD_REQUEST), { response });
}

const isBlank = (received: unknown) => typeof received === 'string' && !received.trim();

/** An empty list tells that there is none of its kind. */
const isNothing = (received: unknown) =>
  received === undefined ||
  received === null ||
  (isRecord(received) && Object.values(received).every(isBlank));

/**
 * Members that say nothing are left out, at whatever depth; what holds none stays the same record. Empty texts are left to
 * whoever reads them: a bank wants them back in its form.
 */
export function withoutNothing(received: unknown): unknown {
  if (typeof received !== 'object' || received === null) return received;
  const entries = Object.entries(received);
  const kept = entries.flatMap(([key, value]) => {
    const said = withoutNothing(value);
    return isNothing(said) ? [] : [[key, said] as const];
  });
  if (kept.length === entries.length && kept.every(([, value], place) => value === entries[place]?.[1])) {
    return received;
  }
  return Array.isArray(received) ? kept.map(([, value]) => value) : Object.fromEntries(kept);
}

/** Nothing is an empty list; an answer that is something else than a list can't be read. */
export function listIn<T>(answer: unknown): T[] {
  if (Array.isArray(answer)) return answer;
  if (isNothing(answer) || isBlank(answer)) return [];
  throw new AxiosError('The answer lacks its list');
}

/** What can be used of a list. The rest is left out, and we hear of it: one slip must not take away everything. */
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

/** A backend's list, each record read by itself. One alone may stand there without a list around it. */
export function readRecords<Read>(answer: unknown, read: Shape<Read>): Read[] {
  const said = withoutNothing(answer);
  const alone = isRecord(said) && !isNothing(said) ? read(said) : undefined;
  return alone === undefined ? readEach(listIn(said), read) : [alone];
}

/** The same for a list within a record. */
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
 * The older API's names are the app's own. Where the other backend has another one for a member, `names` leads from it to
 * ours, so that the same shape reads both.
 */
export const renamed =
  <Read>(names: Readonly<Record<string, string>>, read: Shape<Read>): Shape<Read> =>
  (received) =>
    read(isRecord(received) ? mapKeys(received, (_, name) => names[name] ?? name) : received);
