/*
 * Checks that an answer of mere words lets nobody in, while one with a reservation profile does.
 */
import { expect, test } from 'vitest';
import { serverlessLogin } from './loginAnswers';

test.each([
  [{ reservationProfile: { firstName: 'Mai' } }, true],
  [{ message: 'Your account is blocked. Please call us.' }, false],
])('a password login that is answered with %j lets somebody in: %s', (said, isIn) => {
  expect(serverlessLogin(said) !== undefined).toBe(isIn);
});
