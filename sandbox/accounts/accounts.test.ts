import { expect, test, vi } from 'vitest';
import { connect } from '../testClient';

const client = connect();
const { call, ok } = client;

const login = (email: string, password: string) =>
  fetch(`${client.sandbox.url}/mobile/users/login`, {
    method: 'POST',
    headers: { Authorization: `Basic ${Buffer.from(`${email}:${password}`).toString('base64')}` },
  });

const person = { firstName: 'Mai', lastName: 'Lê', personalContactInformation: {} };
const signUp = (userLogonName: string, password = 'Coast2026!') =>
  call('POST', '/mobile/users/signUp', { locale: 'en', userLogonName, password, reservationProfile: person });

test('an account opens with the code from the e-mail, which works once', async () => {
  const email = 'mai@example.com';
  expect((await signUp(email)).body).toEqual({ nextStep: 'CheckYourEmail' });
  expect((await login(email, 'Coast2026!')).status).toBe(403);

  const pin = client.sandbox.codeFor(email, 'registration');
  const activate = (code?: string) =>
    call('PUT', '/mobile/users/activation', { userLogonName: email, pin: code });
  expect((await activate('nonsense')).body.message).toBe('OTPIncorrect');
  expect((await activate(pin)).status).toBe(204);
  expect((await activate(pin)).body.message).toBe('CodeExpired');

  const answer = await login(email, 'Coast2026!');
  expect(await answer.json()).toMatchObject({ data: { userLogonName: email, reservationProfile: person } });
  expect((await signUp(email)).body.message).toBe('EmailAreadyExist');
});

test('codes end after a quarter of an hour, and after five wrong tries', async () => {
  const { email } = await client.sandbox.account();
  const ask = () => call('POST', '/frequentFlyers/passwordReset', { locale: 'en', usernameOrEmail: email });
  const check = async (pin?: string) =>
    (await call('PUT', '/frequentFlyers/passwordReset', { userLogonName: email, pin })).body.message;

  await ask();
  for (let tries = 0; tries < 5; tries += 1) expect(await check('nonsense')).toBe('OTPIncorrect');
  expect(await check(client.sandbox.codeFor(email, 'passwordReset'))).toBe('TooManyWrongCodes');
  await ask();
  expect(await check(client.sandbox.codeFor(email, 'passwordReset'))).toBeUndefined();
  vi.setSystemTime(Date.now() + 16 * 60_000);
  expect(await check(client.sandbox.codeFor(email, 'passwordReset'))).toBe('CodeExpired');
});

test('the log of requests keeps no password', async () => {
  const { email, password } = await client.sandbox.account();
  await login(email, password);
  await signUp('mai@example.com', password);
  const log = JSON.stringify(client.sandbox.requests());
  expect(log).toContain('mai@example.com');
  expect(log).not.toContain(password);
  expect(log).not.toContain(Buffer.from(`${email}:${password}`).toString('base64'));
});

test('whoever has no session gets no profile', async () => {
  expect((await call('GET', '/mobile/users/profile')).status).toBe(401);
  await expect(ok('GET', '/mobile/users/trips')).rejects.toThrow();
});
