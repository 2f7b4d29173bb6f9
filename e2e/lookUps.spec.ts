/*
 * Looks things up as a traveller would: flights, parcels, places and bookings. The answers come
 * from the sandbox, either its own or ones that a test puts in place before the page asks for
 * them. Times are worked out from the present moment, so the flights are in the air or about to
 * leave whenever the tests run. Several tests go on from what was found, to see that the next page
 * takes over the same day, price or name.
 */
import { expect, test, withAccounts } from './helpers/app';
import { lookUp } from './helpers/bookingLookup';

const minutesIn = (text = '') => {
  // Reads a duration from the end of a text: “1 h 20 min” gives 80 and “45 min” gives 45. A part
  // that is missing counts as 0, and so does a text without any duration.
  const [, hours = 0, minutes = 0] = /(?:(\d+) h)? ?(?:(\d+) min)?$/.exec(text) ?? [];
  return Number(hours) * 60 + Number(minutes);
};

test('sees how late a flight in the air is, and when it lands', async ({ app, page }) => {
  await app.openHome();
  await app.openFromMenu('Flight status');
  await expect(page.getByRole('heading', { name: 'Is your flight on time?' })).toBeVisible();
  // Searches with nothing chosen, to see that the app asks for the airport.
  await app.button('Search').click();
  await expect(page.getByText(/choose where the flight leaves/)).toBeVisible();
  await app.button('Close').click();

  await app.button('From').click();
  await page.getByText('Da Nang - DAD').click();
  await app.button('To').click();
  await page.getByText('Busan - PUS').click();
  await app.button('Search').click();
  await page.getByRole('link', { name: /MQ414.*Left.*Lands/ }).click();

  // Busan is two hours ahead: 16:45 to 23:00 are 4 h 15 min.
  // The list below says it, too.
  await expect(page.getByText('30 min later than planned')).toHaveCount(4);
  const elapsed = await page.getByText(/^Elapsed: /).textContent();
  const remaining = await page.getByText(/^Remaining: /).textContent();
  // 16:45 to 23:00 are 375 minutes on the clocks; less the two hours between the places, 255
  // remain. One minute of difference is allowed, since the two texts are read one after the other
  // and a minute may turn in between.
  expect(Math.abs(minutesIn(elapsed ?? '') + minutesIn(remaining ?? '') - 255)).toBeLessThan(2);
  await expect(page.getByText(/^In the air, arriving in/)).toBeVisible();
  await page.goBack();
  await expect(page.getByText('From DAD - To PUS')).toBeVisible();
});

test('what the airline places on home leads on from there', async ({ app, page, sandbox }) => {
  const { locator } = sandbox.book({ days: [1] });
  const { data: pages } = await (await page.request.get(`${sandbox.url}/mobile/pages`)).json();
  const home = pages.find(({ code }: { code: string }) => code === 'Page_Home');
  // Gathers the modules of every page, as those tried here need not be on home.
  const slots = pages.flatMap(({ pageModules }: typeof home) => pageModules);
  // The keys are the codes of the modules. Each function uses the module as it stands on home and
  // checks where it leads.
  const modules = {
    ModuleFlightStatusForm: async () => {
      await page.getByRole('tab', { name: 'Flight number' }).click();
      await page.getByRole('textbox', { name: 'Flight number' }).fill('118');
      await app.button('Search').last().click();
      await expect(page.getByText('Marenne Air 118')).toBeVisible();
    },
    ModuleForm: async () => {
      await lookUp(app, locator);
      await expect(page.getByText('Paid', { exact: true })).toBeVisible();
    },
    CheckIn: async () => {
      await lookUp(app, locator, 'Tran', 'Continue');
      await expect(page.getByRole('radio', { name: /^Flight number:/ })).toBeVisible();
    },
    DestinationSuggestions: async () => {
      await page.getByRole('link', { name: /Hanoi/ }).click();
      await expect(app.button('Find flights')).toBeVisible();
    },
  };
  for (const [code, leadsOn] of Object.entries(modules)) {
    // Leaves home with the modules of one code. `home` is part of `pages`, so the answer below
    // carries the change, and it has to be set before home opens again.
    home.pageModules = slots.filter(({ module }: (typeof slots)[0]) => module.variantCode === code);
    sandbox.answer({ path: '/mobile/pages', body: { data: pages } });
    await app.openHome();
    await leadsOn();
  }
});

