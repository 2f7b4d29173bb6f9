/*
 * Checks through real dispatches that `oneAnswer` shares answers between `beginStart` and
 * `endStart`, by counting the requests that reach the sandbox.
 */
import { afterEach, expect, test } from 'vitest';
import { answerTo, isFailure } from './effects';
import { getCountries } from './main/actions';
import { setLang } from './sharedActions';
import { beginStart, endStart } from './startAnswers';
import { getDataLang } from './system/actions';
import { configureServerless } from './system/configureServerless';
import { connectTestBackend } from './testBackend';

const backend = await connectTestBackend();
// The questions live in a module variable, not in the store, so a start left open would reach into
// the next test.
afterEach(endStart);

test('the start fetches all texts once, whichever language the airline lists first', async () => {
  const { sandbox, store } = backend;
  beginStart();
  store.dispatch(setLang({ language: 'en-US' }));
  await answerTo(store.dispatch(getDataLang('')));
  store.dispatch(setLang({ language: 'vi-VN' }));
  // The address of the texts is kept without a language, so the change to "vi-VN" still finds the
  // first answer.
  await answerTo(store.dispatch(getDataLang('')));
  expect(sandbox.requests('/mobile/translations')).toHaveLength(1);
  expect(store.getState().system.dataLangs['vi-VN']).toMatchObject({ close: 'Đóng' });
});

test('the start asks for a list once in each language and at each backend, and anew for what has failed', async () => {
  const { sandbox, store } = backend;
  const asked = (path = '/mobile/countries') => sandbox.requests(path).length;
  const ask = () => answerTo(store.dispatch(getCountries()));
  beginStart();

  sandbox.answer({ path: '/mobile/countries', status: 500, times: 1 });
  expect(isFailure(await ask())).toBe(true);
  await Promise.all([ask(), ask()]);
  // The failed request and one shared by the two later calls, since a failure deletes its
  // question.
  expect(asked()).toBe(2);
  expect(store.getState().main.countries.length).toBeGreaterThan(0);

  store.dispatch(setLang({ language: 'vi-VN' }));
  await Promise.all([ask(), ask()]);
  expect(asked()).toBe(3);
  expect(store.getState().main.countries.map(({ name }) => name)).toContain('Việt Nam');

  // Another backend means another key, so the list is fetched once more, there.
  configureServerless({ enabled: false });
  await Promise.all([ask(), ask()]);
  expect([asked(), asked('/api/country')]).toEqual([3, 1]);

  endStart();
  await ask();
  expect(asked('/api/country')).toBe(2);
});
