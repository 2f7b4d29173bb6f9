import { setTimeout } from 'node:timers/promises';
import { isEmptyObject } from 'es-toolkit';
import { describe, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { bindSession } from '@/core/backends/session';
import { main } from '@/core/device';
import type { AirportRecord } from '@/core/records/reference';
import { SETTING } from '@/core/settings';
import { signInSuccess } from '../auth/actions';
import type { LoginResult } from '../auth/types';
import { setArrival, setDeparture } from '../booking/actions';
import { answerTo } from '../effects';
import { get_param_ok, getBookingCompanyKey, getCityPairs } from '../main/actions';
import type { RootState } from '../rootState';
import { clear_token, requestAppBoot, setCurrency, setLang } from '../sharedActions';
import { connectTestBackend } from '../testBackend';
import {
  fetchCode,
  getBusinessRules,
  getDataLang,
  getNotifications,
  getOciTimeWindow,
  getOrsinaSettingByDescriptor,
  logout_notification,
  register_notification,
} from './actions';
import { configureServerless } from './configureServerless';
import { toInbox } from './notifications';

const backend = await connectTestBackend();

test('a key without a text of its own shows the fallback language', async () => {
  const { sandbox, store, until } = backend;
  const text = (languageCode: string, content: string) => ({ languageCode, content });
  sandbox.answer({
    path: '/mobile/translations',
    body: {
      data: [
        { key: 'both', contents: [text('vi-VN', 'Có'), text('en-US', 'Yes'), text('fr-FR', 'Oui')] },
        { key: 'fallback', contents: [text('vi-VN', ''), text('en-US', 'No')] },
        { key: 'lent twice', contents: [text('fr-FR', 'Peut-être')] },
      ],
    },
  });
  const langs = [
    { title: 'Tiếng Việt', key: 'vi-VN', fallbackLanguageCode: 'en-US' },
    { title: 'English', key: 'en-US', fallbackLanguageCode: 'fr-FR' },
    { title: 'Français', key: 'fr-FR', fallbackLanguageCode: 'vi-VN' },
  ];
  store.dispatch(fetchCode({ listCodes: ['vi-VN'], langs }));
  store.dispatch(setLang({ language: 'vi-VN' }));
  store.dispatch(getDataLang('vi-VN'));
  const texts = { both: 'Có', fallback: 'No', 'lent twice': 'Peut-être' };
  await until(({ system }) => expect(system.dataLangs).toEqual({ 'vi-VN': texts }));
});

test('a language whose texts can’t be had is given up, and can be tried again', async () => {
  const { sandbox, store, until } = backend;
  store.dispatch(requestAppBoot());
  await until(({ system }) => expect(system.listCodesFetched).toBe(true));
  const change = (language: string) => {
    store.dispatch(setLang({ language }));
    store.dispatch(getDataLang(language));
  };
  change('en-US');
  await until(({ system }) => expect(system.dataLangs).toHaveProperty('en-US'));
  const [from, to] = ['DAD', 'SGN'].map((airportID) => ({ airportID }) as AirportRecord);
  store.dispatch(setDeparture({ from: from ?? null }));
  store.dispatch(setArrival({ to: to ?? null }));

  for (const answer of [{ status: 500 }, { body: { data: [] } }]) {
    sandbox.answer({ path: '/mobile/translations', times: 1, ...answer });
    change('vi-VN');
    await until(({ system }) => expect(system.language).toBe('en-US'));
  }
  const { modal, system } = store.getState();
  expect(Object.keys(system.dataLangs)).toEqual(['en-US']);
  expect(store.getState()).toMatchObject({
    booking: { from, to },
    main: { bookingFrom: from, bookingTo: to },
  });
  modal.modal.actionRight?.();
  expect(store.getState().system.language).toBe('vi-VN');
  store.dispatch(getDataLang('vi-VN'));
  // The chosen airports stay, under the names that they have in the new language.
  await until(({ booking: { from, to } }) => {
    expect(from).toMatchObject({ airportID: 'DAD', airportName: 'Đà Nẵng' });
    expect(to).toMatchObject({ airportID: 'SGN', airportName: 'TP. Hồ Chí Minh' });
  });
});

describe('inbox', () => {
  const received = (id: string, changes: object = {}) => ({
    id,
    createdAt: '2026-03-01T05:00:00Z',
    read: true,
    localizedInfo: [{ languageCode: 'en-US', title: 'Hello {{ user_name }}!', message: 'Welcome' }],
    ...changes,
  });

  test('greets the traveller by name and keeps back what is scheduled or says nothing', async () => {
    const inTheFuture = new Date(Date.now() + 86_400_000).toISOString();
    const messages = [
      received('1'),
      received('2', { read: false }),
      received('3', { scheduledTime: inTheFuture }),
      received('says nothing', { read: false, localizedInfo: [] }),
    ];
    const inbox = await toInbox(messages, { firstName: 'Lan', lastName: 'Tran' });
    expect(inbox).toMatchObject({ totalNotSeen: 1 });
    expect(inbox.notifications[0]?.contentMessages[0]).toMatchObject({
      title: 'Hello Lan Tran!',
      content: 'Welcome',
    });
  });

  test('a template may be written as HTML', async () => {
    const htmlContent =
      '<p>{% if birthdate &gt; 0 %}Happy birthday{% endif %}, {{ user_name | default: &quot;friend&quot; }} &lt;3</p>';
    const message = received('1', { localizedInfo: [{ title: 'Hello', message: '', htmlContent }] });
    const { notifications } = await toInbox([message], { birthDate: '1990-03-01' });
    expect(notifications[0]?.contentMessages[0]?.contentHTML).toBe('<p>Happy birthday, friend &lt;3</p>');
  });

  test('a broken template takes away its own message only', async () => {
    const { sandbox, store, until } = backend;
    const broken = [{ languageCode: 'en-US', title: '{% if %}', message: '' }];
    store.dispatch(getNotifications({ playerId: 'p', page: 1, limit: 15 }));
    await until(({ system }) => expect(system.notifications.length).toBeGreaterThan(0));
    sandbox.answer({
      path: '/mobile/pushNotifications',
      body: { data: [received('1', { localizedInfo: broken }), received('2')] },
    });
    store.dispatch(getNotifications({ playerId: 'p', page: 1, limit: 15 }));
    await until(({ system }) =>
      expect(
        system.notifications.flatMap(({ data }) => data.map(({ notificationId }) => notificationId)),
      ).toEqual(['2']),
    );
  });

  test.each([
    { what: 'answer', late: { body: { data: [received('personal')] } } },
    { what: 'refusal', late: { status: 401 } },
  ])('is not touched by an $what to a traveller who has signed out meanwhile', async ({ late: answer }) => {
    const { sandbox, store, until } = backend;
    const INBOX = '/mobile/pushNotifications';
    sandbox.answer({ path: INBOX, times: 1, delayMs: 150, ...answer });
    const late = store.dispatch(getNotifications({ playerId: 'p', page: 1, limit: 15 }));
    await until(() => expect(sandbox.requests(INBOX)).toHaveLength(1));
    sandbox.answer({ path: INBOX, times: 1, body: { data: [received('for everybody')] } });
    store.dispatch(clear_token());
    await until(({ system }) => expect(system.notifications).toHaveLength(1));
    await answerTo(late);
    expect(store.getState().system.notifications[0]?.data[0]?.notificationId).toBe('for everybody');
  });
});

test.each([true, false])(
  'who logs out is gone at once; what the phone gets by then isn’t written to them, serverless: %s',
  async (enabled) => {
    const { sandbox, store, until } = backend;
    configureServerless({ enabled, baseUrl: sandbox.url });
    bindSession(() => store.getState().auth);
    main.playerId = 'phone';
    store.dispatch(signInSuccess({ accessToken: 'session', userName: 'ann' } as LoginResult));
    const sent = () => sandbox.requests(/userDevices|otification/).map(({ path }) => path.split('/').at(-1));
    const release = sandbox.hold(/userDevices|deleteByPlayerId/);
    store.dispatch(logout_notification({ playerId: 'phone' }));
    const phone = { playerId: 'phone', languageCode: 'en-US', devicePlatform: 1 };
    store.dispatch(register_notification(phone));
    // The next traveller is quick to log in.
    store.dispatch(register_notification({ ...phone, email: 'bob@example.com' }));
    expect(store.getState().auth.token).toBe('');
    await until(() => expect(sent()).toHaveLength(1));
    await setTimeout(100);
    expect(sent()).toHaveLength(1);
    release();
    await until(({ system }) => expect(system.notifications.length).toBeGreaterThan(0));
    expect(sent()).toHaveLength(3);
    main.playerId = '';
  },
);

describe('check-in window', () => {
  const threshold = (descriptor: string, value: string) =>
    backend.sandbox.answer({ path: new RegExp(`settings.*${descriptor}`), body: { data: { value } } });

  test.each([
    { close: '1', open: '72', parameter: undefined, window: { min: 1, max: 72 } },
    { close: '', open: '72', parameter: undefined, window: { min: 2, max: 48 } },
    {
      close: '1',
      open: '72',
      parameter: { enabled: true, time_min: 3, time_max: 24 },
      window: { min: 3, max: 24 },
    },
  ])('thresholds "$close" and "$open", parameter $parameter', async ({ close, open, parameter, window }) => {
    const { store, until } = backend;
    threshold('ReservationsSelfCheckinCloseThreshold', close);
    threshold('ReservationsSelfCheckInPreDepartureThreshold', open);
    store.dispatch(
      get_param_ok([
        {
          parameterKey: 'ConditionTimeCheckIn',
          parameterValue: parameter,
        },
      ]),
    );
    store.dispatch(getOciTimeWindow());
    await until(({ system }) =>
      expect(system).toMatchObject({ ociTimeWindow: window, checkInApisEnabled: true }),
    );
  });
});

test('the airline’s window holds where nobody says whether check-in asks for documents', async () => {
  const { sandbox, store, until } = backend;
  sandbox.answer({ path: /ReservationsApisCheckInEnabled/, status: 404 });
  sandbox.answer({ path: /ReservationsSelfCheckInPreDepartureThreshold/, body: { data: { value: '96' } } });
  store.dispatch(getOciTimeWindow());
  await until(({ system }) => expect(system.ociTimeWindow.max).toBe(96));
});

test.each([
  ['settings', getOciTimeWindow(), ({ system }: RootState) => system.checkInApisEnabled],
  ['businessRules', getBusinessRules(), ({ system }: RootState) => !isEmptyObject(system.businessRules)],
  ['cityPairs', getCityPairs(), ({ main }: RootState) => main.cityPairs.length > 0],
  ['companies', getBookingCompanyKey('MARENNE'), ({ main }: RootState) => Boolean(main.bookingCompanyKey)],
])('%s are there, though their first request was lost', async (path, load, isThere) => {
  const { sandbox, store, until } = backend;
  sandbox.answer({ path: new RegExp(`/${path}`), status: 503, times: 1 });
  store.dispatch(load);
  await until((state) => expect(isThere(state)).toBe(true));
});

test('the passenger type setting decides how searches count passengers', async () => {
  const { sandbox, store, until } = backend;
  const descriptor = 'ReservationsPassengerTypeCodesEnabled';
  for (const value of ['N', 'Y']) {
    sandbox.answer({ path: /mobile\/settings/, body: { data: { value } } });
    store.dispatch(getOrsinaSettingByDescriptor(descriptor));
    await until(({ system }) => expect(system.orsinaSettings[descriptor]).toEqual({ value }));
    expect(App.usePassengerTypeCode).toBe(value === 'Y');
  }
});

test('the serverless switch replaces the clients only when it is on', () => {
  const { sls } = backendClients;
  configureServerless({ enabled: false, baseUrl: 'http://elsewhere.test' });
  expect([App.serverlessEnabled, main.baseServerlessUrl]).toEqual([false, 'http://elsewhere.test']);
  expect(backendClients.sls).toBe(sls);

  configureServerless({ enabled: true });
  expect(backendClients.sls).not.toBe(sls);
  expect(backendClients.sls.defaults.baseURL).toBe(SETTING.baseServerlessUrl);
});

test('a currency brings its formats and remembers the one before', () => {
  const { store } = backend;
  store.dispatch(
    setCurrency({ currency: { code: 'USD', format: '#,##0.00 $' }, currencySelectedByUser: true }),
  );
  store.dispatch(setCurrency({ currency: { code: 'EUR', format: '#,##0.00 €' } }));
  expect(store.getState().system).toMatchObject({
    currency: { code: 'EUR', formatWithoutSymbol: '#,##0.00', formatWithoutDecimal: '#,##0.## €' },
    prevSelectedCurrency: { code: 'USD' },
    currencySelectedByUser: true,
  });
});
