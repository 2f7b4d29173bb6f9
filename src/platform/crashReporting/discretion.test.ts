import {
  addBreadcrumb,
  captureException,
  flush,
  getClient,
  init,
  linkedErrorsIntegration,
} from '@sentry/browser';
import { expect, test } from 'vitest';
import { reporterOptions, withComponents } from './reporterOptions';

test('a report says what has failed and where, and neither who was there nor what opens their booking', async () => {
  let sent = '';
  init({
    ...reporterOptions({
      dsn: 'https://key@reports.example/1',
      environment: 'test',
      openPage: () => 'BoardingPass',
    }),
    defaultIntegrations: [linkedErrorsIntegration()],
    transport: () => ({
      send: async ([, items]) => {
        sent += JSON.stringify(items);
        return {};
      },
      flush: async () => true,
    }),
  });
  const crumbs = [
    {
      category: 'xhr',
      data: {
        method: 'GET',
        status_code: 500,
        url: '/mobile/reservations?reservationLocator=JR46VV&passengerLastName=TRAN',
      },
    },
    { category: 'fetch', data: { url: 'https://graph.example/me?access_token=secret' } },
    { category: 'fetch', data: { url: '/RESTv1/reservations/JR46VV==/pay' } },
    { category: 'navigation', data: { from: '/?code=JR46VV', to: '/home#secret' } },
    { category: 'ui.click', message: 'div > button[aria-label="My account: Lan Tran"]' },
    { category: 'console', message: 'Lan Tran' },
  ];
  for (const crumb of crumbs) addBreadcrumb(crumb);
  const failure = new TypeError('The fare is unknown');
  const components =
    '\n    at PassFace (https://app.example/trip.js:1:234)\n    at View (https://app.example/app.js:5:6)';
  captureException(withComponents(failure, components), { extra: { traveller: 'Lan Tran' } });
  captureException(new Error('At the start'), { tags: { page: 'Splash' } });
  await flush();
  await getClient()?.close();

  expect(sent).toContain('The fare is unknown');
  expect(sent).toContain('"page":"BoardingPass"');
  expect(sent).toMatch(/"function":"PassFace"[^}]*"lineno":1,"colno":234/);
  expect(sent).toContain('"page":"Splash"');
  expect(sent).toContain('"/mobile/reservations"');
  expect(sent).toContain('"/RESTv1/reservations/***/pay"');
  expect(sent).not.toMatch(/JR46VV|tran|secret/i);
});
