import type { SandboxRequest } from '../../http';
import { contract } from './contract';

/** Says what is wrong with a value that somebody has sent under this name; nothing when it is right. */
type Check = (value: unknown, name: string) => string | undefined;

/** The members of a record by name; the entry "..." holds for all others. */
type Members = Record<string, { check: Check; mayMiss: boolean }>;

const kind =
  (what: string, fits: (value: unknown) => boolean): Check =>
  (value, name) =>
    fits(value) ? undefined : `${name} has to be ${what}.`;

const oneOf = (...values: unknown[]) =>
  kind(`one of ${values.join(', ')}`, (value) => values.includes(value));

const firstOf = (faults: readonly (string | undefined)[]) => faults.find((fault) => fault !== undefined);

const listOf =
  (item: Check): Check =>
  (value, name) =>
    Array.isArray(value)
      ? firstOf(value.map((one, position) => item(one, `${name}[${position}]`)))
      : `${name} has to be a list.`;

const recordOf =
  (members: Members): Check =>
  (value, name) => {
    if (typeof value !== 'object' || value === null || Array.isArray(value))
      return `${name} has to be a record.`;
    const given = new Map(Object.entries(value));
    const missing = Object.keys(members).find(
      (member) => !members[member]?.mayMiss && (given.get(member) ?? null) === null,
    );
    if (missing) return `${name}.${missing} is missing.`;
    return firstOf(
      [...given].map(([member, one]) => {
        const { check } = members[member] ?? members['...'] ?? {};
        if (!check) return `${name}.${member} is unknown.`;
        return one === null ? undefined : check(one, `${name}.${member}`);
      }),
    );
  };

const waysToPay = [
  'international_debit_card',
  'aurel',
  'qr_code',
  'domestic_debit_card',
  'pay_later',
  'payment_third_party',
  'payment_third_party_transactional',
  'payment_external_3rd_party',
];

/** What each line of the contract says, by the record or the request that it names. */
const lines = new Map(
  contract
    .replace(/^#.*/gm, '')
    .replace(/\n +/g, ' ')
    .match(/^\S.*/gm)
    ?.map((line) => {
      const [name = ''] = /^([A-Z]+ )?\S+/.exec(line) ?? [];
      return [name, line.slice(name.length).match(/[^\s{}]*\{|\}|[^\s{}]+/g) ?? []];
    }),
);

function wordsOf(name: string): string[] {
  const words = lines.get(name);
  if (!words) throw new Error(`The contract doesn’t say what "${name}" is.`);
  return [...words];
}

/** Reads the contract as it holds when somebody pays, or while nothing is paid yet. */
function reader(isPaid: boolean) {
  const kinds: Record<string, Check> = {
    any: () => undefined,
    text: kind('a text', (value) => typeof value === 'string'),
    number: kind('a number', (value) => typeof value === 'number'),
    flag: kind('true or false', (value) => typeof value === 'boolean'),
    day: kind('a day, "2032-05-01"', (value) => /^\d{4}-\d\d-\d\d$/.test(String(value))),
    count: kind('a whole number', (value) => /^\d+$/.test(String(value))),
    wayToPay: oneOf(...waysToPay, ...(isPaid ? [] : [''])),
  };

  /** Checks for one of several values, or any of several kinds. Kinds are read late, as a record may hold others like itself. */
  function kindOf(word: string): Check {
    const choices = word.split('|');
    if (/^("|\d|true)/.test(word)) return oneOf(...choices.map((choice) => JSON.parse(choice)));
    for (const choice of choices) if (!kinds[choice]) wordsOf(choice);
    return (value, name) => {
      const faults = choices.map((choice) => {
        kinds[choice] ??= recordOf(membersIn(wordsOf(choice)));
        return kinds[choice](value, name);
      });
      return faults.includes(undefined) ? undefined : firstOf(faults);
    };
  }

  /** Reads the members of a record, and takes their words off the list. */
  function membersIn(words: string[]): Members {
    const members: Members = {};
    for (let word = words.shift(); word && word !== '}'; word = words.shift()) {
      if (/^\.{3}./.test(word)) Object.assign(members, membersIn(wordsOf(word.slice(3))));
      else {
        const [, name = word, isList, mark, is = 'text'] = /^(\w+)(\*?)([?!]?)(?::(.*))?$/.exec(word) ?? [];
        const check = is === '{' ? recordOf(membersIn(words)) : kindOf(name === '...' ? 'any' : is);
        const mayMiss = name === '...' || mark === '?' || (mark === '!' && !isPaid);
        members[name] = { check: isList ? listOf(check) : check, mayMiss };
      }
    }
    return members;
  }
  return membersIn;
}

const whenPaid = reader(true);
const whenPriced = reader(false);
// Reads the whole contract at start, so that a name which it doesn't explain shows at once.
for (const name of lines.keys()) whenPaid(wordsOf(name));

/** Whether a request is the one that is meant by an address with such an ending, "?journeyKey" or "?httpMethod=put". */
const isMeant = (ending: string, query: SandboxRequest['query']) =>
  [...new URLSearchParams(ending)].every(([name, value]) => (value ? query[name] === value : query[name]));

/** What a request may have, by the route that answers it. Requests that the contract doesn't name take nothing but their address. */
export function agreedOn(route: string, { method, path, query }: SandboxRequest) {
  const line = [...lines.keys()].find(
    (one) => one.split('?')[0] === route && isMeant(one.slice(route.length), query),
  );
  const words = line ? wordsOf(line) : [];
  const marked = (mark: string) => words.filter((word) => word.startsWith(mark)).map((word) => word.slice(1));
  const others = words.filter((word) => !/^[&@]/.test(word));
  const membersIn = /quotation|insurance/i.test(path) ? whenPriced : whenPaid;
  const isSent = method === 'POST' || method === 'PUT';
  const members = membersIn(isSent ? [...others] : []);
  return {
    headers: marked('@'),
    query: recordOf(membersIn(isSent ? marked('&') : others)),
    body: isSent && others.length ? (members.body?.check ?? recordOf(members)) : undefined,
  };
}
