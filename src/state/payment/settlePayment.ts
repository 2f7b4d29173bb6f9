import { isEqual } from 'es-toolkit';
import { External3rdPartyPaymentStep as Step, TYPE_CALL } from '@/app/core/constants/enums';
import { refusalOf } from '@/app/core/failures';
import type { ExternalPaymentResponse } from '@/app/core/records/payments';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { getReservationDetailsSuccess } from '../booking/actions';
import { answerTo, type EffectApi } from '../effects';
import type { ReservationView } from '../myBooking/types';
import { allHoldings } from '../trip/held';
import { listExtras } from '../trip/servicesChange';
import { heldOf, withWishes } from '../trip/wishes';
import { clearPayment } from './actions';
import { foundInBooking, timesOf, withAttempt } from './attempts';
import { isPaidByCode } from './gateways';
import { giveBack } from './giveBack';
import { hasReceivedMoney, isDoneForFree, isUntouched, outcomeOf } from './outcome';
import { readBank, readGateway, readReservation } from './readings';
import { isInTime, paymentInPlay, paymentMoved } from './records';
import { changeServices, viewOf } from './reservationPayments';
import type { PaymentAttempt, PaymentRecord, PaymentResult, PaymentStage } from './types';

async function readBooking(
  { locator, firstName, lastName }: NonNullable<PaymentRecord['booking']>,
  { getState }: EffectApi,
): Promise<ReservationView | undefined> {
  const name = { passengerLastName: lastName, passengerFirstName: firstName };
  const reservation = await readReservation(locator, name);
  return reservation && viewOf(reservation, getState(), { flow: TYPE_CALL.BOOKING });
}

/** For how long a request without an answer may still be done. */
const LONGEST_REQUEST_MS = 5 * 60_000;

/** Banks that look for the money when they are asked. The booking then shows what they have found. */
const askBanks = ({ booking, attempts }: PaymentRecord) =>
  Promise.all(
    attempts.map(async ({ bankReference }) => {
      if (booking && bankReference) await readBank(booking.locator, bankReference).catch(() => undefined);
    }),
  );

const coming: readonly string[] = [Step.Processing, Step.Paid];
const refused: readonly string[] = [Step.Declined, Step.Cancelled];

/** Whether the money is on its way through a gateway. Without an answer it may be. */
export async function isUnderWay({ attempts }: PaymentRecord): Promise<boolean> {
  const { gatewayPaymentId } = attempts.at(-1) ?? {};
  if (!gatewayPaymentId) return false;
  const result = await readGateway(gatewayPaymentId);
  return !result || coming.includes(result.paymentStep);
}

/** A gateway's own record counts as its page does, also when nobody waits there any more. */
async function isRefused({ attempts }: PaymentRecord): Promise<boolean> {
  const { gatewayPaymentId } = attempts.at(-1) ?? {};
  const result = gatewayPaymentId ? await readGateway(gatewayPaymentId) : undefined;
  return result !== undefined && refused.includes(result.paymentStep);
}

/**
 * Why a payment may be over: nobody is at it any more, its page was left just now, the bank has refused it, or the
 * traveller doesn't want any more what it is for. Each says more than those before it.
 */
const reasons = ['unattended', 'left', 'refused', 'unwanted'] as const;
export type EndReason = (typeof reasons)[number];

/** Where the payment stands while the money may still come by this attempt. */
async function stageBy(
  { code, onlyBooks, isAnswered, gatewayPaymentId, isUnseen, isExpected }: PaymentAttempt,
  isWanted: boolean,
): Promise<PaymentStage | undefined> {
  // The airline ends by itself what isn't paid in time.
  if (isWanted && (code || (onlyBooks && isAnswered))) return 'open';
  const step = gatewayPaymentId && (await readGateway(gatewayPaymentId))?.paymentStep;
  if (step && refused.includes(step)) return undefined;
  if (step && coming.includes(step)) return 'perhapsPaid';
  // Who gives it up has been told to wait if they have paid.
  if (!isWanted) return undefined;
  if (isExpected || (gatewayPaymentId && !step)) return 'perhapsPaid';
  return isUnseen ? 'open' : undefined;
}

