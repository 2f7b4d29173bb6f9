/*
 * Checks what becomes of a page while it lies below another one or in a tab out of view. The tests
 * open a page, leave it, change something meanwhile, such as a booking, the session, the language
 * or the server's answers, and then come back to see what it shows. Where the screen alone can't
 * tell, they count the requests that reached the sandbox before and after.
 */
import type { Page } from '@playwright/test';
import { App, expect, withAccounts } from './helpers/app';
import { test } from './helpers/checkInSteps';
import { comeBack } from './helpers/comeBack';

const tab = (page: Page, name: string) => page.getByRole('tab', { name });

test.describe('signed in', () => {
  withAccounts();

  test('a pass that was made while the list lay below another page is there on the way back', async ({
    app,
    page,
    sandbox,
  }) => {
    const { email: owner } = await app.openSignedIn();
    await app.openFromMenu('Boarding passes');
    // Shows that the list was loaded while it was empty. Otherwise a first load after the booking
    // would pass the test as well.
    await expect(page.getByText('There are no boarding passes in your account.')).toBeVisible();
    await app.openFromMenu('Check-in');
    await expect(page.getByRole('textbox', { name: 'Booking code' })).toBeVisible();
    // Booked in the sandbox directly, so the app has no part in it and must find out by itself.
    const { locator } = sandbox.book({ days: [1], checkedIn: [1], owner });
    await page.goBack();
    const passes = page.getByRole('group', { name: 'Boarding pass, Lan Tran' });
    // This form of the check wants exactly one match, so it has to come before the second pass is
    // made.
    await expect(passes).toContainText(locator);

    // Whoever has only put the phone away needn't leave the page for a new pass either.
    sandbox.book({ days: [1], checkedIn: [1], owner });
    await comeBack(page);
    await expect(passes).toHaveCount(2);
  });

  test('a trip that was booked while the list lay below another tab stands in it', async ({
    app,
    page,
    sandbox,
  }) => {
    const { email: owner } = await app.openSignedIn();
    const first = sandbox.book({ owner });
    await tab(page, 'My booking').click();
    await expect(page.getByText(first.locator)).toBeVisible();
    await app.button('Use a code').click();
    await expect(page.getByRole('heading', { name: 'Find your booking' })).toBeVisible();

    const second = sandbox.book({ owner, days: [12] });
    await page.goBack();
    await expect(page.getByText(second.locator)).toBeVisible();
    // The earlier trip must still be there, as the new one joins the list and doesn't replace it.
    await expect(page.getByText(first.locator)).toBeVisible();
  });

  test('who logs out in another tab finds the look-up in place of the passes of their check-in', async ({
    app,
    page,
    sandbox,
    checkIn,
  }) => {
    await app.openSignedIn();
    await tab(page, 'Check-in').click();
    await checkIn.lookUp(sandbox.book({ days: [1], seats: true }).locator);
    await checkIn.chooseFlight();
    await checkIn.choosePassengers('Lan Tran');
    await checkIn.finishWithoutExtras('Lan Tran');
    // A second page of the same context shares cookies and local storage with the first, so
    // logging out there ends the session for both. The first page is neither reloaded nor clicked
    // afterwards.
    const other = new App(await page.context().newPage(), sandbox);
    await other.openHome();
    await other.logOut();
    await expect(checkIn.lookUpField).toBeVisible();
    await expect(checkIn.pass('Lan Tran')).toHaveCount(0);
  });

  test('passes below another page end with their owner’s session, and nobody asks for them again', async ({
    app,
    page,
    sandbox,
  }) => {
    sandbox.book({ days: [1], checkedIn: [1], owner: (await app.openSignedIn()).email });
    await app.openFromMenu('Boarding passes');
    await expect(page.getByRole('group', { name: /^Boarding pass, / })).toBeVisible();
    await app.openFromMenu('Check-in');
    // A function, because the count has to be taken afresh each time. The first count comes after
    // the list has loaded, so only requests made later can raise it.
    const asked = () => sandbox.requests('/mobile/boardingPasses').length;
    const before = asked();
    await app.openFromMenu('Log out');
    await page.goBack();
    // Waits until the app is in view again, so that the count isn't compared before the way back
    // has had its effect.
    await expect(tab(page, 'Home')).toBeVisible();
    expect(asked()).toBe(before);
  });
});

test.describe('with an invitation', () => {
  test.use({ invitesToSignIn: true });

  test('what home wants to show waits until the traveller is there', async ({ app, page, sandbox }) => {
    const image = `${sandbox.url}/logo.svg`;
    sandbox.setParameter('feature_homescreen_launch_popup', { enabled: true, image });
    await app.open();
    const invitation = page.getByTestId('popup.login.button.close');
    await expect(invitation).toBeVisible();
    const picture = page.locator(`img[src="${image}"]`);
    // Two seconds are longer than the picture would take.
    await page.waitForTimeout(2000);
    // A count of zero is met at the first look, so without the wait above this would pass before
    // the picture had a chance to appear.
    await expect(picture).toHaveCount(0);
    await invitation.click();
    await expect(picture).not.toHaveCount(0);
  });
});

test('another language is fetched for the page in view, and for the others when they are seen', async ({
  app,
  page,
  sandbox,
}) => {
  // Returns a function that expect.poll can call again and again. For 'Page_Home' it counts paths
  // such as /mobile/modules/Page_Home-3/posts, whatever the number is.
  const askedFor = (code: string) => () =>
    sandbox.requests(new RegExp(`^/mobile/modules/${code}-\\d+/posts$`)).length;
  const [home, checkIn] = [askedFor('Page_Home'), askedFor('Page_CheckIn')];
  await app.openHome();
  await expect.poll(home).toBeGreaterThan(0);
  await tab(page, 'Check-in').click();
  await expect.poll(checkIn).toBeGreaterThan(0);

  await tab(page, 'Home').click();
  // A request still on its way would raise a count after it was noted, and look like one caused by
  // the change of language.
  await page.waitForLoadState('networkidle');
  const before = { home: home(), checkIn: checkIn() };
  await app.changeLanguage('Tiếng Việt', 'Continue');
  await expect.poll(home).toBeGreaterThan(before.home);
  // Means something only after the count for home has risen, which shows that the new language is
  // being fetched.
  expect(checkIn()).toBe(before.checkIn);
  await tab(page, 'Làm thủ tục').click();
  await expect.poll(checkIn).toBeGreaterThan(before.checkIn);
});

const POSTS = /^\/mobile\/modules\/.*\/posts$/;

test('what could not be loaded is asked for again when the traveller comes back to the page', async ({
  app,
  page,
  sandbox,
}) => {
  // Every module's posts fail from here until clearAnswers, so both tabs would be affected.
  sandbox.answer({ path: POSTS, status: 500 });
  await app.openHome();
  const retry = page.getByText(/^This could not be loaded/).filter({ visible: true });
  await expect(retry.first()).toBeVisible();
  // The answers are mended while the failed page is still in view, so the way to the other tab and
  // back is what leads to the new request.
  sandbox.clearAnswers();
  await tab(page, 'Check-in').click();
  await expect(page.getByRole('textbox', { name: 'Booking code' })).toBeVisible();
  await tab(page, 'Home').click();
  await expect(page.getByText('Offers of the week').first()).toBeVisible();
  // The locator takes visible texts only, so a message left in a tab out of view wouldn't count.
  await expect(retry).toHaveCount(0);
});
