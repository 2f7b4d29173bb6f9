/*
 * Walks through the messages, the news, the destinations, the help pages and the notices at
 * start-up, and checks what a traveller sees after each step. The sandbox stands in for the
 * airline's server: an answer, a parameter or a route is set before the step that asks for it,
 * because a page that is already loaded would not show the change. Locators are looked up afresh
 * at each use, so one that was made early still works after going back or reloading. Steps back
 * count browser history entries, so opening one page more or less in a test changes where
 * page.goBack() ends.
 */
import { expect, test } from './helpers/app';
import { watchMoves } from './helpers/moves';
import { dayFromNow, SearchForm } from './helpers/searchForm';

test('reads a message, which stays read, and follows it to the news', async ({ app, page }) => {
  await app.openHome();
  await app.button('Messages').click();
  // The name holds the prefix "Unread: ", so this locator stops matching once the message counts
  // as read.
  const message = page.getByRole('link', { name: 'Unread: New: direct flights to Copenhagen' });
  await message.click();
  await expect(page.getByRole('heading', { name: 'Around Marenne' })).toBeVisible();
  await page.goBack();
  // Without exact, the name would match as a part of "Unread: New: direct flights to Copenhagen"
  // too, and an unread message would pass.
  await expect(
    page.getByRole('link', { name: 'New: direct flights to Copenhagen', exact: true }),
  ).toBeVisible();

  // A reload drops what was held in memory alone, so the read mark must come from something that
  // outlasts the page.
  await page.reload();
  await expect(app.home).toBeVisible();
  await app.button('Messages').click();
  await expect(
    page.getByRole('link', { name: 'New: direct flights to Copenhagen', exact: true }),
  ).toBeVisible();
});

test('a message leads to what its link names, or to where that begins; one without a page can still be read', async ({
  app,
  page,
  sandbox,
}) => {
  // Pairs of a link and the text expected after pressing its message. The position becomes the
  // message's id and title, so the last pair, whose link leads to no page, expects its own title:
  // position 5 gives "Message 5".
  const ends = [
    ['MyFlight/From', 'Find your booking'],
    ['FlightStatusScreen', 'By route'],
    ['Booking/Flights', 'Search flights'],
    ['News/NewsDetail', 'Latest'],
    ['CreatePass', 'JOIN'],
    ['Nowhere', 'Message 5'],
  ] as const;
  const createdAt = new Date().toISOString();
  const data = ends.map(([actionLink], id) => {
    const text = { languageCode: 'en-US', title: `Message ${id}`, message: 'Read on.' };
    return {
      id: `${id}`,
      createdAt,
      localizedInfo: [{ ...text, actionLinkType: 'in_app_route', actionLink }],
    };
  });
  sandbox.answer({ path: '/mobile/pushNotifications', body: { data } });
  for (const [id, [, text]] of ends.entries()) {
    await app.openHome();
    await app.button('Messages').click();
    await page.getByRole('link', { name: `Message ${id}` }).click();
    // Ids 0 to 4 leave the list for another page, so no unread link may show first. Id 5 stays
    // among the messages, where one must be visible.
    await expect(page.getByRole('link', { name: /^Unread/ }).first()).toBeVisible({ visible: id > 4 });
    // Pages further down the stack can hold the same text, so the last match is taken, and it has
    // to be on the screen, not just in the document.
    await expect(page.getByText(text, { exact: true }).last()).toBeInViewport();
  }
});

test('messages stand still while they come, or a press would open another one', async ({
  app,
  page,
  sandbox,
}) => {
  // Whatever matches this path arrives 1.5 seconds late, long enough for the list to be laid out
  // without it and to shift if no room was kept.
  sandbox.answer({ path: /RenderedHtml/, delayMs: 1500 });
  // Watching begins before the app opens; the returned function is called at the end to get the
  // moves seen until then.
  const moved = await watchMoves(page);
  await app.openHome();
  await app.button('Messages').click();
  // This text has to be there before the moves are read, or the list would be judged while its
  // contents are still on their way.
  await expect(page.getByText('four times a week')).toBeVisible();
  expect(await moved()).toEqual([]);
});

