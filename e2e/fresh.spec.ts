/*
 * Checks that a login, typed text and shown data survive failed or late requests, changes made on
 * another device, and browser storage that refuses to work. Each test drives the page through
 * `App` and arranges the backend through `sandbox`: `answer` and `hold` spoil a path, and
 * `clearAnswers` ends that. Requests of another device go straight to the sandbox, past the page,
 * so a test then has to make the app ask again before it looks for the change. What must not
 * happen is checked after a fixed wait, since a hidden element passes at once.
 */
import type { Page } from '@playwright/test';
import { App, expect, test, withAccounts } from './helpers/app';
import { comeBack, LATER_MS } from './helpers/comeBack';
import { sayWhoIsThere } from './helpers/logins';
import { PassengerStep } from './helpers/passengerStep';
import { SearchForm } from './helpers/searchForm';

// The app stays open for weeks, on a line that comes and goes, and its traveller has other devices.

withAccounts();

/**
 * Without `exact`, Playwright also accepts a part of a name in any case, so "Phone number" would
 * fit a box called "Emergency phone number" too.
 */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });
const loggedOut = (page: Page) => page.getByText('You have been logged out');

/** Does something on another device of the traveller's. */
const onOtherDevice =
  (page: Page, url: string, email: string) =>
  async (method: 'get' | 'put' | 'post', path: string, data?: object) => {
    const headers = { Authorization: `Bearer older-${email}` };
    // Every answer is read as JSON, even if the caller ignores it, so a body that isn't JSON fails
    // the test here. Callers get the `data` inside.
    return (await (await page.request[method](url + path, { headers, data })).json()).data;
  };

const profile = '/mobile/users/profile';

// The last case sets no `times`: its failure is meant to last until `clearAnswers`, while the
// other two spoil a single request.
for (const [name, failure] of [
  ['gets lost', { drop: true, times: 1 }],
  ['finds the backend out of order', { status: 503, times: 1 }],
  ['gets lost again and again', { drop: true }],
] as const) {
  test(`a start whose first request ${name} logs nobody out, and no other tab loses what was typed`, async ({
    app,
    page,
    sandbox,
  }) => {
    const step = new PassengerStep(app, page);
    await app.openSignedIn(await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } }));
    await step.reach(['Adult']);
    await step.enterAdult(2, 'Carl');
    // Set only after the first tab has signed in and holds unsaved text, so that the failure meets
    // the start of the second tab. That one shares the browser context, and with it the stored
    // login.
    sandbox.answer({ path: profile, ...failure });
    const other = new App(await page.context().newPage(), sandbox);
    await other.openHome();
    await expect(other.myAccount).toHaveAccessibleName('My account: Ann Berg');
    // A third request shows that the app has gone on asking. Without this wait, the checks for a
    // logout could pass before any repeated request was made.
    await expect.poll(() => sandbox.requests(profile).length).toBeGreaterThan(2);
    await other.page.waitForTimeout(1500);
    await expect(loggedOut(other.page)).toBeHidden();
    await expect(loggedOut(page)).toBeHidden();
    await expect(step.textField('First name', 2)).toHaveValue('Carl');

    sandbox.clearAnswers();
    await other.myAccount.click();
    await other.page.getByRole('tab', { name: 'Profile' }).click();
    await expect(other.page.getByText('+84905550123')).toBeVisible();
  });
}

test('what was changed on another device is shown and booked, and nothing puts the old back', async ({
  app,
  page,
  sandbox,
}) => {
  const ann = await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } });
  const elsewhere = onOtherDevice(page, sandbox.url, ann.email);
  const contact = {
    ContactFirstName: 'Sven',
    ContactLastName: 'Berg',
    EmergencyPhoneNumber: '+84912345678',
    EmergencyPhoneNumberCode: 'vn',
    Relationship: 'husband',
  };
  await elsewhere('post', '/api/user/emergencycontact', contact);
  await app.openSignedIn(ann);
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await expect(page.getByText('Berg', { exact: true }).first()).toBeVisible();

  // The phone number changes while the form is open, and the line is gone for a while.
  await app.button('Change: Contact').click();
  await field(page, 'Phone number').fill('987654321');
  sandbox.answer({ path: profile, drop: true });
  await app.button('Save').click();
  await app.expectMessage('We can’t reach Marenne right now.');
  sandbox.clearAnswers();
  // The open form still knows "Berg". The second save must send the new phone number without
  // writing that old name over "Lindqvist".
  await elsewhere('put', '/mobile/users/updateProfile', { lastName: 'Lindqvist' });
  await app.button('Save').click();
  await expect(page.getByText('Lindqvist', { exact: true })).toBeVisible();
  await expect(page.getByText('+84987654321')).toBeVisible();
  // Asks the backend itself, because the page could show both changes while only one of them was
  // stored.
  expect((await elsewhere('get', profile)).reservationProfile).toMatchObject({
    firstName: 'Ann',
    lastName: 'Lindqvist',
    personalContactInformation: { phoneNumber: '+84987654321' },
  });

  await app.button('Change: Emergency phone number').click();
  await field(page, 'Phone number').fill('900000000');
  // Changes the contact between opening and saving the form. The save must be refused, the
  // untouched first name must become "Sara", and the number typed here must stay for another try.
  await elsewhere('put', '/api/user/emergencycontact/1', { ...contact, ContactFirstName: 'Sara' });
  await app.button('Save').click();
  await app.expectMessage('This contact has been changed elsewhere meanwhile.');
  await expect(field(page, 'First name')).toHaveValue('Sara');
  await expect(field(page, 'Phone number')).toHaveValue('900000000');
  await app.button('Cancel').click();
  await expect(page.getByText('Sara')).toBeVisible();

  // The name changes while the app is put aside, and once more before a booking begins.
  await elsewhere('put', '/mobile/users/updateProfile', { lastName: 'Ng' });
  await comeBack(page, LATER_MS);
  await expect(page.getByText('Ng', { exact: true })).toBeVisible();
  await page.goBack();
  await page.goBack();
  // No `comeBack` follows this change, so "Moor" can only appear if the way into the booking
  // fetches the profile again.
  await elsewhere('put', '/mobile/users/updateProfile', { lastName: 'Moor' });
  const step = new PassengerStep(app, page);
  await step.reach([]);
  await expect(step.textField('Family name', 1)).toHaveValue('Moor');
});

