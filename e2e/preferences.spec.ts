/*
 * Books trips from stored travel profiles, where one press chooses flight, traveller, seat and
 * bags and leads to the payment page. The tests sign in to a sandbox account, with or without
 * ready-made profiles, open the list of profiles from the search form and press one. They then
 * check what the app tells about wishes it couldn't meet, and what the reservation holds in the
 * end. Failed look-ups have to be arranged before the press, as it sets off the requests.
 */
import { expect, test, withAccounts } from './helpers/app';
import { FlightLists } from './helpers/flightLists';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { dayFromNow, SearchForm } from './helpers/searchForm';

withAccounts();

const EXTRAS = '/mobile/ancillaryOptions';
const SEATS = '/mobile/seatSelectionOptions';

test('a profile is made, used and paid: one booking with its flight, traveller, seat and bag', async ({
  app,
  page,
  sandbox,
}) => {
  // Sets full hours only. The hour is given with two digits, as its option is named.
  const setTime = async (field: RegExp, hour: string) => {
    await app.button(field).click();
    await page.getByRole('combobox', { name: 'Hour' }).selectOption(hour);
    await page.getByRole('combobox', { name: 'Minute' }).selectOption('00');
    await app.button('Confirm').click();
  };
  const choose = async (field: RegExp, choice: string) => {
    await app.button(field).click();
    await page.getByRole('checkbox', { name: choice }).click();
    await app.button('Confirm').click();
  };

  await app.openSignedIn(await sandbox.account());
  await app.myAccount.click();
  await app.button('Add a travel profile').click();
  await new PassengerStep(app, page).enterAdult(1, 'Mai');
  await expect(app.button(/^Title/)).toContainText('Ms');
  await app.button(/^From where to where/).click();
  // The order makes the direction: first the departure, then the destination, which gives DAD -
  // SGN. last() takes the latest match, should a name stand on several buttons.
  for (const end of [/Da Nang/, /Ho Chi Minh City/]) await app.button(end).last().click();
  await app.button('Confirm').click();
  // The wrong way round on purpose: leaving after 11 and before 6 leaves no hour at all, so Save
  // has to refuse it.
  await setTime(/^Leave after/, '11');
  await setTime(/^Leave before/, '06');
  await choose(/^Seat/, 'In front, rows 7 to 10');
  await choose(/^Bags/, 'Checked bag, 20 kg');
  await app.button('Save').click();
  await expect(page.getByText('The earliest departure has to come before the latest one.')).toBeVisible();
  await app.button('Close').last().click();
  // Now from 6 to 11, which lets in the 10:30 flight that is expected below. The other entries
  // aren't made again and have to be kept.
  await setTime(/^Leave after/, '06');
  await setTime(/^Leave before/, '11');
  await app.button('Save').click();
  await expect(app.button(/^Mai Tran DAD - SGN/)).toBeVisible();

  await page.goBack();
  // The search is nobody's usual trip.
  await expect(app.button(/^To\b/)).not.toContainText('Ho Chi Minh City');
  await new SearchForm(app, page).openProfiles();
  // A lost request costs nobody their bag or seat.
  for (const path of [EXTRAS, SEATS]) sandbox.answer({ path, status: 500, times: 1 });
  // Two presses must still come to one trip with one seat and one bag.
  await app.pressTwice(app.button(/^Mai Tran DAD - SGN/).last(), 5);
  // 10:30 lies between 6 and 11, and row 8 between 7 and 10. Both look-ups failed once, so a seat
  // here means that the app has asked again.
  await app.expectMessage(/10:30, \w+, LIGHT, Seat 8A/);
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();
  // A single step back reaches the extras; the second press must not have put the payment page
  // into the history twice.
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Make your journey yours' })).toBeVisible();
  const payment = new PaymentStep(app, page);
  await payment.open();
  await payment.payBy(GOOD_CARD);
  await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();

  const [booking, ...others] = sandbox.reservations();
  expect(others).toEqual([]);
  // Exactly one journey, on the day that the search form offers by itself.
  expect(booking?.journeys.map(({ segments }) => segments[0]?.departure.localScheduledTime)).toEqual([
    expect.stringContaining(`${dayFromNow(20).format('YYYY-MM-DD')} 10:30`),
  ]);
  expect(booking?.passengers).toMatchObject([{ reservationProfile: { firstName: 'Mai', lastName: 'Tran' } }]);
  expect(booking?.seatSelections.map(({ seatMapCell }) => Number(seatMapCell.rowIdentifier))).toEqual([8]);
  expect(booking?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key)).toEqual(['bag-20']);
});

test('a wish that can’t be met is told and left out; the way back leads through every step, filled in', async ({
  app,
  page,
  sandbox,
}) => {
  // This profile has no assistance, and some airlines write that without a list.
  sandbox.setManners({ nothing: 'null' });
  // The ready-made profiles are those of Minh, Lan and Hoa, which differ in hours and wishes.
  await app.openSignedIn(await sandbox.account({ hasProfiles: true }));
  await new SearchForm(app, page).openProfiles();
  await app.button(/^Minh Tran DAD - SGN/).click();
  await expect(page.getByText('We couldn’t choose a seat for you here: Premium rows 3 to 6.')).toBeVisible();
  await expect(page.getByText('Not offered on this trip: Sports equipment.')).toBeVisible();
  await app.button('Close').last().click();
  // Wishes that fail don't stop the press: it still ends at the payment.
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeVisible();

  // The pages were passed without being seen, yet the way back has to show them one by one:
  // extras, traveller, flights. The last step back is asked about before the trip is given up.
  await page.goBack();
  await expect(page.getByText('• Checked bag, 30 kg')).toBeVisible();
  await page.goBack();
  await expect(new PassengerStep(app, page).textField('First name', 1)).toHaveValue('Minh');
  await page.goBack();
  await expect(page.getByText(/\| 15:40-/)).toBeVisible();
  await page.goBack();
  await app.button('Leave').click();
  await expect(app.button('Search flights')).toBeVisible();
});