test('finds all news in the menu, reads an article and goes back to the others', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  await app.button('News').click();
  await page.getByText('All news').click();
  const last = page.getByRole('link', { name: 'Twelve new pilots from the coast' });
  await expect(last).toBeVisible();
  // The button shows that the banners are there, which the press at bare coordinates below cannot
  // wait for by itself.
  await expect(app.button('Stop the moving pictures')).toBeVisible();
  // The banners turn by themselves, so the press takes whichever is there by now.
  await page.mouse.click(200, 150);
  await expect(page.getByRole('heading', { name: 'Read on' })).toBeVisible();
  await page.goBack();
  await last.click();
  await expect(page.getByText('received their wings')).toBeVisible();
  await page.goBack();
  await expect(page.getByRole('heading', { name: 'Latest' })).toBeVisible();
});

test('an article opens among the news by a link that names the news as well', async ({ app, page }) => {
  // Registered before the app opens, so that the first request for posts already passes through
  // here. The real answer is fetched and keeps its status and headers; just the link names in its
  // body change. The quotes in the search text limit the change to whole strings.
  await page.route(/\/posts$/, async (route) => {
    const response = await route.fetch();
    const body = (await response.text()).replaceAll('"NewsDetail"', '"News/NewsDetail"');
    await route.fulfill({ response, body });
  });
  await app.openHome();
  await app.home.click();
  await app.button('News').click();
  await page.getByText('All news').click();
  await page.getByRole('link', { name: 'Twelve new pilots from the coast' }).click();
  await expect(page.getByText('received their wings')).toBeVisible();
});

test('the tabs say where the traveller is, and cover nothing of the page', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  await app.button('News').click();
  await page.getByText('All news').click();
  const last = page.getByRole('link', { name: 'Twelve new pilots from the coast' });
  await expect(last).toBeVisible();
  // The page may grow while it is scrolled, so scrolling and measuring are repeated together until
  // the link fits above the tabs. With tabs beginning at 640, a link at 560 that is 70 high ends
  // at 630 and passes.
  await expect(async () => {
    await page.mouse.wheel(0, 5000);
    const tabsBegin = (await page.getByRole('tablist').boundingBox())?.y;
    const { y = 0, height = 0 } = (await last.boundingBox()) ?? {};
    expect(y + height).toBeLessThanOrEqual(tabsBegin ?? 0);
  }).toPass();
  // The news was reached from home, so that tab stays the selected one.
  await expect(page.getByRole('tab', { name: 'Home', selected: true })).toBeVisible();
});

test('back from a page that was opened from another tab stays in the app', async ({ app, page }) => {
  await app.openHome();
  await page.getByRole('tab', { name: 'Check-in' }).click();
  await expect(page.getByRole('textbox', { name: /Booking code/ })).toBeVisible();
  await app.home.last().click();
  await app.button('Destinations').click();
  await expect(page.getByRole('heading', { name: 'Where would you like to go?' })).toBeVisible();
  // The destinations were opened after a change of tab, so this step back has to find an entry of
  // the app in the history.
  await page.goBack();
  await expect(app.home.first()).toBeVisible();
});

test('finds the answer to a question', async ({ app, page }) => {
  // On a screen this small, being in the viewport is a real demand on the section that was
  // pressed.
  await page.setViewportSize({ width: 360, height: 640 });
  await app.openHome();
  await app.home.click();
  await app.button('Good to know').click();
  await expect(page.getByText('Check-in times').last()).toBeInViewport();
  await page.getByText('Questions and answers').last().click();
  await page.getByRole('link', { name: 'Baggage' }).click();
  await app.button(/Can I take liquids on board/).click();
  await expect(page.getByText(/100 ml/)).toBeVisible();
});

test.describe('the first start', () => {
  // Applies to the tests of this group alone; the others run with the helper's own setting.
  test.use({ invitesToSignIn: true });

  test('greets with the club once, and invites to log in afterwards', async ({ app, page, sandbox }) => {
    sandbox.setParameter('feature_onboarding', { enabled: true });
    // The greeting comes before home, so this test can't use openHome.
    await app.open();
    await expect(page.getByText(/All your trips in one place/)).toBeVisible();
    await page.getByRole('link', { name: 'Close' }).click();
    await expect(app.home).toBeVisible();
    // Waits until the flag is stored. A reload before that could bring the greeting back instead
    // of the invitation to log in.
    await app.expectKept('root', '"shownOnboarding":true');
    await page.reload();
    const password = page.getByRole('textbox', { name: 'Password' });
    await expect(password).toBeVisible();

    // A message about the account invites in the same way.
    const trips = {
      title: 'Your trip',
      message: 'Soon',
      actionLinkType: 'in_app_route',
      actionLink: 'User/HistoryFlight',
    };
    const createdAt = '2026-01-05T02:00:00.000Z';
    const data = [{ id: '1', createdAt, localizedInfo: [{ languageCode: 'en-US', ...trips }] }];
    sandbox.answer({ path: '/mobile/pushNotifications', body: { data } });
    await page.keyboard.press('Escape');
    // The form is already open from the start of the app. It must be gone first, or the last check
    // would pass without the message doing anything.
    await expect(password).toBeHidden();
    await app.button('Messages').click();
    await page.getByRole('link', { name: /Your trip/ }).click();
    await expect(password).toBeVisible();
  });
});

