/*
 * Checks that a choice survives a new reading of the reservation. wishesOf compares what was held
 * with what was chosen, stillWished drops what has happened by now, and withWishes applies the
 * rest to the current holdings.
 */
import { expect, test } from 'vitest';
import type { AncillaryChoice, SeatChoice, Services } from '../service/types';
import { stillWished, wishesOf, withWishes } from './wishes';

const bag = (owner: string, kilos = 20) =>
  ({
    passenger: { index: 1, key: owner },
    journey: { index: 1, key: 'out' },
    ancillaryItem: { key: `bag-${kilos}` },
  }) as AncillaryChoice;
const seat = (owner: string, seatName: string) =>
  ({
    passenger: { index: 1, key: owner },
    journey: { index: 1, key: 'out' },
    segment: { index: 1 },
    seatName,
  }) as SeatChoice;

const services = (bags: AncillaryChoice[], seats: SeatChoice[] = []): Services => ({
  extras: { Baggage: bags },
  seats,
});

/**
 * Sorted, so that the order in which services are put together doesn't matter.
 */
const names = ({ extras, seats }: Services) =>
  [
    ...(extras.Baggage ?? []).map(({ passenger, ancillaryItem }) => `${passenger.key} ${ancillaryItem.key}`),
    ...seats.map(({ passenger, seatName }) => `${passenger.key} ${seatName}`),
  ].sort();

const before = services([bag('lan'), bag('minh')], [seat('lan', '7-A')]);

// A bag without a place equals one for DAD-SGN, so nothing is added. Two bags that name different
// city pairs are different, and the second is a new wish.
test('a paid extra is known again though the airline doesn’t repeat what it is for', () => {
  const forWay = (identifier: string) => ({
    ...bag('lan'),
    requirementLocation: { cityPair: { identifier } },
  });
  expect(wishesOf(services([bag('lan')]), services([forWay('DAD-SGN')])).added.extras).toEqual({});
  const another = wishesOf(services([forWay('SGN-HAN')]), services([forWay('DAD-SGN')]));
  expect(names(another.added)).toEqual(['lan bag-20']);
});

// Each case has what was chosen, what is held now and what must result; a fifth entry replaces
// `before` as what was held at first. A second equal bag that is paid by now must not become a
// third, and one given up that is gone already must not take the other with it. Lan's wish for 9-C
// replaces 8-B, while Minh's new 8-A stays.
test.each([
  [
    'a bag more, and nothing new',
    services([bag('lan'), bag('lan', 30), bag('minh')], [seat('lan', '7-A')]),
    before,
    ['lan 7-A', 'lan bag-20', 'lan bag-30', 'minh bag-20'],
  ],
  [
    'a bag more, which is paid by now',
    services([bag('lan'), bag('lan'), bag('minh')], [seat('lan', '7-A')]),
    services([bag('lan'), bag('lan'), bag('minh')], [seat('lan', '7-A')]),
    ['lan 7-A', 'lan bag-20', 'lan bag-20', 'minh bag-20'],
  ],
  [
    'a bag less, while somebody buys another one elsewhere',
    services([bag('minh')], [seat('lan', '7-A')]),
    services([bag('lan'), bag('minh'), bag('minh', 30)], [seat('lan', '7-A')]),
    ['lan 7-A', 'minh bag-20', 'minh bag-30'],
  ],
  [
    'another seat, while that one was changed elsewhere, too',
    services([bag('lan'), bag('minh')], [seat('lan', '9-C')]),
    services([bag('lan'), bag('minh')], [seat('lan', '8-B'), seat('minh', '8-A')]),
    ['lan 9-C', 'lan bag-20', 'minh 8-A', 'minh bag-20'],
  ],
  [
    'one of two equal bags less, which is gone by now',
    services([bag('lan'), bag('minh')], [seat('lan', '7-A')]),
    services([bag('lan'), bag('minh')], [seat('lan', '7-A')]),
    ['lan 7-A', 'lan bag-20', 'minh bag-20'],
    services([bag('lan'), bag('lan'), bag('minh')], [seat('lan', '7-A')]),
  ],
  ['nothing, while something is bought elsewhere', before, services([bag('lan', 30)]), ['lan bag-30']],
])('who wants %s gets just that after another reading', (_, chosen, now, expected, held = before) => {
  const wishes = stillWished(wishesOf(held, chosen), held, now);
  expect(names(withWishes(now, wishes))).toEqual(expected);
});
