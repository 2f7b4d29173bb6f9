/*
 * Plays whole payment stories against a sandbox backend that is told how to behave, to find
 * combinations of manners under which a story fails. A fixed table runs each story in the usual
 * manners and then known combinations; a longer search, switched on by PAIRS, draws further sets
 * and shortens those that fail. Both go through tell, which renews the one shared backend and sets
 * its manners, so tellings must follow one another and not overlap.
 */
import { delay } from 'es-toolkit';
import { expect, test, vi } from 'vitest';
import { configureServerless } from '@/state/system/configureServerless';
import { connectTestBackend } from '@/state/testBackend';
import {
  contains,
  exactly,
  isTelling,
  type MannerSet,
  randomBy,
  sets,
  without,
} from '../../../../sandbox/manners/sets';
import { stories } from './testStories';

// Manners of airlines that are harmless alone may not be so together.

const backend = await connectTestBackend();

const LONGEST_STORY_MS = 60_000;

/** From the beginning, at an airline with these manners. */
async function tell(name: string, manners: MannerSet, isNewer = true): Promise<void> {
  // Comes first, so that nothing of the story before is left when the new manners are set.
  backend.renew();
  // Only Date is faked, and it moves on with real time. Timers stay real, so the limit below is a
  // real minute even if the date is shifted.
  vi.useFakeTimers({ toFake: ['Date'], shouldAdvanceTime: true });
  backend.sandbox.setManners(exactly(manners));
  configureServerless({ enabled: isNewer, baseUrl: backend.sandbox.url });
  // The delay isn't cancelled when a story ends in time, so this promise still rejects later; the
  // empty handler makes sure that the rejection is handled. Losing the race doesn't stop a story
  // that takes too long.
  const end = delay(LONGEST_STORY_MS).then(() => Promise.reject(new Error('It came to no end')));
  end.catch(() => undefined);
  try {
    await Promise.race([stories[name]?.(backend), end]);
  } finally {
    // Also runs after a failure, so that the next telling starts from the real date.
    vi.useRealTimers();
  }
}

/** All in the usual manners, and what was found in others so far. */
test.each<[keyof typeof stories, MannerSet, isNewer?: boolean]>([
  ...Object.keys(stories).map((name): [string, MannerSet] => [name, {}]),
  ['flight: a gateway that refuses, then a good card', { lateMs: 4000 }],
  ['trip with a voucher for a part: a good card', { nothing: 'text', strict: true }],
  ['trip: later, then a gateway that pays', { untimedHolds: true }],
  ['trip with a voucher for a part: a gateway that pays', { payments: 'inOrder' }],
  ['trip: a gateway that pays', { payments: 'made' }],
  ['trip: a gateway that pays', { unpriced: true, untimedHolds: true }],
  ['trip with a voucher for a part: a gateway that pays', { unpriced: true }],
  ['extras: a gateway that pays', { unpriced: true }],
  ['extras: a QR code that pays', { unpriced: true }],
  ['extras: PayPal, which pays', { unpriced: true }, false],
  ['balance: a good card', { unpriced: true, lateMs: 4000 }],
  ['trip with a voucher for a part: later, then a good card', { unpriced: true }],
  ['trip with a voucher for all: later', { unpriced: true }],
  ['trip with a voucher for all: a gateway that pays', { unpriced: true }],
  ['balance: a good card', { received: 'pending' }],
  ['extras: a good card', { received: 'pending' }],
  ['flight: a gateway that pays', { received: 'pending' }],
  // Until the money is listed it isn't owed either.
  ...(['later', 'keyless'] as const).flatMap((received) =>
    [
      'trip: a good card',
      'trip with a voucher for a part: a good card',
      'balance: PayPal, which pays',
      'balance: a gateway that pays',
    ].map((name): [string, MannerSet] => [name, { received }]),
  ),
  ...['trip: a QR code that pays', 'balance: a bank’s page that pays'].map((name): [string, MannerSet] => [
    name,
    { bookedWhenAsked: true },
  ]),
  ['less: a good card', { held: 'lasting' }],
  ['trip: a refused card, then a good card', { heldRefusals: true, keepsRefused: 'declined' }],
  [
    'trip, and then extras: a refused card, then a good card',
    { received: 'pending', heldRefusals: true, keepsRefused: true },
  ],
  ...(['trip', 'extras', 'flight', 'balance', 'check-in'] as const).flatMap(
    (purpose): [string, MannerSet][] => [
      [`${purpose}: a good card`, { reviewMs: 600_000 }],
      [`${purpose}: a refused card, then a good card`, { reviewMs: 600_000 }],
      [`${purpose}: a refused card, then a good card`, { quietRefusals: 'words' }],
    ],
  ),
  ...(['status', 'success', 'code'] as const).map((quietRefusals): [string, MannerSet] => [
    'trip: a refused card, then a good card',
    { quietRefusals },
  ]),
])('%s, in these manners: %j', tell);