test('follows a parcel, and hears of a number that nobody knows', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  await app.button('Good to know').click();
  await page.getByText('Cargo tracking').last().click();
  const waybill = page.getByLabel('Airway Bill Number');
  // Typed with the prefix and a space at the end, as a pasted number may be. The next one comes
  // without either.
  await waybill.fill('888-12345675 ');
  await app.button('Search').click();
  await expect(page.getByText('Ready to be collected')).toBeVisible();
  await waybill.fill('12345676');
  await app.button('Search').click();
  await expect(page.getByText(/no shipment with this number/)).toBeVisible();
  // The result of the first number must not stay beside the message about the second.
  await expect(page.getByText('Ready to be collected')).toBeHidden();
});

test('goes from a place to its flights, for the same price, days and travellers', async ({
  app,
  page,
  sandbox,
}) => {
  // Fails once, so that “Try again” gets the real list.
  sandbox.answer({ path: '/mobile/destinations', status: 500, times: 1 });
  await app.openHome();
  await app.openFromMenu('Destinations');
  await app.button('Close').click();
  await app.button('Try again').click();
  await expect(page.getByRole('link', { name: /Phu Quoc/ })).toBeVisible();
  // The choice may be drawn as a button or as a radio button; either will do.
  await app
    .button('One way')
    .or(page.getByRole('radio', { name: 'One way' }))
    .click();
  // From one adult to two, which the list of flights has to repeat below.
  await app.button('Increase: Adult').click();
  await app.button('Search').click();
  const place = page.getByRole('link', { name: /Hanoi/ });
  await expect(place).toContainText('From USD');
  // The prices stay those from Da Nang until the search is pressed again.
  await app.button(/^Flying from/).click();
  await page.getByText('Hanoi').last().click();
  await app.button('Continue').click();
  await place.click();
  await expect(page.getByText('Da Nang (DAD)').last()).toBeVisible();
  // Keeps the number alone, to find it again with a “$” before it. Without a match it is
  // undefined, and the check at the end fails for want of such a text.
  const price = /USD ([\d.]+)/.exec((await page.getByText(/Just from USD/).textContent()) ?? '')?.[1];
  // The two digits at the start of the date, which the chosen tab has to show among the flights.
  const day = /^\d\d/.exec(
    (await page
      .getByText(/^\d\d \w{3} \d{4}$/)
      .last()
      .textContent()) ?? '',
  )?.[0];
  await app.button('Find flights').click();

  await expect(page.getByText('ONE-WAY TRIP | 2 Adults')).toBeVisible();
  await expect(page.getByText('To Hanoi (HAN)')).toBeVisible();
  await expect(page.getByRole('tab', { selected: true })).toContainText(`${day} `);
  await expect(page.getByText(`$${price}`).first()).toBeVisible();
});

test.describe('who is signed in', () => {
  withAccounts();

  test('keeps places for later', async ({ app, page }) => {
    await app.openSignedIn();
    await expect(page.getByRole('dialog')).toBeHidden();
    await app.home.click();
    await page.getByText('Destinations').last().click();
    await page.getByRole('checkbox', { name: /Hanoi/ }).click();
    await page.getByRole('radio', { name: '1 favourite' }).click();
    // Among the favourites the name is in capitals, and the pattern heeds them, so it finds the
    // card of that list.
    await expect(page.getByRole('link', { name: /HANOI/ })).toContainText('Hanoi (HAN)');
    // Takes away the one favourite, and the empty list has to explain itself.
    await page.getByRole('checkbox', { name: /HANOI/ }).click();
    await expect(page.getByText(/Press the heart/)).toBeVisible();
  });
});