/** The same for all attempts; one that was refused is over. */
async function stageWhileWaiting(
  { attempts }: PaymentRecord,
  reason: EndReason,
): Promise<PaymentStage | undefined> {
  const open = reason === 'refused' ? attempts.slice(0, -1) : attempts;
  const stages = await Promise.all(open.map((attempt) => stageBy(attempt, reason !== 'unwanted')));
  return stages.find((stage) => stage === 'perhapsPaid') ?? stages.find(Boolean);
}

/** Takes extras out again that nobody has paid, and leaves all else that the booking holds by now. */
async function takeOut({ wishes }: PaymentRecord, booking: ReservationView, api: EffectApi) {
  if (!wishes) return;
  const held = allHoldings(booking);
  const wanted = withWishes(held, { added: wishes.givenUp, givenUp: heldOf(held, wishes.added) });
  await changeServices(
    {
      reservationKey: booking.key,
      reservationCode: booking.locator,
      passengers: booking.passengers,
      handlingAncillary: listExtras(wanted),
      handlingSeat: [...wanted.seats],
      oldAncillary: listExtras(held),
      oldSeat: [...held.seats],
      paymentTransactions: null,
      typePayment: '',
    },
    api.getState(),
  );
}

/** Ends what isn't paid and won't be. Another flight stays, and so does what the booking owed before. */
async function undo(
  payment: PaymentRecord,
  booking: ReservationView,
  api: EffectApi,
  isUnwanted: boolean,
): Promise<Pick<PaymentRecord, 'stage' | 'wishes'>> {
  const { purpose, wishes } = payment;
  if (hasReceivedMoney(payment, booking)) return { stage: 'open', wishes };
  if (!wishes || !(purpose === 'extras' || isUnwanted)) {
    return { stage: await giveBackTrip(payment, booking, api, isUnwanted), wishes };
  }
  return takeOut(payment, booking, api).then(
    () => (purpose === 'flight' ? { stage: 'owed' } : { stage: 'givenBack', wishes }),
    () => ({ stage: 'owed', wishes }),
  );
}

async function giveBackTrip(
  payment: PaymentRecord,
  booking: ReservationView,
  api: EffectApi,
  isUnwanted: boolean,
): Promise<PaymentStage> {
  const { purpose, cancellationToken } = payment;
  if (purpose !== 'trip' && !(cancellationToken && isUnwanted)) return 'owed';
  if (!cancellationToken) return 'open';
  await answerTo(api.dispatch(giveBack({ ...booking, cancellationToken })));
  const left = payment.booking && (await readBooking(payment.booking, api).catch(() => undefined));
  return left?.bookingInformation.cancellation ? 'givenBack' : 'owed';
}

/** The latest attempt is over: the payment stands where it stood before. `end` is for the first one. */
function withoutLatest(payment: PaymentRecord, end: PaymentStage): PaymentRecord {
  const attempts = payment.attempts.slice(0, -1);
  return attempts.length ? { ...payment, attempts, stage: 'open' } : { ...payment, stage: end };
}

function showPaid(payment: PaymentRecord, booking: ReservationView, { getState, dispatch }: EffectApi): void {
  const { payment: begun } = getState().payment;
  if (begun?.data.locator !== booking.locator) return;
  const result: PaymentResult = { isBooking: payment.purpose === 'trip', data: booking };
  dispatch(getReservationDetailsSuccess({ payment: { ...begun, ...result } }));
}

async function decide(
  payment: PaymentRecord,
  api: EffectApi,
  given: EndReason | undefined,
): Promise<PaymentRecord> {
  if (!payment.booking) return payment;
  await askBanks(payment);
  let booking: ReservationView | undefined;
  try {
    booking = await readBooking(payment.booking, api);
  } catch (error) {
    if (refusalOf(error)?.status !== 404) return payment;
  }
  if (!booking) {
    // The airline knows no such booking, or not yet.
    const isOver = given === 'unwanted' || !isInTime(payment);
    return isOver ? { ...payment, stage: 'givenBack' } : payment;
  }
  const isUnknown = isUntouched(payment, booking);
  const present = {
    ...(isUnknown ? payment : foundInBooking(payment)),
    ...timesOf(booking),
  };
  const outcome = outcomeOf(present, booking);
  if (outcome === 'paid') showPaid(present, booking, api);
  const { begun = 0 } = present.attempts.at(-1) ?? {};
  // The clock may have been put right since.
  if (isUnknown && Math.abs(Date.now() - begun) < LONGEST_REQUEST_MS) return present;
  if (outcome) return { ...present, stage: outcome };
  if (isUnknown) return withoutLatest(present, present.purpose === 'balance' ? 'owed' : 'givenBack');
  if (isDoneForFree(present, booking)) return withoutLatest(present, 'paid');
  const isOver = given === 'unattended' && (await isRefused(present));
  const reason = isOver ? 'refused' : given;
  if (!reason || reason === 'unattended') return present;
  const waiting = await stageWhileWaiting(present, reason);
  if (waiting) return { ...present, stage: waiting };
  // Nobody finds ended what they are paying for in another tab.
  if (reason !== 'unwanted' && (await tabLocks.isHeldElsewhere(booking.locator)))
    return { ...present, stage: 'open' };
  // What was refused can't be paid with its code either.
  const ended = reason === 'refused' ? withAttempt(present, { code: undefined }) : present;
  const { stage, wishes } = await undo(ended, booking, api, reason === 'unwanted');
  return { ...ended, stage, wishes };
}