/**
 * Both are strings from the environment. SEED feeds the random source of the search, and is 1
 * unless given.
 */
const { PAIRS, SEED = '1' } = process.env;

// Skipped unless PAIRS is set. The timeout is the longest delay that a timer can hold, almost 25
// days, so that the deadline inside ends the search.
test.runIf(PAIRS)(
  `all pairs, for ${PAIRS} minutes`,
  async () => {
    // With PAIRS at 5 this is 300,000 ms from now. It uses performance.now because the stories run
    // on a faked Date.
    const until = performance.now() + Number(PAIRS) * 60_000;
    const found: { name: string; manners: MannerSet; isNewer: boolean; why: string }[] = [];
    // Turns a failure into its message and a success into undefined, so that the search goes on
    // after a failure.
    const whyNot = (name: string, manners: MannerSet, isNewer: boolean) =>
      tell(name, manners, isNewer).then(
        () => undefined,
        (error: Error) => error.message,
      );

    /** The fewest manners with which it still fails. */
    async function shorten(name: string, manners: MannerSet, isNewer: boolean) {
      // Leaves out ever smaller groups and keeps what still fails. Of a, b, c and d, where c alone
      // is to blame: leaving out all four doesn't fail; leaving out a and b does, so c and d
      // remain; then d goes too, and c is left.
      let least = manners;
      for (let size = Object.keys(manners).length; size >= 1; size = Math.floor(size / 2)) {
        // Taken anew for each size but fixed during the pass, so that the steps of the loop stay
        // right while least shrinks.
        const names = Object.keys(least);
        for (let at = 0; at < names.length; at += size) {
          const fewer = without(least, names.slice(at, at + size));
          if (isTelling(fewer) && (await whyNot(name, fewer, isNewer))) least = fewer;
        }
      }
      return least;
    }

    async function tryAll(set: MannerSet, isNewer: boolean) {
      // The older backend has no search for another flight.
      const names = Object.keys(stories).filter((name) => isNewer || !/\bflight:/.test(name));
      // A set that contains a failure already found for this story loses the first manner of that
      // failure. With {unpriced, lateMs} known, {unpriced, lateMs, strict} is told as {lateMs,
      // strict}. Failures count here whichever backend they were found on.
      for (const name of names) {
        // Asked before each story, so one that has begun, and the shortening after it, may run
        // past the deadline.
        if (performance.now() > until) return;
        // What is known would hide the rest.
        const manners = found
          .filter((one) => one.name === name)
          .reduce(
            (left, one) =>
              contains(left, one.manners) ? without(left, Object.keys(one.manners).slice(0, 1)) : left,
            set,
          );
        const why = isTelling(manners) && (await whyNot(name, manners, isNewer));
        if (!why) continue;
        // The manners are the shortened ones, but the reason is that of the first failure, with
        // the longer set.
        found.push({ name, manners: await shorten(name, manners, isNewer), isNewer, why });
        console.log(found.at(-1));
      }
    }

    // Counts the sets after which there was still time; the one during which time runs out isn't
    // included.
    let count = 0;
    for (const set of sets(randomBy(Number(SEED)))) {
      await tryAll(set, true);
      await tryAll(set, false);
      if (performance.now() > until) break;
      count += 1;
    }
    // Failures are gathered and judged at the very end, so that one run can report several.
    console.log(`${count} sets of manners, each with ${Object.keys(stories).length} stories`);
    expect(found).toEqual([]);
  },
  2 ** 31 - 1,
);
