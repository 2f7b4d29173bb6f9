/*
 * Pins down what `move` makes of a payment, given the reservation, the gateways' steps, the
 * occasion and the time: the stage it is in afterwards, and the task, if any, that is to be done
 * next. Small builders make the reservation and the payment, and a table runs one decision per
 * row. The last test plays random orders of trying, leaving, looking and giving up against a
 * simulated page, and demands that nothing paid gets cancelled. Time is passed in as a number, so
 * no test waits for a clock.
 */
import fc from 'fast-check';
import { expect, test } from 'vitest';
import type { ReservationView } from '../myBooking/types';
import { type Move, move, type News } from './move';
import { mayBePaid, restoredPayment } from './records';
import type { MoneySource, PaymentRecord, SourceState } from './types';

const NOW = Date.parse('2026-03-01T08:00:00Z');
/**
 * Takes seconds and gives milliseconds since the epoch: `ago(5)` is 07:59:55 UTC on that day,
 * `ago(HOUR)` is 07:00:00.
 */
const ago = (seconds: number) => NOW - seconds * 1000;
const HOUR = 3600;

interface Holds {
  isHeld?: boolean;
  isCancelled?: boolean;
  /** The airline looks at the booking before it takes the money. */
  isLocked?: boolean;
  /**
   * What is still to be paid; 0 unless a case says otherwise.
   */
  owes?: number;
  /**
   * Total of the single transaction listed. With 0 the list is empty, rather than holding a
   * transaction of 0.
   */
  received?: number;
  /**
   * Keys of extras, which all go to passenger 1 on journey 1.
   */
  extras?: string[];
}

/**
 * Builds just a part of a reservation, hence the cast. A cancellation or a lock is an empty
 * object, so its presence alone has to count. The hold runs until a day after `NOW`; cases about a
 * time that is up set `until` on the payment instead.
 */
const bookingWith = ({ isHeld, isCancelled, isLocked, owes = 0, received = 0, extras = [] }: Holds) =>
  ({
    bookingInformation: {
      hold: isHeld ? { expiryTime: '2026-03-02T08:00:00Z' } : undefined,
      cancellation: isCancelled ? {} : undefined,
      lock: isLocked ? {} : undefined,
    },
    journeys: [],
    passengers: [],
    seatSelections: [],
    ancillaryPurchases: extras.map((key) => ({
      passenger: { key: '1' },
      journey: { key: '1' },
      ancillaryItem: { key },
    })),
    paymentTransactions: received
      ? [{ key: '1', paymentMethod: { identifier: 'VI' }, currencyAmounts: [{ totalAmount: received }] }]
      : [],
    charges: [{}],
    remainingAmount: owes,
  }) as unknown as ReservationView;

const nothing = { extras: {}, seats: [] };
/**
 * The booking had received nothing when the payment began, so a `received` of 10 is money that
 * came since.
 */
const before = { received: 0, money: 0, contents: '' };
/**
 * A trip's payment that was begun and left an hour ago, was sent nowhere yet and can be cancelled
 * by its token. The changes are spread last, so even `cancellationToken: undefined` replaces the
 * default.
 */
const begunWith = (changes: Partial<PaymentRecord>): PaymentRecord => ({
  id: 'p',
  owner: '',
  stage: 'open',
  purpose: 'trip',
  begun: ago(HOUR),
  leftAt: ago(HOUR),
  charged: 'on a page',
  sources: [],
  booking: { key: '1', locator: 'ABC234', firstName: 'Lan', lastName: 'Tran' },
  cancellationToken: 'token',
  before,
  ...changes,
});

const held = { isHeld: true, owes: 90 };
/**
 * The id `g` is the key under which each case passes the gateway's step. `atBank` differs only in
 * having no id, so there are no records to ask.
 */
const atGateway: MoneySource[] = [{ begun: ago(HOUR), state: 'open', gatewayPaymentId: 'g' }];
const atBank: MoneySource[] = [{ begun: ago(HOUR), state: 'open' }];
/**
 * With `heard` at 0 the word is ages old; cases about something recent pass `ago(5)`. What is in
 * `others` comes last and may replace `begun`, too.
 */
