import { isEmptyObject, unescape as plain } from 'es-toolkit';
import type { Day } from './dates';

/**
 * Reads a value that comes from outside. A value that doesn't fit is absent; of a record or a list only the part that doesn't fit
 * is, unless nothing useful is left.
 */
export type Shape<Value> = (received: unknown) => Value | undefined;

export type Shaped<Read> = Read extends Shape<infer Value> ? Value : never;

/** The record that a shape reads. Editors and the compiler call it by the name that it is given. */
export type Read<Of extends Shape<object>> = { [Key in keyof Shaped<Of>]: Shaped<Of>[Key] };

type Shapes = Record<string, Shape<unknown>>;
type Members<Required extends Shapes, Optional extends Shapes> = {
  [Key in keyof Required]: Shaped<Required[Key]>;
} & { [Key in keyof Optional]?: Shaped<Optional[Key]> };

type Fields = Record<string, unknown>;

export const isRecord = (received: unknown): received is Fields =>
  typeof received === 'object' && received !== null && !Array.isArray(received);

/** Whether a value is absent, `null`, an empty text, list or record, or one that holds nothing else: all are the same nothing. */
export function saysNothing(received: unknown): boolean {
  if (typeof received === 'string') return !received.trim();
  if (typeof received !== 'object') return received === undefined;
  for (const name in received) if (!saysNothing((received as Fields)[name])) return false;
  return true;
}

/** A text that the app itself has kept, as it is. Texts from a backend are read by `anyText`. */
export const text: Shape<string> = (received) => (typeof received === 'string' ? received : undefined);

/** A backend's text that is to be said again word by word: its blanks stay, also where there is nothing else. */
export const givenText: Shape<string> = (received) =>
  typeof received === 'number' || typeof received === 'boolean' ? String(received) : text(received);

/** A key by which a backend knows something: the backend wants it back as it came. */
export const givenKey: Shape<string> = (received) =>
  saysNothing(received) ? undefined : givenText(received);

/** Texts may arrive as a number or a switch, filled up with blanks, or written for a web page: "O&#39;Brien". */
export const anyText: Shape<string> = (received) => {
  const said = givenText(received)?.trim();
  return (said?.includes('&') ? plain(said) : said) || undefined;
};

/**
 * HTML as its editor has made it: signs such as `&quot;` stay, since they may stand within a tag. Where a backend has written all
 * tags in such signs, they become tags again.
 */
export const html: Shape<string> = (received) => {
  const said = givenText(received)?.trim();
  const isWrapped = said && !/<\/?[a-z]/i.test(said) && /&lt;\/?[a-z]/i.test(said);
  return (isWrapped ? plain(said) : said) || undefined;
};

/** A backend's identifier of a record. The backend wants a number back as a number, and a text as a text. */
export type Id = string | number;

export const givenId: Shape<Id> = (received) =>
  typeof received === 'number' ? received : givenKey(received);

