import { isCurrency, toAmount, toUnits } from '../flights/money';
import { everywhere, type Fields, isRecord } from './members';

/** Texts that are often made of digits alone. */
const digits = new Set([
  'boardingSequenceNumber',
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
]);

/** Numbers as texts, and texts as numbers unless that would lose a zero or a plus. */
export const withNumbersAsTexts = (answer: unknown): unknown =>
  everywhere(answer, (value, name) => {
    if (typeof value === 'number') return String(value);
    const isNumber = digits.has(name) && typeof value === 'string' && String(Number(value)) === value;
    return isNumber ? Number(value) : value;
  });

const instant = /^(\d{4}-\d\d-\d\d)T(\d\d:\d\d:\d\d)(\.\d+)?Z$/;

const written = {
  iso: '$1T$2Z',
  offset: '$1 $2+00:00',
  bare: '$1 $2',
};

/** Where the usual answers have the time of day at an airport, or a form that is agreed upon, everybody keeps to it. */
export const withTimes = (answer: unknown, form: keyof typeof written): unknown =>
  everywhere(answer, (value) => (typeof value === 'string' ? value.replace(instant, written[form]) : value));

/** A cent, or the smallest coin of a currency that has none. */
function addCoin(amount: Fields, coins: number): Fields {
  const currency = isRecord(amount.currency) ? String(amount.currency.code) : '';
  if (!isCurrency(currency) || !amount.totalAmount) return amount;
  const moved = (value: unknown) => toAmount(toUnits(Number(value), currency) + coins, currency);
  return { ...amount, baseAmount: moved(amount.baseAmount), totalAmount: moved(amount.totalAmount) };
}

/** A payment that is still to be made is a cent more than the charges, and one that was made a cent less. */
export const withCentsOff = (answer: unknown): unknown =>
  everywhere(answer, (payment, name) => {
    if (name !== 'paymentTransactions' || !isRecord(payment)) return payment;
    const { key, currencyAmounts } = payment;
    return {
      ...payment,
      currencyAmounts: (currencyAmounts as Fields[]).map((amount) => addCoin(amount, key ? -1 : 1)),
    };
  });
