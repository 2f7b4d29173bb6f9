import { pick } from 'es-toolkit';
import fc from 'fast-check';
import { type Manners, otherManners } from '../../sandbox/manners/manners';
import { test } from '../helpers/nextVersion';
import type { RememberedTrip } from '../helpers/rememberedTrip';
import { finish } from './ends';
import { kinds } from './kinds';
import { type Step, Traveller } from './wanderer';

/** The manners of which each walk draws some. A refused card leaves no booking behind, of which a walk would know nothing. */
const manners: Partial<Manners> = { ...otherManners, lateMs: 8000, heldRefusals: false };

const MOST_STEPS = 12;
const SHORTENED_WITHIN_MS = 120_000;

/** One step, as `fast-check` puts a walk together from them. */
class Command implements fc.AsyncCommand<RememberedTrip, Traveller> {
  constructor(private readonly step: Step) {}

  check(trip: RememberedTrip): boolean {
    return !trip.end && trip.steps.length < MOST_STEPS && this.step.can(trip);
  }

  run(trip: RememberedTrip, traveller: Traveller): Promise<void> {
    return traveller.take(this.step, trip);
  }

  toString(): string {
    return this.step.words;
  }
}

/** The walks: the kind and the seed, and for a shortened one the two paths to it. Others come from `npm run wander`. */
const { WALKS = 'return 12,tour 14,cheapest 11,booked 13,check-in 12' } = process.env;
const walks = WALKS.split(',');

// The steps in words tell more.
test.use({ trace: 'off' });

for (const walk of walks) {
  test(walk, async ({ app, page, sandbox, nextVersion }, testInfo) => {
    const [kind = '', seed, path, replayPath] = walk.split(' ');
    const { steps, begin } = kinds[kind as keyof typeof kinds];
    const isLastTry = testInfo.retry === testInfo.project.retries;
    const traveller = new Traveller(app, page, sandbox, nextVersion);
    page.setDefaultTimeout(30_000);
    test.setTimeout(SHORTENED_WITHIN_MS + 240_000);

    let until = Number.POSITIVE_INFINITY;
    let taken = 0;
    let report = '';
    const property = fc.asyncProperty(
      fc.commands(
        steps.map((step) => step.map((one) => new Command(one))),
        { maxCommands: 100, size: 'max', ...(replayPath && { replayPath }) },
      ),
      fc.boolean(),
      fc.subarray(Object.keys(manners) as (keyof Manners)[]),
      async (commands, isBookingAgain, ownManners) => {
        fc.pre(Date.now() < until);
        let trip: RememberedTrip | undefined;
        try {
          await traveller.startAfresh(pick(manners, ownManners));
          const model = await begin(traveller);
          trip = model;
          await fc.asyncModelRun(() => ({ model, real: traveller }), commands);
          await finish(model, traveller, isBookingAgain);
        } catch (error) {
          until = Math.min(until, Date.now() + SHORTENED_WITHIN_MS);
          report = [`Manners: ${ownManners.join()}`, ...(trip?.steps ?? []), error].join('\n');
          await page.screenshot({ path: testInfo.outputPath('when-it-failed.png') });
          throw error;
        } finally {
          taken += trip?.steps.length ?? 0;
        }
      },
    );
    // Only what fails again is worth the time.
    const result = await fc.check(property, {
      seed: Number(seed),
      path,
      numRuns: 1,
      endOnFailure: !isLastTry,
    });
    testInfo.annotations.push({ type: 'steps', description: String(taken) });
    const [, again] = /replayPath="(.*)"/.exec(String(result.counterexample)) ?? [];
    const repeat = `npm run wander -- ${kind} ${seed} ${result.counterexamplePath} ${again}`;
    if (result.failed) throw new Error(`${report}\nAgain: ${repeat}`);
  });
}
