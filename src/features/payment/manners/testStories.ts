/*
 * Builds the record of test stories for paying: a key is the story's name, and its value runs the
 * story on the backend it is given. Rows of the tables hold a purpose or a voucher, then the ways
 * to pay in the order in which they are tried, and the record at the end turns rows into calls of
 * buy. Some stories first put a trip on the same backend, by a purchase or straight in the
 * sandbox. Names are made from the rows, so of two rows with the same words just the later would
 * run.
 */
import type { TestBackend } from '@/state/testBackend';
import { checkIns } from './testCheckIns';
import { buy, type Purpose, type Way } from './testPurchases';
import type { Voucher } from './testVouchers';

type Story = (backend: TestBackend) => Promise<void>;

/** Each way to pay, as its page does it. */
const paying: Way[] = [
  'a good card',
  'PayPal, which pays',
  'a gateway that pays',
  'a QR code that pays',
  'a bank’s page that pays',
  'a bank’s form that pays',
  'the club’s wallet, which pays',
];

/**
 * The first entry is the purpose, and the rest are tries within one purchase. The crossing of four
 * purposes with seven ways gives 28 rows; 'less' and 'check-in' stay out of it and have their own
 * rows below.
 */
const purchases: [Purpose, ...Way[]][] = [
  ...(['trip', 'extras', 'flight', 'balance'] as const).flatMap((purpose) =>
    paying.map((way): [Purpose, Way] => [purpose, way]),
  ),
  ['trip', 'a refused card', 'a good card'],
  ['trip', 'a card whose answer gets lost'],
  ['trip', 'PayPal, which refuses', 'a good card'],
  ['trip', 'a gateway that keeps its customer'],
  ['trip', 'a gateway that refuses', 'a good card'],
  ['trip', 'a gateway that takes its time'],
  ['trip', 'a gateway that hears nothing', 'a good card'],
  ['trip', 'a QR code that refuses', 'a good card'],
  ['trip', 'a bank’s form that refuses', 'a good card'],
  ['trip', 'later', 'a refused card', 'a good card'],
  ['trip', 'later', 'a gateway that pays'],
  ['extras', 'a refused card', 'a good card'],
  ['extras', 'a card whose answer gets lost'],
  ['extras', 'PayPal, which refuses', 'a good card'],
  ['extras', 'a gateway that refuses', 'a good card'],
  ['extras', 'a gateway that takes its time'],
  // Nobody pays for a bag that they give up.
  ['less', 'a good card'],
  ['flight', 'a refused card', 'a good card'],
  ['flight', 'a gateway that refuses', 'a good card'],
  ['balance', 'a refused card', 'a good card'],
  ['balance', 'a card whose answer gets lost'],
  ['balance', 'a gateway that refuses', 'a good card'],
  ['check-in', 'a good card'],
  ['check-in', 'a refused card', 'a good card'],
];

/** How much the voucher pays, and how the rest is paid. */
const withVoucher: [Voucher, ...Way[]][] = [
  ...paying.map((way): [Voucher, Way] => ['a part', way]),
  ...paying.map((way): [Voucher, ...Way[]] => ['a part', 'later', way]),
  ['a part', 'a refused card', 'a good card'],
  ['a part', 'a gateway that refuses', 'a good card'],
  ['all', 'a good card'],
  ['all', 'PayPal, which pays'],
  ['all', 'a gateway that pays'],
  ['all', 'later'],
];

/** What is bought for a trip that is booked, and paid in part by a voucher. */
const afterVoucher: [Purpose, Way][] = [
  ...(['extras', 'flight'] as const).flatMap((purpose) =>
    paying.map((way): [Purpose, Way] => [purpose, way]),
  ),
  ['check-in', 'a good card'],
];

/**
 * The row 'trip', 'a refused card', 'a good card' becomes the story "trip: a refused card, then a
 * good card". The check-ins are spread first, so a story below with the same name would replace
 * one of them.
 */
export const stories: Record<string, Story> = {
  ...checkIns,
  ...Object.fromEntries(
    purchases.map(([purpose, ...tries]) => [
      `${purpose}: ${tries.join(', then ')}`,
      (backend: TestBackend) => buy(backend, purpose, tries),
    ]),
  ),
  ...Object.fromEntries(
    withVoucher.map(([voucher, ...tries]) => [
      `trip with a voucher for ${voucher}: ${tries.join(', then ')}`,
      (backend: TestBackend) => buy(backend, 'trip', tries, { voucher }),
    ]),
  ),
  ...Object.fromEntries(
    afterVoucher.map(([purpose, way]) => [
      `trip with a voucher, and then ${purpose}: ${way}`,
      async (backend: TestBackend) => {
        // Only the check-in row asks for a trip with days set to 1; for extras and flight the
        // option stays undefined.
        const days = purpose === 'check-in' ? 1 : undefined;
        // Must end before the next purchase starts, since that one is made on the backend that
        // this one leaves behind.
        await buy(backend, 'trip', ['a good card'], { voucher: 'a part', days });
        await buy(backend, purpose, [way]);
      },
    ]),
  ),
  ...Object.fromEntries(
    (['a good card', 'PayPal, which pays', 'a gateway that pays'] as const).map((way) => [
      `check-in with a balance: ${way}`,
      async (backend: TestBackend) => {
        // This trip is put into the sandbox as held, without a purchase, so the check-in is the
        // story's only call of buy.
        backend.sandbox.book({ status: 'held', days: [1], fare: 'Light', seats: true });
        await buy(backend, 'check-in', [way]);
      },
    ]),
  ),
  // What the trip was paid by may still be listed as pending.
  ...Object.fromEntries(
    (['extras', 'flight'] as const).map((purpose) => [
      `trip, and then ${purpose}: a refused card, then a good card`,
      async (backend: TestBackend) => {
        await buy(backend, 'trip', ['a good card']);
        await buy(backend, purpose, ['a refused card', 'a good card']);
      },
    ]),
  ),
};
