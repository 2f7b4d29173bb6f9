/*
 * Drives the app in two tabs of one browser context, which share their stored session, and checks
 * what a login, a logout or an ended session in one place does to the pages open elsewhere. The
 * sandbox creates the accounts and plays the backends, while routes on the context change what the
 * sign-in service answers in both tabs. A typical test signs in through `app`, opens a second
 * `App`, acts there and brings the first tab to the front again to see whether it followed. A few
 * tests need one tab only, because they let the session end at the backends or cut off the renewal
 * of tokens. Routes and prepared answers count only for later requests, so their place between the
 * steps matters.
 */
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox';
import { App, expect, test, withAccounts } from './helpers/app';
import { PassengerStep } from './helpers/passengerStep';
import { GOOD_CARD, PaymentStep } from './helpers/paymentStep';
import { SearchForm } from './helpers/searchForm';

// Ann and Bob share a device, and have the app open in two tabs.

withAccounts();

/**
 * Membership hangs on the first name: 'Ann' gives an account with `isMember` true, 'Bob' one with
 * false.
 */
const accountOf = (sandbox: Sandbox, firstName: string, lastName: string) =>
  sandbox.account({ profile: { firstName, lastName }, isMember: firstName === 'Ann' });

/**
 * The new page comes from the same context, so it finds the session that the first tab has stored.
 * A test that goes on in the first tab has to bring that tab to the front itself.
 */
async function openSecondTab(page: Page, sandbox: Sandbox): Promise<App> {
  const other = new App(await page.context().newPage(), sandbox);
  await other.openHome();
  return other;
}

/**
 * The tab that logs out stays in front afterwards, so a caller that wants to look at the other one
 * must switch back.
 */
async function logOut(app: App) {
  await app.page.bringToFront();
  await app.logOut();
}

const RENEWAL = /securetoken/;

/** Lets tokens age: the sign-in service gives some that hold for half a minute, so that each request needs a new one. */
async function letTokensAge(page: Page) {
  // Set on the context rather than on the page, so it also covers tabs that are opened later. The
  // request still goes through, and only the lifetime in its answer is replaced.
  await page.context().route(/accounts:signInWithPassword|securetoken/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    // The two answers spell the lifetime differently: a login has `expiresIn`, a renewal
    // `expires_in`. The new value stands after the spread and therefore wins, so a login that says
    // '3600' reaches the app as '30'.
    const isLogin = 'expiresIn' in answer;
    await route.fulfill({ response, json: { ...answer, [isLogin ? 'expiresIn' : 'expires_in']: '30' } });
  });
}

test('a trip is booked in the traveller’s own name, or not at all: without their token nothing is sent', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await accountOf(sandbox, 'Ann', 'Berg');
  const payment = new PaymentStep(app, page);
  // Has to come before the login, or the first token would keep its full lifetime and Confirm
  // could do without a renewal.
  await letTokensAge(page);
  await app.openSignedIn(ann);
  await new PassengerStep(app, page).reach([]);
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  // The route added last is asked first, so this one cuts renewals off before the handler of
  // `letTokensAge` sees them. To the app it looks like a lost connection.
  await page.context().route(RENEWAL, (route) => route.abort());
  await app.button('Confirm').last().click();
  await expect(page.getByText('check your connection')).toBeVisible();
  // Two separate checks: no booking was made, and no request for one even arrived.
  expect(sandbox.reservations()).toEqual([]);
  expect(sandbox.requests('/mobile/reservations')).toEqual([]);

  // Removes the aborting handler alone. `letTokensAge` registered a different pattern, so tokens
  // go on ageing and the second Confirm needs a renewal that now succeeds.
  await page.context().unroute(RENEWAL);
  await app.button('Close').last().click();
  await app.button('Confirm').last().click();
  await expect(page.getByText('You’re booked!')).toBeVisible();
  // The default keeps the destructuring from throwing on an empty list. The page has already said
  // that the trip is booked, so an entry is expected here.
  const [{ locator } = { locator: '' }] = sandbox.reservations();
  await app.button('Done').click();
  await page.getByRole('tab', { name: 'My booking' }).click();
  await expect(page.getByText(locator).first()).toBeVisible();
});

