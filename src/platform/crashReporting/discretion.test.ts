import { captureException, flush, getClient, init } from '@sentry/browser';
import { expect, test } from 'vitest';
import { discretion } from './discretion';

test('a report says what has failed, and neither who was there nor what opens their booking', async () => {
  let sent = '';
  init({
    ...discretion,
    dsn: 'https://key@reports.example/1',
    defaultIntegrations: false,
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
  const { addBreadcrumb } = await import('@sentry/browser');
  for (const crumb of crumbs) addBreadcrumb(crumb);
  captureException(new TypeError('The fare is unknown'), { extra: { traveller: 'Lan Tran' } });
  await flush();
  await getClient()?.close();

  expect(sent).toContain('The fare is unknown');
  expect(sent).toContain('"/mobile/reservations"');
  expect(sent).toContain('"/RESTv1/reservations/***/pay"');
  expect(sent).not.toMatch(/JR46VV|tran|secret/i);
});
