/*
 * Checks for whom an extra is chosen while the focus, a press or a swipe moves over the cards.
 * Both tests book three travellers in the sandbox, open the baggage sheet and read the current
 * traveller through turn; the second also reads the current flight. The first carries its choice
 * through payment and looks at the purchase, the second stays in the sheet.
 */
import type { Page } from '@playwright/test';
import { expect, test } from './helpers/app';
import { placedAs } from './helpers/bookedTrip';
import { findBooking } from './helpers/bookingLookup';
import { swipe } from './helpers/finger';
import { Keys } from './helpers/keys';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';

/**
 * A readonly tuple because of "as const", so it is spread into a fresh array wherever a booking
 * takes it.
 */
const three = ['adult', 'adult', 'adult'] as const;

/** The traveller for whom extras are chosen now, and on a tour the flight. */
const turn = (page: Page) => page.locator('[aria-current="true"]');
const flight = (page: Page) => page.getByRole('tab', { selected: true });

test('by keyboard, the bag for the second of three travellers is the second one’s', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ passengers: [...three], seats: true });
  const keys = new Keys(page);
  await keys.listen();
  await findBooking(app, locator);
  await keys.choose(/^Extras$/);
  await keys.choose(/^Baggage/);
  await keys.expectTitle('Add an extra');
  // The way to the bags leads over everybody's cards.
  await keys.goTo(/MAI TRAN/);
  await expect(keys.place).toBeInViewport({ ratio: 1 });
  await keys.goTo(/^Checked bag, 20/);
  // The focus has passed Mai's card on its way, yet the card whose turn it is must be wholly in
  // view again at the bags.
  await expect(turn(page)).toBeInViewport({ ratio: 1 });
  await keys.choose(/^Confirm$/);
  await keys.expectSaid(/Minh Tran: /);
  await keys.goTo(/^Checked bag, 20/, 'Shift+Tab');
  await keys.press('Space');
  await keys.choose(/^Confirm$/);
  await keys.expectSaid(/Mai Tran: /);
  // Sooner it would pass for the second half of a double press.
  await page.waitForTimeout(600);
  await keys.press('Enter');

  await keys.choose(/^Continue$/);
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await expect(page.getByText('Your extras are booked.')).toBeVisible();
  const [booking] = sandbox.reservations();
  // Other extras, such as the seats, are left out by the key. One entry must remain, for passenger
  // 2, though the sheet was confirmed for all three.
  const bought = booking?.ancillaryPurchases.filter(({ ancillaryItem }) => ancillaryItem?.key === 'bag-20');
  expect(bought?.map((bag) => placedAs('bag', bag))).toEqual(['bag, passenger 2, way 1']);
});

test('on a tour, flight and traveller change by a press or a swipe, never by the focus', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({
    route: 'DAD-SGN-HAN-DAD',
    days: [10, 13, 17],
    passengers: [...three],
    seats: true,
  });
  const keys = new Keys(page);
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Baggage/).click();
  await keys.goTo(/^Flight 3/);
  await keys.goTo(/MAI TRAN/);
  await keys.goTo(/^Checked bag, 20/);
  await expect(turn(page)).toBeInViewport({ ratio: 1 });
  // The focus went over Flight 3 and Mai without a press, so it is still Lan's turn on flight 1.
  await expect(turn(page)).toContainText('LAN TRAN');
  await expect(flight(page)).toHaveText('Flight 1/3');

  const middleOf = async (shown: typeof turn) => {
    // A box of width 200 at x 100 has its middle at 200. Without a box the result is the corner, 0
    // and 0.
    const { x, y, width, height } = (await shown(page).boundingBox()) ?? { x: 0, y: 0, width: 0, height: 0 };
    return { x: x + width / 2, y: y + height / 2 };
  };
  // A busy page may take a quick swipe for a slow one.
  const swipeTo = (shown: typeof turn, by: number, text: string) =>
    expect(async () => {
      // toPass repeats the whole block, so the text is looked at before each swipe. Otherwise a
      // swipe that worked late would be followed by a second one, past Flight 2 to Flight 3.
      if (!(await shown(page).innerText()).includes(text)) await swipe(page, await middleOf(shown), by);
      await expect(shown(page)).toContainText(text, { timeout: 3000 });
    }).toPass();
  await swipeTo(flight, -60, 'Flight 2/3');
  await swipeTo(turn, -120, 'MINH TRAN');
  const { x, y } = await middleOf(turn);
  await page.mouse.move(x, y);
  // A sideways turn of the wheel over the card counts as a swipe and leads from Minh to Mai.
  await page.mouse.wheel(200, 0);
  await expect(turn(page)).toContainText('MAI TRAN');
  await keys.goTo(/LAN TRAN/, 'Shift+Tab');
  await expect(turn(page)).toContainText('MAI TRAN');
  await keys.press('Enter');
  await expect(turn(page)).toContainText('LAN TRAN');
  await expect(flight(page)).toHaveText('Flight 2/3');
});
