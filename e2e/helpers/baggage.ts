import type { Page } from '@playwright/test';
import type { Sandbox } from '../../sandbox/sandbox';
import { type App, expect } from './app';
import { findBooking } from './bookingLookup';

/** Adds 20 kg for the first of so many turns, from a list of extras and back to it. */
export async function addBag(app: App, turns = 1): Promise<void> {
  const { page } = app;
  await app.button(/^Baggage/).click();
  await page.getByRole('checkbox', { name: /^Checked bag, 20/ }).click();
  for (let turn = 1; turn <= turns; turn += 1) await app.button('Confirm').last().click();
  await expect(page.getByRole('heading', { name: 'Add an extra' })).toBeHidden();
}

/** Adds a bag to a booking that is there already; ends on the page where it is paid. */
export async function addBagTo(app: App, locator: string): Promise<void> {
  await findBooking(app, locator);
  await app.button('Extras').click();
  await addBag(app);
  await app.goOn();
}

/** Buys a bag for the first traveller's flight out, paid by voucher, as on another device. Answers its price. */
export async function buyBagElsewhere(page: Page, sandbox: Sandbox, item = 'bag-40'): Promise<number> {
  const [booking] = sandbox.reservations();
  if (!booking) throw new Error('There is no booking');
  const { bookingKey = '' } = booking.journeys[0]?.passengerJourneyDetails[0] ?? {};
  const offers = await page.request.get(`${sandbox.url}/mobile/ancillaryOptions`, { params: { bookingKey } });
  const bag = (await offers.json()).data.find(
    ({ ancillaryItem }: { ancillaryItem: { key: string } }) => ancillaryItem.key === item,
  );
  const data = {
    ancillaryPurchases: [
      ...booking.ancillaryPurchases,
      { ...bag, passenger: { index: 1 }, journey: { index: 1 } },
    ],
    paymentTransactions: [
      {
        paymentMethod: { identifier: 'VO' },
        paymentMethodCriteria: { voucher: { SerialNumber: 'SEA50' } },
        currencyAmounts: bag.ancillaryCharges[0].currencyAmounts,
      },
    ],
  };
  const change = `${sandbox.url}/mobile/reservations/${booking.key}/changeSeatsAndAncillaries`;
  // Only apps say all that a strict airline asks for.
  const manners = sandbox.setManners({ strict: false });
  expect((await page.request.post(change, { data })).ok()).toBe(true);
  sandbox.setManners(manners);
  return Number(bag.ancillaryCharges[0].currencyAmounts[0].totalAmount);
}
