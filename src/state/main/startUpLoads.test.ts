import { omit } from 'es-toolkit/compat';
import { expect, test } from 'vitest';
import { requestAppBoot, setLang } from '../sharedActions';
import { getDataLang, setCodePushUpdateInfo } from '../system/actions';
import { connectTestBackend } from '../testBackend';
import { fetchCurrency, getPages, getParams } from './actions';
import { missingLoads, startUpLoadFailed } from './startUpLoads';

const backend = await connectTestBackend();

function startUp() {
  const { dispatch } = backend.store;
  dispatch(setCodePushUpdateInfo({ syncComplete: true }));
  dispatch(setLang({ language: 'en-US' }));
  dispatch(getParams());
  dispatch(requestAppBoot());
  dispatch(getPages());
  dispatch(getDataLang('en-US'));
  dispatch(fetchCurrency({ countryCode: 'VN' }));
}

test('the boot loads bring everything that the start-up waits for', async () => {
  startUp();
  await backend.until(({ main, booking, system }) => {
    expect(main.params.length).toBeGreaterThan(0);
    expect(main.pages.map(({ pageCode }) => pageCode)).toContain('Page_Home');
    expect(main.countries.length).toBeGreaterThan(0);
    expect(main.currencies.length).toBeGreaterThan(0);
    expect(main.cabinClasses?.length).toBeGreaterThan(0);
    expect(booking.departures[0]?.list.length).toBeGreaterThan(0);
    expect(system.listCodes).toEqual(['en-US', 'vi-VN']);
    expect(Object.keys(system.dataLangs['en-US'] ?? {}).length).toBeGreaterThan(0);
  });
  expect(startUpLoadFailed(backend.store.getState())).toBe(false);
});

test.each([
  '/mobile/parameters',
  '/mobile/currencies',
  '/mobile/countries',
  '/RESTv1/cabinClasses',
  '/mobile/airports',
  '/mobile/pages',
  '/mobile/translations',
])('%s in vain shows until it is tried again', async (path) => {
  const { sandbox, until } = backend;
  const empty = path.startsWith('/mobile') ? { data: [] } : [];
  for (const answer of [{ status: 500 }, { body: empty }]) {
    sandbox.answer({ path, ...answer });
    startUp();
    await until((state) => expect(startUpLoadFailed(state)).toBe(true));
    sandbox.clearAnswers();
    startUp();
    await until((state) => {
      expect(startUpLoadFailed(state)).toBe(false);
      expect(state.main.currencies.length).toBeGreaterThan(0);
    });
  }
});

test.each([
  { path: '/mobile/pages', part: 'pageModules.0.module' },
  { path: '/mobile/airports', part: 'localizedInfo' },
  { path: '/mobile/currencies', part: 'format' },
  { path: '/mobile/translations', part: 'contents' },
])('one entry of $path without "$part" keeps nobody out', async ({ path, part }) => {
  const { sandbox, until } = backend;
  const { data } = await (await fetch(sandbox.url + path)).json();
  sandbox.answer({ path, body: { data: [omit(data[0], [part]), ...data.slice(1)] } });
  startUp();
  await until(({ main, booking, system }) => {
    const loaded = [main.pages, booking.departures, main.currencies, Object.keys(system.dataLangs)];
    expect(loaded.every(({ length }) => length > 0)).toBe(true);
  });
  expect(startUpLoadFailed(backend.store.getState())).toBe(false);
});

test.each(['empty', 'null', 'broken'] as const)(
  'lists hold what can be used of answers with "%s" in them',
  async (slip) => {
    const { sandbox, until, store } = backend;
    for (const path of ['/mobile/pages', '/mobile/airports', '/mobile/currencies', '/mobile/countries']) {
      sandbox.answer({ path, slip });
    }
    startUp();
    await until(({ main, booking }) => {
      expect(main.pages.every(({ pageCode }) => typeof pageCode === 'string')).toBe(true);
      expect(main.countries.every(({ name }) => name)).toBe(true);
      for (const list of [main.pages, main.countries, main.currencies, booking.departures[0]?.list ?? []])
        expect(list.length).toBeGreaterThan(1);
    });
    expect(startUpLoadFailed(store.getState())).toBe(false);
  },
);

test('another try asks for what has failed alone; what is still on its way comes', async () => {
  const { sandbox, store, until } = backend;
  const asked = () =>
    ['/mobile/countries', '/mobile/translations', '/mobile/pages'].map(
      (path) => sandbox.requests(path).length,
    );
  sandbox.answer({ path: '/mobile/countries', status: 500 });
  const letTextsCome = sandbox.hold('/mobile/translations');
  startUp();
  await until((state) => {
    expect(startUpLoadFailed(state)).toBe(true);
    expect(state.main.pages).not.toEqual([]);
  });
  const [countries = 0, texts, pages] = asked();

  sandbox.clearAnswers();
  for (const load of missingLoads(store.getState())) store.dispatch(load);
  await until(({ main }) => expect(main.countries).not.toEqual([]));
  letTextsCome();
  await until(({ system }) => expect(system.dataLangs).toHaveProperty('en-US'));
  expect(startUpLoadFailed(store.getState())).toBe(false);
  expect(asked()).toEqual([countries + 1, texts, pages]);
});

test('currencies asked for later do not hide another failure', async () => {
  const { sandbox, store, until } = backend;
  sandbox.answer({ path: '/mobile/countries', status: 500 });
  store.dispatch(requestAppBoot());
  await until((state) => expect(startUpLoadFailed(state)).toBe(true));
  store.dispatch(fetchCurrency({}));
  await until(({ main }) => expect(main.currencies.length).toBeGreaterThan(0));
  expect(startUpLoadFailed(store.getState())).toBe(true);
});
