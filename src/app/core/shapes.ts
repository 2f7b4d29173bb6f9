/**
 * Reads a value that comes from outside. What doesn't fit is absent; of a record or a list only the part that
 * doesn't fit, unless nothing useful is left.
 */
export type Shape<Value> = (received: unknown) => Value | undefined;

export type Shaped<Read> = Read extends Shape<infer Value> ? Value : never;

/** The record that a shape reads. Editors and the compiler call it by the name that it is given. */
export type Read<Of extends Shape<object>> = { [Key in keyof Shaped<Of>]: Shaped<Of>[Key] };

type Shapes = Record<string, Shape<unknown>>;
type Members<Required extends Shapes, Optional extends Shapes> = {
  [Key in keyof Required]: Shaped<Required[Key]>;
} & { [Key in keyof Optional]?: Shaped<Optional[Key]> };

export const isRecord = (received: unknown): received is Record<string, unknown> =>
  typeof received === 'object' && received !== null && !Array.isArray(received);

const isNumeric = (received: unknown) =>
  typeof received === 'number' || (typeof received === 'string' && received.trim() !== '');

export const text: Shape<string> = (received) => (typeof received === 'string' ? received : undefined);

export const flag: Shape<boolean> = (received) => (typeof received === 'boolean' ? received : undefined);

/** Numbers may arrive as text. */
export const number: Shape<number> = (received) =>
  isNumeric(received) && Number.isFinite(Number(received)) ? Number(received) : undefined;

/** Texts may arrive as a number or a switch. */
export const anyText: Shape<string> = (received) => {
  if (typeof received === 'string') return received;
  return typeof received === 'number' || typeof received === 'boolean' ? String(received) : undefined;
};

/** What a backend calls a record by. It wants it back in the kind in which it came. */
export type Id = string | number;

export const givenId: Shape<Id> = (received) =>
  typeof received === 'string' || typeof received === 'number' ? received : undefined;

/** Switches may arrive as texts or numbers. */
export const anyFlag: Shape<boolean> = (received) => {
  if (typeof received === 'boolean') return received;
  const said = anyText(received)?.toLowerCase() ?? '';
  if (['true', 'y', 'yes', '1'].includes(said)) return true;
  return ['false', 'n', 'no', '0'].includes(said) ? false : undefined;
};

/** "2026-03-01", in front of whatever follows it. */
const DAY = /^(\d{4}-\d{2}-\d{2})/;
/** "2026-03-01 08:30:00", with a "T" between or without seconds, too. */
const DAY_AND_TIME = /^(\d{4}-\d{2}-\d{2})[ T](\d{2}:\d{2})(?::(\d{2}))?(?:\.\d+)?(.*)$/;
/** "+07:00", "+0700" or "+07" */
const OFFSET = /^([+-]\d{2}):?(\d{2})?$/;

/** A day as "YYYY-MM-DD". */
export const day: Shape<string> = (received) => DAY.exec(anyText(received) ?? '')?.[1];

/** An airport's own time as "YYYY-MM-DD HH:mm:ss", whatever zone stands behind it. */
export const wallTime: Shape<string> = (received) => {
  const [, date, time, seconds = '00'] = DAY_AND_TIME.exec(anyText(received) ?? '') ?? [];
  return date && `${date} ${time}:${seconds}`;
};

/** A moment as "2026-03-01T01:00:00.000Z". Backends write it in many forms; one without a zone means UTC. */
export const instant: Shape<string> = (received) => {
  const [, date, time, seconds = '00', zone = ''] = DAY_AND_TIME.exec(anyText(received) ?? '') ?? [];
  if (!date) return undefined;
  const [, hours, minutes = '00'] = OFFSET.exec(zone.trim()) ?? [];
  const moment = new Date(`${date}T${time}:${seconds}${hours ? `${hours}:${minutes}` : 'Z'}`);
  return Number.isNaN(moment.getTime()) ? undefined : moment.toISOString();
};

export const oneOf =
  <Word extends string>(...words: readonly Word[]): Shape<Word> =>
  (received) =>
    words.find((word) => word === received);

/** Takes the usual value where the received one is missing or of another kind. */
export const or =
  <Value>(shape: Shape<Value>, usual: Value) =>
  (received: unknown): Value =>
    shape(received) ?? usual;

/** A part that isn't named is empty, not so, or comes to nothing. */
export const words = or(anyText, '');
export const isSo = or(anyFlag, false);
export const amount = or(number, 0);

/** Whatever it is, its presence counts. */
export const anything: Shape<unknown> = (received) =>
  Array.isArray(received) && !received.length ? undefined : received || undefined;

/** For what somebody else reads more closely. */
export const anyRecord = <Value extends object>(received: unknown): Value | undefined =>
  isRecord(received) ? (received as Value) : undefined;

export const listOf =
  <Value>(entry: Shape<Value>): Shape<Value[]> =>
  (received) => {
    if (!Array.isArray(received)) return undefined;
    const fitting = received.map(entry).filter((value) => value !== undefined);
    return fitting.length || !received.length ? fitting : undefined;
  };

/** A list without which nothing goes on. */
export const filledListOf = <Value>(entry: Shape<Value>): Shape<Value[]> => {
  const read = listOf(entry);
  return (received) => {
    const list = read(received);
    return list?.length ? list : undefined;
  };
};

/** A record whose keys are the airline's own. */
export const mapOf =
  <Value>(entry: Shape<Value>): Shape<Record<string, Value>> =>
  (received) => {
    if (!isRecord(received)) return undefined;
    const entries = Object.entries(received);
    const fitting = entries.flatMap(([key, value]) => {
      const read = entry(value);
      return read === undefined ? [] : [[key, read] as const];
    });
    return fitting.length || !entries.length ? Object.fromEntries(fitting) : undefined;
  };

/** With `satisfies`: whoever adds a member that a record can't do without is told to say how it is read. */
export type ShapesOf<Value> = {
  [Key in keyof Value as undefined extends Value[Key] ? never : Key]: Shape<unknown>;
};

/** Other members stay as they are. */
export function record<Required extends Shapes, Optional extends Shapes = Record<never, never>>(
  required: Required,
  optional?: Optional,
): Shape<{ [Key in keyof Members<Required, Optional>]: Members<Required, Optional>[Key] }> {
  const shapes = Object.entries({ ...optional, ...required });
  return (received) => {
    if (!isRecord(received)) return undefined;
    const read = { ...received };
    for (const [key, shape] of shapes) {
      const value = shape(received[key]);
      if (value !== undefined) read[key] = value;
      else if (key in required) return undefined;
      else if (key in read) delete read[key];
    }
    return read as Members<Required, Optional>;
  };
}

/** A record of which any part may be missing. */
export const partial = <Optional extends Shapes>(optional: Optional) => record({}, optional);

/** An airport, a currency, a fare class: most things have a code. */
export const coded = record({ code: anyText });

const isAbsent = (value: unknown) => value === undefined || value === null;

/**
 * For what the app itself has kept, perhaps in an earlier version. The example is what it begins with: where that says
 * nothing, anything fits, and what is missing is as in the example. One member of another kind spoils all.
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