test('a login that is under way is its own tab’s business, and ends in both', async ({
  app,
  page,
  sandbox,
}) => {
  await app.open();
  // The wait begins before the click, since a popup that opens at once would otherwise be missed.
  const opening = page.waitForEvent('popup');
  await app.button('Or continue with Google').click();
  const google = await opening;
  // The time in the address keeps a repeated run from meeting the account of an earlier one, for
  // which the step 'Almost there' might not appear.
  await google.getByLabel('E-mail address').fill(`mai.${Date.now()}@marenne.example`);
  await google.getByLabel('First name').fill('Mai');
  await google.getByRole('button', { name: 'Continue' }).click();
  await expect(page.getByText('Almost there').first()).toBeVisible();

  // Its login card signs whoever was there out of the sign-in services.
  const other = new App(await page.context().newPage(), sandbox);
  await other.open();
  // The first tab may go on only when the login card of the second one stands, because it is this
  // card that could disturb the unfinished login.
  await expect(other.page.getByRole('textbox', { name: 'Password', exact: true })).toBeVisible();
  await page.bringToFront();
  await page.getByRole('textbox', { name: 'Family name' }).fill('Le');
  await app.button('Finish').click();
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Le');
  await expect(other.myAccount).toHaveAccessibleName('My account: Mai Le');
  // After a reload nothing is left in the page's memory, so the name can only come from a session
  // that was stored.
  await page.reload();
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Le');
});

test('whoever changes the password in one tab stays logged in in both', async ({ app, page, sandbox }) => {
  const ann = await accountOf(sandbox, 'Ann', 'Berg');
  await letTokensAge(page);
  await app.openSignedIn(ann);
  const other = await openSecondTab(page, sandbox);
  await expect(other.myAccount).toHaveAccessibleName('My account: Ann Berg');
  await page.bringToFront();
  await app.myAccount.click();
  await page.getByRole('link', { name: 'Change password' }).first().click();
  // Without `exact`, 'Password' would also match 'Present password' and 'Repeat the password', as
  // names are otherwise compared by substring and without regard to case.
  const field = (name: string) => page.getByRole('textbox', { name, exact: true });
  await field('Present password').fill(ann.password);
  await field('Password').fill('Wave@2027');
  await field('Repeat the password').fill('Wave@2027');

  // The sign-in service ends the sessions of the old password.
  const newSessions = new Set<string>();
  // Answers logins in place of the older handler from `letTokensAge`, so it has to shorten the
  // lifetime itself. Ann's first login is over by now, which leaves her old refresh token out of
  // the set.
  await page.context().route(/accounts:signInWithPassword/, async (route) => {
    const response = await route.fetch();
    const answer = await response.json();
    newSessions.add(answer.refreshToken);
    await route.fulfill({ response, json: { ...answer, expiresIn: '30' } });
  });
  await page.context().route(RENEWAL, async (route) => {
    // A renewal sends its token in a form-encoded body, not as JSON.
    const sent = new URLSearchParams(route.request().postData() ?? '').get('refresh_token') ?? '';
    // Until a new login is recorded, renewals pass. From then on a token outside the set is
    // refused: with {b} recorded, b passes and a gets the 400. `fallback` hands the request to the
    // handler of `letTokensAge`, which shortens the new token too, whereas `continue` would skip
    // it.
    if (!newSessions.size || newSessions.has(sent)) return route.fallback();
    return route.fulfill({ status: 400, json: { error: { code: 400, message: 'TOKEN_EXPIRED' } } });
  });
  await app.button('Confirm').last().click();
  await expect(page.getByText('Your password has been changed.')).toBeVisible();
  await other.page.bringToFront();
  await other.myAccount.click();
  await expect(other.page.getByText(ann.email)).toBeVisible();
  // Asks the backend for something new from the second tab, which needs a token that is still
  // accepted. The check for the logout message comes last, since it would pass at once if nothing
  // had been loaded yet.
  await other.page.getByRole('tab', { name: 'My trips' }).click();
  await expect(other.page.getByText('Nothing was booked in this account yet.')).toBeVisible();
  await expect(other.page.getByText('You have been logged out')).toBeHidden();
});

