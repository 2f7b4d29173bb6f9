/*
 * Playwright tests of the whole life of an account: joining, logging in by password, Google or
 * Facebook, changing the profile and the password, logging out and deleting. They start from an
 * account that the sandbox makes or that is registered in the app, open the card that invites to
 * sign in, and judge by what the page shows, above all by the name on the button of the account.
 * Codes that would come by e-mail are read from the sandbox, after the app has asked for them.
 * Where an answer has to be odd, late or lost, it is arranged before the press that causes the
 * request.
 */
import type { Page } from '@playwright/test';
import { type App, expect, pressUntil, test, withAccounts } from './helpers/app';
import { comeFromGoogle, join, sayWhoIsThere } from './helpers/logins';
import { watchMoves } from './helpers/moves';
import { PassengerStep } from './helpers/passengerStep';
import { throwAway } from './helpers/thrownAway';

// Stands outside of any group, so it holds for every test in here.
withAccounts();

/** A field of the page on top: those below it stay in the document. */
const field = (page: Page, name: string) => page.getByRole('textbox', { name, exact: true });

/**
 * Has to differ from the password that sandbox accounts start with, or a test that changes one
 * would prove nothing.
 */
const newPassword = 'Wave@2027';

/** Types the code that was sent, which it has been by the time that its page shows. */
async function enterCode(page: Page, sentCode: () => string | undefined) {
  // The code comes as a function and is called only once the field shows. A plain value would be
  // read too early, before the code exists.
  const code = field(page, 'Enter the code');
  await expect(code).toBeVisible();
  await code.fill(sentCode() ?? '');
}

/** Asks for another code, as somebody does for whom no e-mail has come. The newest code is the one that counts. */
async function askForAnotherCode(page: Page) {
  // Waits for the confirmation, so that whoever reads the code from the sandbox next gets the new
  // one.
  await page.getByRole('link', { name: 'Send a new one' }).click();
  await expect(page.getByText('We have sent you another e-mail.')).toBeVisible();
}

/** Opens the app, up to the card that invites to sign in. */
async function openLogin(app: App, page: Page) {
  // Leaves the card open, because the tests go on from its links and fields.
  await app.open();
  await expect(page.getByTestId('popup.login.button.close')).toBeVisible();
}

test('a new account opens with the code from an e-mail, outlives a reload, and fills in the first traveller’s form', async ({
  app,
  page,
  sandbox,
}) => {
  const account = { email: `mai.${Date.now()}@marenne.example`, password: newPassword };
  const step = new PassengerStep(app, page);
  await openLogin(app, page);
  await page.getByRole('link', { name: 'Join now' }).click();
  await app.button(/^Title/).click();
  await page.getByRole('radio', { name: 'Ms' }).click();
  // The form for joining has the same fields as that of a traveller, so the helper of the booking
  // fills it in as number 1.
  await step.enterPerson(1, 'Mai', 30);
  await field(page, 'ID or passport no.').fill('012345678');
  await field(page, 'E-mail address').fill(account.email);
  await field(page, 'Phone number').fill('12');
  // The complaint about "12" comes when the field is left. Once the number is right it has to go
  // by itself, without leaving the field again.
  await field(page, 'Phone number').blur();
  await expect(field(page, 'Phone number')).toHaveAccessibleDescription('Please check this entry.');
  await field(page, 'Phone number').fill('912345678');
  await expect(field(page, 'Phone number')).toHaveAccessibleDescription('');
  // All the fields are filled in by now, so only the missing consent can be what holds the button
  // back.
  await expect(app.button('Join')).toBeDisabled();
  await page.getByRole('checkbox', { name: 'I agree to the terms of use.' }).click();
  await app.button('Join').click();
  // Nobody would see behind the dots that the app had changed a sign.
  for (const password of [`é${account.password}`, account.password]) {
    // The first round types éWave@2027 and expects the button to stay disabled; the second types
    // Wave@2027 and expects it enabled. An app that silently dropped the é would enable it in
    // both.
    await field(page, 'Password').fill(password);
    await field(page, 'Repeat the password').fill(password);
    await expect(app.button('Confirm')).toBeEnabled({ enabled: password === account.password });
  }
  await app.button('Confirm').click();
  await expect(page.getByText(account.email)).toBeVisible();
  await askForAnotherCode(page);
  await enterCode(page, () => sandbox.codeFor(account.email, 'registration'));
  await expect(page.getByText('Your account is ready.')).toBeVisible();
  await app.button('Continue').click();

  await app.logIn(account);
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Tran');
  // The reload must wait until the session has been stored, or it could come too early and log the
  // traveller out.
  await app.expectKept('session');
  await page.reload();
  await expect(app.myAccount).toBeVisible();

  await step.reach([]);
  await expect(step.textField('First name', 1)).toHaveValue('Mai');
  await expect(step.textField('E-mail address', 1)).toHaveValue(account.email);
  // A choice carries its value in its name. The bare "Nationality" further down therefore means
  // that nothing is chosen.
  await expect(step.choice('Nationality', 1)).toHaveAccessibleName(/Vietnam/);

  const fromAccount = page.getByRole('checkbox', { name: 'Use the details of my account' });
  await fromAccount.click();
  await expect(step.textField('First name', 1)).toHaveValue('');
  await expect(step.choice('Nationality', 1)).toHaveAccessibleName('Nationality');
  // Takes the details out and puts them back: the box is pressed until the first name is there
  // again.
  await pressUntil(async () => (await step.textField('First name', 1).inputValue()) === 'Mai', fromAccount);
});

