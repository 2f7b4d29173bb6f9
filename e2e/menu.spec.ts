/*
 * Drives the side menu, the tabs and the app's links in a browser, against a sandbox whose answers
 * and parameters a test can change. Where a test needs special answers or parameters, it sets them
 * before it opens the app, so that the first load already meets them. The tests of editors' links
 * share one helper: it turns pairs of link and visible text into posts of the menu, opens home and
 * gives back a function that follows one pair. What counts at the end of a step is what lies in
 * the viewport, because a closed menu or a covered page may still be in the document.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox';
import { type App, expect, test } from './helpers/app';
import { findBooking } from './helpers/bookingLookup';
import { CheckInSteps } from './helpers/checkInSteps';

interface Journey {
  app: App;
  page: Page;
  sandbox: Sandbox;
}

test('the side menu opens pages and closes again', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  // Asks about the viewport and not about visibility, since Playwright also calls an element
  // visible that has been moved off the screen.
  await expect(app.button('News')).toBeInViewport();
  // The click has to land outside the menu's panel. If the panel grew to cover this point, the
  // click would press something in it instead of closing it.
  const besideTheMenu = { x: 20, y: 400 };
  await page.mouse.click(besideTheMenu.x, besideTheMenu.y);
  await expect(app.button('News')).not.toBeInViewport();
});

test('what the side menu couldn’t load is asked for again when it opens', async ({ app, page, sandbox }) => {
  // Fails the posts of one module of the menu only, and before home opens, so that the first
  // request for them already meets the 500.
  sandbox.answer({ path: '/mobile/modules/Page_Menu-2/posts', status: 500 });
  await app.openHome();
  await app.home.click();
  await expect(page.getByRole('link', { name: /Try again$/ })).toBeInViewport();
  await page.keyboard.press('Escape');
  // Cleared while the menu is closed and without a press on “Try again”, so opening the menu a
  // second time has to bring the posts by itself.
  sandbox.clearAnswers();
  await app.home.click();
  await expect(app.button('News')).toBeInViewport();
});

test('tabs show where the airline wants them, and inner pages hide them', async ({ app, page, sandbox }) => {
  sandbox.setParameter('feature_extra_bottom_tabs', {
    enabled: true,
    tabs: { FlightStatus: true, More: true },
  });
  await app.openHome();
  // Two tabs are switched on above, yet three are expected: the bar holds one beside those that
  // the parameter names.
  await expect(page.getByRole('tab')).toHaveCount(3);
  await page.getByRole('tab', { name: 'More' }).click();
  await expect(app.button('News')).toBeVisible();
});

test('a link to an article opens it above home', async ({ app, page }) => {
  // The app starts at the article, so the home that “Back” leads to can't come from an earlier
  // visit in this test.
  await app.open('/NewsDetail/news-copenhagen');
  await expect(page.getByText('Marenne Air now flies from Hanoi')).toBeVisible();
  await app.button('Back').click();
  await expect(app.home).toBeVisible();
});

test('a link to a script is refused', async ({ app, page }) => {
  // Encoding keeps the quotes and the equals sign inside one query value. If the script ran, it
  // would leave its trace in the title, which the last check reads.
  await app.open(`/Webview?url=${encodeURIComponent('javascript:document.title="taken"')}`);
  await expect(app.home).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(await page.title()).not.toBe('taken');
});

test('a module and a menu that this version doesn’t know leave the rest', async ({ app, page, sandbox }) => {
  // Fetches the sandbox's own pages before any answer is set, so that everything except the two
  // codes changed below stays as it is normally served.
  const { data: pages } = await (await page.request.get(`${sandbox.url}/mobile/pages`)).json();
  const pageOf = (pageCode: string) => pages.find(({ code }: { code: string }) => code === pageCode);
  // Changes the parsed object in place. The same `pages` goes back as the answer below, with this
  // change and the one to home.
  pageOf('Page_Menu').code = 'Page_Sidebar';
  const home = pageOf('Page_Home');
  home.pageModules[1].module.variantCode = 'ModuleOfTheFuture';
  sandbox.answer({ path: '/mobile/pages', body: { data: pages } });
  await app.openHome();
  await expect(page.getByText('Offers of the week').first()).toBeVisible();
});

test('five taps on the version show what the app has asked', async ({ app, page }) => {
  await app.openHome();
  await app.home.click();
  // All five clicks happen within one call into the browser. Five separate Playwright clicks would
  // each need a round trip and could come too slowly to count as one series.
  await page.getByText(/^v\d/).evaluate((element: HTMLElement) => {
    for (let tap = 0; tap < 5; tap += 1) element.click();
  });
  await page.getByRole('link', { name: /^GET / }).first().click();
  await expect(page.getByRole('heading', { name: 'Answer' })).toBeVisible();
});

test('an entry with nothing to unfold leads on at every press', async ({ app, page, sandbox }) => {
  const { data: pages } = await (await page.request.get(`${sandbox.url}/mobile/pages`)).json();
  const slotsOf = (pageCode: string) =>
    pages.find(({ code }: { code: string }) => code === pageCode).pageModules;
  const menu = slotsOf('Page_Menu').find(
    ({ module }: { module: { variantCode: string } }) => module.variantCode === 'MenuBarArticle',
  );
  // Puts a copy of the menu's module first on home, under another variant. Only the copy gets a
  // new `module` object, so the one in the menu keeps 'MenuBarArticle' and still works as before.
  slotsOf('Page_Home').unshift({ ...menu, module: { ...menu.module, variantCode: 'MenuSuggestionHome' } });
  sandbox.answer({ path: '/mobile/pages', body: { data: pages } });

  await app.openHome();
  // One press isn't enough to show it: an entry that merely switched between open and closed could
  // lead on at the first press and fail at the second.
  for (const _ of ['first', 'second']) {
    await app.button('Flight status').first().click();
    await expect(page.getByRole('tab', { name: 'Flight number' })).toBeVisible();
    await page.goBack();
  }
});

test('“Back” closes the open menu, and the page below stays', async ({ app, page }) => {
  await app.openHome();
  await app.openFromMenu('Flight status');
  const tab = page.getByRole('tab', { name: 'Flight number' });
  await expect(tab).toBeInViewport();
  await app.button('Open menu').last().click();
  const menu = page.getByRole('dialog', { name: 'Menu' });
  await expect(menu).toBeInViewport();
  // This one step back must be used up by the menu. If it went to the page instead, the tab would
  // leave the viewport and the last check would fail.
  await page.goBack();
  await expect(menu).toBeHidden();
  await expect(tab).toBeInViewport();
});

test('from a page within what an entry names, it leads back to the first one', async ({ app, page }) => {
  await app.openHome();
  await app.openFromMenu('Flight status');
  await page.getByRole('tab', { name: 'Flight number' }).click();
  await page.getByRole('textbox').last().fill('118');
  await app.button('Search').last().click();
  await expect(page.getByText('Travel time').last()).toBeInViewport();
  // The entry names the area that is already open, one page deeper. It has to bring back the form
  // with its tabs and not leave the results for flight 118 in view.
  await app.openFromMenu('Flight status');
  await expect(page.getByRole('tab', { name: 'Flight number' })).toBeInViewport();
});

test('“Check-in” asks before it ends one that was begun from its booking', async ({ app, page, sandbox }) => {
  // With the questionnaire off, the choice of passengers leads straight to the page with “No,
  // thank you”, which both checks below rely on.
  sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
  const steps = new CheckInSteps(app);
  await findBooking(app, sandbox.book({ days: [1], seats: true }).locator);
  await app.button('Check-in').click();
  await steps.chooseFlight();
  await steps.choosePassengers('Lan Tran');
  await expect(app.button('No, thank you')).toBeInViewport();
  await app.openFromMenu('Check-in');
  await expect(page.getByText(/^This check-in isn’t finished yet/)).toBeVisible();
  // “Stay” has to leave the check-in at the very step where it was, so the same button is looked
  // for before and after.
  await app.button('Stay').click();
  await expect(app.button('No, thank you')).toBeInViewport();
});

/** A link, and what one sees by it. */
type LinkCase = readonly [link: string, seen: string];

