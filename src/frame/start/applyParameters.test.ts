import { expect, test, vi } from 'vitest';
import { App } from '@/core/airline/app';
import { known, readParameter } from '@/core/airline/parameters';
import { actionsMainInit } from '@/core/facade';
import { toRemoteParameters } from '@/state/main/parameters';
import { parameters } from '../../../sandbox/data/parameters';
import { applyParameters } from './applyParameters';

const usual = parameters('https://airline.example');

// Some pictures load ahead.
vi.stubGlobal('Image', class {});

function receive(values: Record<string, unknown>): void {
  const params = toRemoteParameters(
    Object.entries(values).map(([key, value]) => ({ key, value, name: key, type: 2, createdAt: '' })),
  );
  actionsMainInit({ pages: [], params, departures: [], dispatch: (action) => action });
  applyParameters();
}

/** The same record with something else in one of its places, for each place. */
function withSlips(value: unknown, slip: unknown): unknown[] {
  if (typeof value !== 'object' || value === null) return [slip];
  const inside = Object.entries(value).flatMap(([key, member]) =>
    withSlips(member, slip).map((wrong) =>
      Array.isArray(value) ? value.with(Number(key), wrong) : { ...value, [key]: wrong },
    ),
  );
  return [slip, ...inside];
}

test('what fits its shape arrives whole', () => {
  // Numbers and switches may become texts, and texts numbers, or lists.
  const written = (value: unknown) => JSON.stringify(value).replace(/["[\]]/g, '');
  for (const [key, value] of Object.entries(usual)) {
    expect(written(readParameter(key, value)), key).toBe(written(value));
  }
});

test.each([
  ['general_ticket_class_list', [{ key: 'Flex', enabled: true }]],
  [
    'configs_travel_options_order',
    { enabled: true, orderModes: [{ modeName: 'numberOfStops', enabled: true }] },
  ],
  ['configs_travel_options_displayed_tabs', { numberOfTabs: 4 }],
  ['configs_seatmap_layout', { showSeatRowNumber: true, seatMapMarginPercentage: { left: 5 } }],
  ['configs_home_banner', { showArrow: false }],
  ['current_date_adjacent_range', { days_after: 3 }],
  ['configs_seat_definitions', [{ key: 'infant', colors: ['#048b4c'] }]],
  ['ancillary_services_definition', [{ key: 'Baggage', enabledInBooking: true }]],
  ['feature_health_check_questionnaire', { enabled: true, questions: [{ id: '1', content: 'Statement' }] }],
  ['adult_titles', [{ value: 'Dr', label: 'title_dr' }, { value: 'Mx' }]],
  ['configs_calendar', { dayOfWeeks: ['S', 'M', 'T', 'W', 'T', 'F', 'S'] }],
  ['configs_payment_methods_displaying', { configs: { grid: { numberOfItemsPerRow: 2 } } }],
  ['configs_A320_aisle', [{ seatMapKey: 'm', aisleConfigs: [{ aisle_columns: [{ seatIdentifier: 'C' }] }] }]],
  ['feature_mmb', { timeControl: { journeys: { allowedTimePriorToDepartureTimeInMinutes: 1440 } } }],
  ['configs_seat_zones', [{ key: 'front', keyLanguage: 'seat_zone_front' }]],
  ['configs_ancillary_items_sort_order', { enabled: true, meals: { priorityItems: ['rice'] } }],
])('%s may say no more than it needs to', (key, value) => {
  expect(readParameter(key, value)).toMatchObject(value);
});

test.each([
  ['order_currency', 'VND, USD', ['VND', 'USD']],
  [
    'configs_seat_definitions',
    [{ key: 'a', colors: 'rgb(0, 0, 9), #fff' }],
    [{ colors: ['rgb(0, 0, 9)', '#fff'] }],
  ],
  ['default_currency', { VN: 'VND, 1' }, { VN: ['VND', '1'] }],
  ['configs_history_trips_lookup_months_limit', '6 months', 6],
  ['configs_passenger_type_codes', [{ key: 'child', code: 'CHD' }], [{ label: 'child', category: 'child' }]],
  ['feature_mmb', { editJourneys: true }, { enabled: false }],
  ['feature_side_menu', {}, { enabled: true }],
  [
    'configs_calendar',
    { startOfWeekMonday: true },
    { dayOfWeeks: ['Mo', 'Tu', 'We', 'Th', 'Fr', 'Sa', 'Su'] },
  ],
  ['configs_calendar', { dayOfWeeks: 'Mo, Tu, We, Th, Fr, Sa, Su' }, { startOfWeekMonday: true }],
  ['configs_payment_methods_displaying', {}, { configs: { grid: { displayingInfo: { icon: true } } } }],
  ['feature_serverless', { baseUrl: 'https://a.example/' }, { enabled: true, baseUrl: 'https://a.example' }],
])('%s of %j means %j', (key, value, meant) => {
  const read = readParameter(key, value);
  if (typeof meant === 'object') expect(read).toMatchObject(meant);
  else expect(read).toBe(meant);
});

test('what says nothing leaves the usual value', () => {
  const { maxTotalPassengers, headerLogoWidth, featureAuthentication } = App;
  const configs = { ffid: { emailTemplate: '{{ffid}}@club.example' } };
  receive({
    maxTotalPassengers: 0,
    layout_header_logo_width: '0',
    feature_authentication: { enabled: true, authenticationMode: 'ffid', configs },
  });
  expect(App).toMatchObject({ maxTotalPassengers, headerLogoWidth });
  expect(App.featureAuthentication.configs).toEqual({
    ...featureAuthentication.configs,
    ffid: { ...featureAuthentication.configs?.ffid, ...configs.ffid },
  });
});

test.each([['a text'], [704], [null], [true], [[]], [[null]], [{}], [{ enabled: true }]])(
  'the app can start with %j anywhere in a parameter',
  (slip) => {
    for (const key of new Set([...Object.keys(known), ...Object.keys(usual)])) {
      for (const value of withSlips(usual[key], slip)) {
        expect(() => receive({ ...usual, [key]: value }), `${key}: ${JSON.stringify(value)}`).not.toThrow();
      }
    }
  },
);
