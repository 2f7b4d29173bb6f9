import { expect, test } from './app';
import { lookUp } from './bookingLookup';
import { FlightLists } from './flightLists';
import { dayFromNow, SearchForm } from './searchForm';

test('the browser’s back button leads from an opened link to home', async ({ app, page }) => {
  await app.open('/NewsDetail/news-copenhagen');
  await expect(page.getByText('Marenne Air now flies from Hanoi')).toBeVisible({ timeout: 15_000 });
  await page.goBack();
  await expect(app.home).toBeInViewport();
});

test('back from a page of the side menu is home', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  await app.button('News').click();
  await app.button('A quieter cabin takes off').click();
  await expect(app.button('News')).not.toBeInViewport();
  await expect(app.home).not.toBeInViewport();
  await page.goBack();
  await expect(app.home).toBeInViewport();
});

test('a page whose script can’t be had says so, and opens when the connection is back', async ({
  app,
  page,
  context,
}) => {
  await app.openHome();
  const banner = page.getByRole('link', { name: 'The coast is closer now' }).first();
  await expect(banner).toBeVisible();
  await context.setOffline(true);
  await banner.click();
  await expect(page.getByText(/We can’t reach Marenne/)).toBeVisible();
  await context.setOffline(false);
  await expect(page.locator('iframe')).toBeVisible();
});

test('a trip stays as its fares were found, whatever home shows meanwhile', async ({ app, page }) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh City/, dayFromNow(20));
  await new FlightLists(page).choose(0, 'Light');
  const total = app.button(/^Total \$/);
  const amount = await total.getAttribute('aria-label');
  await page.goBack();
  await app.button(/^Currency/).click();
  await page.getByRole('radio', { name: /VND/ }).click();
  await app
    .button(/Continue|Confirm/)
    .last()
    .click();
  await expect(app.button(/Currency.*VND/)).toBeVisible();
  await page.getByRole('radio', { name: 'Multi-city' }).click();
  await page.goForward();
  await expect(total).toHaveAttribute('aria-label', amount ?? '');
  await expect(page.getByText('ONE-WAY TRIP | 1 Adult')).toBeVisible();
});

test('whoever looks up another booking has given the trip up, and comes back to the search', async ({
  app,
  page,
  sandbox,
}) => {
  const { locator } = sandbox.book({ route: 'DAD-SGN' });
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh City/, dayFromNow(20));
  await app.home.last().click();
  await app.button('My booking').click();
  await lookUp(app, locator);
  await expect(app.button('Extras')).toBeVisible();
  for (const _ of ['booking', 'look-up']) await app.button('Back').last().click();
  await expect(app.button('Search flights')).toBeInViewport();
  await expect(app.button(/^From: .*Da Nang/).first()).toBeVisible();
});

test('a trip keeps its currency when home learns late that a route is sold in another', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openHome();
  await new SearchForm(app, page).findFlights(/Da Nang/, /Ho Chi Minh City/, dayFromNow(20));
  await new FlightLists(page).choose(0, 'Light');
  const total = app.button(/^Total /);
  const amount = await total.getAttribute('aria-label');
  await page.goBack();
  const path = /currencies\?cityPair/;
  const dong = { code: 'VND', description: 'Vietnamese Dong', format: '#,##0 ₫' };
  sandbox.answer({ path, delayMs: 3000, body: { data: [dong] } });
  const answer = page.waitForResponse(path);
  await app
    .button(/^From: .*Price/)
    .first()
    .click();
  await page.goForward();
  await expect(total).toBeVisible();
  await (await answer).finished();
  await page.evaluate(() => new Promise((resolve) => requestIdleCallback(resolve)));
  await expect(total).toHaveAttribute('aria-label', amount ?? '');
});