/** Puts the links into the side menu, and gives back how to follow one from there. */
async function setLinks({ app, page, sandbox }: Journey, links: readonly LinkCase[]) {
  // Each link becomes an article of its own and serves as key, id and title, so the links in one
  // list must differ. 'From' gives an entry titled “Go: From”.
  const posts = links.map(([link]) => ({
    key: link,
    article: {
      id: link,
      name: link,
      contents: [{ languageCode: 'en-US', title: `Go: ${link}`, actionLink: link, actionLinkType: 1 }],
    },
  }));
  // The answer replaces all posts of this module, and it is set before home opens. A test
  // therefore calls this once, with all the links it wants to follow.
  sandbox.answer({ path: '/mobile/modules/Page_Menu-2/posts', body: { data: posts } });
  await app.openHome();
  return async ([link, seen]: LinkCase) => {
    await app.home.last().click();
    // For ' /News' the title has two blanks in a row, which count as one in the button's name, so
    // the trimmed “Go: /News” matches. Without `exact`, 'From' would also find
    // 'FromDepartureArrival', and 'MyFlight' would find 'MyFlight/EditFlight'.
    await page.getByRole('button', { name: `Go: ${link.trim()}`, exact: true }).click();
    await expect(page.getByText(seen, { exact: true }).last()).toBeInViewport();
  };
}