// The number says how many requests for the extras fail before the sandbox answers as usual. The
// second run loses one more and goes back over the extras before it pays.
for (const [way, lost] of [
  ['whoever pays at once', 2],
  ['whoever looks for them first', 3],
] as const) {
  test(`where nobody knows which extras there are, one press leads to the payment and says so; ${way} has the fare’s free bag`, async ({
    app,
    page,
    sandbox,
  }) => {
    // Leaves Plus as the only fare, the one whose free bag is looked for at the end.
    sandbox.setParameter('general_ticket_class_list', [{ key: 'Plus', enabled: true }]);
    await app.openSignedIn(await sandbox.account({ hasProfiles: true }));
    await new SearchForm(app, page).openProfiles();
    // Arranged after the list is open and before the press that asks for the extras.
    sandbox.answer({ path: EXTRAS, status: 500, times: lost });
    await app
      .button(/^Lan Tran DAD - SGN/)
      .last()
      .click();
    await app.expectMessage('We couldn’t find out which extras this trip has.');
    const payment = new PaymentStep(app, page);
    if (lost > 2) {
      const seat = await payment.amount('Flights and extras');
      await page.goBack();
      await expect(app.button(/^Baggage/)).toBeVisible();
      await payment.open();
      // The extras are known by now, and the free bag may change nothing in the price.
      expect(await payment.amount('Flights and extras')).toBe(seat);
    }
    await payment.payBy(GOOD_CARD);
    await expect(page.getByRole('heading', { name: 'You’re booked!' })).toBeVisible();
    const [booking] = sandbox.reservations();
    expect(booking?.seatSelections).toHaveLength(1);
    // The bag is there once, although the look-up had failed when the payment page opened.
    expect(booking?.ancillaryPurchases.map(({ ancillaryItem }) => ancillaryItem?.key)).toEqual([
      'free-bag-20',
    ]);
  });
}

test('a profile for whose hours no flight leaves says so; the next traveller on the device sees none', async ({
  app,
  page,
  sandbox,
}) => {
  // Hoa's profile is the one whose hours fit no flight; after the message the list must still be
  // usable.
  await app.openSignedIn(await sandbox.account({ hasProfiles: true }));
  await new SearchForm(app, page).openProfiles();
  await app.button(/^Hoa Tran DAD - SGN/).click();
  await expect(page.getByText('No flight fits this profile on these days.')).toBeVisible();
  await app.button('Close').last().click();
  await expect(app.button(/^Lan Tran DAD - SGN/)).toBeVisible();

  await page.goBack();
  await app.logOut();
  await app.button('Log in').first().click();
  // A second account without profiles on the same device, to show that the first one's list isn't
  // kept for it.
  await app.logIn(await sandbox.account());
  await expect(app.myAccount).toBeVisible();
  await page.getByText('Use my travel profile').click();
  await expect(page.getByText('There is nothing here yet.')).toBeVisible();
  await app.button('Go to my profiles').click();
  await expect(app.button('Add a travel profile')).toBeVisible();
  // Counting to zero also rules out an entry that is in the page but hidden.
  await expect(page.getByText('DAD - SGN')).toHaveCount(0);
});

test('a profile books the day that the form shows, whatever day was looked for before', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openSignedIn(await sandbox.account({ hasProfiles: true }));
  await new SearchForm(app, page).openProfiles();
  await page.goBack();
  // A profile knows one way there and one back.
  await page.getByText('Multi-city', { exact: true }).click();
  await expect(page.getByText('Use my travel profile')).toBeHidden();
  await page.getByText('One way', { exact: true }).click();

  await app.tick('Show me the cheapest days');
  await new SearchForm(app, page).search();
  // The search form has radios of its own. Only when it is gone does the locator below pick a day.
  await expect(page.getByRole('radiogroup', { name: 'Kind of trip' })).toBeHidden();
  // Takes a day that isn't the chosen one, so that the app looks for another day than the form
  // holds.
  await page.getByRole('radio', { checked: false }).last().click();
  await app.button('Continue').click();
  await expect(new FlightLists(app, page).flight(0)).toBeVisible();
  await page.goBack();
  // Two steps, over the days to the form.
  await page.goBack();

  // A function, as the list grows: each call reads the departure days of all searches so far.
  const searches = () => sandbox.requests('/RESTv1/travelOptions').map(({ query }) => query.departure);
  const before = searches();
  await page.getByText('Use my travel profile').click();
  await app
    .button(/^Hoa Tran DAD - SGN/)
    .last()
    .click();
  // The press returns before its search is sent, so the list is watched until it is longer.
  await expect.poll(() => searches().length).toBeGreaterThan(before.length);
  const day = dayFromNow(20).format('YYYY-MM-DD');
  // Guards the next check: if this day had been searched before, finding it would say nothing
  // about the profile.
  expect(before).not.toContain(day);
  expect(searches()).toContain(day);
});