const from = (state: SourceState, heard = 0, others: Partial<MoneySource> = {}) => ({
  sources: [{ begun: 0, state, heard, ...others }],
});
const bag = { purpose: 'extras', wishes: { added: nothing, givenUp: nothing } } as const;
/**
 * The bag is in the booking and its 20 are still owed. The paid case has the same bag with 20
 * received and nothing owed.
 */
const withBag = { owes: 20, extras: ['bag'] };

interface Case {
  payment?: Partial<PaymentRecord>;
  /**
   * `null` is a booking that wasn't found, undefined is no answer at all. The table expects them
   * to differ: only the first can end a payment.
   */
  booking?: Holds | null;
  /**
   * What the gateway's records say of payment `g`; it matters only to sources with that id.
   */
  step?: string;
  occasion?: News['occasion'];
}

// A row has its name, the case, the stage expected and the task expected; without a task, nothing
// may be done. A payment stays `open` while its task is still ahead. Many rows come in pairs that
// differ in one fact: `refused` on a page left an hour ago gives `cancel`, but with `leftAt` 5
// seconds ago it gives no task, because the next try may pay. Likewise, giving up 5 seconds after
// leaving a bank's page gives `wait`, and an hour after it `cancel`.
test.each<[string, Case, Move['payment']['stage'], Move['task']?]>([
  ['no answer says nothing', { booking: undefined, occasion: 'unwanted' }, 'open'],
  ['not found, and still in time: it may be found later', { booking: null }, 'open'],
  [
    'not found after its time',
    { booking: null, payment: { until: new Date(ago(1)).toISOString() } },
    'ended',
  ],
  ['cancelled', { booking: { isCancelled: true } }, 'ended'],
  ['paid, whatever the sums say', { booking: { owes: 9, received: 90 } }, 'paid'],
  ['confirmed before its money is listed', { booking: { owes: 90 }, payment: { wasHeld: true } }, 'paid'],
  [
    'held until a moment ago, and not cancelled yet',
    { booking: { owes: 90 }, payment: { wasHeld: true, until: new Date(ago(1)).toISOString() } },
    'open',
  ],
  [
    'neither held nor cancelled, and nothing came for it',
    { booking: { owes: 90 }, payment: from('closed'), occasion: 'unwanted' },
    'open',
  ],

  [
    'paid at a gateway, and looked at by the airline',
    { booking: { received: 90, isLocked: true }, payment: { sources: atGateway }, step: 'Paid' },
    'open',
  ],
  ['paid at a gateway', { booking: { received: 90 }, payment: { sources: atGateway }, step: 'Paid' }, 'paid'],
  [
    'paid at a bank, and locked for another reason',
    { booking: { received: 90, isLocked: true }, payment: { sources: atBank } },
    'paid',
  ],
  [
    'booked to be paid later, and paid on a page since',
    { booking: { received: 90 }, payment: { charged: 'never', sources: atBank } },
    'paid',
  ],

  ['never sent anywhere to pay', { booking: held }, 'open', 'cancel'],
  ['the same while somebody only looks', { booking: held, occasion: 'seen' }, 'open'],
  ['booked to be paid later', { booking: held, payment: { charged: 'never' } }, 'open'],
  ['left at a bank', { booking: held, payment: { sources: atBank } }, 'open'],
  [
    'refused by a bank, which has closed its page',
    { booking: held, payment: from('closed') },
    'open',
    'cancel',
  ],
  ['refused on a page that was left long ago', { booking: held, payment: from('refused') }, 'open', 'cancel'],
  [
    'refused on a page that was left just now: the next try may pay',
    { booking: held, payment: { ...from('refused'), leftAt: ago(5) } },
    'open',
  ],
  ['the next try was refused just now', { booking: held, payment: from('refused', ago(5)) }, 'open'],
  [
    'called paid by its provider, whatever its traveller wishes',
    { booking: held, payment: from('promised'), occasion: 'unwanted' },
    'open',
  ],
  [
    'called paid by its provider, whose records still have the try before',
    { booking: held, payment: from('promised', 0, { gatewayPaymentId: 'g' }), step: 'Declined' },
    'open',
  ],
  [
    'given up while a request that charges has no answer yet',
    { booking: held, payment: from('unanswered', 0, { begun: ago(60) }), occasion: 'unwanted' },
    'open',
  ],
  [
    'called paid, and not found yet when its traveller gives it up',
    { booking: null, payment: from('promised'), occasion: 'unwanted' },
    'open',
  ],
  [
    'not found yet a minute after it was booked',
    { booking: null, payment: { begun: ago(60), leftAt: ago(60) }, occasion: 'unwanted' },
    'open',
  ],
  ['not found long after it was booked, and given up', { booking: null, occasion: 'unwanted' }, 'ended'],
  ...(['New', 'Initialized', 'Authorized', 'Processing', 'Halted', 'Paid', undefined] as const).map(
    (step): [string, Case, 'open'] => [
      `left at a gateway that says ${step}`,
      { booking: held, payment: { sources: atGateway }, step },
      'open',
    ],
  ),
  ...(['Declined', 'Cancelled'] as const).flatMap((step): [string, Case, 'open', 'cancel'?][] => [
    [
      `${step} by a gateway, as is heard just now`,
      { booking: held, payment: { sources: atGateway }, step },
      'open',
    ],
    [
      `${step} by a gateway that has closed its page`,
      { booking: held, payment: from('closed', ago(1), { gatewayPaymentId: 'g' }), step },
      'open',
      'cancel',
    ],
  ]),
  [
    'refused on a gateway’s page a moment ago, and not in its records',
    {
      booking: held,
      payment: { ...from('closed', ago(5), { gatewayPaymentId: 'g' }), leftAt: ago(5) },
      step: 'Initialized',
    },
    'open',
  ],
  [
    'the bank has refused, and a part is paid',
    { booking: { ...held, received: 10 }, payment: from('closed') },
    'open',
  ],

  [
    'given up right after its page was left',
    { booking: held, payment: { sources: atBank, leftAt: ago(5) }, occasion: 'unwanted' },
    'open',
    'wait',
  ],
  ['given up later', { booking: held, payment: { sources: atBank }, occasion: 'unwanted' }, 'open', 'cancel'],
  [
    'given up while a gateway may have the money',
    { booking: held, payment: { sources: atGateway }, step: 'Authorized', occasion: 'unwanted' },
    'open',
  ],
  [
    'given up, with money in it',
    { booking: { ...held, received: 10 }, payment: { sources: atBank }, occasion: 'unwanted' },
    'open',
  ],

  ['extras left at a bank', { booking: withBag, payment: { ...bag, sources: atBank } }, 'open'],
  ...(['unwanted', 'unwanted anyway'] as const).map((occasion): [string, Case, 'open', 'take out'?] => [
    `extras whose card nobody has said a word of, ${occasion}`,
    { booking: withBag, payment: { ...bag, sources: [{ begun: ago(60), state: 'promised' }] }, occasion },
    'open',
    occasion === 'unwanted' ? undefined : 'take out',
  ]),
  ['extras that nobody can have paid', { booking: withBag, payment: bag }, 'open', 'take out'],
  [
    'extras that are paid',
    { booking: { received: 20, extras: ['bag'] }, payment: { ...bag, sources: atBank } },
    'paid',
  ],
  [
    'extras of which a part is paid',
    { booking: { ...withBag, received: 10 }, payment: { ...bag, sources: atBank } },
    'open',
  ],
  [
    'extras that don’t show yet',
    { booking: {}, payment: { ...bag, begun: ago(20), sources: atBank } },
    'open',
  ],
  [
    'extras for free, while an earlier payment may still come',
    { booking: { extras: ['bag'] }, payment: { ...bag, charged: 'never', sources: atBank } },
    'open',
  ],
  ['extras that somebody else has taken out', { booking: {}, payment: { ...bag, sources: atBank } }, 'ended'],
  [
    'a request without an answer, that may still be done',
    { booking: {}, payment: { ...bag, stage: 'lost', begun: ago(60) } },
    'lost',
  ],
  [
    'a request without an answer, that was never done',
    { booking: {}, payment: { ...bag, stage: 'lost' } },
    'ended',
  ],
  [
    'a trip that was booked to be paid later, once a payment for it is refused',
    { booking: held, payment: { ...from('closed'), purpose: 'balance' } },
    'open',
  ],
  [
    'a trip that was booked to be paid later, given up',
    { booking: held, payment: { charged: 'never' }, occasion: 'unwanted' },
    'open',
    'cancel',
  ],
  [
    'a trip that nobody can cancel, given up',
    { booking: held, payment: { cancellationToken: undefined }, occasion: 'unwanted' },
    'open',
  ],
  [
    'extras that were booked to be paid later, once a payment for them is refused',
    { booking: withBag, payment: { ...bag, ...from('closed'), purpose: 'balance' } },
    'open',
  ],
  [
    'extras that were booked to be paid later, given up',
    { booking: withBag, payment: { ...bag, purpose: 'balance' }, occasion: 'unwanted' },
    'open',
    'take out',
  ],
  [
    'another flight, once its payment is refused',
    { booking: { owes: 20 }, payment: { purpose: 'flight', cancellationToken: undefined } },
    'open',
  ],
  [
    'a request without an answer, for what the booking still owes',
    { booking: held, payment: { purpose: 'balance', stage: 'lost' } },
    'open',
  ],
  [
    'what a booking owed before, given up',
    { booking: held, payment: { purpose: 'balance', cancellationToken: undefined }, occasion: 'unwanted' },
    'ended',
  ],
  [
    'what a booking owed before, once its payment is refused',
    { booking: { owes: 90 }, payment: { purpose: 'balance', cancellationToken: undefined } },
    'ended',
  ],
])('%s', (_, { payment = {}, booking, step, occasion = 'left' }, stage, task) => {
  const begun = begunWith(payment);
  // The `&&` hands null and undefined on as they are, so that "not found" and "no answer" reach
  // `move` as two different things.
  const found = move(begun, {
    booking: booking && bookingWith(booking),
    steps: { g: step },
    occasion,
    now: NOW,
  });
  // Comparing both at once makes a task that the row doesn't name fail as well.
  expect([found.payment.stage, found.task]).toEqual([stage, task]);
});