test('a flight’s page goes on with the clock, by the planned time where no other is known', async ({
  app,
  page,
  sandbox,
}) => {
  const minutes = (count: number) => new Date(Date.now() + count * 60_000).toISOString();
  // The local time is the same moment cut to 19 characters, with a space for the “T”:
  // 2030-01-01T10:00:00.000Z becomes 2030-01-01 10:00:00.
  const planned = (count: number) => ({
    scheduledTime: minutes(count),
    localScheduledTime: minutes(count).slice(0, 19).replace('T', ' '),
  });
  // No estimate is known: the departure has empty ones and the arrival has none at all. The page
  // has to fall back on the planned times, 30 and 120 minutes ahead.
  const leg = {
    departure: { airport: { code: 'DAD', name: 'Da Nang' }, localEstimatedTime: null, estimatedTime: null },
    arrival: { airport: { code: 'SGN', name: 'Ho Chi Minh City' } },
    flightLeg: { departure: planned(30), arrival: planned(120) },
  };
  const flight = { airlineCode: { code: 'MQ' }, flightNumber: '118', legs: [leg] };
  // An empty entry and a flight without legs come first; neither may keep the real flight from
  // being found.
  sandbox.answer({ path: '/mobile/flightStatuses', body: { data: [null, { legs: [] }, flight] } });
  // The clock has to be in place before the page loads, so that the page's timers run on it.
  await page.clock.install();
  await app.openHome();
  await app.openFromMenu('Flight status');
  await expect(page.getByRole('heading', { name: 'Is your flight on time?' })).toBeVisible();
  await app.button('From').click();
  // Travellers call the place by this name.
  await page.getByRole('textbox').last().fill('saigon');
  await page.getByText('Ho Chi Minh City - SGN').click();
  await page.getByRole('tab', { name: 'Flight number' }).click();
  // The zero in front must not matter: the flight is numbered 118.
  await page.getByRole('textbox', { name: 'Flight number' }).fill('0118');
  await app.button('Search').last().click();
  // A minute may have passed since the times were worked out, hence 29 or 30.
  await expect(page.getByText(/^Leaves in (29|30) min$/)).toBeVisible();
  // The planned departure at 30 is now past and the landing at 120 is about 80 minutes away, so
  // the page has to say “1 h”. The minute added below lets the page's timers run.
  await app.passTime(40 * 60_000);
  await page.clock.fastForward('01:00');
  await expect(page.getByText(/^In the air, arriving in 1 h/)).toBeVisible();
  await expect(page.getByText(/NaN/)).toHaveCount(0);

  // By the time when it should have landed, it is an hour late.
  const landing = { localEstimatedTime: planned(140).localScheduledTime, estimatedTime: minutes(140) };
  // Copies the leg and its arrival, so the planned times stay and just the estimates are added.
  const late = { ...leg, arrival: { ...leg.arrival, ...landing } };
  // The earlier answer for the same path has to go before the late flight takes its place.
  sandbox.clearAnswers();
  sandbox.answer({ path: '/mobile/flightStatuses', body: { data: [{ ...flight, legs: [late] }] } });
  await app.passTime(85 * 60_000);
  await page.clock.fastForward('01:00');
  await expect(page.getByText(/^In the air, arriving in 5\d min$/)).toBeVisible();
});

test('“Müller” finds what is booked as “Mueller”, and the other way round', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ days: [1] });
  const [booking] = sandbox.reservations();
  // The “&” after the name ends it, so the pattern fits just this one spelling.
  const path = (name: string) => new RegExp(`/reservations\\?.*passengerLastName=${name}&`);
  // What is typed, the spelling under which the booking is found, and the button, which also
  // decides between looking up a booking and checking in.
  for (const [typed, booked, action] of [
    ['Müller', 'MUELLER', 'Search'],
    ['Mueller', 'MULLER', 'Search'],
    ['Müller', 'MUELLER', 'Continue'],
  ] as const) {
    // A search with another spelling doesn't get this answer, so the app has to come to the booked
    // one by itself.
    sandbox.answer({ path: path(booked), body: { data: booking } });
    // The departures under this spelling are an empty list, which is not yet a booking; the app
    // has to look further.
    sandbox.answer({ path: /departures\?.*=MUELLER&/, body: [] });
    await app.openHome();
    await page.getByRole('tab', { name: action === 'Search' ? 'My booking' : 'Check-in' }).click();
    await lookUp(app, locator, typed, action);
    // The first heading belongs to a booking, the second to the check-in; each round reaches one
    // of them.
    await expect(page.getByText(/^Your journey$|^Choose$/).first()).toBeVisible();
    // Otherwise the answers of this round would still be there for the next spelling.
    sandbox.clearAnswers();
  }
});
