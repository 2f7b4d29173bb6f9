import { expect, test } from 'vitest';
import { BookingType } from '@/core/trips';
import type { RootState } from '@/state/rootState';
import { setAncillary } from '@/state/service/actions';
import type { AncillaryChoice, ChosenAncillaries } from '@/state/service/types';
import { createAppStore } from '@/state/store';
import { takeAlong } from './takeAlong';

/** A bag whose key says for which flight it is sold. */
const bag = (kilos: number, price: number, flight: string) => {
  const charge = { currencyAmounts: [{ baseAmount: price, totalAmount: price }] };
  return {
    passenger: { index: 1 },
    journey: { index: 1 },
    purchaseKey: `${flight} ${kilos}`,
    purchaseApplicability: { available: true },
    ancillaryItem: { key: `bag-${kilos}`, name: `${kilos} kg`, ancillaryCategory: { name: 'Baggage' } },
    ancillaryCharge: charge,
    ancillaryCharges: [charge],
  } as unknown as AncillaryChoice;
};

const unweighed = bag(0, 0, 'new');
// This name tells no weight, and its case expects the free bag to stay although a 30 kg one is on
// sale.
unweighed.ancillaryItem.name = 'One bag';
const ofOther = { ...bag(23, 0, 'other'), passenger: { index: 2 } };

// The columns are the title, the bags on sale, those already chosen, and the expected keys in
// their order. In the second case 20 kg costs 15 instead of 12 and is left out, while 30 kg costs
// 10 instead of 18 and is taken.
test.each<[string, AncillaryChoice[], AncillaryChoice[], string[]]>([
  ['keeps both bags', [bag(20, 12, 'new'), bag(30, 18, 'new')], [], ['new 20', 'new 30']],
  ['pays no more for a bag', [bag(20, 15, 'new'), bag(30, 10, 'new')], [], ['new 30']],
  ['buys no bag beside a free one', [bag(20, 12, 'new')], [bag(23, 0, 'new')], ['new 23']],
  [
    'has their heavier bag alone where there is room for one, and others their own',
    [bag(30, 18, 'new')],
    [bag(23, 0, 'new'), ofOther],
    ['other 23', 'new 30'],
  ],
  ['keeps the free bag, whatever it weighs', [bag(30, 18, 'new')], [unweighed], ['new 0']],
  ['has what the flight sells', [], [], []],
])('whoever takes another flight %s', (_, offered, free, expected) => {
  const { booking, service } = createAppStore({ effects: [] }).getState();
  const flight = { key: 'new', flight: { flights: [] }, fareOption: { bookingKey: 'new' } };
  const state = {
    booking: { ...booking, type: BookingType.OneWay, departureFlight: flight },
    service: {
      ...service,
      chooseAncillary: { Baggage: free },
      ancillary: { departureFlight: { bookingKey: ['new'], categories: { Baggage: offered } } },
    },
  } as unknown as RootState;
  // Starts with the free bags, because takeAlong dispatches nothing when there is nothing to add.
  let chosen: ChosenAncillaries = { Baggage: free };
  takeAlong(
    {
      getState: () => state,
      dispatch: (action) => {
        if (setAncillary.match(action)) chosen = action.payload.chooseAncillary;
        return action;
      },
    },
    { extras: { Baggage: [bag(20, 12, 'old'), bag(30, 18, 'old')] }, seats: [] },
  );
  expect(chosen.Baggage?.map(({ purchaseKey }) => purchaseKey)).toEqual(expected);
});
