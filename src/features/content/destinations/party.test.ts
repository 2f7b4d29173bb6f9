/*
 * Checks `changeParty` and `partyOf` by comparing whole parties, where undefined stands for a
 * refused change.
 */
import { beforeEach, expect, test } from 'vitest';
import { App } from '@/core/airline/app';
import { changeParty, type Party, partyOf } from './party';

// `changeParty` reads this shared limit at each call, so it is set before every test.
beforeEach(() => {
  App.maxTotalPassengers = 9;
});

const party = (adult: number, children: number, infant: number): Party => ({ adult, children, infant });

// Each row holds a name, the party before, the counter, its new count (not a difference) and the
// result. The third row passes only while infants don't count towards the nine: 5 + 4 seats are
// already full.
test.each([
  ['fills the aircraft’s limit', party(5, 3, 0), 'children', 4, party(5, 4, 0)],
  ['refuses the tenth seat', party(5, 4, 0), 'children', 5, undefined],
  ['takes an infant for each adult', party(5, 4, 4), 'infant', 5, party(5, 4, 5)],
  ['refuses one more than adults', party(5, 4, 5), 'infant', 6, undefined],
  ['takes infants out with their adults', party(3, 0, 2), 'adult', 1, party(1, 0, 1)],
  ['keeps one adult', party(1, 0, 0), 'adult', 0, undefined],
] as const)('%s', (_, before, type, count, after) => {
  expect(changeParty(before, type, count)).toEqual(after);
});

test('the children of a flight search are known, and who is missing counts as none', () => {
  expect(partyOf({ adult: 2, child: 1 })).toEqual(party(2, 1, 0));
});
