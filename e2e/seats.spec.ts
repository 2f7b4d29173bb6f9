/*
 * Plays through the seat map in a browser, while a trip is being booked and in a booking that
 * exists already, with a sandbox answering in the airline's place. Each test first gets to the
 * extras and opens the seats from there; a seat that can be taken is recognised by its label,
 * which ends in ", available". Where somebody else has to be faster, the booking key comes from
 * the first seat request the sandbox has recorded, so the map must have been opened once before.
 */
import type { Locator } from '@playwright/test';
import { type App, expect, test } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { PassengerStep } from './helpers/passengerStep';
import { takeExitSeat, takeFreeSeat } from './helpers/seatMap';

const SEATS = '/mobile/seatSelectionOptions';

/** Goes from home to the extras, for an adult and a child. */
async function reachExtras(app: App): Promise<void> {
  const { page } = app;
  const step = new PassengerStep(app, page);
  await app.openHome();
  await step.reach(['Child']);
  await step.enterAdult(1, 'Lan');
  await step.enterPerson(2, 'Minh', 8);
  await step.textField('Phone number', 2).fill('901234567');
  await app.goOn();
}

/** Reads the name and the price of a seat from "12A, window, $5.00, available". */
async function describe(seat: Locator): Promise<{ name: string; price: number }> {
  const label = (await seat.getAttribute('aria-label')) ?? '';
  // For that label this gives "12A" and 5. Without a price in the label the result is NaN, and so
  // is any sum made with it.
  return { name: label.split(',')[0] ?? '', price: Number(/\$([\d.]+)/.exec(label)?.[1]) };
}

test('everybody gets a seat of their own; the cross drops only what isn’t confirmed', async ({
  app,
  page,
  sandbox,
}) => {
  const seats = app.button(/^Seats/);
  const free = (name = '') => page.getByRole('checkbox', { name: new RegExp(`${name}.*, available$`) });
  const choose = page.getByRole('button', { name: 'Choose', exact: true });
  await reachExtras(app);

  await seats.click();
  // Has to be read before the seat is taken: the locator searches anew at each use, and it must
  // find nothing once it is the child's turn.
  const exitSeat = await describe(free('exit row').first());
  await takeExitSeat(page);
  await expect(app.button('No, thank you')).toBeVisible();
  await expect(free('exit row')).toHaveCount(0);
  await page.goBack();
  await expect(seats).toContainText(`$${exitSeat.price.toFixed(2)}`);

  await seats.click();
  await app.button('Confirm').click();
  await expect(app.button('No, thank you')).toBeVisible();
  const windowSeat = await describe(free('window').first());
  const both = `$${(exitSeat.price + windowSeat.price).toFixed(2)}`;
  await free('window').first().click();
  await choose.click();
  await expect(seats).toContainText(both);

  await seats.click();
  // Only pressed for the adult and then left by the cross, so both confirmed seats and their sum
  // have to stand.
  await free('aisle').first().click();
  await expect(app.button('Change to this')).toBeVisible();
  await app.button('Close').click();
  await expect(seats).toContainText(both);

  // Somebody else was faster; the other passenger keeps theirs.
  sandbox.takeSeat(sandbox.requests(SEATS)[0]?.query.bookingKey ?? '', exitSeat.name);
  await seats.click();
  await expect(page.getByText('Someone was faster')).toBeVisible();
  await takeExitSeat(page);
  await expect(page.getByText('Someone was faster')).toBeHidden();
  await app.button('Confirm').click();
  // The sum stays the same only if the new exit seat costs as much as the lost one.
  await expect(seats).toContainText(both);
});

test('another seat for the first of two stays theirs, whether the second confirms or the cross is pressed', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ passengers: ['adult', 'adult'], seats: true });
  const seats = app.button(/^Seats/);
  await findBooking(app, locator);
  await app.button('Extras').click();
  for (const leave of ['Confirm', 'Close']) {
    await seats.click();
    const seat = await takeFreeSeat(page);
    await expect(app.button('Remove seat')).toBeHidden();
    await expect(app.button('Confirm')).toBeVisible();
    await app.button(leave).click();
    // \W+ goes in before the first character that isn't a digit: "7A" becomes 7\W+A, which also
    // finds the seat where row and letter stand apart. The bracket ties it to Lan.
    await expect(page.getByText(new RegExp(`: ${seat.replace(/(?=\D)/, '\\W+')} \\(Lan`))).toBeVisible();
  }
});

test('the seats open with whoever of a group has lost theirs to somebody faster', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ passengers: ['adult', 'adult', 'adult'] });
  const seats = app.button(/^Seats/);
  await findBooking(app, locator);
  await app.button('Extras').click();
  await seats.click();
  // Awaited one after another, so the names belong to the first, second and third traveller in
  // this order.
  const [first, lost, last] = [await takeFreeSeat(page), await takeFreeSeat(page), await takeFreeSeat(page)];
  sandbox.takeSeat(sandbox.requests(SEATS)[0]?.query.bookingKey ?? '', lost);
  await seats.click();
  await expect(page.getByText(`Taken by now: ${lost} (Minh Tran).`)).toBeVisible();
  const found = await takeFreeSeat(page);
  await expect(page.getByText('Someone was faster')).toBeHidden();
  await app.button('Confirm').click();
  // The order counts: with 7A, 7D and 7C the pattern wants 7D, the seat found later, between the
  // other two.
  const names = [first, found, last].map((name) => name.replace(/(?=\D)/, '\\W+')).join('.*');
  await expect(page.getByText(new RegExp(`: ${names}`))).toBeVisible();
});

test('a map that could not be loaded can be asked for again', async ({ app, page, sandbox }) => {
  await reachExtras(app);
  // Fails just once, so that "Try again" gets an ordinary answer.
  sandbox.answer({ path: SEATS, status: 500, times: 1 });
  await app.button(/^Seats/).click();
  await expect(page.getByText('We can’t reach Marenne right now.')).toBeVisible();
  await app.button('Try again').click();
  await expect(page.getByRole('checkbox', { name: /, available$/ }).first()).toBeVisible();
});

test('on a narrow phone, too, a press on the edge of a seat takes that one and not the next', async ({
  app,
  page,
  sandbox,
}) => {
  await page.setViewportSize({ width: 320, height: 640 });
  const { locator } = sandbox.book({ route: 'HAN-SYD' });
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Seats/).click();
  const free = page.getByRole('checkbox', { name: /, available$/ });
  // elementFromPoint knows only what is inside the viewport and gives null elsewhere, so some free
  // seats must be in view.
  await free.nth(20).scrollIntoViewIfNeeded();
  // Looks two pixels inside the lower right corner of each seat: with right 60 and bottom 200, at
  // the point 58, 198. True means the seat itself is hit, false a neighbour, and undefined that
  // the point is out of view or covered by something that is no seat.
  const isTheirs = await free.evaluateAll((seats) =>
    seats.map((seat) => {
      const { right, bottom } = seat.getBoundingClientRect();
      const pressed = document.elementFromPoint(right - 2, bottom - 2)?.closest('[role="checkbox"]');
      return pressed ? pressed === seat : undefined;
    }),
  );
  // Without this, a page on which no seat could be hit at all would pass, as undefined isn't
  // false.
  expect(isTheirs).toContain(true);
  expect(isTheirs).not.toContain(false);
});