test('who gives up what their card may still pay for hears nothing else afterwards', () => {
  const begun = begunWith({ ...bag, sources: [{ begun: ago(60), state: 'promised' }] });
  // A plain `unwanted` gives no task for the same payment in the table; only insisting takes the
  // bag out. The record must still say afterwards that money may come, since the card's promise
  // hasn't been withdrawn.
  const found = move(begun, { booking: bookingWith(withBag), occasion: 'unwanted anyway', now: NOW });
  expect([found.task, mayBePaid(found.payment)]).toEqual(['take out', true]);
});

/**
 * A page on which somebody tries as often as they like, whatever they do in the app meanwhile. Its provider's records, and
 * then the airline, learn of the end a little later; where there are no records, and the page says nothing, soon after.
 */
test('what an earlier version of the app has kept isn’t undone: it says nothing of the money', () => {
  // The source has no `state`, hence the cast.
  const kept = begunWith({ sources: [{ begun: ago(HOUR) } as MoneySource] });
  const look = { booking: bookingWith(held), occasion: 'left', now: NOW } as const;
  // Without any source, the same look at a held booking gives `cancel`, as the table's "never sent
  // anywhere to pay" shows. Restoring must therefore keep the source as one that may have been
  // paid.
  expect(move(restoredPayment(kept, NOW), look).task).toBeUndefined();
});