/** Thousands with commas, blanks or apostrophes between them; cents follow a point or a comma: "1,234.50", "1 234,50". */
const THOUSANDS = /^-?[1-9]\d{0,2}([,\s'’]\d{3})+(?!\d)/;
const CENTS = /,(?=\d{1,2}$)/;
/** Thousands with points between them: several points, or one with a comma behind it, "1.234.567" and "1.234,50". */
const BY_POINTS = /^(-?[1-9]\d{0,2}(?:\.\d{3})+)(?:\.(\d{3})|,(\d+))$/;

/** Numbers may arrive as text. */
export const anyNumber: Shape<number> = (received) => {
  if (typeof received === 'number') return Number.isFinite(received) ? received : undefined;
  const said = anyText(received)
    ?.replace(
      BY_POINTS,
      (_, whole: string, last = '', cents = '0') => `${whole.replaceAll('.', '')}${last}.${cents}`,
    )
    .replace(THOUSANDS, (whole) => whole.replace(/[^-\d]/g, ''))
    .replace(CENTS, '.');
  return said && Number.isFinite(Number(said)) ? Number(said) : undefined;
};

/** As editors write a number, with its unit: "6 months". */
export const measure: Shape<number> = (received) =>
  anyNumber(received) ?? anyNumber(/^-?\d+(\.\d+)?/.exec(anyText(received) ?? '')?.[0]);

const YES = ['true', 't', 'yes', 'y', 'on', '1'];
const NO = ['false', 'f', 'no', 'n', 'off', '0'];

/** Switches may arrive as texts or numbers. */
export const anyFlag: Shape<boolean> = (received) => {
  if (typeof received === 'boolean') return received;
  const said = anyText(received)?.toLowerCase() ?? '';
  return YES.includes(said) || (NO.includes(said) ? false : undefined);
};

/** "2026-03-01", in front of whatever follows it. Databases write "0000-00-00" or "0001-01-01" for no day. */
const DAY = /^((?!0)\d{4}-(?!00)\d{2}-\d{2})/;
/** "2026-03-01 08:30:00", also with a "T" in between, or without seconds. */
const DAY_AND_TIME = /^((?!0)\d{4}-(?!00)\d{2}-\d{2})[ T](\d{2}:\d{2})(?::(\d{2}))?(?:\.\d+)?(.*)$/;
/** "+07:00", "+0700" or "+07" */
const OFFSET = /^([+-]\d{2}):?(\d{2})?$/;

/** A moment as the seconds or milliseconds since 1970. */
const SINCE_1970 = /^\d{10}(\d{3})?$/;

/** A day as "YYYY-MM-DD". */
export const day: Shape<Day> = (received) => DAY.exec(anyText(received) ?? '')?.[1] as Day | undefined;

/** An airport's own time as "YYYY-MM-DD HH:mm:ss", whatever zone stands behind it. */
export const wallTime: Shape<string> = (received) => {
  const [, date, time, seconds = '00'] = DAY_AND_TIME.exec(anyText(received) ?? '') ?? [];
  return date && `${date} ${time}:${seconds}`;
};

/** A moment as "2026-03-01T01:00:00.000Z". Backends write it in many forms; one without a zone means UTC. */
export const instant: Shape<string> = (received) => {
  const said = anyText(received) ?? '';
  if (SINCE_1970.test(said)) return new Date(Number(said.padEnd(13, '0'))).toISOString();
  const [, date, time, seconds = '00', zone = ''] = DAY_AND_TIME.exec(said) ?? [];
  if (!date) return undefined;
  const [, hours, minutes = '00'] = OFFSET.exec(zone.trim()) ?? [];
  const moment = new Date(`${date}T${time}:${seconds}${hours ? `${hours}:${minutes}` : 'Z'}`);
  return Number.isNaN(moment.getTime()) ? undefined : moment.toISOString();
};

/** One of these words, whether it comes in capitals or small letters. */
export const oneOf =
  <Word extends string>(...words: readonly Word[]): Shape<Word> =>
  (received) => {
    const said = anyText(received)?.toLowerCase();
    return words.find((word) => word.toLowerCase() === said);
  };

/** Takes the usual value where the received one is missing or of another kind. */
export const or =
  <Value>(shape: Shape<Value>, usual: Value) =>
  (received: unknown): Value =>
    shape(received) ?? usual;

/** A text that a record always has: one that the backend leaves out is empty. So are keys; a flag is false, and an amount 0. */
export const words = or(anyText, '');
export const keyIfAny = or(givenKey, '');
export const isSo = or(anyFlag, false);
export const amount = or(anyNumber, 0);

/** A value whose mere presence counts: `{ "refunded": false }` tells of a booking that was cancelled. */
export const anything: Shape<unknown> = (received) =>
  saysNothing(received) || anyFlag(received) === false ? undefined : received;

/** A record of which other functions read the members. */
export const anyRecord = <Value extends object>(received: unknown): Value | undefined =>
  isRecord(received) ? (received as Value) : undefined;

export const listOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (received) => {
    // Some backends send a list with one record as the record alone.
    const list = isRecord(received) ? [received] : received;
    if (!Array.isArray(list)) return undefined;
    const read = list.map((one) => entry(one));
    if (read.every((value, place) => value === list[place] && value !== undefined)) return list;
    const fitting = read.filter((value) => value !== undefined);
    return fitting.length ? fitting : undefined;
  };

/** Editors write a list of texts as one text, too: "Y, C". In a colour, "rgb(0, 0, 0)", the commas are its own. */
export const texts: Shape<string[]> = (received) =>
  listOf(anyText)(givenText(received)?.split(/,(?![^(]*\))/) ?? received);

/** A list that counts as absent where it is empty: nothing could go on without its entries. */
export const filledListOf = <Value>(entry: Shape<Value>): Shape<Value[]> => {
  const read = listOf(entry);
  return (received) => {
    const list = read(received);
    return list?.length ? list : undefined;
  };
};

/** Puts one member right. A record with nothing to put right stays the same object: a search brings tens of thousands of them. */
function withMember(read: Fields, received: Fields, name: string, value: unknown): Fields {
  if (value === received[name]) return read;
  const put = read === received ? { ...received } : read;
  if (value === undefined) delete put[name];
  else put[name] = value;
  return put;
}

/** A record whose keys are the airline's own. */
export const mapOf =
  <Value>(entry: Shape<Value>): Shape<Record<string, Value>> =>
  (received) => {
    if (!isRecord(received)) return undefined;
    let read = received;
    for (const name in received) read = withMember(read, received, name, entry(received[name]));
    return isEmptyObject(read) && read !== received ? undefined : (read as Record<string, Value>);
  };

/** To be used with `satisfies`: whoever adds a member that a record can't do without is then told to say how it is read. */
export type ShapesOf<Value> = {
  [Key in keyof Value as undefined extends Value[Key] ? never : Key]: Shape<unknown>;
};

const toldByEmpty = new Set<Shape<unknown>>();

/** For members in which an empty record says something: "no months, no days" is today. */
export function evenEmpty<Value>(shape: Shape<Value>): Shape<Value> {
  toldByEmpty.add(shape);
  return shape;
}

/** A record with these members; all others that it brings stay as they are. */
export function record<Required extends Shapes, Optional extends Shapes = Record<never, never>>(
  required: Required,
  optional?: Optional,
): Shape<{ [Key in keyof Members<Required, Optional>]: Members<Required, Optional>[Key] }> {
  const shapes = Object.entries({ ...optional, ...required }).map(([name, shape]) => ({
    name,
    shape,
    isNeeded: name in required,
    isToldByEmpty: name in required || toldByEmpty.has(shape),
  }));
  return (received) => {
    // Some backends send a list with one record in place of the record.
    const said: unknown = Array.isArray(received) && received.length === 1 ? received[0] : received;
    if (!isRecord(said)) return undefined;
    let read = said;
    for (const { name, shape, isNeeded, isToldByEmpty } of shapes) {
      const given = said[name];
      const value = !isToldByEmpty && isRecord(given) && saysNothing(given) ? undefined : shape(given);
      if (value === undefined && isNeeded) return undefined;
      read = withMember(read, said, name, value);
    }
    return read as Members<Required, Optional>;
  };
}

/** Reads an absent or empty record, too, so that the defaults of its members hold. */
export const evenAbsent =
  <Value>(read: Shape<Value>): Shape<Value> =>
  (received) =>
    read(saysNothing(received) ? {} : received);

/** A record of which any part may be missing. */
export const partial = <Optional extends Shapes>(optional: Optional) => record({}, optional);

/** An airport, a currency, a fare class: most things have a code. */
export const coded = record({ code: anyText });
export const codeIfAny = or(coded, { code: '' });

const isAbsent = (value: unknown) => value === undefined || value === null;

/**
 * Reads what the app itself has kept, perhaps in an earlier version. `example` is the value that the app begins with: where it
 * says nothing, anything fits, and a missing member is taken from it. One member of another kind makes all of it absent.
 */
export const like =
  <Value>(example: Value): Shape<Value> =>
  (received) => {
    if (isAbsent(example)) return received as Value;
    if (isAbsent(received)) return example;
    if (!isRecord(example)) {
      const fits = typeof received === typeof example && Array.isArray(received) === Array.isArray(example);
      return fits ? (received as Value) : undefined;
    }
    if (!isRecord(received)) return undefined;
    const read = Object.entries(example).map(([key, member]) => [key, like(member)(received[key]), member]);
    if (read.some(([, value, member]) => value === undefined && !isAbsent(member))) return undefined;
    return { ...received, ...Object.fromEntries(read) } as Value;
  };
