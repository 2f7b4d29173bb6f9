/*
 * Lets prices and seats change while a traveller is on the way, and checks that the app notices,
 * says so and goes on with the right sum. Routes on the page fetch the sandbox's real answer and
 * alter it before the app gets it, while the clock is moved so that what was found earlier is out
 * of date. Fares, extras, seats and the quotation are altered apart from each other, so their
 * rises have to agree for the total to add up.
 */
import type { Page } from '@playwright/test';
import type { travelOptions } from '../sandbox/flights/travelOptions';
import { moveClock } from '../scripts/testDay';
import { expect, test } from './helpers/app';
import { addBag } from './helpers/baggage';
import { comeBack } from './helpers/comeBack';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

/**
 * Taken from the sandbox's own function, so the changes below are type-checked against what it
 * returns.
 */
type Option = ReturnType<typeof travelOptions>[number];

const HOUR = 3_600_000;

/** Lets the airline sell on, so that the next search finds its flights otherwise. */
async function change(page: Page, sell: (options: Option[]) => Option[]): Promise<void> {
  // Drops all routes of the page, not only those for flights. Other routes therefore have to be
  // set after change(), and a second change() begins again from the sandbox's own answer.
  await page.unrouteAll();
  await page.route(/\/travelOptions\?/, async (route) => {
    const response = await route.fetch();
    // Status and headers stay those of the real response; only the body is replaced.
    await route.fulfill({ response, json: sell(await response.json()) });
  });
}

/**
 * Raises only the first charge of a fare, so the fare as a whole rises by 50: charges of 100 and
 * 20 become 150 and 20. It alters the options in place, which is harmless as each response is
 * parsed anew.
 */
const dearer = (options: Option[]) => {
  for (const { currencyAmounts } of options.flatMap(({ fareOptions }) =>
    fareOptions.flatMap(({ fareCharges }) => fareCharges.slice(0, 1)),
  )) {
    currencyAmounts[0].totalAmount += 50;
  }
  return options;
};

/**
 * The first flight stays in the list with all its fares sold out. An empty list stays empty.
 */
const withoutFirst = ([first, ...others]: Option[]) => {
  for (const fare of first?.fareOptions ?? []) fare.fareValidity.soldOut = true;
  return first ? [first, ...others] : [];
};

test('whoever comes back to the flights hours later finds what is sold by then', async ({ app, page }) => {
  const lists = new FlightLists(app, page);
  const flights = page.getByRole('button', { name: /^Price from/ });
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, dayFromNow(1));
  await expect(flights).toHaveCount(6);
  await lists.choose(5, 'Light');
  const total = await lists.total();

  // The last of six flights was chosen. With the first one gone it moves from index 5 to 4, so the
  // choice has to follow the flight and not its place in the list.
  await change(page, (options) => dearer(options).slice(1));
  await comeBack(page, HOUR);
  await app.expectMessage('The price of your flight has changed.');
  await expect(flights).toHaveCount(5);
  expect(await lists.total()).toBeCloseTo(total + 50, 2);
});

test('a fare that gets dearer or sold out on the way is told at the next step, and costs nobody what they typed', async ({
  app,
  page,
}) => {
  const lists = new FlightLists(app, page);
  const people = new PassengerStep(app, page);
  await app.openHome();
  await people.reach([]);
  const total = await lists.total();
  await people.enterAdult(1, 'Lan');

  await change(page, dearer);
  // Runs inside the page. The app looks at the fares again when the traveller goes on, not when
  // the clock moves.
  await page.evaluate(moveClock, HOUR);
  await app.goOn();
  await app.expectMessage('The price of your flight has changed.');
  expect(await lists.total()).toBeCloseTo(total + 50, 2);
  await app.goOnTo('Make your journey yours');

  // dearer() is applied again because change() starts from the original prices; without it the
  // flights would be 50 cheaper than a moment ago.
  await change(page, (options) => withoutFirst(dearer(options)));
  await page.evaluate(moveClock, HOUR);
  await app.goOn();
  await app.expectMessage('This fare isn’t on sale any more.');
  await lists.choose(0, 'Light');
  await app.goOn();
  // Choosing another fare must not empty the traveller's form.
  await expect(people.textField('First name', 1)).toHaveValue('Lan');
});

