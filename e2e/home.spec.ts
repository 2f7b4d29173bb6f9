/*
 * Opens home with a sandbox standing in for the airline and checks what a traveller sees there.
 * Where a test needs odd data, it first reads the sandbox's own reply, alters it and hands it back
 * through `sandbox.answer`, and only then opens home, because the page has to get the altered
 * reply with its first request. Other tests change the browser instead: they abort requests,
 * replace the geolocation or watch for movement. These, too, have to be set up before home opens.
 */
import { expect, test } from './helpers/app';
import { watchMoves } from './helpers/moves';

test('a traveller turns over fares, changes the language and sees every text in it', async ({
  app,
  page,
}) => {
  await app.openHome();
  const next = page.getByRole('button', { name: 'Next' }).first();
  // The wheel turns what lies under the mouse, so the mouse has to stand over the page first.
  await page.mouse.move(200, 400);
  // The button may not exist until the page is scrolled down to it. Each try turns the wheel by
  // 500 while it can't be seen, and the limit of one second lets a failed try end soon enough for
  // another.
  await expect(async () => {
    if (!(await next.isVisible())) await page.mouse.wheel(0, 500);
    await next.scrollIntoViewIfNeeded({ timeout: 1000 });
  }).toPass();
  await next.click();
  await expect(page.getByRole('button', { name: /From: Da Nang, To: Da Lat/ })).toBeInViewport({
    ratio: 0.9,
  });

  await app.changeLanguage('Tiếng Việt', 'Continue');
  // The new heading is awaited first. Only then does the absence of the English one say anything
  // about the change.
  await expect(page.getByRole('heading', { name: 'Giá tốt nhất' })).toBeVisible();
  await expect(page.getByText('Best fares')).toHaveCount(0);
});

test('what editors have mixed up takes away only itself', async ({ app, page, sandbox }) => {
  const read = async (path: string) => (await page.request.get(sandbox.url + path)).json();
  const { data: pages } = await read('/mobile/pages');
  const home = pages.find(({ code }: { code: string }) => code === 'Page_Home');
  const [banners] = home.pageModules;
  // Each one is a copy of the first module under a code and an id of its own, so that none shares
  // its id with the real module.
  const misfits = ['CreditCard', 'SeatMapTab', 'MultiCityBookingMeals'].map((variantCode) => ({
    ...banners,
    moduleId: variantCode,
    module: { ...banners.module, variantCode, isSystemModule: true },
  }));
  // They stand in front, so everything that home should show comes after them.
  home.pageModules = [...misfits, ...home.pageModules];
  sandbox.answer({ path: '/mobile/pages', body: { data: pages } });

  const postsPath = `/mobile/modules/${banners.moduleId}/posts`;
  const { data: posts } = await read(postsPath);
  // The pictures of the first post all lead to one other address, and the second post loses its
  // article. The first link in the carousel therefore has to come from the third, `posts[2]`.
  for (const content of posts[0].article.contents) content.imageUrl = `${sandbox.url}/pictures/gone.jpg`;
  posts[1].article = null;
  sandbox.answer({ path: postsPath, body: { data: posts } });

  await app.openHome();
  // The title holds a backslash and an “n” as two characters where a line ends; in the link's name
  // a space stands there.
  await expect(page.getByTestId('home.content.carousel').getByRole('link').first()).toHaveAccessibleName(
    posts[2].article.contents[0].title.replaceAll('\\n', ' '),
  );
  await expect(app.button('Search flights')).toBeVisible();
  await expect(page.getByText('This could not be loaded')).toHaveCount(0);
});

