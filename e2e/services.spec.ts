/*
 * Buys bags, meals, priority and other extras in a browser, during a new booking and in one that
 * the sandbox has made beforehand. The tests follow a choice from the press through "Confirm" to
 * the payment, and check at each stage what is kept, what is dropped and what it costs. Answers,
 * settings and manners of the sandbox are set before the step that asks for them. Many sheets go
 * from traveller to traveller or from flight to flight, so the number of times "Confirm" is
 * pressed decides whose turn it is.
 */
import type { Page } from '@playwright/test';
import { type App, expect, pressUntil, test } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { throwAway } from './helpers/thrownAway';

const departure = dayFromNow(20);

/** The setting by which an airline takes nothing back of what is paid. */
const takesNothingBack = ['feature_mmb_upgrade_downgrade', { enabled: false }] as const;

/** Goes from home to the extras of a journey there and back, for one traveller. */
async function reachExtras(app: App, page: Page): Promise<FlightLists> {
  await app.openHome();
  await new SearchForm(app, page).findFlights(
    /Da Nang.*DAD/,
    /Ho Chi Minh.*SGN/,
    departure,
    departure.add(5, 'day'),
  );
  const lists = new FlightLists(app, page);
  await lists.chooseThereAndBack(0, 'Light');
  await new PassengerStep(app, page).enterAdult(1, 'Lan');
  await app.goOnTo('Make your journey yours');
  // Handed back so that a test can read the total before and after extras are added.
  return lists;
}

test('a bag for both ways is kept and paid for; the cross drops only what isn’t confirmed', async ({
  app,
  page,
}) => {
  const lists = await reachExtras(app, page);
  const baggage = app.button(/^Baggage/);
  const bag = (kilos: number) => page.getByRole('checkbox', { name: `Checked bag, ${kilos} kg` });
  // The price without extras, against which the bags are measured; it must be read before the
  // first one is chosen.
  const fares = await lists.total();

  await baggage.click();
  await bag(20).click();
  await app.button('Confirm').click();
  // Takes the same bag for the way back as well, so $24.00 is the price of two.
  await app.button('Yes').click();
  await expect(baggage).toContainText('$24.00');
  const withBags = await lists.total();
  expect(withBags).toBeGreaterThanOrEqual(fares + 24);

  await app
    .button(/^Total/)
    .last()
    .click();
  // Wants an amount that doesn't begin with zero, so the press waits until the extras count in the
  // total.
  await app
    .button(/^Extras \$[1-9]/)
    .last()
    .click();
  await app.button('Change: Baggage').click();
  await expect(page.getByRole('tab', { name: 'Return', selected: true })).toBeVisible();
  await app.button('Close').last().click();

  await baggage.click();
  // Pressed but never confirmed: after the cross, the two bags of 20 kg and the total with them
  // must be back.
  await bag(40).click();
  await app.button('Close').last().click();
  await expect(baggage).toContainText('$24.00');
  await expect.poll(() => lists.total()).toBe(withBags);

  await baggage.click();
  await bag(40).click();
  await app.button('Confirm').click();
  // This time the 40 kg are for one way only. The cross then closes the sheet at the other way
  // without undoing what was confirmed before.
  await app.button('No').click();
  await app.button('Close').last().click();
  await expect(baggage).not.toContainText('$24.00');
  const total = await lists.total();
  // The heavier bag has to raise the total: if 20 kg cost $12.00 and 40 kg $26.00, one of each
  // would make $38.00 instead of $24.00.
  expect(total).toBeGreaterThan(withBags);

  await page.goBack();
  // Another name for the same traveller must not cost them their extras, so the total has to come
  // out the same as before the step back.
  await new PassengerStep(app, page).enterName(1, 'Lien', 'Tran');
  await app.goOn();
  await expect(baggage).toContainText('$');
  await expect.poll(() => lists.total()).toBe(total);
});

