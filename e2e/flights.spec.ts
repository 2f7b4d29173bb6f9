/*
 * Searches flights between two cities and checks prices, the order of the two ways, the loading of
 * further days, swipes and an interrupted step to the passengers. What the screen shows is held
 * against the sandbox: its price function gives the expected totals, and its record of requests
 * tells how often the app asked. Flights are named by their position in the day's list, counted
 * from 0, so the tests rely on the order of the timetable.
 */
import { priceOf } from '../sandbox/flights/pricing';
import { expect, test, tick } from './helpers/app';
import { FlightLists } from './helpers/flightLists';
import { dayFromNow, SearchForm } from './helpers/searchForm';

const DA_NANG = /Da Nang.*DAD/;
const SAIGON = /Ho Chi Minh.*SGN/;
const MORE_DAYS = '/RESTv1/travelOptions';

test('the total follows each choice and equals what the airline charges', async ({ app, page, sandbox }) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(DA_NANG, SAIGON, dayFromNow(20), dayFromNow(24));
  const lists = new FlightLists(app, page);
  // Repeats the app's own search, as its answer holds the booking keys from which the prices are
  // worked out.
  const answers = await (await page.request.get(sandbox.url + lastSearch(sandbox))).json();
  // Finds the key of a fare by city pair, day, position among that day's flights and fare family.
  // The position must mean the same flight as in the list on the screen.
  const fareKey = (cityPair: string, day: string, position: number, family: string) => {
    const flights = answers.filter(
      (option: { cityPair: { identifier: string }; departureDate: string }) =>
        option.cityPair.identifier === cityPair && option.departureDate === day,
    );
    return flights[position].fareOptions.find(
      ({ fareType }: { fareType: { identifier: string } }) => fareType.identifier === family,
    ).bookingKey as string;
  };
  const price = (bookingKey: string) =>
    priceOf(bookingKey, { adult: 1, child: 0, infant: 0 })?.totalAmount ?? 0;
  const out = price(fareKey('DAD-SGN', dayFromNow(20).format('YYYY-MM-DD'), 0, 'Plus'));
  const back = price(fareKey('SGN-DAD', dayFromNow(24).format('YYYY-MM-DD'), 1, 'Light'));

  // A press on a flight's times shows its fares, too.
  await page
    .getByText(/^\d\d:\d\d$/)
    .first()
    .click();
  await tick(lists.fare('Plus'));
  // The total follows the choice with some delay, so it is polled; 2 digits allow a difference of
  // less than half a cent.
  await expect.poll(() => lists.total()).toBeCloseTo(out, 2);
  await app.goOn();
  await lists.choose(1, 'Light');
  await expect.poll(() => lists.total()).toBeCloseTo(out + back, 2);
  await app.goOn();
  await expect(page.getByText('Who is travelling?')).toBeVisible();
});