test('one press books by the travel profile as it is now', async ({ app, page, sandbox }) => {
  const lan = await sandbox.account({ hasProfiles: true });
  const elsewhere = onOtherDevice(page, sandbox.url, lan.email);
  const path = '/mobile/users/profilePreferences';
  await app.openSignedIn(lan);
  await new SearchForm(app, page).openProfiles();
  const row = app.button(/^Lan Tran DAD - SGN/).last();
  // The row has to be there before the change below, so that the page holds the old name when it
  // is pressed.
  await expect(row).toBeVisible();
  const [known] = await elsewhere('get', path);
  // Spreading copies one level only, so the nested profile is rebuilt by itself; otherwise the put
  // would lose its other fields.
  const passengerProfile = { ...known.passengerProfile, lastName: 'Lindqvist' };
  await elsewhere('put', path, { ...known, passengerProfile });
  await row.click();
  await app.expectMessage('Chosen for you:');
  for (const _ of ['extras', 'travellers']) await page.goBack();
  await expect(new PassengerStep(app, page).textField('Family name', 1)).toHaveValue('Lindqvist');
});

test('whom to call is asked for only when it is known that there is nobody', async ({
  app,
  page,
  sandbox,
}) => {
  const path = '/api/user/emergencycontact';
  await app.openSignedIn(await sandbox.account());
  // Takes the tab through three states: unanswered until `answer()` is called, then failed with
  // 500, then loaded after "Try again". Only the last one proves that there is no contact, so only
  // then may the button show.
  const answer = sandbox.hold(path, { status: 500 });
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  // Proves that the tab has been drawn; on an empty page the next check would pass without meaning
  // anything.
  await expect(page.getByText('+84905550123')).toBeVisible();
  const add = app.button('Add somebody we can call');
  await expect(add).toBeHidden();
  answer();
  await expect(page.getByText('This could not be loaded.')).toBeVisible();
  await expect(add).toBeHidden();
  sandbox.clearAnswers();
  await app.button('Try again').click();
  await expect(add).toBeVisible();
});

test('a login that hangs can be left, and logs nobody in; one that has worked covers nothing', async ({
  app,
  page,
  sandbox,
}) => {
  const lan = await sandbox.account();
  await app.open();
  await expect(page.getByTestId('popup.login.button.close')).toBeVisible();
  const answer = sandbox.hold('/mobile/users/login');
  await app.logIn(lan);
  // The login must be under way before it is left, or going back would merely close a card that
  // has sent nothing.
  await expect.poll(() => sandbox.requests('/mobile/users/login').length).toBe(1);
  await page.goBack();
  await app.button('Log in').first().click();
  await expect(field(page, 'Password')).toBeVisible();
  answer();
  await page.waitForTimeout(1500);
  await expect(app.myAccount).toBeHidden();

  sandbox.clearAnswers();
  // Holds a request other than the login itself. The account must open while this one still waits,
  // so the card may not stay on top until everything has loaded.
  const rest = sandbox.hold(/customAuthenticationProviders/);
  await app.logIn(lan);
  await expect(app.myAccount).toBeVisible();
  await app.myAccount.click();
  await expect(page.getByText(lan.email)).toBeVisible();
  rest();
});

