import { isEqual, isPlainObject, mapValues, pickBy } from 'es-toolkit';

/** What a form began with, and what its traveller has made of it. */
export interface Edit<Values> {
  before: Values;
  after: Values;
}

/** A value as it is compared: forms write a missing value as an empty one, and a place with all that their list knows of it. */
function meaningOf(value: unknown): unknown {
  const isNothing = value === '' || value === null || isEqual(value, []);
  if (!isPlainObject(value)) return isNothing ? undefined : value;
  const { code } = value as { code?: unknown };
  return code ?? pickBy(mapValues(value, meaningOf), (part) => part !== undefined && !isEqual(part, {}));
}

export const isSameValue = (one: unknown, other: unknown) =>
  isEqual(meaningOf(one) ?? {}, meaningOf(other) ?? {});

/**
 * A form hands on what it holds tidily: a passport's "12-3" as "123". What nobody has changed in it stays as it was written.
 */
export function withUntouched<Values extends object>(
  { before, after }: Edit<Values>,
  held: Partial<Values> = after,
): Values {
  return mapValues(after, (value, key) => {
    const name = key as keyof Values;
    const [known, shown] = [before[name], held[name]];
    if (isEqual(known, shown)) return known;
    const isGroup = [value, known, shown].every((part) => isPlainObject(part));
    return isGroup ? withUntouched({ before: known, after: value } as Edit<object>, shown as object) : value;
  }) as Values;
}

/** Members whose parts belong together: nobody wants halves of what two people have chosen. */
const units = new Set(['location', 'destination', 'travelOptionsTimeRange']);

/**
 * What the traveller has changed. It is laid over the record as it is by then, so that nothing comes back that has been
 * changed elsewhere since the form opened.
 */
export const changesIn = <Values extends object>({ before, after }: Edit<Values>): Partial<Values> =>
  pickBy(after, (value, name) => !isSameValue(value, before[name as keyof Values])) as Partial<Values>;

export function laidOver<Values extends object>(stored: Values, edit: Edit<Values>): Values {
  const changes = mapValues(changesIn(edit), (after, key) => {
    const name = key as keyof Values;
    const [before, known] = [edit.before[name], stored[name]];
    const isGroup = !units.has(String(name)) && [after, before, known].every((part) => isPlainObject(part));
    return isGroup ? laidOver(known as object, { before, after } as Edit<object>) : after;
  });
  return { ...stored, ...changes };
}