test('a way back that leaves before the way out arrives is refused, also after a change', async ({
  app,
  page,
}) => {
  const sameDay = dayFromNow(20);
  await app.openHome();
  await new SearchForm(app, page).findFlights(DA_NANG, SAIGON, sameDay, sameDay);
  const lists = new FlightLists(app, page);
  const refusal = page.getByText('Your return flight leaves too soon');

  // The last flight of the day arrives after the first one back has left.
  await lists.choose(4, 'Flex');
  await app.goOn();
  await expect(page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();
  // On the same day the first flight back is refused as soon as it is pressed, before any fare is
  // chosen.
  await lists.flight(0).click();
  await expect(refusal).toBeVisible();
  await app.button('Close').click();

  await app.button('Back').click();
  await lists.choose(0, 'Flex');
  await app.goOn();
  // This pair is allowed. Changing the way out to the last flight afterwards leaves the chosen way
  // back in place, so the refusal has to come from Continue, without another press on a flight.
  await lists.choose(2, 'Flex');
  await app.button('Back').click();
  await lists.choose(4, 'Flex');
  await app.goOn();
  await expect(page.getByRole('heading', { name: 'Return', exact: true })).toBeVisible();
  await app.goOn();
  await expect(refusal).toBeVisible();
});

test('a day outside the first days loads once, and asks again after a failure', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(DA_NANG, SAIGON, dayFromNow(20), dayFromNow(32));
  const lists = new FlightLists(app, page);
  const before = sandbox.requests(MORE_DAYS).length;
  // Counted from here on, so that the requests of the search itself don't matter.
  const loads = () => sandbox.requests(MORE_DAYS).length - before;

  const lastKnownDay = 5;
  // Five days onwards came with the first search and must cause no request; the sixth is the first
  // to be loaded.
  for (let day = 0; day < lastKnownDay; day += 1) await lists.turnTo('Next day');
  expect(loads()).toBe(0);

  // Without a number of times the failure lasts until clearAnswers, so repeats by the app fail as
  // well.
  sandbox.answer({ path: MORE_DAYS, status: 500 });
  await lists.turnTo('Next day');
  await expect(page.getByText('That didn’t work. Please try again.')).toBeVisible();
  // Holds however many requests one attempt takes, so the counts below don't depend on it.
  const asked = loads();
  expect(asked).toBeGreaterThan(0);

  sandbox.clearAnswers();
  await lists.turnTo('Previous day');
  await lists.turnTo('Next day');
  await expect(lists.flight(0)).toBeVisible();
  // Returning to the failed day asks anew: if the failed attempt took 1 request, there are 2 now.
  expect(loads()).toBe(2 * asked);

  await lists.turnTo('Previous day');
  await lists.turnTo('Next day');
  await expect(lists.flight(0)).toBeVisible();
  // The day has been loaded, so leaving it and coming back adds nothing.
  expect(loads()).toBe(2 * asked);
});

test('a swipe turns to the next day and back, and never leaves the booking', async ({ app, page }) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(DA_NANG, SAIGON, dayFromNow(20), dayFromNow(24));
  const lists = new FlightLists(app, page);
  const expectDay = (days: number) =>
    expect(page.getByRole('tab', { selected: true })).toContainText(dayFromNow(days).format('DD MMM'));

  await expect(lists.flight(0)).toBeVisible();
  await lists.swipe('next');
  await expectDay(21);
  await lists.swipe('previous');
  await expectDay(20);
  // A second swipe back goes to the day before the one searched for. If it counted as the
  // browser's way back, the list would be left here.
  await lists.swipe('previous');
  await expectDay(19);
});

/**
 * Rebuilds path and query of the first recorded request with cabin class Y, so it can be sent
 * again.
 */
function lastSearch(sandbox: { requests(path: string): { query: Record<string, string> }[] }): string {
  const query = sandbox.requests(MORE_DAYS).find(({ query: { cabinClass } }) => cabinClass === 'Y')?.query;
  return `${MORE_DAYS}?${new URLSearchParams(query)}`;
}

test('whoever goes back while an answer is awaited stays there; without a way to pay the question can be repeated', async ({
  app,
  page,
  sandbox,
}) => {
  const WAYS_TO_PAY = '/mobile/paymentMethods';
  const flights = new FlightLists(app, page);
  const search = new SearchForm(app, page);
  await app.openHome();
  await search.findFlights(DA_NANG, SAIGON, dayFromNow(20));
  await flights.choose(0, 'Light');
  // Holds back the first answer until the returned function is called.
  const answer = sandbox.hold(WAYS_TO_PAY, { times: 1 });
  await app.goOn();
  // The request must be under way before going back, or there would be no late answer to test.
  await expect.poll(() => sandbox.requests(WAYS_TO_PAY).length).toBe(1);
  await page.goBack();
  // Nothing lies over home while the answer is on its way.
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  answer();
  // Once the answer has gone out, the search at home must still be usable; had the app moved on to
  // the passengers, the next step would fail.
  await expect.poll(() => sandbox.requests(WAYS_TO_PAY)[0]?.status).toBe(200);
  await search.search();

  await flights.choose(0, 'Light');
  // An empty list arrives once as a successful answer, and the repeated question gets the real
  // ways to pay.
  sandbox.answer({ path: WAYS_TO_PAY, times: 1, body: { data: [] } });
  await app.goOn();
  await expect(page.getByText('We could not find out how this trip can be paid.')).toBeVisible();
  await app.button('Try again').click();
  await expect(page.getByText('Where shall we send your booking?')).toBeVisible();
});
