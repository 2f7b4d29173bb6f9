import type { TestBackend } from '@/state/testBackend';
import { checkIns } from './testCheckIns';
import { buy, type Purpose, type Way } from './testPurchases';

type Story = (backend: TestBackend) => Promise<void>;

const purchases: [Purpose, ...Way[]][] = [
  ['trip', 'a good card'],
  ['trip', 'a refused card', 'a good card'],
  ['trip', 'a card whose answer gets lost'],
  ['trip', 'PayPal, which pays'],
  ['trip', 'PayPal, which refuses', 'a good card'],
  ['trip', 'a gateway that pays'],
  ['trip', 'a gateway that keeps its customer'],
  ['trip', 'a gateway that refuses', 'a good card'],
  ['trip', 'a gateway that takes its time'],
  ['trip', 'a gateway that hears nothing', 'a good card'],
  ['trip', 'a QR code that pays'],
  ['trip', 'a QR code that refuses', 'a good card'],
  ['trip', 'a bank’s form that pays'],
  ['trip', 'a bank’s form that refuses', 'a good card'],
  ['trip', 'later', 'a refused card', 'a good card'],
  ['trip', 'later', 'a gateway that pays'],
  ['extras', 'a good card'],
  ['extras', 'a refused card', 'a good card'],
  ['extras', 'a card whose answer gets lost'],
  ['extras', 'PayPal, which pays'],
  ['extras', 'PayPal, which refuses', 'a good card'],
  ['extras', 'a gateway that pays'],
  ['extras', 'a gateway that refuses', 'a good card'],
  ['extras', 'a gateway that takes its time'],
  ['extras', 'a QR code that pays'],
  // Nobody pays for a bag that they give up.
  ['less', 'a good card'],
  ['flight', 'a good card'],
  ['flight', 'a refused card', 'a good card'],
  ['flight', 'a gateway that pays'],
  ['flight', 'a gateway that refuses', 'a good card'],
  ['balance', 'a good card'],
  ['balance', 'a refused card', 'a good card'],
  ['balance', 'a card whose answer gets lost'],
  ['balance', 'PayPal, which pays'],
  ['balance', 'a gateway that pays'],
  ['balance', 'a gateway that refuses', 'a good card'],
  ['check-in', 'a good card'],
  ['check-in', 'a refused card', 'a good card'],
];

const withVoucher: Way[][] = [
  ['a good card'],
  ['a refused card', 'a good card'],
  ['a gateway that pays'],
  ['a gateway that refuses', 'a good card'],
  ['later', 'a good card'],
];

export const stories: Record<string, Story> = {
  ...checkIns,
  ...Object.fromEntries(
    purchases.map(([purpose, ...tries]) => [
      `${purpose}: ${tries.join(', then ')}`,
      (backend: TestBackend) => buy(backend, purpose, tries),
    ]),
  ),
  ...Object.fromEntries(
    withVoucher.map((tries) => [
      `trip with a voucher: ${tries.join(', then ')}`,
      (backend: TestBackend) => buy(backend, 'trip', tries, true),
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
