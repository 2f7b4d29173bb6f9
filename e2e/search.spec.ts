/*
 * Fills in the search form as travellers do, and checks what the app asks them and what it asks
 * the server. `SearchForm` and `SeveralStops` work the page, while the sandbox records the
 * requests and can hold an answer back or replace it. The tests go from missing entries and a full
 * search to one that is abandoned, to fares in another currency and to a change of time zone. Days
 * are counted from today, so they always lie ahead.
 */
import { expect, pressUntil, test } from './helpers/app';
import { dayFromNow, SearchForm } from './helpers/searchForm';
import { SeveralStops } from './helpers/severalStops';

const SEARCH = '/RESTv1/travelOptions';

const wayOut = dayFromNow(20);
const wayBack = dayFromNow(24);

test('a search says what is missing, one thing after the other, before it asks for flights', async ({
  app,
  page,
  sandbox,
}) => {
  // The calendar is given exactly the two days that these tests travel on.
  const availableDates = [wayOut, wayBack].map((day) => day.format('YYYY-MM-DD'));
  sandbox.answer({
    path: '/mobile/travelOptions/availableDates',
    body: { data: { availableDates, baseFares: {} } },
  });
  // An airline without a home airport leaves the whole route to the traveller.
  sandbox.setParameter('feature_destination_suggestion', undefined);
  await app.openHome();
  const form = new SearchForm(app, page);

  await form.search();
  await app.expectMessage('Where do you want to leave from?');
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.search();
  await app.expectMessage('Where do you want to go?');
  await form.chooseAirport('To', /Hanoi.*HAN/);
  await form.search();
  await app.expectMessage('When do you want to leave?');
  await form.chooseDays(wayOut);
  await form.search();
  await app.expectMessage('When do you want to come back?');
  // Four incomplete searches were started, and none of them may have reached the server.
  expect(sandbox.requests(SEARCH)).toHaveLength(0);

  // A message that a sheet asks for lies above it, also after others.
  await app.button(/^Travellers/).click();
  await page.getByRole('link', { name: /^Special assistance/ }).click();
  const message = page.getByRole('dialog', { name: /^Special assistance/ });
  await message.getByRole('button', { name: 'Close' }).click();
  await expect(message).toBeHidden();
});

test('two adults, a child and an infant search there and back', async ({ app, page, sandbox }) => {
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.chooseAirport('From', /Da Nang.*DAD/);
  await form.chooseAirport('To', /Hanoi.*HAN/);
  await form.chooseDays(wayOut, wayBack);

  await app.button(/^Travellers/).click();
  // The form begins with one adult, so one step for each type makes two adults, a child and an
  // infant: `ADT:2,CHD:1,INF:1` in the request.
  for (const type of ['Adult', 'Child', 'Infant']) await app.button(`Increase: ${type}`).click();
  await app.button('Continue').click();
  await expect(app.button(/2 Adults, 1 Child, 1 Infant/)).toBeVisible();
  // The small letters and the space at the end are meant to be there: the code has to be sent as
  // `SUMMER`.
  await page.getByLabel('Promotion code').fill('summer ');
  await form.search();

  await expect(page.getByText('The code SUMMER doesn’t lower the price')).toBeVisible();
  const requests = sandbox.requests(SEARCH);
  // A search asks once for each cabin class. The classes are sorted because the order of the
  // requests doesn't matter.
  expect(requests.map(({ query }) => query.cabinClass).sort()).toEqual(['C', 'Y']);
  for (const { query } of requests) {
    expect(query).toMatchObject({
      cityPair: 'DAD-HAN',
      departure: wayOut.format('YYYY-MM-DD'),
      return: wayBack.format('YYYY-MM-DD'),
      currency: 'USD',
      promoCode: 'SUMMER',
      passengerCounts: 'ADT:2,CHD:1,INF:1',
    });
  }
});