test.describe('links that editors have set', () => {
  // Links into the middle of a journey, such as 'PassengerInfo' or 'CheckInConfirm', are expected
  // to end at its beginning, as no booking or check-in is under way here.
  const links = [
    ['From', 'Find your booking'],
    ['CheckInScreen', 'Which booking are you checking in for?'],
    [' /News', 'Latest'],
    ['FlightStatusFrom/FlightStatusDetail', 'By route'],
    ['Booking/Payment', 'Search flights'],
    ['PassengerInfo', 'Search flights'],
    ['EditFlight', 'Find your booking'],
    ['CheckInConfirm', 'Which booking are you checking in for?'],
  ] as const;
  /** The pages of these links lie above the menu. */
  const linksAbove = [
    ['FromDepartureArrival', 'City/Airport code'],
    ['FormDepartureArrivalBooking', 'City/Airport code'],
    ['CreatePass', 'Read the terms of use'],
    ['Modal', 'This isn’t available at the moment.'],
    ['NoPageOfOurs', 'This isn’t available at the moment.'],
  ] as const;

  test('open what they name, whether it was open before or not', async ({ app, page, sandbox }) => {
    const follow = await setLinks({ app, page, sandbox }, [...links, ...linksAbove]);
    // Follows the eight links twice, sixteen presses with no step back between them. In the second
    // round the pages have been open before, and the same text has to come into view.
    for (const link of [...links, ...links]) await follow(link);
    for (const link of linksAbove) {
      await follow(link);
      // These pages cover the menu, so each one is left again before the next link can be pressed.
      await page.goBack();
    }
  });

  test('lead to bookings also where the airline has no bar of tabs, and say what isn’t there', async ({
    app,
    page,
    sandbox,
  }) => {
    sandbox.setParameter('feature_extra_bottom_tabs', { enabled: false });
    const links = [
      ['MyFlight', 'Find your booking'],
      ['MyFlight/EditFlight', 'Find your booking'],
      // Without the tab of the check-in nobody gets there.
      ['CheckInTab', 'This isn’t available at the moment.'],
    ] as const;
    const passes = [
      'BoardingPass',
      'Without an account you get your boarding pass at the check-in counter.',
    ] as const;
    const follow = await setLinks({ app, page, sandbox }, [...links, passes]);
    for (const link of links) await follow(link);
    // The last link of the loop, 'CheckInTab', ends in a notice, which has to be closed before the
    // menu can be reached again.
    await app.button('Close').click();
    await follow(passes);
    await expect(page.getByRole('dialog').getByRole('button')).toHaveCount(1);
  });
});