test('a long home page is drawn in steps as the traveller comes to its end', async ({
  app,
  page,
  sandbox,
}) => {
  const { data: pages } = await (await page.request.get(`${sandbox.url}/mobile/pages`)).json();
  const home = pages.find(({ code }: { code: string }) => code === 'Page_Home');
  const offers = home.pageModules.find(
    ({ module }: { module: { variantCode: string } }) => module.variantCode === 'SpecialOffers',
  );
  // Twenty copies that differ in nothing but `order`, so counting one heading tells how many
  // modules are drawn.
  home.pageModules = Array.from({ length: 20 }, (_, order) => ({ ...offers, order }));
  sandbox.answer({ path: '/mobile/pages', body: { data: pages } });

  await app.openHome();
  const drawn = page.getByRole('heading', { name: 'Offers of the week' });
  await expect(drawn.first()).toBeVisible();
  // Gives further steps the time to be drawn. Counted right after the first heading, a page that
  // draws everything at once might still pass.
  await page.waitForTimeout(1000);
  expect(await drawn.count()).toBeLessThan(10);

  await page.mouse.move(200, 400);
  // Each turn reaches the end of what is drawn so far, and the page grows from there. The short
  // timeout gives way to the next turn instead of waiting for modules that need another scroll.
  await expect(async () => {
    await page.mouse.wheel(0, 20_000);
    await expect(drawn).toHaveCount(20, { timeout: 500 });
  }).toPass();
});

test('home stands still while its pictures come, or a press would miss', async ({ app, page }) => {
  // Has to watch before home opens, or the first moves would be missed.
  const moved = await watchMoves(page);
  await app.openHome();
  await expect(page.getByRole('link', { name: 'The coast is closer now' })).toBeVisible();
  await expect(page.getByRole('heading', { name: 'Offers of the week' })).toBeVisible();
  expect(await moved()).toEqual([]);
});

test('what home has missed without a connection comes by itself once that is back', async ({ app, page }) => {
  const missed = /\/posts|\/pictures\//;
  const tryAgain = page.getByRole('link', { name: /Try again$/ });
  await page.route(missed, (route) => route.abort());
  await app.openHome();
  await expect(tryAgain.first()).toBeVisible();
  // The requests have to be let through before the event, since the app asks again on hearing it.
  // The event is sent by hand because the browser itself was never offline; only these requests
  // were aborted.
  await page.unroute(missed);
  await page.evaluate(() => dispatchEvent(new Event('online')));
  await expect(page.getByText('Offers of the week').first()).toBeVisible();
  await expect(tryAgain).toHaveCount(0);
});

test('five taps on the logo open nothing in the app that travellers get', async ({ app, page }) => {
  await app.tapLogo();
  // Something that should not open needs a moment in which it could.
  await page.waitForTimeout(1000);
  await expect(app.home).toBeVisible();
  await expect(page.getByRole('tab', { name: 'Stories' })).toHaveCount(0);
});

test('the nearest airport comes into the form late, and in every language', async ({
  app,
  page,
  sandbox,
}) => {
  const { data: airports } = await (await page.request.get(`${sandbox.url}/mobile/airports`)).json();
  // An airport that lies nowhere is never the nearest.
  for (const airport of airports) if (airport.code === 'SYD') delete airport.latitude;
  sandbox.answer({ path: '/mobile/airports', body: { data: airports } });
  // Runs before the page's own scripts, so the app already meets the replaced function. It answers
  // nothing, but keeps the app's callback in `findHanoi` until the test calls it.
  await page.addInitScript(() => {
    navigator.geolocation.getCurrentPosition = (found) =>
      Object.assign(globalThis, {
        findHanoi: () => found({ coords: { latitude: 21.02, longitude: 105.84 } } as GeolocationPosition),
      });
  });
  await app.openHome();
  await expect(app.button('From Da Nang (DAD)')).toBeVisible();
  // The function appears once the app has asked for the position; calling it sooner would fail.
  await page.waitForFunction('globalThis.findHanoi');
  await page.evaluate('findHanoi()');
  await expect(app.button('From Hanoi (HAN)')).toBeVisible();

  await app.changeLanguage('Tiếng Việt', 'Continue');
  await expect(app.button('Từ Hà Nội (HAN)')).toBeVisible();
  await expect(page.getByRole('group', { name: 'Ngày đi' })).toHaveText('Chọn ngày');
});
