import { mapValues } from 'es-toolkit';

export type Fields = Record<string, unknown>;

export const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** Gives back what becomes of the value that stands under this name; the entries of a list bear the name of the list. */
export type Change = (value: unknown, name: string) => unknown;

/** Whether a record was written by others, and backends only hand it on: settings, a bank's form. */
export const isOthers = (value: unknown, name: string) =>
  typeof value === 'object' && (name === 'value' || name === 'postParameters');

/** Whether a record stays as it is: one that others have written, or a traveller's profile. */
const isVerbatim = (value: unknown, name: string) =>
  isOthers(value, name) || (isRecord(value) && 'isDefault' in value);

/** Changes a value and all that it holds, the innermost first. A member that becomes undefined is left out. */
export function everywhere(value: unknown, change: Change, name = '', isKept = isVerbatim): unknown {
  if (isKept(value, name)) return value;
  const inner = Array.isArray(value)
    ? value.map((entry) => everywhere(entry, change, name, isKept))
    : isRecord(value)
      ? mapValues(value, (member, memberName) => everywhere(member, change, memberName, isKept))
      : value;
  return change(inner, name);
}