test('what the flights don’t offer stays in the list and says so', async ({ app, page, sandbox }) => {
  // Two ways of having nothing to sell, an empty list and a failure, must end in the same
  // sentence. Both are set before the extras are reached, because they are asked for on the way
  // there, and both last for the whole test.
  sandbox.answer({ path: '/mobile/ancillaryOptions', body: { data: [] } });
  sandbox.answer({ path: '/mobile/insurancePolicyOptions', status: 500, body: {} });
  await reachExtras(app, page);
  for (const service of [/^Baggage/, /^Travel insurance/]) {
    await app.button(service).click();
    await expect(page.getByText('This extra isn’t available for your trip')).toBeVisible();
    await app.button('Close').last().click();
  }
});

test('extras that could not be loaded can be asked for again, with everything typed still there', async ({
  app,
  page,
  sandbox,
}) => {
  const step = new PassengerStep(app, page);
  await app.openHome();
  await step.reach([]);
  await step.enterAdult(1, 'Lan');
  // Set only after the name is typed, so that the next press on the way to the extras fails. As it
  // fails once, the second attempt at the end gets through.
  sandbox.answer({ path: '/mobile/ancillaryOptions', status: 500, times: 1 });
  await app.goOn();
  await expect(page.getByText('The service is not available at the moment.')).toBeVisible();
  await app.button('Close').last().click();
  await expect(step.textField('First name', 1)).toHaveValue('Lan');
  await app.goOnTo('Make your journey yours');
});

test('what is pressed in the extras of a booking, but isn’t confirmed yet, outlives a tab that was thrown away', async ({
  app,
  page,
  sandbox,
}) => {
  // The constant is a tuple, so it can be spread into the name and the value of the setting.
  sandbox.setParameter(...takesNothingBack);
  const { locator } = sandbox.book({ passengers: ['adult', 'adult'] });
  await findBooking(app, locator);
  await app.button('Extras').click();
  const bag = page.getByRole('checkbox', { name: /^Checked bag, 40/ });
  await app.button(/^Baggage/).click();
  // Confirms nothing for Lan and so passes the turn to Minh. Both the turn and the press that
  // follows have to come back later.
  await app.button('Confirm').last().click();
  const second = app.button(/MINH TRAN/);
  await expect(second).toHaveAttribute('aria-current', 'true');
  await bag.click();
  await expect(bag).toBeChecked();

  await throwAway(page);
  await expect(second).toHaveAttribute('aria-current', 'true');
  await expect(bag).toBeChecked();
  await app.button('Confirm').last().click();
  // One bag only, since Lan was confirmed without any.
  await expect(app.button(/^Baggage/)).toContainText('$26.00');

  await app.button(/^Seats/).click();
  // The lookahead leaves out each label with "exit" in it: "12A, window, $5.00, available" fits,
  // the same with "exit row" doesn't.
  const seat = page.getByRole('checkbox', { name: /^(?!.*exit).*, available$/ }).first();
  const name = (await seat.getAttribute('aria-label'))?.split(',')[0] ?? '';
  await seat.click();
  // Shows that the press has arrived in the app; thrown away earlier, the tab might have nothing
  // to bring back.
  await expect(app.button('Choose')).toBeVisible();
  await throwAway(page);
  await app.button('Choose').click();
  await app.button('Close').click();
  // The $ after the bracket makes sure that nobody is named after Lan, as the cross was pressed at
  // Minh's turn.
  await expect(
    page.getByText(new RegExp(`: ${name.replace(/(?=\D)/, '\\W+')} \\(Lan Tran\\)$`)),
  ).toBeVisible();
});

test('what is pressed by mistake is taken off by another press, where the airline takes back nothing that is paid', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter(...takesNothingBack);
  const { locator } = sandbox.book({ passengers: ['adult', 'adult'] });
  const lane = page.getByRole('checkbox', { name: /^Priority/ });
  async function openPriority(): Promise<void> {
    await findBooking(app, locator);
    await app.button('Extras').click();
    await app.button(/^Priority/).click();
  }
  await openPriority();
  await lane.click();
  // Once for Lan, who has the lane now, and once for Minh, who goes without it.
  await app.button('Confirm').last().click();
  await app.button('Confirm').last().click();
  await app.goOn();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await expect(page.getByText('Your extras are booked.')).toBeVisible();

  await openPriority();
  // Passes over Lan, whose lane is paid for, to Minh, for whom a press can still be taken back.
  await app.button('Confirm').last().click();
  await expect(lane).not.toBeChecked();
  await lane.click();
  await expect(lane).toBeChecked();
  await pressUntil(async () => !(await lane.isChecked()), lane);
  await app.button('Confirm').last().click();
  await app.goOn();
  // With Minh's press undone there is nothing new to pay, although Lan's lane is still in the
  // booking.
  await expect(page.getByText('You haven’t added anything yet.')).toBeVisible();
});