test('in whatever order things are done, nobody pays for a booking that the app has cancelled', () => {
  // Each step is an action and the seconds that pass before it. The provider's records lag by up
  // to 20 seconds, and the airline by up to 90 more. `hasRecords` chooses between a gateway that
  // can be asked and a page without records.
  const walk = fc.record({
    steps: fc.array(
      fc.tuple(
        fc.constantFrom('refused', 'paid', 'sent back', 'leave', 'look', 'give up', 'wait'),
        fc.integer({ min: 0, max: 40 }),
      ),
      { maxLength: 14 },
    ),
    recordsLate: fc.integer({ min: 0, max: 20 }),
    airlineLate: fc.integer({ min: 0, max: 90 }),
    hasRecords: fc.boolean(),
  });
  fc.assert(
    fc.property(walk, ({ steps, recordsLate, airlineLate, hasRecords }) => {
      // The walk has its own clock, which only its steps and the waiting in `look` move on.
      let now = NOW;
      let payment = begunWith({
        begun: now,
        leftAt: now,
        sources: [{ begun: now, state: 'open', gatewayPaymentId: hasRecords ? 'g' : undefined }],
      });
      const tries: { at: number; isPaid: boolean }[] = [];
      // The last try known to somebody who lags by that many seconds: with 20, a try at second 10
      // is known from second 30 on.
      const knownAfter = (seconds: number) => tries.findLast(({ at }) => at + seconds * 1000 <= now);
      /** The page is there until it has sent its customer back, or was left for half a minute. */
      let closed = Number.POSITIVE_INFINITY;
      let isCancelled = false;
      // Refusals may be repeated at will, but after one paid try no other is possible, so `tries`
      // holds at most one that is paid.
      const canPay = () => now < closed && !tries.some(({ isPaid }) => isPaid);
      const look = (occasion: News['occasion']) => {
        const last = knownAfter(recordsLate);
        // The airline's extra delay counts only where the app has another source to learn from:
        // records, or a page that has said "paid".
        const hasWord = hasRecords || payment.sources.some(({ state }) => state === 'promised');
        // With delays of 10 and 60, a payment at second 0 is in the records from second 10 and in
        // the booking from second 70. Where there is no word, the booking shows it from second 10.
        const isPaid = knownAfter(recordsLate + (hasWord ? airlineLate : 0))?.isPaid;
        // Follows the last try that is known, so a refusal may still be told after a later try has
        // paid. Without records no source has the id `g`, and this step belongs to none.
        const step = last ? (last.isPaid ? 'Paid' : 'Declined') : 'Initialized';
        const found = move(payment, {
          booking: bookingWith(isPaid ? { received: 90 } : held),
          steps: { g: step },
          occasion,
          now,
        });
        // The next look has to start from what `move` returned, not from the payment as it was
        // before.
        payment = found.payment;
        if (found.task === 'cancel') isCancelled = true;
        if (found.task !== 'wait') return;
        // A task of `wait` asks for another look a little later. The clock must move first: the
        // page has then been left for longer, until `move` no longer asks to wait and the
        // recursion ends.
        now += 2000;
        look(occasion);
      };
      const leave = () => {
        // A page that is closed already can't be left again, so a later `leave` doesn't renew
        // `leftAt`.
        if (now >= closed) return;
        // The app notes the moment of leaving, though the page takes money for 9 more seconds. A
        // `paid` step within that time still counts, which is the very case that cancelling too
        // early would get wrong.
        payment = { ...payment, leftAt: now };
        // What was pressed before may still be done.
        closed = now + 9000;
      };
      // What the page itself tells the app. It renews `leftAt` along with `heard`, so the time to
      // be careful starts again.
      const hear = (state: SourceState) => {
        const [source] = payment.sources;
        if (source) payment = { ...payment, leftAt: now, sources: [{ ...source, state, heard: now }] };
      };
      for (const [step, seconds] of steps) {
        now += seconds * 1000;
        // Ends the walk once the booking is cancelled or the payment is settled; what was tried
        // until then is judged below.
        if (isCancelled || payment.stage !== 'open') break;
        if (step === 'refused' && canPay()) {
          tries.push({ at: now, isPaid: false });
          // Only a page that the app can read says so there and then.
          if (!hasRecords) hear('refused');
        }
        // Nothing is told to the app here: it learns of the money from the records, the airline,
        // or a later `sent back`.
        if (step === 'paid' && canPay()) tries.push({ at: now, isPaid: true });
        // A page sends its customer back only after at least one try, and closes at that moment,
        // without the 9 seconds that leaving allows. The last try decides between `promised` and
        // `closed`.
        if (step === 'sent back' && now < closed && tries.length) {
          closed = now;
          hear(tries.at(-1)?.isPaid ? 'promised' : 'closed');
        }
        // Giving up leaves the page first, so the look that follows finds a `leftAt` of this
        // moment if the page was still open.
        if (step === 'leave' || step === 'give up') leave();
        // While the page can still be used, somebody only looks; later the same look counts as one
        // at a page that was left.
        if (step === 'look') look(now < closed ? 'seen' : 'left');
        if (step === 'give up') look('unwanted');
      }
      // Either alone is fine: cancelled after nothing but refusals, or paid and kept. Only both
      // together break the rule.
      expect(isCancelled && tries.some(({ isPaid }) => isPaid)).toBe(false);
    }),
    { numRuns: 3000 },
  );
});