/** Puts links into the menu, by the names of the pages. */
function linkPages(sandbox: Sandbox, names: readonly string[]) {
  const createdAt = '2026-01-05T02:00:00.000Z';
  const contents = (name: string) => [
    { languageCode: 'en-US', title: `Open ${name}`, actionLink: name, actionLinkType: 1, createdAt },
  ];
  // The name serves as key and id as well, so the names must differ from one another. Their order
  // in the list becomes the order in the menu data.
  const data = names.map((name, order) => ({
    key: name,
    id: name,
    order,
    article: { id: name, name, createdAt, contents: contents(name) },
    children: [],
  }));
  sandbox.answer({ path: '/mobile/modules/Page_Menu-2/posts', body: { data } });
}

test('each page of an account closes with its session, also below others, and the next one finds nothing there', async ({
  app,
  page,
  sandbox,
}) => {
  const bob = await accountOf(sandbox, 'Bob', 'Moor');
  const pages = ['BoardingPass', 'AccountPreferencesScreen'];
  linkPages(sandbox, pages);
  const lan = await sandbox.account({ isMember: true, hasProfiles: true });
  // Matches any one of three traces of Lan, in upper or lower case, so a single leftover is enough
  // to fail the later checks.
  const ofLan = new RegExp(`Lan Tran|${lan.email}|AUREL123456`, 'i');
  await app.openSignedIn(lan);
  const other = await openSecondTab(page, sandbox);
  await page.bringToFront();
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByText(lan.email).last()).toBeVisible();
  await page.getByRole('tab', { name: 'My account' }).click();
  // Finds an entry by its time and date, such as '09:30, 05 Jan 2026'.
  await page
    .getByRole('button', { name: /\d\d:\d\d, \d\d \w{3} \d{4}/ })
    .first()
    .click();
  await expect(page.getByText('Balance').last()).toBeVisible();
  // Stacks one page upon another. The link must be hidden before the next round, as that shows the
  // new page covering home.
  for (const name of pages) {
    await app.home.last().click();
    await app.button(`Open ${name}`).last().click();
    await expect(app.button(`Open ${name}`).last()).toBeHidden();
  }
  await expect(app.button(/^Lan Tran DAD - SGN/).last()).toBeVisible();
  // `textContent` includes text that isn't visible, so pages below others count too. Finding Lan
  // here first gives the later checks for the absence of the same pattern their meaning.
  expect(await page.locator('body').textContent()).toMatch(ofLan);

  await logOut(other);
  await page.bringToFront();
  await expect(page.getByRole('button', { name: 'Search flights' })).toBeVisible();
  await expect(page.locator('body')).not.toContainText(ofLan);
  await other.page.bringToFront();
  await other.button('Log in').first().click();
  await other.logIn(bob);
  await page.bringToFront();
  await expect(app.myAccount).toHaveAccessibleName('My account: Bob Moor');
  await app.myAccount.click();
  await expect(page.getByText(bob.email)).toBeVisible();
  await expect(page.locator('body')).not.toContainText(ofLan);
});