test('with a change of aircraft a dish is for one of the flights, also once it is booked', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setParameter(...takesNothingBack);
  const { locator } = sandbox.book({ route: 'DAD-IST', days: [20] });
  const dish = (name: string) => page.getByRole('checkbox', { name: new RegExp(`^${name}, MQ`) });
  async function openMeals(): Promise<void> {
    await findBooking(app, locator);
    await app.button('Extras').click();
    await app.button(/^Meals/).click();
    // Each dish is listed once for each of the two flights, so first() and last() below stand for
    // the first and the second flight.
    await expect(dish('Garden bowl')).toHaveCount(2);
  }
  await openMeals();
  await dish('Garden bowl').first().click();
  await dish('Spaghetti with tomato').last().click();
  await app.button('Confirm').click();
  await app.goOn();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await expect(page.getByText('Your extras are booked.')).toBeVisible();
  await expect(page.getByText(/Garden bowl \(MQ\d+\)/).last()).toBeVisible();

  await openMeals();
  await expect(dish('Garden bowl').first()).toBeChecked();
  await expect(dish('Garden bowl').last()).not.toBeChecked();
  await expect(dish('Spaghetti with tomato').first()).not.toBeChecked();
  await expect(dish('Spaghetti with tomato').last()).toBeChecked();
});

test('what is sold out on the way out doesn’t stay on the menu of the way back', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setManners({ listsSoldOut: true });
  // Only one dish is left on Sundays, as Vietnam counts the days.
  const today = new Date(Date.now() + 7 * 3_600_000).getUTCDay();
  // Always falls on a Sunday: today's weekday plus 21 minus itself is three full weeks. On a
  // Wednesday, 3, it gives 18 days; on a Sunday, 0, it gives 21. The seven hours added above move
  // UTC to Vietnam's date.
  const { locator } = sandbox.book({ route: 'SGN-DAD-SGN', days: [21 - today] });
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Meals/).click();
  const soldOut = page.getByRole('checkbox', { name: /, Sold out$/ });
  await expect(soldOut).toHaveCount(5);
  await page.getByRole('tab', { name: 'Return' }).click();
  await expect(soldOut).toHaveCount(0);
});

test('a bag that is sold for one flight of several names it, from the choice until it is booked', async ({
  app,
  page,
  sandbox,
}) => {
  sandbox.setManners({ soldByFlight: true, letteredFlights: true });
  const { locator } = sandbox.book({ route: 'DAD-IST', days: [20], fare: 'Light' });
  await findBooking(app, locator);
  await app.button('Extras').click();
  await app.button(/^Baggage/).click();
  const bag = page.getByRole('checkbox', { name: /^Checked bag, 20.kg, MQ \d+,/ });
  await expect(bag).toHaveCount(2);
  // Skips the whole match and keeps the digits of the second flight, which the texts below must
  // name.
  const [, second = ''] = /MQ (\d+)/.exec((await bag.last().getAttribute('aria-label')) ?? '') ?? [];
  await bag.last().click();
  await app.button('Confirm').last().click();
  const text = new RegExp(`Checked bag, 20 kg \\(MQ${second}\\)$`);
  // Searched anew at each use, so the same locator serves for the extras, the paid booking and the
  // booking when it is found again.
  const named = page.getByText(text).filter({ visible: true }).last();
  await expect(named).toBeVisible();

  // The seat map has to load for such flights as well; nothing is chosen in it.
  await app.button(/^Seats/).click();
  await expect(page.getByRole('checkbox', { name: /, available$/ }).first()).toBeVisible();
  await app.button('Close').click();
  await app.goOn();
  await new PaymentStep(app, page).payBy(GOOD_CARD);
  await expect(page.getByText('Your extras are booked.')).toBeVisible();
  await expect(named).toBeVisible();
  await findBooking(app, locator);
  await expect(named).toBeVisible();
});
