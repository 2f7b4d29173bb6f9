/*
 * Builds a Redux store for stories: the first state of an app store, with the payment methods
 * replaced by those of a table. Each row becomes a full method record, with a fixed fee of 0 where
 * the row names none. The reducer ignores both state and action, so whatever a story dispatches,
 * the same methods stay.
 */
import { configureStore } from '@reduxjs/toolkit';
import { createAppStore } from '@/state/store';

const pesos = { code: 'PHP', description: 'Philippine Peso', baseCurrency: true };

/**
 * Each method carries all of these names as flags, with only its own set to true. A row can't use
 * a type that is missing here.
 */
const typeNames = [
  'thirdParty',
  'cash',
  'cheque',
  'creditCard',
  'debit',
  'moneyOrder',
  'onAccount',
  'other',
  'voucher',
] as const;
type TypeName = (typeof typeNames)[number];

/**
 * A fee has either a fixed or a percentage rate; the other one is null, here and in
 * `percentageFee`.
 */
const fixedFee = (baseAmount: number, chargeOverrides: object[] = []) => ({
  fixedRate: {
    chargeAmount: { baseAmount, currency: pesos },
    chargeOverrides,
    bookingApplicability: { perPassenger: false, perJourney: false },
    feeApplicability: { noExistingFee: false, noExistingPayment: false },
  },
  percentageRate: null,
});

/**
 * `percentageFee(2, 99_999)` gives a percentage of 2 with limits of 0 and 99,999 pesos.
 */
const percentageFee = (percentage: number, maximum: number) => ({
  fixedRate: null,
  percentageRate: {
    percentage,
    minimumCurrencyAmounts: [{ totalAmount: 0, currency: pesos }],
    maximumCurrencyAmounts: [{ totalAmount: maximum, currency: pesos }],
  },
});

/**
 * Used by the `JC` row alone, with the same 888 as that row's base fee.
 */
const domesticOverride = {
  routeType: { href: '/routeTypes/DOM', key: 'route-type-dom', identifier: 'DOM' },
  currencyAmounts: [{ baseAmount: 888, currency: pesos }],
};

/**
 * A way to pay: its identifier, description, type, sale code, usage code, whether it is paid on a page outside the app, and its
 * fee.
 */
type Row = [string, string, TypeName, string, string, boolean, object?];

/**
 * Identifiers aren't unique: `IP` comes three times, and two of those rows are alike in every
 * field. Only the position tells them apart.
 */
const rows: Row[] = [
  ['2C2P', '2C2P', 'thirdParty', '', '2C2P', true],
  ['2C2POTC', 'Pay at counter', 'thirdParty', '', '2C2POTC', true],
  ['ACCT', 'On Account', 'onAccount', '', '', false],
  ['AX', 'American Express', 'creditCard', 'AX', 'AX', false],
  ['CASH', 'CASH', 'cash', '', '', false],
  ['DC', 'Diners Club', 'creditCard', 'DC', 'DC', false],
  ['DS', 'Discover', 'creditCard', 'DS', 'DS', false],
  ['GDS', 'BSP/ARC', 'onAccount', '', '', false],
  ['IP', 'Import Payment', 'cash', '', '', false],
  ['IP', 'Import Payment', 'onAccount', '', '', false],
  ['IP', 'Import Payment', 'onAccount', '', '', false],
  ['JC', 'JCB', 'creditCard', 'JC', 'JC', false, fixedFee(888, [domesticOverride])],
  ['MAYA', 'Payment Gateway', 'thirdParty', '', 'MAYA', true, percentageFee(2, 99_999)],
  ['MC', 'Mastercard', 'creditCard', 'MC', 'MC', false],
  ['PAYMOGO', 'Payment Gateway', 'thirdParty', '', 'PAYMOGO', true, percentageFee(3.5, 9_999_999)],
  ['POS', 'POS Payment', 'cash', 'POS', 'POS', false],
  ['VI', 'Visa', 'creditCard', 'VI', 'VI', false],
  ['Voucher', 'Voucher', 'voucher', 'VO', 'VO', false],
];

/**
 * Keys count from 1, so the first row becomes `payment-method-1`, and a row put in between shifts
 * the keys of those after it. For a row of type `cash`, `type` holds `cash: true` and false for
 * the other eight names.
 */
const methods = rows.map(
  (
    [identifier, description, type, saleCode, usageCode, external, processingFee = fixedFee(0)],
    position,
  ) => ({
    key: `payment-method-${position + 1}`,
    identifier,
    description,
    type: Object.fromEntries(typeNames.map((name) => [name, name === type])),
    receiptRequired: false,
    ticketRequired: false,
    processingFee,
    saleCode,
    usageCode,
    context: { payLater: false, external },
  }),
);

/**
 * This store serves only to read its state once, as the module loads. The other slices are kept so
 * that components which select from them find what they expect.
 */
const { payment, ...others } = createAppStore({ effects: [] }).getState();

/** The ways to pay of an airline in Manila. */
export const mockPaymentStore = configureStore({
  // The root and `payment` are new objects after each action, but `methods` and the other slices
  // stay the same ones, so selectors on those see no change.
  reducer: () => ({ ...others, payment: { ...payment, methods } }),
});
