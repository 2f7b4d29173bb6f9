import { isEqual } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import { External3rdPartyPaymentStep as Step, TYPE_CALL } from '@/app/core/constants/enums';
import { refusalOf } from '@/app/core/failures';
import { getReservationDetailsSuccess } from '../booking/actions';
import { answerTo, type EffectApi } from '../effects';
import { call, type Enveloped, path, query } from '../http';
import {
  type ServerReservation,
  transformServerlessReservationsData,
} from '../myBooking/reservationAdapters';
import type { ReservationView } from '../myBooking/types';
import { allHoldings } from '../trip/held';
import { listExtras } from '../trip/servicesChange';
import { withWishes } from '../trip/wishes';
import { clearPayment } from './actions';
import { isPaidByCode } from './gateways';
import { giveBack } from './giveBack';
import { bankFormOf } from './isPaid';
import {
  isInTime,
  isUntouched,
  isWaiting,
  type PaymentAttempt,
  type PaymentRecord,
  type PaymentStage,
  paymentInPlay,
  paymentMoved,
  receivedBy,
  withAttempt,
} from './records';
import { changeServices, viewOf } from './reservationPayments';
import type { ExternalPaymentResponse, ExternalPaymentResult, PaymentResult } from './types';

async function readBooking(
  { locator, firstName, lastName }: NonNullable<PaymentRecord['booking']>,
  { getState }: EffectApi,
): Promise<ReservationView | undefined> {
  const name = { passengerLastName: lastName, passengerFirstName: firstName };
  const { data } = await backendClients.sls.get<Enveloped<ServerReservation | undefined>>(
    `/mobile/reservations${query({ reservationLocator: locator, ...name })}`,
  );
  if (!data.data) return undefined;
  return viewOf(transformServerlessReservationsData(data.data), getState(), { flow: TYPE_CALL.BOOKING });
}

/** What the reservation system says of a payment; nothing while what it is for stands in the booking unpaid. */
function endOf(
  { before }: PaymentRecord,
  booking: Pick<ReservationView, 'bookingInformation' | 'remainingAmount' | 'paymentTransactions'>,
): PaymentStage | undefined {
  const { hold, lock, cancellation } = booking.bookingInformation;
  if (cancellation) return 'givenBack';
  if (hold || lock || booking.remainingAmount > 0) return undefined;
  return receivedBy(booking) > before.received ? 'paid' : 'givenBack';
}

/** For how long a request without an answer may still be done. */
const LONGEST_REQUEST_MS = 5 * 60_000;

/** A bank that gets its customers by a form may look for the money when it is asked. */
async function askBank({ booking }: PaymentRecord, { getState }: EffectApi): Promise<void> {
  const { payment } = getState().payment;
  if (!payment || payment.data.locator !== booking?.locator) return;
  const paymentMethodIdentifier = payment.data.paymentTransactions[0]?.paymentMethod.identifier;
  const referenceNumber = bankFormOf(payment)?.postParameters.reference_number;
  if (!paymentMethodIdentifier || !referenceNumber) return;
  const which = query({ paymentMethodIdentifier, reservationLocator: booking.locator, referenceNumber });
  await call<unknown>({
    sls: (client) => client.get(`/mobile/reservations/thirdPartyPaymentStatus${which}`),
    api: (client) => client.get(`/api/payments/thirdPartyPaymentStatus${which}`),
  }).catch(() => undefined);
}

const coming: readonly string[] = [Step.Processing, Step.Paid];
const refused: readonly string[] = [Step.Declined, Step.Cancelled];

/** What a gateway's own record says, whatever its page does. */
const askGateway = (gatewayPaymentId: string) =>
  backendClients.velaApi.get<ExternalPaymentResult>(path`/externalPayments/${gatewayPaymentId}`).then(
    ({ data }) => data.paymentStep,
    () => undefined,
  );

/** Whether the money is on its way through a gateway. Without an answer it may be. */
export async function isUnderWay({ attempts }: PaymentRecord): Promise<boolean> {
  const { gatewayPaymentId } = attempts.at(-1) ?? {};
  if (!gatewayPaymentId) return false;
  const step = await askGateway(gatewayPaymentId);
  return !step || coming.includes(step);
}

/**
 * What has happened to a payment outside the reservation system: its page was left, the bank has refused it, or the
 * traveller doesn't want any more what it is for.
 */
type PaymentNews = 'left' | 'refused' | 'unwanted';

/** Where the payment stands while the money may still come by this attempt. */
async function stageBy(
  { code, onlyBooks, isAnswered, gatewayPaymentId, isUnseen, isExpected }: PaymentAttempt,
  until: string | undefined,
  isWanted: boolean,
): Promise<PaymentStage | undefined> {
  if (isWanted && ((code && isInTime(code)) || (onlyBooks && isAnswered && isInTime({ until }))))
    return 'open';
  const step = gatewayPaymentId && (await askGateway(gatewayPaymentId));
  if (step && refused.includes(step)) return undefined;
  if (step && coming.includes(step)) return 'perhapsPaid';
  // Who gives it up has been told to wait if they have paid.
  if (!isWanted) return undefined;
  if (isExpected || (gatewayPaymentId && !step)) return 'perhapsPaid';
  return isUnseen ? 'open' : undefined;
}

