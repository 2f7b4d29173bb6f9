/*
 * Takes random walks through booking, managing a booking and checking in, and compares what the
 * browser shows with a remembered trip. Each entry of `WALKS` becomes a test, whose kind gives a
 * `begin` that brings browser and model to the same page, and the steps `fast-check` may string
 * together. A run resets the sandbox, begins, takes the steps that can be taken, and finishes by
 * paying or checking in where the walk hasn't ended by itself. On the last try a failing walk is
 * shortened, and its error ends with the command that repeats it.
 */
import fc from 'fast-check';
import type { Sandbox } from '../sandbox/sandbox';
import { expect, test } from './app';
import { findBooking } from './bookingLookup';
import { GOOD_CARD } from './paymentStep';
import { BookedTrip, holdings, NewTrip, type RememberedTrip } from './rememberedTrip';
import { dayFromNow, SearchForm } from './searchForm';
import { SeveralStops } from './severalStops';
import { PATIENCE, type Step, Traveller } from './wanderer';
import {
  addBag,
  back,
  CHECK_IN_ROAD,
  chooseFlight,
  EXTRAS_ROAD,
  goOn,
  openCard,
  openExtras,
  whileBooking,
  whileCheckingIn,
  whileManaging,
} from './wanderSteps';

/**
 * Up to 100 commands may be drawn, but `check` turns down whatever comes once the trip has 12
 * steps, which bounds the length of a walk.
 */
const MOST_STEPS = 12;
const SHORTENED_WITHIN_MS = 120_000;

/** What `fast-check` puts a walk together from. */
class Command implements fc.AsyncCommand<RememberedTrip, Traveller> {
  constructor(private readonly step: Step) {}

