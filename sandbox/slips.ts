import { isRecord } from './manners/members';

/**
 * How backends answer that are filled in by people: fields without a value are written as empty ones or as `null`, and
 * a list holds a record that nobody can use.
 */
export type Slip = 'empty' | 'null' | 'broken';

/** What records are known by, and what holds them. Any other field may be without a value. */
const NEEDED = new Set([
  'data',
  'code',
  'key',
  'id',
  'identifier',
  'languageCode',
  'value',
  'contents',
  'content',
  'pageModules',
  'moduleId',
  'module',
  'variantCode',
  'articleId',
  'article',
  'routeType',
]);

/** Nothing of its kind; a number has no such thing. */
function emptyLike(value: unknown): unknown {
  if (typeof value === 'string') return '';
  if (Array.isArray(value)) return [];
  return isRecord(value) ? {} : undefined;
}

function withoutValues(answer: unknown, slip: Slip): unknown {
  if (Array.isArray(answer)) return answer.map((entry) => withoutValues(entry, slip));
  if (!isRecord(answer)) return answer;
  return Object.fromEntries(
    Object.entries(answer).map(([name, value]) => {
      if (NEEDED.has(name)) return [name, name === 'value' ? value : withoutValues(value, slip)];
      return [name, slip === 'null' ? null : emptyLike(value)];
    }),
  );
}

/** A number stands wherever the first record of a list had something else. */
function withBrokenRecords(answer: unknown): unknown {
  if (Array.isArray(answer)) {
    const [first, ...others] = answer;
    const broken = isRecord(first) ? [Object.fromEntries(Object.keys(first).map((name) => [name, 704]))] : [];
    return [...broken, ...(isRecord(first) ? others : answer).map(withBrokenRecords)];
  }
  if (!isRecord(answer)) return answer;
  return Object.fromEntries(Object.entries(answer).map(([name, value]) => [name, withBrokenRecords(value)]));
}

export const withSlip = (answer: unknown, slip: Slip): unknown =>
  slip === 'broken' ? withBrokenRecords(answer) : withoutValues(answer, slip);