/** The same for all attempts; one that was refused is over. */
async function stageWhileWaiting(
  { attempts, until }: PaymentRecord,
  news: PaymentNews,
): Promise<PaymentStage | undefined> {
  const open = news === 'refused' ? attempts.slice(0, -1) : attempts;
  const stages = await Promise.all(open.map((attempt) => stageBy(attempt, until, news !== 'unwanted')));
  return stages.find((stage) => stage === 'perhapsPaid') ?? stages.find(Boolean);
}

/** Takes extras out again that nobody has paid, and leaves all else that the booking holds by now. */
async function takeOut({ wishes }: PaymentRecord, booking: ReservationView, api: EffectApi) {
  if (!wishes) return;
  const held = allHoldings(booking);
  const wanted = withWishes(held, { added: wishes.givenUp, givenUp: wishes.added });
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
): Promise<PaymentStage> {
  const { purpose, wishes, cancellationToken } = payment;
  if (wishes && (purpose === 'extras' || isUnwanted)) {
    return takeOut(payment, booking, api).then(
      () => 'givenBack',
      () => 'owed',
    );
  }
  if (purpose !== 'trip' && !(cancellationToken && isUnwanted)) return 'owed';
  if (!cancellationToken) return 'open';
  await answerTo(api.dispatch(giveBack({ ...booking, cancellationToken })));
  const left = payment.booking && (await readBooking(payment.booking, api).catch(() => undefined));
  return left?.bookingInformation.cancellation ? 'givenBack' : 'owed';
}

/** A request that was never answered has come to nothing: the payment stands where it stood before. */
function withoutLatest(payment: PaymentRecord, end: PaymentStage | undefined): PaymentRecord {
  const attempts = payment.attempts.slice(0, -1);
  const before = payment.purpose === 'balance' ? 'owed' : 'givenBack';
  return { ...payment, attempts, stage: end ?? (attempts.length ? 'open' : before) };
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
  // Time that runs out is a way out, too.
  news: PaymentNews | undefined = isInTime(payment) ? undefined : 'left',
): Promise<PaymentRecord> {
  if (!payment.booking) return payment;
  if (payment.attempts.some(({ isUnseen }) => isUnseen)) await askBank(payment, api);
  let booking: ReservationView | undefined;
  try {
    booking = await readBooking(payment.booking, api);
  } catch (error) {
    if (refusalOf(error)?.status !== 404) return payment;
  }
  if (!booking) {
    // The airline knows no such booking, or not yet.
    const isOver = news === 'unwanted' || !isInTime(payment);
    return isOver ? { ...payment, stage: 'givenBack' } : payment;
  }
  const end = endOf(payment, booking);
  if (end === 'paid') showPaid(payment, booking, api);
  else if (isUntouched(payment, booking)) {
    const { begun = 0 } = payment.attempts.at(-1) ?? {};
    return Date.now() - begun < LONGEST_REQUEST_MS ? payment : withoutLatest(payment, end);
  }
  if (end || !news) return { ...payment, stage: end ?? payment.stage };
  const waiting = await stageWhileWaiting(payment, news);
  return { ...payment, stage: waiting ?? (await undo(payment, booking, api, news === 'unwanted')) };
}

/** Each says more than those before it. */
const allNews: readonly (PaymentNews | undefined)[] = [undefined, 'left', 'refused', 'unwanted'];

const moving = new Map<string, { by?: PaymentNews; moved: Promise<PaymentRecord> }>();

async function move(payment: PaymentRecord, api: EffectApi, by?: PaymentNews): Promise<PaymentRecord> {
  const found = await decide(payment, api, by);
  // Meanwhile it may have been tried once more, or have come to its end.
  const present = api.getState().payments.find(({ id }) => id === payment.id);
  if (present && !isEqual(present, payment)) return present;
  api.dispatch(paymentMoved(found));
  const { payment: shown } = api.getState().payment;
  const hasEnded = found.stage === 'givenBack' || found.stage === 'owed';
  if (hasEnded && shown?.data.locator === found.booking?.locator) api.dispatch(clearPayment());
  return found;
}

/**
 * Finds out where a payment stands, and ends what won't be paid. Every way out of a payment asks here: the page that
 * was left and the one that opens may both do so, and it is done once.
 */
export function movePayment(
  payment: PaymentRecord,
  api: EffectApi,
  by?: PaymentNews,
): Promise<PaymentRecord> {
  const underWay = moving.get(payment.id);
  if (underWay && allNews.indexOf(by) <= allNews.indexOf(underWay.by)) return underWay.moved;
  // Who gives it up while the app only looks after it is heard, too.
  const moved = (underWay?.moved ?? Promise.resolve(payment))
    .then((found) => (isWaiting(found) || !underWay ? move(found, api, by) : found))
    .finally(() => {
      if (moving.get(payment.id)?.moved === moved) moving.delete(payment.id);
    });
  moving.set(payment.id, { by, moved });
  return moved;
}

/** The page with the code for a payment at a counter is kept: it is left before paying, and has to be found again. */
export function keepCode(
  { getState, dispatch }: EffectApi,
  identifier: string,
  { webPaymentUrl: page, paymentExpiry }: ExternalPaymentResponse,
): void {
  const payment = paymentInPlay(getState());
  if (!payment || !page || !isPaidByCode(identifier)) return;
  dispatch(paymentMoved(withAttempt(payment, { code: { page, until: paymentExpiry ?? payment.until } })));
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
  return payment !== undefined && (await movePayment(payment, api, 'refused')).stage === 'paid';
}