  /**
   * `fast-check` asks this just before the command's turn. False skips this one and the list goes
   * on, so once `trip.end` is set the rest is skipped.
   */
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

const days = [20, 23, 26].map((ahead) => dayFromNow(ahead));
const [DAD, SGN, HAN] = [/Da Nang.*DAD/, /Ho Chi Minh.*SGN/, /Hanoi.*HAN/];

/** From home to the names, with the first flight of each list. */
async function choose(traveller: Traveller, ...lists: string[]): Promise<NewTrip> {
  const { app, page } = traveller;
  const form = new SearchForm(app, page);
  await app.openHome();
  if (lists.length < 3) await form.findFlights(DAD, SGN, ...days.slice(0, lists.length));
  else {
    const tour = new SeveralStops(app, page);
    const stops = [DAD, SGN, HAN, DAD];
    await tour.start();
    // Each flight leaves from where the one before landed: DAD to SGN in 20 days, SGN to HAN in
    // 23, HAN to DAD in 26. Three days need four stops.
    await tour.enterAll(days.map((day, at) => ({ from: stops[at] ?? DAD, to: stops[at + 1] ?? DAD, day })));
    await form.search();
  }
  const trip = new NewTrip([...lists, 'WHO IS TRAVELLING?', 'EXTRAS', 'PAYMENT', 'PAY BY CARD']);
  for (const at of lists.keys()) {
    await traveller.look(trip, [at]);
    await traveller.chooseFlight(trip, 0, 0);
    await app.goOn();
  }
  await traveller.people.enterAdult(1, trip.name);
  // The road begins with the lists, so their number is the index of the names: 1 for one way, 3
  // for a tour.
  await traveller.look(trip, [lists.length]);
  return trip;
}

/** A booking with a bag on each flight, paid before. */
function bookBefore({ sandbox }: Traveller, wish: Parameters<Sandbox['book']>[0], road: string[]) {
  const { locator } = sandbox.book({ fare: 'Light', extras: ['bag-20'], ...wish });
  return { locator, trip: new BookedTrip(road, holdings(sandbox.reservations()[0])) };
}

const kinds = {
  'one-way': { steps: whileBooking, begin: (by: Traveller) => choose(by, 'Outbound') },
  return: { steps: whileBooking, begin: (by: Traveller) => choose(by, 'Outbound', 'Return') },
  tour: {
    steps: whileBooking,
    begin: (by: Traveller) => choose(by, 'Flight 1/3', 'Flight 2/3', 'Flight 3/3'),
  },
  booked: {
    steps: whileManaging,
    async begin(traveller: Traveller) {
      const { trip, locator } = bookBefore(traveller, { route: 'DAD-SGN-DAD' }, EXTRAS_ROAD);
      await findBooking(traveller.app, locator);
      await expect(traveller.app.button('Extras')).toBeVisible();
      traveller.readSlowly();
      return trip;
    },
  },
  'check-in': {
    steps: whileCheckingIn,
    async begin(traveller: Traveller) {
      traveller.sandbox.setParameter('feature_health_check_questionnaire', { enabled: false });
      const { trip, locator } = bookBefore(traveller, { days: [1], seats: true }, CHECK_IN_ROAD);
      await traveller.checkIn.findBooking(locator);
      await traveller.look(trip);
      for (const _ of ['flight', 'passengers']) await traveller.look(trip, await goOn.take(trip, traveller));
      return trip;
    },
  },
};

/** Nothing is left to pay for, so the extras are refused this time. */
async function finishCheckIn(trip: BookedTrip, traveller: Traveller): Promise<void> {
  // The walk may have stopped on either side of the extras. Beyond them it goes back, before them
  // it goes on, and on them neither loop runs.
  while (trip.place > CHECK_IN_ROAD.indexOf('EXTRAS')) await traveller.take(back(false), trip);
  while (!trip.isOn('EXTRAS')) await traveller.take(goOn, trip);
  await traveller.checkIn.refuseExtras();
  await traveller.checkIn.confirm();
  await traveller.checkIn.expectPasses('Lan Tran');
}

/** Pays from wherever they are, and answers how much. */
async function pay(trip: RememberedTrip, traveller: Traveller): Promise<number> {
  const { page } = traveller;
  while (!trip.isAtCard) {
    // The first step that can be taken wins, so the order counts: the card form comes before going
    // on, and a flight or bag is chosen just where neither of those is possible.
    const step = [openCard, goOn, chooseFlight(1, 0), addBag(0, 30), openExtras].find((one) => one.can(trip));
    if (!step) throw new Error(`No way leads on from ${trip.page}`);
    await traveller.take(step, trip);
  }
  await traveller.fillInCard(GOOD_CARD);
  const total = await traveller.confirmPayment(trip);
  const end = page.getByRole('heading', { name: /^(You’re booked!|All done|You’re checked in)$/i }).first();
  const newPrice = page.getByText('We now know the full price.');
  await expect(end.or(newPrice)).toBeVisible();
  if (await end.isVisible()) return total;
  // What was bought on another device changes it.
  expect(trip).toHaveProperty('elsewhere.length', 1);
  await traveller.closeMessage();
  // The price has changed since the first press, so this second total is the one that `finish`
  // must compare with the booking.
  const newTotal = await traveller.confirmPayment(trip);
  await expect(end).toBeVisible();
  return newTotal;
}

/** What the last page says is what the airline has, and what was paid. */
async function finish(trip: RememberedTrip, traveller: Traveller): Promise<void> {
  await traveller.waitForAnswers();
  traveller.sandbox.clearAnswers();
  if (trip.end) {
    await traveller.expectBooked(trip, trip.end.paid);
    return;
  }
  await traveller.look(trip);
  const isCheckIn = trip instanceof BookedTrip && trip.isCheckIn;
  // A check-in without new extras has nothing to pay: its total is 0, and it ends by
  // `finishCheckIn` instead of `pay`.
  const isPaid = isCheckIn && !trip.extras.length;
  const total = isPaid ? 0 : await pay(trip, traveller);
  if (isPaid) await finishCheckIn(trip, traveller);
  await traveller.expectBooked(trip, total);
  const read = async () => (await traveller.read()).extras.sort();
  if (!isCheckIn) await expect.poll(read, PATIENCE).toEqual(trip.expected(total)?.extras);
}

async function startAfresh({ page, sandbox }: Traveller): Promise<void> {
  sandbox.reset();
  for (const invitation of ['feature_onboarding', 'feature_authentication']) {
    sandbox.setParameter(invitation, { enabled: false });
  }
  // Runs of one test share the page, so what an earlier one stored would reach the next. The first
  // run is still on `about:blank`, where touching `localStorage` throws.
  if (page.url() !== 'about:blank') await page.evaluate(() => localStorage.clear());
}

/** Others come from `npm run wander`: the kind and the seed, and for a shortened one the two paths to it. */
const { WALKS = 'one-way 1,return 2,tour 3,booked 4,check-in 5' } = process.env;
const walks = WALKS.split(',');

// The steps in words tell more.
test.use({ trace: 'off' });

for (const walk of walks) {
  test(walk, async ({ app, page, sandbox }, testInfo) => {
    const [kind = '', seed, path, replayPath] = walk.split(' ');
    const { steps, begin } = kinds[kind as keyof typeof kinds];
    // Retries count from 0, so with two of them the third try is the last. Earlier tries stop at
    // the first failure, without shortening.
    const isLastTry = testInfo.retry === testInfo.project.retries;
    const traveller = new Traveller(app, page, sandbox);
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
      async (commands) => {
        // Past the deadline a run counts as unfit, not as failed, so shortening soon ends with the
        // last walk that did fail. Being outside the `try`, this leaves `report` and `until` as
        // they were.
        fc.pre(Date.now() < until);
        let trip: RememberedTrip | undefined;
        try {
          await startAfresh(traveller);
          const model = await begin(traveller);
          trip = model;
          await fc.asyncModelRun(() => ({ model, real: traveller }), commands);
          await finish(model, traveller);
        } catch (error) {
          // The minimum keeps the deadline of the first failure: one at 10 s sets it to 130 s, and
          // another at 60 s doesn't move it to 180 s.
          until = Math.min(until, Date.now() + SHORTENED_WITHIN_MS);
          report = [...(trip?.steps ?? []), error].join('\n');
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
    // `fast-check` adds the replay path to the printed commands. It is needed besides the
    // counterexample path, as it tells which commands really ran.
    const [, again] = /replayPath="(.*)"/.exec(String(result.counterexample)) ?? [];
    const repeat = `npm run wander -- ${kind} ${seed} ${result.counterexamplePath} ${again}`;
    if (result.failed) throw new Error(`${report}\nAgain: ${repeat}`);
  });
}
