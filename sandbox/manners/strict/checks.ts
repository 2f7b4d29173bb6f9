/** Says what is wrong with a value that somebody has sent under this name; nothing when it is right. */
export type Check = (value: unknown, name: string) => string | undefined;

/** By name; one with "?" may be missing. */
export type Members = Record<string, Check>;

const kind =
  (what: string, fits: (value: unknown) => boolean): Check =>
  (value, name) =>
    fits(value) ? undefined : `${name} has to be ${what}.`;

export const anything: Check = () => undefined;
export const text = kind('a text', (value) => typeof value === 'string');
export const number = kind('a number', (value) => typeof value === 'number');
export const flag = kind('true or false', (value) => typeof value === 'boolean');
export const day = kind('a day, "2032-05-01"', (value) => /^\d{4}-\d\d-\d\d$/.test(String(value)));
/** A whole number in an address. */
export const count = kind('a whole number', (value) => /^\d+$/.test(String(value)));
export const oneOf = (...values: unknown[]) =>
  kind(`one of ${values.join(', ')}`, (value) => values.includes(value));

export const list =
  (item: Check): Check =>
  (value, name) =>
    Array.isArray(value)
      ? firstOf(value.map((one, position) => item(one, `${name}[${position}]`)))
      : `${name} has to be a list.`;

/** Other members than these are refused, unless there is a check for them, too. */
export const record =
  (members: Members, others?: Check): Check =>
  (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value))
      return `${name} has to be a record.`;
    const given = Object.entries(value);
    const missing = Object.keys(members).find(
      (member) => !member.endsWith('?') && (value as Record<string, unknown>)[member] == null,
    );
    if (missing) return `${name}.${missing} is missing.`;
    return firstOf(
      given.map(([member, one]) => {
        const check = members[member] ?? members[`${member}?`] ?? others;
        if (!check) return `${name}.${member} is unknown.`;
        return one === null ? undefined : check(one, `${name}.${member}`);
      }),
    );
  };

/** What is right if any of them says so. */
export const either =
  (...checks: [Check, ...Check[]]): Check =>
  (value, name) => {
    const faults = checks.map((check) => check(value, name));
    return faults.includes(undefined) ? undefined : firstOf(faults);
  };

const withAll = (check: Check) => (names: string) =>
  Object.fromEntries(names.split(' ').map((name) => [name, check]));
/** Members by their names, as "email phone?". */
export const texts = withAll(text);
export const days = withAll(day);
export const counts = withAll(count);
export const flags = withAll(flag);
export const whatever = withAll(anything);

const firstOf = (faults: readonly (string | undefined)[]) => faults.find((fault) => fault !== undefined);
