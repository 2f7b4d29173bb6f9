/*
 * Takes one store through suggestions, choices and a change of language; each step builds on the
 * state that the one before left.
 */
import { expect, test } from 'vitest';
import { setLang } from '../sharedActions';
import { connectTestBackend } from '../testBackend';
import { setArrival, setDeparture, setTrip } from './actions';
import { suggestDeparture } from './suggestDeparture';

const backend = await connectTestBackend();

test('a suggested airport gives way to any choice, and is back after a change of language', async () => {
  const { store, until } = backend;
  // Looked up at each call, as a change of language brings new records for the same airports.
  const find = (code: string) =>
    store.getState().booking.departures[0]?.list.find(({ airportID }) => airportID === code) ?? null;
  const suggest = (code: string) => {
    suggestDeparture(store, () => find(code) ?? undefined);
    return store.getState().booking.from?.airportID;
  };
  const speak = async (language: string) => {
    store.dispatch(setLang({ language }));
    await until(({ booking }) =>
      expect(booking.departures[0]?.list[0]?.airportLanguages[0]).toMatchObject({ languageCode: language }),
    );
  };
  await speak('en-US');
  expect(suggest('DAD')).toBe('DAD');
  // A suggestion may replace an earlier one, since that was not chosen.
  expect(suggest('HAN')).toBe('HAN');

  await speak('vi-VN');
  await until(({ booking, main }) => {
    expect(booking.from).toMatchObject({ airportID: 'HAN', airportName: 'Hà Nội' });
    expect(main.bookingFrom).toEqual(booking.from);
  });

  // The same airport, but chosen.
  store.dispatch(setDeparture({ from: find('HAN') }));
  // HAN stays, now that it is the traveller's choice.
  expect(suggest('DAD')).toBe('HAN');
  store.dispatch(setTrip({ from: null, to: find('HAN') }));
  // An arrival alone is enough to hold back a suggestion.
  expect(suggest('DAD')).toBeUndefined();
  store.dispatch(setArrival({ to: null }));
  // With both places empty, suggestions are welcome again.
  expect(suggest('DAD')).toBe('DAD');
});
