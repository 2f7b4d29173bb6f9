import { readFile } from 'node:fs/promises';
import type { Page } from '@playwright/test';
import type { Sandbox } from '../sandbox/sandbox';
import { codeInPicture } from '../sandbox/testCodes';
import { type App, expect, test } from './app';

test.use({ invitesToSignIn: true });
test.skip(!process.env.SIGN_IN_URL, 'Nobody can sign in without the sign-in emulator.');

const PASSES = '/mobile/boardingPasses';

async function openPasses(app: App): Promise<void> {
  await app.home.click();
  await app.button('Boarding passes').click();
}

/** A traveller with an account, on the home page. */
async function signIn(app: App, sandbox: Sandbox): Promise<string> {
  const account = await sandbox.account();
  await app.open();
  await app.logIn(account);
  await expect(app.button(/^My account: /)).toBeVisible();
  return account.email;
}

const passOf = (page: Page, name: string) => page.getByRole('group', { name: `Boarding pass, ${name}` });

/** The pixels of a saved photo, which a browser can read better than we. */
async function asPng(page: Page, path: string): Promise<Buffer> {
  const address = `data:image/jpeg;base64,${(await readFile(path)).toString('base64')}`;
  const png = await page.evaluate(async (source) => {
    const picture = new Image();
    picture.src = source;
    await picture.decode();
    const canvas = document.createElement('canvas');
    canvas.width = picture.width;
    canvas.height = picture.height;
    canvas.getContext('2d')?.drawImage(picture, 0, 0);
    return canvas.toDataURL('image/png');
  }, address);
  return Buffer.from(png.slice(png.indexOf(',') + 1), 'base64');
}

test('whoever is checked in finds a pass for each traveller, whose code a scanner reads on the screen and on the saved picture', async ({
  app,
  page,
  sandbox,
}) => {
  const owner = await signIn(app, sandbox);
  const { locator } = sandbox.book({
    route: 'DAD-SGN',
    passengers: ['adult', 'adult', 'adult'],
    seats: true,
    checkedIn: [1, 2],
    owner,
  });
  await openPasses(app);
  for (const name of ['Lan Tran', 'Minh Tran']) {
    const pass = passOf(page, name);
    await expect(pass).toContainText(locator);
    const code = codeInPicture(await pass.getByRole('img', { name: 'Code for the gate' }).screenshot());
    const [surname, first] = name.toUpperCase().split(' ').reverse();
    expect(code).toMatch(new RegExp(`^M1${surname}/${first} +E${locator} DADSGNMQ`));
  }
  await expect(passOf(page, 'Mai Tran')).toBeHidden();

  const pass = passOf(page, 'Minh Tran');
  const shown = codeInPicture(await pass.getByRole('img', { name: 'Code for the gate' }).screenshot());
  const download = page.waitForEvent('download');
  await pass.getByRole('button', { name: 'Save as a picture' }).click();
  expect(codeInPicture(await asPng(page, await (await download).path()))).toBe(shown);
  await expect(page.getByText('Saved to your photos.')).toBeVisible();
});

test('a pass is sent to the address that the traveller types', async ({ app, page, sandbox }) => {
  sandbox.book({ route: 'DAD-SGN', checkedIn: [1], owner: await signIn(app, sandbox) });
  await openPasses(app);
  await app.button('Send by e-mail').click();
  const address = page.getByRole('textbox', { name: 'Email' });
  await address.fill('lan@');
  await app.button('Send').last().click();
  await expect(page.getByText('Please check the e-mail address.')).toBeVisible();
  await address.fill('mai@marenne.example');
  await app.button('Send').last().click();
  await expect(page.getByText('Your e-mail is on its way.')).toBeVisible();
  const [request, ...others] = sandbox.requests('/boardingPasses');
  expect(request?.body).toMatchObject({
    sendEmail: true,
    emailRecipient: 'mai@marenne.example',
    locale: 'en',
  });
  expect(others).toEqual([]);
});

test('passes that can’t be fetched are not said to be missing, and come at the next try', async ({
  app,
  page,
  sandbox,
}) => {
  const owner = await signIn(app, sandbox);
  await openPasses(app);
  await expect(page.getByText('No boarding passes yet.')).toBeVisible();
  await app.button('To the home page').click();

  sandbox.book({ route: 'DAD-SGN', checkedIn: [1], owner });
  sandbox.answer({ path: PASSES, status: 500, times: 1 });
  await openPasses(app);
  await expect(page.getByText('We can’t reach Marenne right now.')).toBeVisible();
  await expect(page.getByText('No boarding passes yet.')).toBeHidden();
  await app.button('Try again').click();
  await expect(passOf(page, 'Lan Tran')).toBeVisible();
});
