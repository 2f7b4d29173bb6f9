import { expect, test, vi } from 'vitest';
import { actionsMainInit } from '@/app/core/facade';
import { known, readParameter } from '@/app/core/parameters';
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
  // Numbers and switches may become texts, and texts numbers.
  const written = (value: unknown) => JSON.stringify(value).replaceAll('"', '');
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
])('%s may say no more than it needs to', (key, value) => {
  expect(readParameter(key, value)).toMatchObject(value);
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