test('a search that takes long is taken back by a step back, and the form is as it was', async ({
  app,
  page,
  sandbox,
}) => {
  const form = new SearchForm(app, page);
  await app.openHome();
  await form.chooseAirport('To', /Hanoi.*HAN/);
  await form.chooseDays(wayOut, wayBack);
  // The answer stays back until the returned function is called, which leaves time to step back
  // during the search.
  const answer = sandbox.hold(SEARCH);
  await form.search();
  // The request has to be on its way before the step back; otherwise there would be nothing to
  // take back.
  await expect.poll(() => sandbox.requests(SEARCH).length).toBeGreaterThan(0);
  await page.goBack();
  // The answer now comes too late, and must not pull the traveller away from the home page.
  answer();
  await expect(app.home).toBeVisible();
  await expect(page.getByText(/Hanoi/).first()).toBeVisible();
  const flights = page.getByText('Choose your flight').first();
  await pressUntil(() => flights.isVisible(), app.button('Search flights'));
});

test('fares on days are in the chosen currency or not there; one that is no longer sold is given up', async ({
  app,
  page,
  sandbox,
}) => {
  const { data: currencies } = await (await page.request.get(`${sandbox.url}/mobile/currencies`)).json();
  const trip = new SeveralStops(app, page);
  const day = app.calendarDay(wayBack);
  await app.openHome();
  await trip.start();
  await trip.enter(1, { from: /Da Nang.*DAD/, to: /Ho Chi Minh.*SGN/, day: wayOut });

  // Holds back only requests that name the available dates and then VND; all others are answered
  // as usual.
  const answer = sandbox.hold(/availableDates.*VND/);
  await app.button(/^Currency/).click();
  await page.getByRole('radio', { name: /VND/ }).click();
  await app.button('Continue').click();
  await trip
    .flight(1)
    .getByRole('button', { name: /^Departure/ })
    .click();
  // The pattern ends after the year, so a name such as “Friday 12, June 2026” fits, and one with a
  // price behind it doesn't. While the new fares are missing, the old ones must not be shown in
  // their place.
  await expect(day).toHaveAccessibleName(/^\w+ \d+, \w+ \d{4}$/);
  answer();
  await expect(day).toHaveAccessibleName(/, ₫ [\d.]+M, /);

  // The sandbox's own list without VND, so that nothing but the chosen currency is missing from
  // it.
  const stillSold = currencies.filter(({ code }: { code: string }) => code !== 'VND');
  sandbox.answer({ path: /currencies/, body: { data: stillSold } });
  await app.openHome();
  // Only the list of the traveller's own country says that.
  await expect(app.button('Currency: VND')).toBeVisible();
  await page.context().grantPermissions(['geolocation']);
  // The first opening above had no position and kept VND. Only the next one, with a position, may
  // give the currency up.
  await page.context().setGeolocation({ latitude: 16.05, longitude: 108.2 });
  await app.openHome();
  await expect(app.button('Currency: USD')).toBeVisible();
});

test.describe('on a device that travels', () => {
  // The time zone is set by the journey itself.
  test.use({ timezoneId: '' });

  test('a day that was chosen stays that day after landing', async ({ app, page, sandbox }) => {
    const device = await page.context().newCDPSession(page);
    // The browser's own protocol can change the zone while the page stays open, whereas the test
    // option is fixed when the context is made.
    const land = (timezoneId: string) => device.send('Emulation.setTimezoneOverride', { timezoneId });
    await land('Pacific/Auckland');
    await app.openHome();
    const form = new SearchForm(app, page);
    await form.enter(/Da Nang.*DAD/, /Hanoi.*HAN/, wayOut, wayBack);
    // Midnight in Auckland on the 20th is still the 19th in Honolulu. A day kept as a moment in
    // time would therefore be sent as the day before.
    await land('Pacific/Honolulu');
    await form.search();
    await expect(page.getByText('Choose your flight').first()).toBeVisible();
    expect(sandbox.requests(SEARCH)[0]?.query).toMatchObject({
      departure: wayOut.format('YYYY-MM-DD'),
      return: wayBack.format('YYYY-MM-DD'),
    });
  });
});
