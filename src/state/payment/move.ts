import { External3rdPartyPaymentStep as Step } from '@/core/constants/enums';
import type { ReservationView } from '../myBooking/types';
import {
  hasEnded,
  isCovered,
  isInTime,
  isTriedOnce,
  moneyIn,
  outcomeOf,
  showsIn,
  withoutAwaited,
} from './bookingState';
import type { MoneySource, PaymentRecord, SourceState } from './types';

/** What was found out about a payment. */
export interface News {
  /** The booking as the airline has it; `null` when it knows none, and nothing when it couldn't be asked. */
  booking?: ReservationView | null;
  /** How far the payment has come at each gateway, by the number that it has there. */
  steps?: Readonly<Record<string, string | undefined>>;
  /**
   * `seen`: somebody only looks. `left`: nobody is at it in this tab any more. `unwanted`: its traveller gives it up, and
   * `unwanted anyway` once they know that their card may still be charged.
   */
  occasion: 'seen' | 'left' | 'unwanted' | 'unwanted anyway';
  now: number;
}

/** What is to be done about a booking. `wait`: look again in a moment. */
export type Task = 'wait' | 'cancel' | 'take out';

export interface Move {
  payment: PaymentRecord;
  /** What `moveOn` notes, for reports of later failures. */
  reason: string;
  task?: Task;
}

/** For how long a request without an answer may still be done, and an answer may show an older booking. */
const LONGEST_REQUEST_MS = 5 * 60_000;
/** How much later than its traveller a gateway or airline may know that something was paid. */
const LATEST_WORD_MS = 30_000;

export const refusals: readonly (string | undefined)[] = [Step.Declined, Step.Cancelled, 'Expired'];
const idleSteps: readonly (string | undefined)[] = [Step.New, Step.Initializing, Step.Initialized];

/** Whether a gateway may have the money: at any step but a refusal or the first ones, and when it gives no answer. */
export const mayHaveMoney = (step: string | undefined) =>
  !refusals.includes(step) && !idleSteps.includes(step);

const hasNoAnswer = ({ stage }: PaymentRecord) => stage === 'sent' || stage === 'lost';

/** Whether a card was asked for the money, and nobody has said a word of it since. */
export const isUnheard = ({ state, heard }: MoneySource) => state === 'promised' && heard === undefined;

/** Whether less than `duration` lies between `since` and now, in either order: the clock may have been put right meanwhile. */
const isWithin = (duration: number, since: number, now: number) => Math.abs(now - since) < duration;

/** Whether `since` is so short ago that a gateway may not know yet what was done there. */
export const isWithinLatestWord = (since: number, now = Date.now()) => isWithin(LATEST_WORD_MS, since, now);

/** Whether anything can be given up: a new trip or extras can, but neither another flight nor what a booking owed before. */
export const canGiveUp = ({ wishes, cancellationToken }: PaymentRecord) =>
  Boolean(wishes || cancellationToken);

/** Until when the airline holds a booking, and when its first flight departs. */
export function timesOf({
  bookingInformation,
  journeys,
}: Pick<ReservationView, 'bookingInformation' | 'journeys'>): Pick<PaymentRecord, 'until' | 'departure'> {
  const departures = journeys
    .filter(({ isCancelled }) => !isCancelled)
    .map(({ fromMinutesLocal }) => fromMinutesLocal * 1000);
  return {
    until: bookingInformation.hold?.expiryTime,
    departure: departures.length ? new Date(Math.min(...departures)).toISOString() : undefined,
  };
}

/** How to end what surely wasn't paid. Another flight stays, and so does what a booking owed before. */
function undoing(payment: PaymentRecord, booking: ReservationView, isUnwanted: boolean): Task | undefined {
  const { purpose, charged, wishes, before, cancellationToken } = payment;
  // A booking that has received money since is left as it is.
  if (moneyIn(booking) > before.money) return undefined;
  if (wishes && (isUnwanted || purpose === 'extras')) return 'take out';
  const isToBeUndone = isUnwanted || (purpose === 'trip' && charged !== 'never');
  return isToBeUndone && cancellationToken && booking.bookingInformation.hold ? 'cancel' : undefined;
}

/** A source, in the state that follows from its gateway's own record. */
function withStep(source: MoneySource, step: string | undefined, now: number): MoneySource {
  const stateBy = (): SourceState => {
    const { state } = source;
    if (step === Step.Paid) return 'promised';
    if (refusals.includes(step)) return state === 'open' ? 'refused' : state;
    // After a refusal any other step belongs to a new try.
    return step && state === 'refused' ? 'open' : state;
  };
  const state = stateBy();
  return state === source.state ? source : { ...source, state, heard: now };
}

/**
 * What the airline says of what was to be paid.
 *
 * | finding   | what it means                                                           |
 * | --------- | ----------------------------------------------------------------------- |
 * | `unread`  | nobody could be asked                                                   |
 * | `missing` | there is no such booking                                                |
 * | `ended`   | it was cancelled                                                        |
 * | `done`    | it is booked, and paid                                                  |
 * | `needless`| the booking owes nothing, though nothing came by this payment           |
 * | `unseen`  | the booking looks as before the request, to which no answer came        |
 * | `owed`    | it stands in the booking, and waits for its money                       |
 */
type Finding = 'unread' | 'missing' | 'ended' | 'done' | 'needless' | 'unseen' | 'owed';