test('who pays more than the trip was reads why before the card is charged, and the sum adds up', async ({
  app,
  page,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reach();
  const before = await payment.amount('Flights and extras');
  await change(page, dearer);
  await page.route(/quotations/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    // The same 50 as on the fare. If only one of them rose, the lines on the page wouldn't add up
    // to the total.
    json.data.paymentTransactions[0].currencyAmounts[0].totalAmount += 50;
    await route.fulfill({ response, json });
  });
  await payment.openCardForm();
  await payment.enterCardNumber(GOOD_CARD);
  await app.expectMessage('The price of your flight has changed.');
  await expect.poll(() => payment.amount('Flights and extras')).toBeCloseTo(before + 50, 2);
  // The fee is taken off, as it is part of the total but not of flights and extras.
  await expect
    .poll(async () => (await payment.amount('Total amount')) - (await payment.amount('Payment fee')))
    .toBeCloseTo(before + 50, 2);
});

test('who has chosen a seat and a bag that get dearer meanwhile reads by how much before they pay', async ({
  app,
  page,
}) => {
  const payment = new PaymentStep(app, page);
  await payment.reachExtras();
  await addBag(app);
  await app.button(/^Seats/).click();
  // The dollar sign picks a seat that has a price, since a free one would have none to raise.
  await page
    .getByRole('checkbox', { name: /\$.*, available$/ })
    .first()
    .click();
  await app.button('Choose').click();
  await payment.open();
  const before = await payment.amount('Flights and extras');

  // Raises just the first amount, in place; an empty list is left alone.
  const raise = (amounts: { totalAmount: number }[]) => {
    for (const amount of amounts.slice(0, 1)) amount.totalAmount += 5;
  };
  await page.route(/ancillaryOptions/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    for (const { ancillaryCharges } of json.data) raise(ancillaryCharges[0].currencyAmounts);
    await route.fulfill({ response, json });
  });
  await page.route(/seatSelectionOptions/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    // Walks through the answer to any depth, arrays included, raises the amounts where it finds
    // them and doesn't look further inside that part.
    const raiseAll = (part: unknown) => {
      if (typeof part !== 'object' || !part) return;
      if ('currencyAmounts' in part) raise(part.currencyAmounts as { totalAmount: number }[]);
      else Object.values(part).forEach(raiseAll);
    };
    raiseAll(json);
    await route.fulfill({ response, json });
  });
  await page.route(/quotations/, async (route) => {
    const response = await route.fetch();
    const json = await response.json();
    // 5 for the bag and 5 for the seat, so that the quotation agrees with the two answers above.
    json.data.paymentTransactions[0].currencyAmounts[0].totalAmount += 10;
    await route.fulfill({ response, json });
  });
  await payment.openCardForm();
  await payment.enterCardNumber(GOOD_CARD);
  // The s flag lets the dots run over line breaks, as the message lists its items below one
  // another.
  await app.expectMessage(/by \$10\.00 in all.*Checked bag, 20.*Seat: \d/s);
  await expect.poll(() => payment.amount('Flights and extras')).toBeCloseTo(before + 10, 2);
});

test('whose flight leaves while they fill in their card chooses another one at once', async ({
  app,
  page,
}) => {
  const payment = new PaymentStep(app, page);
  const people = new PassengerStep(app, page);
  await app.openHome();
  await people.reach([], dayFromNow(1));
  await people.enterAdult(1, 'Lan');
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // Counted from midnight, 40 hours end at 16:00 on the next day, and from a later start they end
  // later still, so the flight booked for tomorrow is gone.
  await app.passTime(40 * HOUR);
  await app.button('Confirm').click();
  await app.expectMessage('This flight has left by now');
  // The bank's look at the device, which has ended with the form, doesn't hold anybody up.
  await app.button('Next day').click({ timeout: 10_000 });
});

test('who comes back to the seats later can’t take one that somebody else has by then', async ({
  app,
  page,
  sandbox,
}) => {
  const take = page.getByRole('button', { name: 'Choose', exact: true });
  await new PaymentStep(app, page).reachExtras();
  await app.button(/^Seats/).click();
  const seat = page.getByRole('checkbox', { name: /, available$/ }).first();
  // The label lists its parts with commas, and the first part is the seat's name.
  const [name = ''] = (await seat.getAttribute('aria-label'))?.split(',') ?? [];
  await seat.click();
  await expect(take).toBeVisible();
  // Taken while the traveller still has it selected, and before they come back, so only a fresh
  // look at the seats can show it.
  sandbox.takeSeat(sandbox.requests('/mobile/seatSelectionOptions')[0]?.query.bookingKey ?? '', name);
  await comeBack(page, HOUR);
  await expect(take).toBeHidden();
  // The locator is looked up anew and finds the first seat that is available now; that must be a
  // different one. The comma in the pattern keeps a name from matching a longer one.
  await expect(seat).not.toHaveAccessibleName(new RegExp(`^${name},`));
});
