/*
 * Checks the club's card in a traveller's account: tier and points, the filtered list of
 * transactions, a new password, and the linking of a card. The club's bank appears in a frame
 * within the app, so the tests fill in its fields there and then look at the app for the result.
 * Accounts come from the sandbox, with isMember for one that already has the card AUREL123456.
 */
import type { Page } from '@playwright/test';
import { type App, expect, test, withAccounts } from './helpers/app';

withAccounts();

async function openAccount(app: App, account: { email: string; password: string }) {
  await app.openSignedIn(account);
  await app.myAccount.click();
}

/** Shows a card to the bank of the club, whose page stands in a frame. */
async function showCard(page: Page, number: string) {
  // Looked up anew at each step and waited for, so showCard can follow right after the click that
  // opens the frame.
  const bank = page.frameLocator('iframe');
  await bank.getByLabel('Member number').fill(number);
  await bank.getByRole('button', { name: 'Continue' }).click();
}

test('a member sees tier and points, narrows the transactions down, and opens one', async ({
  app,
  page,
  sandbox,
}) => {
  await openAccount(app, await sandbox.account({ isMember: true }));
  await expect(page.getByText('12,480')).toBeVisible();
  await expect(page.getByRole('img', { name: 'Lan Tran, AUREL123456' })).toBeVisible();

  await page.getByRole('radio', { name: '20 days' }).click();
  const transactions = page.getByRole('button', { name: /\d\d:\d\d, \d\d \w{3} \d{4}/ });
  await expect(transactions).toHaveCount(7);
  await page.getByRole('link', { name: 'Read more' }).click();
  // Counting starts at 0, so this is the eighth row, which was not there among the seven before.
  await expect(transactions.nth(7)).toBeVisible();

  await page.getByRole('checkbox', { name: 'Payment' }).click();
  // The click took the tick away: payments are gone from the list, and the choice has to outlast
  // the visit to a transaction's details.
  await expect(transactions.filter({ hasText: 'Payment' })).toHaveCount(0);
  await transactions.filter({ hasText: 'Top-up' }).first().click();
  await expect(page.getByText('Kovabank')).toBeVisible();
  await expect(page.getByText('+$200.00').last()).toBeVisible();
  await app.button('Back').last().click();
  await expect(page.getByRole('checkbox', { name: 'Payment' })).not.toBeChecked();
});

test('a member changes the club’s password at the bank, which leads back to the account', async ({
  app,
  page,
  sandbox,
}) => {
  await openAccount(app, await sandbox.account({ isMember: true }));
  // The account has a password of its own, above that of the club.
  await expect(page.getByRole('link', { name: 'Change password' })).toHaveCount(2);
  await page.getByRole('link', { name: 'Change password' }).last().click();
  const bank = page.frameLocator('iframe');
  await bank.getByLabel('New password').fill('Wave@2027');
  await bank.getByRole('button', { name: 'Continue' }).click();
  await expect(page.locator('iframe')).toBeHidden();
  await expect(app.button('Copy: AUREL123456')).toBeVisible();
});

test('a card of the club joins the account, and no other account gets it', async ({ app, page, sandbox }) => {
  // Taken from the clock, so that a repeated run doesn't meet a card that an earlier one has
  // linked.
  const number = `AUREL${Date.now()}`;
  await openAccount(app, await sandbox.account());
  // The club's backend still gets the token of the login, and finds it too old by now.
  await app.passTime(3_600_000);
  await app.button('Link your Aurel card').click();
  await showCard(page, number);
  await expect(app.button(`Copy: ${number}`)).toBeVisible();
  await page.reload();
  await expect(app.myAccount).toBeVisible();

  await app.logOut();
  await app.button('Log in').first().click();
  await openAccount(app, await sandbox.account());
  await app.button('Link your Aurel card').click();
  // The same number with a new account, which the backend has to refuse.
  await showCard(page, number);
  await expect(page.getByText('already belongs to another account')).toBeVisible();
});

test('whoever forgets the club’s password is logged in with the new one', async ({ app, page, sandbox }) => {
  const member = await sandbox.account({ isMember: true });
  await app.open();
  await page.getByTestId('popup.login.button.close').click();
  await app.home.click();
  await app.button('Aurel club').click();
  await app.button('New password for the card').click();
  // Filled in before showCard, which also presses Continue and so sends the form.
  await page.frameLocator('iframe').getByLabel('New password').fill('Wave@2027');
  await showCard(page, 'AUREL123456');
  await expect(app.myAccount).toHaveAccessibleName('My account: Lan Tran');
  await app.myAccount.click();
  // Nobody has logged in by hand, so the email shows whose account the card has opened.
  await expect(page.getByText(member.email)).toBeVisible();
});