function findIn(payment: PaymentRecord, booking: News['booking']): Finding {
  if (!booking) return booking === null ? 'missing' : 'unread';
  if (hasEnded(booking)) return 'ended';
  if (outcomeOf(payment, booking) === 'paid') return 'done';
  // What was listed before anybody could pay hasn't come by anybody else either.
  const early = payment.sources.some(({ state }) => state === 'promised') ? undefined : payment.listed;
  if (isCovered(withoutAwaited(booking, early)) && payment.purpose !== 'trip') return 'needless';
  return hasNoAnswer(payment) && !showsIn(payment, booking) ? 'unseen' : 'owed';
}

/** Where a payment stands by what has come in, and what is to be done about it. */
export function move(known: PaymentRecord, { booking, steps = {}, occasion, now }: News): Move {
  const stepOf = ({ gatewayPaymentId: id }: MoneySource) => (id ? steps[id] : undefined);
  const isRefused = booking && outcomeOf(known, booking) === 'refused';
  const payment = {
    ...known,
    sources: known.sources.map((source) =>
      isRefused && isTriedOnce(source)
        ? { ...source, state: 'closed' as const }
        : withStep(source, stepOf(source), now),
    ),
  };
  const isInsisting = occasion === 'unwanted anyway';
  const isUnwanted = isInsisting || occasion === 'unwanted';
  const isFresh = isWithinLatestWord(payment.leftAt, now);
  const isNew = isWithin(LONGEST_REQUEST_MS, payment.begun, now);

  /** Whether no money is on its way from a source. */
  const isIdle = (source: MoneySource) =>
    (isInsisting && isUnheard(source)) ||
    (source.state !== 'promised' &&
      source.state !== 'unanswered' &&
      (!source.gatewayPaymentId || !mayHaveMoney(stepOf(source))));
  const isOver = (source: MoneySource): boolean => {
    // By now the booking would show what the request has done. A trip that may have been paid still ends only by its traveller's wish.
    if (source.state === 'unanswered')
      return (isUnwanted || payment.purpose !== 'trip') && !isWithin(LONGEST_REQUEST_MS, source.begun, now);
    if (source.state === 'open' || !isIdle(source)) return false;
    // Where a gateway keeps a record, that has to say so, too.
    const isAgreed = !source.gatewayPaymentId || refusals.includes(stepOf(source));
    if (source.state === 'closed' && isAgreed) return true;
    const isQuiet = !isWithinLatestWord(source.heard ?? source.begun, now);
    return occasion !== 'seen' && !isFresh && isQuiet;
  };
  const sources = payment.sources.filter((source) => !isOver(source));
  const mayArrive = !sources.every(isIdle);

  const times: ReturnType<typeof timesOf> = booking ? timesOf(booking) : {};
  const to = (change: Partial<PaymentRecord>, reason: string, task?: Task): Move => ({
    // A hold that is gone may have run out.
    payment: { ...payment, ...times, until: times.until ?? payment.until, ...change },
    reason,
    task,
  });

  /** What follows for a booking that waits for its money: it is kept for as long as somebody may have paid. */
  function awaitMoney(unpaid: ReservationView): Move {
    const open = { stage: 'open', sources } as const;
    if (occasion === 'seen') return to(open, 'the booking waits for its money');
    if (sources.length && !isUnwanted) return to(open, 'somebody may have paid');
    if (mayArrive) return to(open, 'a provider may have the money');
    if (isFresh && !sources.every(isUnheard)) return to(open, 'its money may still show', 'wait');
    const task = undoing(payment, isInsisting ? withoutAwaited(unpaid) : unpaid, isUnwanted);
    if (task)
      return to({ stage: 'open', sources: payment.sources.filter(isUnheard) }, 'nobody has paid', task);
    const isOwedAsBefore = payment.purpose === 'balance' && !sources.length && !canGiveUp(payment);
    return to({ ...open, stage: isOwedAsBefore ? 'ended' : 'open' }, 'it can still be paid');
  }

  const finding = findIn(payment, booking);
  switch (finding) {
    case 'unread':
      return to({}, 'the airline gave no answer');
    case 'missing': {
      const isGone = !isInTime(payment) || (isUnwanted && !isFresh && !isNew && !mayArrive);
      if (isGone) return to({ stage: 'ended' }, 'the airline has no such booking any more');
      return to({}, 'the airline has no such booking yet', isUnwanted && isFresh ? 'wait' : undefined);
    }
    case 'ended':
      return to({ stage: 'ended' }, 'the booking was cancelled');
    case 'done': {
      // An earlier payment may still be on its way.
      const isForFree = payment.charged === 'never' && payment.purpose !== 'trip';
      return isForFree && sources.length
        ? to({ stage: 'open', sources }, 'the change is done')
        : to({ stage: 'paid' }, 'the booking is confirmed');
    }
    case 'needless':
    case 'unseen': {
      const isAwaited = isUnwanted && isFresh && !hasNoAnswer(payment);
      if (isNew) return to({}, 'the booking may show it later', isAwaited ? 'wait' : undefined);
      return to({ stage: finding === 'needless' ? 'ended' : 'open', sources }, 'the booking doesn’t have it');
    }
    case 'owed':
      return awaitMoney(booking as ReservationView);
  }
}