test('a half-written travel profile goes with its writer, and is saved for nobody else', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await accountOf(sandbox, 'Ann', 'Berg');
  const bob = await accountOf(sandbox, 'Bob', 'Moor');
  await app.openSignedIn(ann);
  const other = await openSecondTab(page, sandbox);
  await page.bringToFront();
  await app.myAccount.click();
  await app.button('Add a travel profile').click();
  await new PassengerStep(app, page).enterAdult(1, 'Ann');
  await logOut(other);
  await other.button('Log in').first().click();
  await other.logIn(bob);
  await expect(other.myAccount).toHaveAccessibleName('My account: Bob Moor');
  await page.bringToFront();
  await expect(app.myAccount).toHaveAccessibleName('My account: Bob Moor');
  await expect(app.button('Save')).toBeHidden();
  // Typed text lives in the `value` of a field and not in the text of the page, so it is collected
  // from the inputs, hidden ones included.
  const values = () =>
    page
      .locator('input')
      .evaluateAll((fields) => fields.map((field) => (field as HTMLInputElement).value).join());
  await expect.poll(values).not.toContain('Ann');
});

/** Ends the session at the backends, which shows first where it is asked for next. */
function endSession(sandbox: Sandbox, path: string | RegExp) {
  const refused = { status: 401, body: { message: 'TokenInvalid' } };
  // Refused a single time, so that a second try at the same path can succeed, as the payment test
  // expects. The refusal of the profile carries no such limit.
  sandbox.answer({ path, ...refused, times: 1 });
  sandbox.answer({ path: '/mobile/users/profile', ...refused });
}

const loggedOut = (page: Page) => page.getByRole('heading', { name: 'You have been logged out' });

test('one press books for nobody who has been logged out meanwhile', async ({ app, page, sandbox }) => {
  await app.openSignedIn(await sandbox.account({ hasProfiles: true }));
  await new SearchForm(app, page).openProfiles();
  // Comes after `openProfiles`, whose own requests should still meet a living session. The press
  // on the flight is then the first to be refused.
  endSession(sandbox, /seatSelectionOptions/);
  await app.button(/^Lan Tran DAD - SGN/).click();
  await expect(loggedOut(page)).toBeVisible();
  await app.button('Close').last().click();
  await expect(app.button('Search flights')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
  await expect(page.getByRole('heading', { name: 'What you pay' })).toBeHidden();
  // A count of zero is stricter than being hidden: the name may not remain in a covered page
  // either.
  await expect(page.getByText('Lan Tran')).toHaveCount(0);
});

test('whoever is logged out at the payment reads why, and pays with the card that stands there', async ({
  app,
  page,
  sandbox,
}) => {
  const payment = new PaymentStep(app, page);
  await app.openSignedIn(await accountOf(sandbox, 'Ann', 'Berg'));
  await new PassengerStep(app, page).reach([]);
  await app.goOnTo('Make your journey yours');
  await payment.open();
  await payment.chooseCard(GOOD_CARD);
  endSession(sandbox, '/mobile/reservations');
  await app.button('Confirm').last().click();
  await expect(loggedOut(page)).toBeVisible();
  await app.button('Close').last().click();
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The refused Confirm has left no booking behind. The next one is pressed without choosing a
  // card again, so it also shows that the card has outlived the logout.
  expect(sandbox.reservations()).toEqual([]);
  await app.button('Confirm').last().click();
  await expect(page.getByText('You’re booked!')).toBeVisible();
});

test('the page of an extra closes with the session in which it was opened', async ({
  app,
  page,
  sandbox,
}) => {
  await app.openSignedIn(await accountOf(sandbox, 'Ann', 'Berg'));
  await new PassengerStep(app, page).reach([]);
  await app.goOnTo('Make your journey yours');
  const other = await openSecondTab(page, sandbox);
  await page.bringToFront();
  await app
    .button(/^Seats/)
    .first()
    .click();
  await expect(page.getByText('ANN BERG').last()).toBeVisible();
  await logOut(other);
  await page.bringToFront();
  // The seats have given way to the passenger form, and that form has lost the name typed for Ann.
  await expect(page.getByRole('textbox', { name: 'First name', exact: true })).toHaveValue('');
  await expect(page.getByText(/Ann Berg/i)).toHaveCount(0);
});