test('a login by Google is left like any other one: its window closes, and its answer comes too late', async ({
  app,
  page,
  sandbox,
}) => {
  const card = page.getByTestId('popup.login.button.close');
  const openWindow = async () => {
    // Listening starts before the press, since a window that opens at once would otherwise be
    // missed. `closing` below is prepared early for the same reason.
    const opening = page.waitForEvent('popup');
    await app.button('Or continue with Google').click();
    const google = await opening;
    await expect(app.button('Show window')).toBeVisible();
    return google;
  };
  await app.open();
  await expect(card).toBeVisible();
  const given = await openWindow();
  const closing = given.waitForEvent('close');
  await page.goBack();
  await closing;
  await expect(app.button('Show window')).toBeHidden();

  // This time the traveller closes the window, and the app has to notice it by itself.
  const closed = await openWindow();
  await closed.close();
  await expect(app.button('Show window')).toBeHidden();

  const answer = sandbox.hold('/mobile/users/loginSocial');
  const email = `mai.${Date.now()}@marenne.example`;
  await sayWhoIsThere(await openWindow(), email, 'Mai');
  await expect.poll(() => sandbox.requests('/mobile/users/loginSocial').length).toBe(1);
  await page.goBack();
  await expect(card).toBeHidden();
  answer();
  await page.waitForTimeout(1500);
  await expect(app.myAccount).toBeHidden();

  await app.button('Log in').first().click();
  await sayWhoIsThere(await openWindow(), email, 'Mai');
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Tran');
  await expect(card).toBeHidden();
});

test('a place that a guest likes is a favourite once they have logged in, beside those of another device', async ({
  app,
  page,
  sandbox,
}) => {
  const lan = await sandbox.account();
  const path = '/mobile/users/favoriteDestinations';
  const close = page.getByTestId('popup.login.button.close');
  const heart = page.getByRole('checkbox', { name: /^favourite: Hanoi/ });
  await app.open();
  await close.click();
  await app.openFromMenu('Destinations');
  await heart.click();
  // Closing the card gives the like up, so the heart stays empty. Only the second press, followed
  // by a login, may fill it.
  await close.click();
  await expect(heart).not.toBeChecked();
  await heart.click();
  await app.logIn(lan);
  await expect(heart).toBeChecked();

  await page.request.post(sandbox.url + path, {
    headers: { Authorization: `Bearer older-${lan.email}` },
    data: { id: 'ho-chi-minh-city' },
  });
  await comeBack(page, LATER_MS);
  // Two are Hanoi, liked before the login, and Ho Chi Minh City, added elsewhere. One would mean
  // that either list had replaced the other.
  await expect(page.getByRole('radio', { name: /^2 favourite/ })).toBeVisible();
});

test('home knows which messages are new, also when they were read on another device', async ({
  app,
  page,
  sandbox,
}) => {
  const headers = { Authorization: `Bearer older-${(await app.openSignedIn()).email}` };
  const news = app.button('Unread: Messages');
  await expect(news).toBeVisible();
  // Without `LATER_MS` hardly any time has passed, so coming back must not repeat requests;
  // further down, the longer absence must.
  for (const _ of ['once', 'twice']) await comeBack(page);
  await page.waitForTimeout(500);
  // What the start has asked for may still be under way: so nothing is asked for twice.
  const asked = sandbox.requests(/users|pushNotifications/).map(({ path }) => path);
  // A `Set` drops repeats: paths a, b, a would be compared with a, b and fail.
  expect(asked).toEqual([...new Set(asked)]);

  const inbox = `${sandbox.url}/mobile/pushNotifications`;
  const { data } = await (await page.request.get(inbox, { headers })).json();
  for (const { id } of data) await page.request.put(`${inbox}/${id}/read`, { headers });
  await comeBack(page, LATER_MS);
  await expect(news).toBeHidden();
  await expect(app.button('Messages')).toBeVisible();
});

for (const [state, spoil] of [
  [
    'full',
    () => {
      // Has no end of its own: it runs until `setItem` throws for lack of room. Size and part in
      // the key keep the rounds from overwriting each other.
      const fill = (size: number) => {
        for (let part = 0; ; part += 1) localStorage.setItem(`filled.${size}.${part}`, 'x'.repeat(size));
      };
      // Ever smaller pieces close the gap that the larger ones leave, until not even ten
      // characters and their key fit.
      for (const size of [100_000, 1000, 10]) {
        try {
          fill(size);
        } catch {
          // A text of this length has no room any more.
        }
      }
    },
  ],
  [
    'forbidden',
    () => {
      for (const name of ['localStorage', 'sessionStorage', 'indexedDB']) {
        // The getter throws as soon as the name is touched, so merely looking whether storage
        // exists fails too, not just writing to it.
        Object.defineProperty(globalThis, name, {
          get() {
            throw new DOMException('The operation is insecure.', 'SecurityError');
          },
        });
      }
    },
  ],
] as const) {
  test(`whoever logs in stays so where the browser’s storage is ${state}`, async ({ app, page, sandbox }) => {
    // Must come before the app is opened, because init scripts run ahead of a page's own scripts
    // at each load. The function is sent as text and can't use anything from outside itself.
    await page.addInitScript(spoil);
    await app.openSignedIn(await sandbox.account({ profile: { firstName: 'Ann', lastName: 'Berg' } }));
    await app.myAccount.click();
    await page.getByRole('tab', { name: 'Profile' }).click();
    await expect(page.getByText('+84905550123')).toBeVisible();
    await page.waitForTimeout(1000);
    await expect(loggedOut(page)).toBeHidden();
    await expect(page.getByText('+84905550123')).toBeVisible();
    await app.logOut();
  });
}