test('a place without a known fare names no price, and its flights can be found; the search at home stays as filled in', async ({
  app,
  page,
  sandbox,
}) => {
  const DESTINATIONS = '/mobile/destinations';
  await app.openHome();
  const form = new SearchForm(app, page);
  await form.chooseAirport('From', /Da Nang/);
  await form.chooseAirport('To', /Hanoi/);
  const filledIn = app.button('To Hanoi (HAN)');
  await expect(filledIn).toBeVisible();
  const dayOut = dayFromNow(20);
  await form.chooseDays(dayOut, dayFromNow(24));

  const asked = `${sandbox.url}${DESTINATIONS}?departureAirport=DAD&currencyCode=USD&adultCount=1`;
  // Asked for before the path gets its replacement below, because the place without a price is
  // built from the first entry of this genuine answer.
  const { data } = await (await page.request.get(asked)).json();
  // Nobody flies there on the day that was filled in.
  const availableDates = [dayFromNow(0).format('YYYY-MM-DD')];
  // Today is the one day on offer, so day 20, which the form holds, can't be taken over for this
  // search.
  sandbox.answer({ path: /availableDates.*SGN/, body: { data: { availableDates, baseFares: {} } } });
  const unpriced = { ...data[0], departureLowestFareOption: null, returnLowestFareOption: null };
  // The null entry must not keep the place after it from being listed.
  sandbox.answer({ path: DESTINATIONS, body: { data: [null, unpriced] } });
  await app.openFromMenu('Destinations');
  const place = app.destination(new RegExp(`^${data[0].article.contents[0].title}`));
  await expect(place).not.toContainText(/USD|0\.00/);
  await place.click();
  await expect(app.button('Find flights')).toBeVisible();
  await expect(page.getByText(/USD 0/)).toHaveCount(0);
  // One step back for each page named: the destination, then the list of destinations.
  for (const _ of ['destination', 'destinations']) await page.goBack();
  await expect(filledIn).toBeVisible();

  await app.openFromMenu('Destinations');
  await place.click();
  await app.button('Find flights').click();
  await expect(page.getByRole('heading', { name: 'Outbound', exact: true })).toBeVisible();
  for (const _ of ['flights', 'destination', 'destinations']) await page.goBack();
  await expect(filledIn).toBeVisible();
  // Finding flights from the destination's page went through other days, yet the form at home must
  // still hold day 20.
  await expect(page.getByRole('group', { name: 'Departure' })).toContainText(dayOut.format('DD MMM YYYY'));
});

test('an announcement whose picture is gone covers nothing', async ({ app, page, sandbox }) => {
  const image = `${sandbox.url}/pictures/gone.png`;
  sandbox.setParameter('feature_homescreen_launch_popup', { enabled: true, image });
  // The wait starts before the app opens, since the answer could otherwise pass unnoticed; it is
  // awaited afterwards.
  const gone = page.waitForResponse(image);
  await app.openHome();
  await gone;
  // A count of zero holds at once, before a dialog had a chance to appear, so the check needs this
  // pause.
  await page.waitForTimeout(2000);
  await expect(page.getByRole('dialog')).toHaveCount(0);
  await expect(app.button('Search flights')).toBeVisible();
});

test('an app that has been open since yesterday shows the offers of today', async ({
  app,
  page,
  sandbox,
}) => {
  // The clock has to be installed before the page loads, so that the app's dates and timers run on
  // it from the start.
  await page.clock.install();
  await app.openHome();
  const posts = () => sandbox.requests('/mobile/modules/Page_Home-1/posts').length;
  await expect.poll(posts).toBeGreaterThan(0);
  // Late requests of the first load would otherwise be counted as those of the new day.
  await page.waitForLoadState('networkidle');
  const before = posts();
  await app.passTime(24 * 3_600_000);
  // "01:00" is one minute, which lets timers that became due around the change of day fire.
  await page.clock.fastForward('01:00');
  await expect.poll(posts).toBeGreaterThan(before);
});
