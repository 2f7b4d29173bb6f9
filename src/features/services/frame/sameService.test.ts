import { expect, test } from 'vitest';
import type { AncillaryOption } from '@/app/core/records/services';
import type { AncillaryChoice } from '@/state/service/types';
import { sameServiceFun } from './sameService';

const passenger = (name: string) => ({ key: 'adult', name, surName: 'Lê' });

const chosen = (index: number, key: string, totalAmount = 10) =>
  ({
    passenger: { index },
    ancillaryItem: { key },
    ancillaryCharges: [{ currencyAmounts: [{ totalAmount }] }],
  }) as AncillaryChoice;

const flights = { departure: [], return: [] };

const offered = (key: string) =>
  ({ key: `return-${key}`, ancillaryItem: { key }, ancillaryCharges: [] }) as unknown as AncillaryOption;

test('the copy to the way back ends at the first item that isn’t offered there, and keeps what it has', () => {
  const passengers = [passenger('An'), passenger('Bình')];
  const copy = {
    departure: [chosen(1, 'bag'), chosen(2, 'bike')],
    flights,
    passengers,
    journey: { index: 2 },
  };

  const partial = sameServiceFun({ ...copy, returnOptions: [offered('bag')] });
  expect(partial.isComplete).toBe(false);
  expect(partial.choices).toMatchObject([
    { key: 'return-bag', passenger: { index: 1 }, journey: { index: 2 } },
  ]);

  const complete = sameServiceFun({ ...copy, returnOptions: [offered('bag'), offered('bike')] });
  expect(complete.isComplete).toBe(true);
  expect(complete.choices).toHaveLength(2);
  expect(sameServiceFun({ ...copy, departure: [], returnOptions: [] })).toEqual({
    choices: [],
    isComplete: true,
  });
});

test('a free bag that the way back lacks doesn’t keep the bought ones from being copied', () => {
  const { choices, isComplete } = sameServiceFun({
    departure: [chosen(1, 'free-bag', 0), chosen(2, 'bag')],
    returnOptions: [offered('bag')],
    flights,
    passengers: [passenger('An'), passenger('Bình')],
    journey: { index: 2 },
  });
  expect(isComplete).toBe(false);
  expect(choices).toMatchObject([{ key: 'return-bag', passenger: { index: 2 } }]);
});

test('a dish for the long flight out is one for the long flight back; without as many flights nobody guesses', () => {
  const on = (flightNumber: string) => ({
    requirementLocation: { flight: { flightNumber, airlineCode: { code: 'MQ' } } },
  });
  const [short, long] = ['1', '2'].map((number) => ({ ...chosen(1, 'soup'), ...on(number) }));
  const returnOptions = ['3', '4'].map((number) => ({ ...offered('soup'), ...on(number), key: number }));
  const copy = (departure: AncillaryChoice[], out: string[]) =>
    sameServiceFun({
      departure,
      returnOptions,
      flights: {
        departure: out.map((flightCode) => ({ flightCode })),
        return: [{ flightCode: 'MQ3' }, { flightCode: 'MQ4' }],
      },
      passengers: [passenger('An')],
      journey: { index: 2 },
    });
  const both = [short, long] as AncillaryChoice[];
  expect(copy(both, ['MQ1', 'MQ2']).choices.map(({ key }) => key)).toEqual(['4', '3']);
  expect(copy(both.slice(0, 1), ['MQ1'])).toEqual({ choices: [], isComplete: false });
});
