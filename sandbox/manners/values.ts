import { mapValues } from 'es-toolkit';
import { toAmount, toUnits } from '../flights/money';
import { airline } from '../flights/timetable';
import { everywhere, type Fields, isRecord } from './members';

/** Members whose texts are often made of digits alone. */
const digits = new Set([
  'cardNumber',
  'emergencyPhoneNumber',
  'flightNumber',
  'gateNumber',
  'iataNumber',
  'mobileNumber',
  'nationalId',
  'number',
  'phoneNumber',
  'postalCode',
  'reference1',
  'rowIdentifier',
  'userPassport',
  'userZipCode',
  'value',
]);

/** Writes numbers as texts, and texts as numbers unless that would lose a zero or a plus. */
export const withNumbersAsTexts = (answer: unknown): unknown =>
  everywhere(answer, (value, name) => {
    if (typeof value === 'number') return String(value);
    const isNumber = digits.has(name) && typeof value === 'string' && String(Number(value)) === value;
    return isNumber ? Number(value) : value;
  });

const asSwitch = { numbers: [0, 1], letters: ['N', 'Y'] } as const;

export const withSwitches = (answer: unknown, form: keyof typeof asSwitch): unknown =>
  everywhere(answer, (value) => (typeof value === 'boolean' ? asSwitch[form][Number(value)] : value));

/** Members that get no blanks: keys, addresses, proofs, and what editors or machines have written. */
const isOfAnyLength =
  /(key|id|ids|token|url|link|image|icon|content|html|message|bcbp|data|jwt|pdfs|keycode)$/i;

export const withBlanks = (answer: unknown): unknown =>
  everywhere(answer, (value, name) =>
    typeof value === 'string' && value && !isOfAnyLength.test(name) ? `${value}   ` : value,
  );

const instant = /^(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)(\.\d+)?Z$/;

const written = {
  iso: '$1T$2Z',
  offset: '$1 $2+00:00',
  bare: '$1 $2',
};

const zoneFree = /^(\d{4}-\d\d-\d\d) (\d\d:\d\d:\d\d)$/;

/** Writes points in time in another form. Local times at an airport stay as they are. */
export const withTimes = (answer: unknown, form: keyof typeof written): unknown =>
  everywhere(answer, (value, name) => {
    if (typeof value !== 'string') return value;
    // The times of flights on sale have no zone, and get none here.
    if (form === 'iso' && name === 'scheduledTime') return value.replace(zoneFree, '$1T$2');
    return value.replace(instant, written[form]);
  });

const names = new Set([
  'title',
  'firstName',
  'middleName',
  'lastName',
  'userTitle',
  'displayName',
  'primaryPassengerName',
]);

/** Writes titles and names in capitals, and flight numbers with four digits. */
export const withOldSpelling = (answer: unknown): unknown =>
  everywhere(answer, (record) => {
    if (!isRecord(record)) return record;
    const isPerson = 'lastName' in record || 'primaryPassengerName' in record;
    return mapValues(record, (value, name) => {
      if (typeof value !== 'string') return value;
      if (name === 'flightNumber') return value.padStart(4, '0');
      return isPerson && names.has(name) ? value.toUpperCase() : value;
    });
  });

export const withLetters = (answer: unknown): unknown =>
  everywhere(answer, (value, name) =>
    name === 'flightNumber' && typeof value === 'string' ? airline + value : value,
  );

const amounts = ['baseAmount', 'totalAmount'];

/** Changes an amount by so many cents, or by the smallest coins of a currency without cents. An amount of 0 stays. */
const withCoins = (amount: Fields, coins: number, currency = amount.currency): Fields =>
  mapValues(amount, (value, name) => {
    const { code } = currency as { code: string };
    return value && amounts.includes(name) ? toAmount(toUnits(Number(value), code) + coins, code) : value;
  });

const inForm = {
  comma: (pattern: string) => pattern.replace(/[.,]/g, (sign) => (sign === '.' ? ',' : '.')),
  whole: (pattern: string) => pattern.replace(/\.0+/, ''),
  front: (pattern: string) => pattern.replace(/^(\S+) (.+)$/, '$2$1'),
};

/** Rewrites the patterns of currencies, which usually look like "#,##0.00 €". */
export const withPatterns = (answer: unknown, form: keyof typeof inForm): unknown =>
  everywhere(answer, (value, name) =>
    /^(currencyF|f)ormat$/.test(name) && typeof value === 'string' ? inForm[form](value) : value,
  );

interface Payment extends Fields {
  key: string | null;
  paymentMethod?: { identifier?: string };
  currencyAmounts: Fields[];
}

interface Trip extends Fields {
  bookingInformation: { currency: { code: string } };
  reservationSummary: { payments: Fields };
}

/** Makes payments to come a cent more than the charges, and those made a cent less. Amounts of vouchers stay exact. */
export const withCentsOff = (answer: unknown): unknown =>
  everywhere(answer, (value, name) => {
    if (!isRecord(value)) return value;
    if (name === 'paymentTransactions') {
      const { key, paymentMethod, currencyAmounts } = value as Payment;
      if (paymentMethod?.identifier === 'VO') return value;
      return {
        ...value,
        currencyAmounts: currencyAmounts.map((amount) => withCoins(amount, key ? -1 : 1)),
      };
    }
    if (!('reservationSummary' in value && 'bookingInformation' in value)) return value;
    const { bookingInformation, reservationSummary } = value as Trip;
    const payments = withCoins(reservationSummary.payments, -1, bookingInformation.currency);
    return { ...value, reservationSummary: { ...reservationSummary, payments } };
  });

export const withUntimedHolds = (answer: unknown): unknown =>
  everywhere(answer, (value, name) =>
    name === 'hold' && isRecord(value) && value.expiryTime ? { expiryTime: null } : value,
  );