const settling = new Map<string, { reason?: EndReason; settled: Promise<PaymentRecord> }>();
const rankOf = (reason: EndReason | undefined) => (reason ? reasons.indexOf(reason) : -1);

async function settle(payment: PaymentRecord, api: EffectApi, reason?: EndReason): Promise<PaymentRecord> {
  const found = await decide(payment, api, reason);
  // Meanwhile it may have been tried once more, or have come to its end.
  const present = api.getState().payments.find(({ id }) => id === payment.id);
  if (present && !isEqual(present, payment)) return present;
  api.dispatch(paymentMoved(found));
  const { payment: shown } = api.getState().payment;
  const isUnpaid = found.stage === 'givenBack' || found.stage === 'owed';
  if (isUnpaid && shown?.data.locator === found.booking?.locator) api.dispatch(clearPayment());
  return found;
}

const hasEnded = ({ stage }: PaymentRecord) => stage === 'paid' || stage === 'givenBack';

/** Whoever comes while the same is done already gets its outcome. */
function settleOnce(payment: PaymentRecord, api: EffectApi, reason?: EndReason): Promise<PaymentRecord> {
  const underWay = settling.get(payment.id);
  if (underWay && rankOf(reason) <= rankOf(underWay.reason)) return underWay.settled;
  // Who gives it up while the app only looks after it is heard, too.
  const settled = (underWay?.settled ?? Promise.resolve(payment))
    .then((found) => (underWay && hasEnded(found) ? found : settle(found, api, reason)))
    .finally(() => {
      if (settling.get(payment.id)?.settled === settled) settling.delete(payment.id);
    });
  settling.set(payment.id, { reason, settled });
  return settled;
}

/** Finds out where a payment stands, and changes nothing in its booking. */
export const refreshPayment = (payment: PaymentRecord, api: EffectApi) => settleOnce(payment, api);

/**
 * Ends a payment: unless it was paid or may still be, that cancels a new booking, and takes extras out of one that
 * existed before. Every way out of a payment comes here: the page that was left and the one that opens may both do so,
 * and it is done once.
 */
export const settlePayment = (payment: PaymentRecord, api: EffectApi, reason: EndReason = 'unattended') =>
  settleOnce(payment, api, reason);

/** The page with the code for a payment at a counter is kept: it is left before paying, and has to be found again. */
export function keepCode(
  { getState, dispatch }: EffectApi,
  identifier: string,
  { webPaymentUrl: page, paymentExpiry }: ExternalPaymentResponse,
): void {
  const payment = paymentInPlay(getState());
  if (!payment || !page || !isPaidByCode(identifier)) return;
  dispatch(paymentMoved(withAttempt(payment, { code: { page, until: paymentExpiry } })));
}

/** A provider says that it was paid. Until the reservation system says so, too, nobody pays again unasked. */
export function expectPayment({ getState, dispatch }: EffectApi): void {
  const payment = paymentInPlay(getState());
  if (payment)
    dispatch(paymentMoved({ ...withAttempt(payment, { isExpected: true }), stage: 'perhapsPaid' }));
}

/** A provider says that nothing was paid, and won't be. Says whether it was all the same. */
export async function refusePayment(api: EffectApi): Promise<boolean> {
  const payment = paymentInPlay(api.getState());
  return payment !== undefined && (await settlePayment(payment, api, 'refused')).stage === 'paid';
}