test('who left a registration at the code goes on there when they log in', async ({ app, page, sandbox }) => {
  const account = { email: `mai.${Date.now()}@marenne.example`, password: newPassword };
  const reservationProfile = { firstName: 'Mai', lastName: 'Le', personalContactInformation: {} };
  // Registers straight at the backend and never enters the code, which leaves the account as
  // somebody leaves it who closed the app at that point.
  await page.request.post(`${sandbox.url}/mobile/users/signUp`, {
    data: { userLogonName: account.email, password: account.password, reservationProfile },
  });
  await openLogin(app, page);
  await app.logIn(account);
  await enterCode(page, () => sandbox.codeFor(account.email, 'registration'));
  // The code leads straight in; the password isn't asked for a second time.
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Le');
});

test('whoever forgets the password chooses a new one by the code from an e-mail', async ({
  app,
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await openLogin(app, page);
  await page.getByRole('link', { name: 'Forgot your password?' }).click();
  await field(page, 'E-mail address').fill(account.email);
  await app.button('Confirm').click();

  const code = field(page, 'Enter the code');
  await code.fill('000000');
  await app.expectMessage('This code isn’t right.');
  await askForAnotherCode(page);
  // The code is typed as a Persian keyboard does it, behind the wrong one, which still fills the field.
  const pin = sandbox.codeFor(account.email, 'passwordReset') ?? '';
  // Each digit picks the sign at its own place in the row, so 204 is typed as ۲۰۴. Typing sign by
  // sign doesn't empty the field first, as fill would.
  await code.pressSequentially(pin.replace(/\d/g, (digit) => '۰۱۲۳۴۵۶۷۸۹'.charAt(Number(digit))));

  await field(page, 'Password').fill(newPassword);
  await field(page, 'Repeat the password').fill(newPassword);
  await app.button('Confirm').click();
  await expect(page.getByText('Your new password is set.')).toBeVisible();
  await app.button('Continue').click();

  // The old password has to be refused before the new one is tried, which shows that it was
  // replaced and not just added.
  await app.logIn(account);
  await app.expectMessage('This password isn’t right.');
  await app.logIn({ ...account, password: newPassword });
  await expect(app.myAccount).toBeVisible();
});

test('the second traveller on a device sees nothing of the first', async ({ app, page, sandbox }) => {
  const first = await sandbox.account();
  const second = await sandbox.account({ profile: { firstName: 'Minh', lastName: 'Le' } });
  await openLogin(app, page);
  await app.logIn(first);
  await expect(app.myAccount).toHaveAccessibleName('My account: Lan Tran');
  await page.getByRole('tab', { name: 'My booking' }).click();
  await app.button('Use a code').click();
  // Typed but never sent, so nothing but the app itself remembers it. Logging out has to empty
  // this field, too.
  await field(page, 'Family name').fill('Tran');
  await app.home.click();
  await app.button('Log out').click();
  await expect(field(page, 'Family name')).toHaveValue('');
  await page.getByRole('tab', { name: 'Home' }).click();

  // The whole storage as one text, so a trace is found under whatever key it lies.
  const kept = await page.evaluate(() => JSON.stringify(localStorage));
  expect(kept).not.toContain(first.email);
  expect(kept).not.toContain('Tran');
  await app.button('Log in').first().click();
  await expect(field(page, 'E-mail address')).toHaveValue('');
  await app.logIn(second);
  await expect(app.myAccount).toHaveAccessibleName('My account: Minh Le');
  // Looked at once more, since logging in writes to the storage again.
  expect(await page.evaluate(() => JSON.stringify(localStorage))).not.toContain(first.email);
});

test('a password account takes in the Google account of the same address; then both ways lead in', async ({
  app,
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  const google = async () => {
    // The wait for the window begins before the click; started afterwards, it could miss a window
    // that opens at once.
    const opening = page.waitForEvent('popup');
    await app.button('Or continue with Google').click();
    await sayWhoIsThere(await opening, account.email);
  };
  const question = page.getByText('Please log in with e-mail and password.');

  await openLogin(app, page);
  await google();
  await expect(question).toBeVisible();
  // Closing the question must change nothing: the second try with Google has to meet the same
  // question. Only the login with the password, further down, joins the two.
  await app.button('Close').last().click();
  await google();
  await expect(question).toBeVisible();
  await app.goOn();
  await app.logIn(account);
  await expect(app.myAccount).toBeVisible();

  // From here on Google leads in without a question, and the password still works after that.
  await app.logOut();
  await app.button('Log in').first().click();
  await google();
  await expect(app.myAccount).toHaveAccessibleName('My account: Lan Tran');
  await app.logOut();
  await app.button('Log in').first().click();
  await app.logIn(account);
  await expect(app.myAccount).toBeVisible();
});

test('whoever comes from Facebook without surname and address tells them, and proves the address', async ({
  app,
  page,
  sandbox,
}) => {
  const email = `mai.${Date.now()}@marenne.example`;
  const finish = app.button('Finish');
  // Facebook tells only the first name here. Finish is pressed once with the rest missing, to see
  // the family name marked, and then the gaps are filled. Both attempts below begin with this.
  const tellNames = async () => {
    const opening = page.waitForEvent('popup');
    await app.button('Or continue with Facebook').click();
    const popup = await opening;
    await popup.getByLabel('First name').fill('Mai');
    await popup.getByRole('button', { name: 'Continue' }).click();

    await expect(field(page, 'First name')).toHaveValue('Mai');
    await finish.click();
    await expect(field(page, 'Family name')).toHaveAttribute('aria-invalid', 'true');
    await field(page, 'Family name').fill('Le');
    await field(page, 'E-mail address').fill(email);
  };

  await openLogin(app, page);
  await tellNames();
  // Once a letter is on its way there is nothing left to do here.
  const body = { message: 'EmailVerificationNeeded' };
  // Holds for one request only; the next login is answered by the sandbox in its usual way again.
  sandbox.answer({ path: '/mobile/users/loginSocial', times: 1, status: 409, body });
  await finish.click();
  await app.button('Close').last().click();
  await expect(finish).toBeHidden();
  // Closing the message has to take the form and the card behind it away together.
  await expect(page.getByTestId('popup.login.button.close')).toBeHidden();

  await app.button('Log in').click();
  await tellNames();
  // What the airline refuses can be put right, still by Facebook's word.
  sandbox.answer({
    path: '/mobile/users/loginSocial',
    times: 1,
    status: 400,
    body: { message: 'EmailInvalid' },
  });
  // The first press meets the refusal. After the message is closed the second one goes through
  // with what is still in the form, and no new Facebook window opens.
  await finish.click();
  await app.button('Close').last().click();
  await finish.click();
  await enterCode(page, () => sandbox.codeFor(email, 'emailOwnership'));
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Le');
  await app.myAccount.click();
  // Waiting for this link shows that the account has loaded. Without it, the missing link below
  // would prove nothing. An account that came by Facebook alone has no password to change.
  await expect(page.getByRole('link', { name: 'Delete account' })).toBeVisible();
  await expect(page.getByRole('link', { name: 'Change password' })).toBeHidden();
});

test('at a provider’s first login the airline may send a letter, or want a code, which then leads in', async ({
  app,
  page,
  sandbox,
}) => {
  const path = '/mobile/users/loginSocial';
  await openLogin(app, page);
  sandbox.answer({ path, times: 1, status: 409, body: { message: 'EmailVerificationNeeded' } });
  await comeFromGoogle(app, 'Mai');
  await app.button('Close').last().click();
  await expect(page.getByTestId('popup.login.button.close')).toBeHidden();

  const actionCode = 'verify_email_ownership';
  sandbox.answer({ path, times: 1, body: { data: { actionCode, email: 'mai@marenne.example' } } });
  // Stays in force for the rest of the test and accepts whatever is sent, so the code typed below
  // can be any six digits.
  sandbox.answer({ path: '/mobile/users/emailOwnership', body: { data: null } });
  await app.button('Log in').first().click();
  await comeFromGoogle(app, 'Mai');
  await enterCode(page, () => '123456');
  await expect(app.myAccount).toHaveAccessibleName('My account: Mai Tran');
  // The third request to this path: the first got the 409, the second was told to ask for a code,
  // and the third follows the code and has to carry the action back.
  expect(sandbox.requests(path)[2]?.body).toMatchObject({ actionCode });

  // A detail that the provider didn't tell is missing in the profile, and right once it is there.
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await app.button('Change: Profile').click();
  await app.button(/^Title/).click();
  await page.getByRole('radio', { name: 'Ms' }).click();
  await expect(app.button(/^Title/)).toContainText('Ms');
  await expect(page.getByText('Please check this entry.')).toBeHidden();
});

test('the profile changes in its place, and so does whom to call', async ({ app, page, sandbox }) => {
  // Written with spaces and an extension, unlike the numbers that the app puts together. It must
  // come through a change of the country unaltered.
  const personalContactInformation = { phoneNumber: '+84 236 382 2107 ext. 45' };
  await openLogin(app, page);
  // Some backends say no more than who it is.
  const reservationProfile = { firstName: 'Μάι' };
  // Replaces one login answer by a profile with nothing but a first name, though the account holds
  // more. The app has to get the rest, such as the birthday, in another way.
  sandbox.answer({ path: '/mobile/users/login', times: 1, body: { data: { reservationProfile } } });
  await app.logIn(await sandbox.account({ profile: { firstName: 'Μάι', personalContactInformation } }));
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await app.button('Change: Profile').click();
  // Without this note nobody would know why the name can't be saved.
  await expect(page.getByText('Please use the letters A to Z')).toBeVisible();
  await field(page, 'First name').fill('Mai');
  // A name that is typed outlives a look at the other card.
  await app.button('Change: Contact').click();
  // Only one card is open for changes at a time; opening the second closes the first, but keeps
  // its text.
  await expect(field(page, 'First name')).toBeHidden();
  await app.button('Change: Profile').click();
  await app.button('Save').click();
  await expect(page.getByText('MAI', { exact: true }).last()).toBeVisible();
  // The birthday was never typed here, so saving the name must not have lost it.
  await expect(page.getByText('12 Apr 1990')).toBeVisible();
  await app.button('Change: Contact').click();
  await app.button('Country: Vietnam').click();
  await page.getByRole('radio', { name: 'Australia' }).click();
  await app.button('Save').click();
  await expect(page.getByText('Australia')).toBeVisible();
  await expect(page.getByText(personalContactInformation.phoneNumber)).toBeVisible();

  await app.button('Add somebody we can call').click();
  await field(page, 'Family name').fill('Tran');
  await field(page, 'First name').fill('Μιν');
  await app.button('Save').click();
  await expect(page.getByText('Please use the letters A to Z')).toBeVisible();
  await field(page, 'First name').fill('Minh P');
  // Leaves "Minh " with a space at its end, and the letters typed next must give "Minh Anh". A
  // field that trimmed while somebody types would make "MinhAnh" of it.
  await field(page, 'First name').press('Backspace');
  await field(page, 'First name').pressSequentially('Anh');
  await app.button(/^Relationship/).click();
  await page.getByRole('radio', { name: 'Husband' }).click();
  await app.button('Save').click();
  await expect(page.getByText('Please fill this in.')).toBeVisible();
  await field(page, 'Phone number').fill('912345678');
  await app.button('Save').click();
  // The number was typed as 912345678; the code of the country has been put before it.
  await expect(page.getByText('+84912345678')).toBeVisible();
  await expect(page.getByText('Minh Anh', { exact: true })).toBeVisible();

  // Whoever gives up a change leaves the account, and isn't led to its first tab and asked again.
  await app.button('Change: Profile').click();
  await field(page, 'First name').fill('Hoa');
  // The name has changed but isn't saved, so going back asks first. Leave then has to end on the
  // home page.
  await app.button('Back').click();
  await app.button('Leave').click();
  await expect(app.button('Search flights')).toBeInViewport();
});

test('a sentence that answers who changes an account is no message once it is done, and neither a yes nor a no where it isn’t', async ({
  app,
  page,
  sandbox,
}) => {
  // The country has a name but no code, as a backend may send it.
  const location = { country: { name: 'Vietnam' }, province: { name: 'Da Nang' } };
  await app.openSignedIn(await sandbox.account({ profile: { address: { postalCode: '550000', location } } }));
  // Makes a refusal that looks like a success: no error status, no data, only a sentence. It names
  // no number of times, so it lasts until the end of the test.
  const refuse = (path: RegExp, message: string) => sandbox.answer({ path, body: { data: null, message } });
  const expectWords = async (text: string) => {
    // The sentence is waited for first; only after an answer has come does it mean something that
    // the general error is absent.
    await expect(page.getByText(text)).toBeVisible();
    await expect(page.getByText('Something went wrong')).toBeHidden();
    await app.expectMessage(text);
  };
  // From here on the sandbox answers a change that it has made with a sentence, too. The app has
  // to tell this from a refusal that also comes in words.
  sandbox.setManners({ savedInWords: true });
  await app.myAccount.click();
  await page.getByRole('tab', { name: 'Profile' }).click();
  await app.button('Change: Contact').click();
  await field(page, 'Postal code').fill('551111');
  await app.button('Save').click();
  await expect(page.getByText('551111')).toBeVisible();
  // Nothing lies over the page, and a country without a code is there as before.
  await app.button('Change: Contact').click();
  await expect(app.button(/^Country$/)).toContainText('Vietnam');

  await field(page, 'Postal code').fill('552222');
  refuse(/updateProfile/, 'Please ask at the counter.');
  await app.button('Save').click();
  await expectWords('Please ask at the counter.');
  // What was refused stays in the open form, so 552222 isn't lost. Cancel then shows 551111, the
  // last one that was saved.
  await expect(field(page, 'Postal code')).toHaveValue('552222');
  await app.button('Cancel').click();
  await expect(page.getByText('551111')).toBeVisible();

  await page.getByRole('tab', { name: 'My account' }).click();
  refuse(/deleteAccount/, 'You still have upcoming flights.');
  await page.getByRole('link', { name: 'Delete account' }).click();
  await app.button('Delete').last().click();
  await page.getByRole('textbox', { name: 'confirm' }).fill('confirm');
  await app.button('Confirm').click();
  await expectWords('You still have upcoming flights.');
  // A refused deletion must leave the traveller logged in, with the account as it was.
  await expect(page.getByRole('link', { name: 'Delete account' })).toBeVisible();
});

test('the account stands still while it loads, or a press would hit another button', async ({
  app,
  page,
  sandbox,
}) => {
  // Only what is in view counts as moved.
  await page.setViewportSize({ width: 390, height: 2400 });
  // Starts to watch before the app opens; the moves up to the account page are subtracted further
  // down.
  const moves = await watchMoves(page);
  // Home may still be coming meanwhile, whose places are empty until then.
  const moved = async () => (await moves()).filter((text) => text !== '');
  await app.openSignedIn(await sandbox.account({ isMember: true, hasProfiles: true }));
  // Home is there by then, and moves no more.
  await expect(page.getByRole('heading', { name: 'Where to next?' })).toBeVisible();
  // Home must be done with its own requests, or the delays set next could hit those instead of the
  // ones of the account.
  await page.waitForLoadState('networkidle');
  sandbox.answer({ path: /customAuthenticationProviders|profilePreferences/, delayMs: 1500 });
  // Holds these requests up for as long as the answers above, then lets them go on unchanged. If
  // everything came at once, a place that jumps while it loads might go unseen.
  await page.route(/accounts:lookup|tier-lagoon/, async (route) => {
    await page.waitForTimeout(1500);
    await route.continue();
  });
  // The moves so far. The list at the end has to equal this one, which means that opening the
  // account added none.
  const before = await moved();
  await app.myAccount.click();
  const end = page.getByRole('heading', { name: 'Club transactions' });
  await expect(end).toBeAttached();
  // This link depends on an answer that comes late. Comparing before it shows would miss the very
  // moment at which the page could jump.
  await expect(page.getByRole('link', { name: 'Link: Google' })).toBeVisible();
  expect(await moved()).toEqual(before);
});

test('a changed password counts from then on, and a deleted account lets nobody in', async ({
  app,
  page,
  sandbox,
}) => {
  const account = await sandbox.account();
  await openLogin(app, page);
  await app.logIn(account);
  await app.myAccount.click();
  await page.getByRole('link', { name: 'Change password' }).click();
  await field(page, 'Present password').fill('wrong');
  await field(page, 'Password').fill(newPassword);
  await field(page, 'Repeat the password').fill(newPassword);
  await app.button('Confirm').click();
  await app.expectMessage('This password isn’t right.');
  // Only the present password is typed again: the two fields for the new one must have kept their
  // text through the refusal.
  await field(page, 'Present password').fill(account.password);
  await app.button('Confirm').click();
  await expect(page.getByText('Your password has been changed.')).toBeVisible();
  await app.button('Close').last().click();

  await page.getByRole('link', { name: 'Delete account' }).click();
  await app.button('Delete').last().click();
  // The button stays closed until the word is typed out, so that nobody deletes an account by
  // pressing on.
  await expect(app.button('Confirm')).toBeDisabled();
  await page.getByRole('textbox', { name: 'confirm' }).fill('confirm');
  await app.button('Confirm').click();
  await app.expectMessage('Your account has been deleted.');
  await app.button('Log in').first().click();
  // Logs in with the password that was valid last, so the refusal can only come from the missing
  // account.
  await app.logIn({ ...account, password: newPassword });
  await expect(page.getByText('We found no account with these details.')).toBeVisible();
});

test('whose account is blocked reads so, in place of being sent round in circles', async ({
  app,
  page,
  sandbox,
}) => {
  await openLogin(app, page);
  const json = { error: { code: 400, message: 'USER_DISABLED' } };
  // Answers in place of the login service, so the account itself is sound and only this reply says
  // that it is blocked.
  await page.route(/accounts:signInWithPassword/, (route) => route.fulfill({ status: 400, json }));
  await app.logIn(await sandbox.account());
  await app.expectMessage('This account has been blocked.');
});

test('Facebook joins the account, and leaves it again, also when nobody hears of it', async ({
  app,
  page,
  sandbox,
}) => {
  // Lets the request reach the server, then breaks off the reply: the change is made, but the app
  // sees a failed connection. It happens once, so whatever the app asks afterwards gets through.
  const loseAnswer = (request: RegExp) =>
    page.route(
      request,
      async (route) => {
        await route.fetch();
        await route.abort();
      },
      { times: 1 },
    );
  const account = await sandbox.account();
  await openLogin(app, page);
  await app.logIn(account);
  await app.myAccount.click();
  const opening = page.waitForEvent('popup');
  await page.getByRole('link', { name: 'Link: Facebook' }).click();
  // Set before the window is answered, because the request follows from that answer.
  await loseAnswer(/accounts:signInWithIdp/);
  await sayWhoIsThere(await opening, account.email);
  // This link is there only if the app has found out that Facebook was joined after all, although
  // the reply was lost.
  await page.getByRole('link', { name: 'Unlink' }).click();
  await loseAnswer(/accounts:update/);
  await app.button('Unlink').click();
  await expect(page.getByRole('link', { name: 'Unlink' })).toBeHidden();
});

test('whoever joins in the middle of a booking goes on with it in their own name, though the browser throws the page away while they look for the code', async ({
  app,
  page,
  sandbox,
}) => {
  const step = new PassengerStep(app, page);
  const account = { email: `mai.${Date.now()}@marenne.example`, password: 'Coast2026!' };
  await app.open();
  await page.getByTestId('popup.login.button.close').click();
  await step.reach(['Adult']);
  // Only the second traveller is typed. The first stays empty, for the new account to fill.
  await step.enterAdult(2, 'Carl');
  await app.openFromMenu('Log in | Join');
  await join(app, account);
  const code = field(page, 'Enter the code');
  await expect(code).toBeVisible();
  // The page is lost while the code is awaited. The field is looked up afresh on each use, so the
  // same locator finds it in the page that comes back.
  await throwAway(page);
  await code.fill(sandbox.codeFor(account.email, 'registration') ?? '');
  await app.goOn();
  // Only the password is typed; the address has to be in the form already.
  await field(page, 'Password').fill(account.password);
  await app.button('Log in').click();
  // Both have to hold at once: the first traveller comes from the account, and the second was
  // typed before the page was thrown away.
  await expect(step.textField('First name', 1)).toHaveValue('Mai');
  await expect(step.textField('First name', 2)).toHaveValue('Carl');
  await app.goOnTo('Make your journey yours');
});
