/*
 * Exercises the facade and the page cover through one mocked dispatch, whose calls show whether
 * the page is covered. The first test needs a facade that nobody has set up, so it must stay ahead
 * of those that call start(). Nothing tears the facade down again; each later test sets it up
 * anew.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { covered } from '@/core/overlay';
import { actionsMainInit, getActionsMain, getParam } from './facade';
import type { AirportRecord } from './records/reference';

const danang: AirportRecord = {
  airportID: 'DAD',
  airportName: 'Da Nang',
  airportLanguages: [
    { languageCode: 'vi-VN', airportLanguageName: 'Đà Nẵng' },
    { languageCode: 'en-US', airportLanguageName: 'Da Nang' },
  ],
  airportLatitude: 16,
  airportLongitude: 108,
};

const parameter = (parameterKey: string, parameterValue: unknown) => ({
  parameterKey,
  parameterValue,
});

const dispatch = vi.fn();

it('is safe to use before the app has started', async () => {
  expect(await covered(async () => 'done')).toBe('done');
  expect(getParam('force_update')).toBeUndefined();
});

// From here on the facade stands, as after the start of the app.
const start = () =>
  actionsMainInit({
    pages: [],
    params: [parameter('feature_serverless', { enabled: true, baseUrl: 'https://api.marenne.example' })],
    departures: [{ title: '', key: '', list: [danang] }],
    dispatch,
  });

beforeEach(() => {
  vi.clearAllMocks();
  vi.spyOn(console, 'log').mockReturnValue();
});

it('covers the page until the last piece of work is done, whoever ends first', async () => {
  start();
  // The last dispatched action tells the present state; earlier ones don't count.
  const isCovered = () => dispatch.mock.lastCall?.[0].payload.status;
  // Both placeholders are replaced once the work begins. endFirst() is called below without
  // waiting, so covered must have started the work by then, or first would never settle.
  let endFirst: () => void = vi.fn();
  let failSecond: (error: Error) => void = vi.fn();
  const first = covered(() => new Promise<void>((resolve) => (endFirst = resolve)));
  const second = covered(() => new Promise<void>((_, reject) => (failSecond = reject)));
  endFirst();
  await first;
  expect(isCovered()).toBe(true);
  // A direct call to end the loading must not uncover the page while the second piece of work
  // still runs.
  getActionsMain()?.loading(false);
  expect(isCovered()).toBe(true);
  failSecond(new Error('no answer'));
  await expect(second).rejects.toThrow('no answer');
  expect(isCovered()).toBe(false);
});

it('gives copies of parameters, so that nobody changes the stored ones', () => {
  start();
  const value = getParam('feature_serverless');
  if (value) value.baseUrl = 'changed';
  expect(getParam('feature_serverless')).toEqual({ enabled: true, baseUrl: 'https://api.marenne.example' });
  expect(getActionsMain()?.getParamByKey('feature_serverless', false)?.parameterKey).toBe(
    'feature_serverless',
  );
});

it('finds an airport and its name in any letter case', () => {
  start();
  // Unlike a parameter, an airport comes back as the very object that was handed in.
  expect(getActionsMain()?.getPlaceByCode('dad')).toBe(danang);
  expect(getActionsMain()?.getTranslatePlace('dad')?.airportLanguageName).toBe('Đà Nẵng');
  expect(getActionsMain()?.getTranslatePlace('DAD', 'en-US')?.airportLanguageName).toBe('Da Nang');
  // A language without a name gives nothing, with no fallback to another one.
  expect(getActionsMain()?.getTranslatePlace('DAD', 'fr-FR')).toBeUndefined();
});
