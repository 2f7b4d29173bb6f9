import type { ActionCreatorWithPayload, PayloadAction } from '@reduxjs/toolkit';
import { attempt, delay, sumBy } from 'es-toolkit';
import { isBareMessage, isRecordMissing, refusalOf } from '@/core/backends/failures';
import { ToastError, trackEventAnalytics } from '@/core/messages';
import { exact } from '@/core/money';
import { isSentAs } from '@/core/records/ownKeys';
import { contentOf, recordIn } from '@/core/records/reading';
import { type QuotedTransaction, readQuotation } from '@/core/records/readQuotation';
import { amountOf } from '../booking/prices';
import { on } from '../effects';
import { call, fetchOptions, query } from '../http';
import { trackLatest } from '../latest';
import { isInsurance } from '../myBooking/journeyTotals';
import type { RootState } from '../rootState';
import {
  getProcessingFee,
  getProcessingFeeEditFlight,
  getProcessingFeeReservation,
  pro_fee_fail,
  pro_fee_ok,
} from './actions';
import { isTaken } from './soldOut';
import {
  FeeQuoteStatus,
  type PaymentRequest,
  type ProcessingFeeQuote,
  type ReservationChangeRequest,
} from './types';

interface Quoting<Request> {
  /** Names the flow in the event that reports a failure. */
  flow: 'Booking' | 'MoreAncillary' | 'EditFlight';
  quote: (request: Request) => Promise<ProcessingFeeQuote>;
  isSilent?: boolean;
}

const isNew = ({ key }: { key?: string | null }) => !key;

const feesOf = (transactions: readonly QuotedTransaction[]) =>
  transactions.flatMap(({ processingCurrencyAmounts }) => processingCurrencyAmounts);

const totalOf = (transactions: readonly QuotedTransaction[]) =>
  exact(sumBy(transactions, (transaction) => amountOf(transaction)));

/** Members that nobody who reads the events may see, at whatever depth they stand. */
const PRIVATE = new Set(['paymentMethodCriteria', 'passengers', 'contactInformation']);

const withoutPrivateData = (request: unknown) =>
  JSON.stringify(request, (name, value) => (PRIVATE.has(name) ? undefined : value));

function reportFailure(flow: string, request: unknown, error: unknown): void {
  const refusal = refusalOf(error);
  trackEventAnalytics('GET_PROCESSING_FAIL', {
    key: flow,
    status: refusal?.status,
    statusCode: refusal?.body.statusCode,
    message: refusal?.reasons.join(', '),
    payload: withoutPrivateData(request),
  });
}

/** Another card, another fee: only the answer for the method that was chosen last counts. */
const beginQuotation = trackLatest();

/** Whether a fee is still wanted: not once its payment method's screen was left. */
const isAwaited = ({ payment }: RootState) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching;

const quoting = <Request>(
  creator: ActionCreatorWithPayload<Request>,
  { flow, quote, isSilent = false }: Quoting<Request>,
) =>
  on(creator, async ({ payload: request }: PayloadAction<Request>, { getState, dispatch }) => {
    const isLatest = beginQuotation();
    const counts = () => isLatest() && isAwaited(getState());
    const outcome = await quote(request).then(pro_fee_ok, (error: unknown) => {
      reportFailure(flow, request, error);
      if (!isSilent && counts()) ToastError(error);
      return pro_fee_fail(error);
    });
    return counts() ? dispatch(outcome) : undefined;
  });

const NO_FEE = { paymentTransactions: [], charges: [] };

/** The quotation in an answer. Words in its place refuse it, and so does a mark; an airline that says nothing asks for no fee. */
async function quotationIn(sent: ReturnType<typeof call>) {
  const answer = await sent;
  const quotation = readQuotation(contentOf(answer));
  if (quotation) return quotation;
  const [said] = attempt(() => recordIn(answer, readQuotation));
  if (refusalOf(said)?.reasons.length || (isRecordMissing(said) && !isBareMessage(said))) throw said;
  return NO_FEE;
}

const BEFORE_ASKING_AGAIN_MS = 1000;

/**
 * Asks a second time where words stand in place of a quotation: an airline without fees says them again, one that was only busy
 * has a quotation by then. Words that refuse something else the payment meets, too, and it takes no more than the price shown.
 */
async function quotationOrNoFee(ask: () => ReturnType<typeof call>) {
  const unlessWords = (error: unknown) => {
    if (isTaken(error) || !isBareMessage(error)) throw error;
  };
  const quotation = await quotationIn(ask()).catch(unlessWords);
  if (quotation) return quotation;
  await delay(BEFORE_ASKING_AGAIN_MS);
  return (await quotationIn(ask()).catch(unlessWords)) ?? NO_FEE;
}

export const callForBookingQuotation = (request: PaymentRequest) =>
  call({
    sls: (client) =>
      client.put(`/mobile/quotations${query({ httpMethod: 'post' })}`, request.Data.orsinaData, fetchOptions),
    api: (client) => client.put('/api/reserve/quotations', request, fetchOptions),
  });

async function quoteBooking(request: PaymentRequest): Promise<ProcessingFeeQuote> {
  const { paymentTransactions } = await quotationOrNoFee(() => callForBookingQuotation(request));
  return {
    data: feesOf(paymentTransactions.slice(0, 1)),
    // Here the reservation system marks a new payment by an explicit null.
    totalQuotation: totalOf(paymentTransactions.filter(({ key }) => key === null)),
  };
}

/** The insurance is paid in the same way as the rest. */
const withInsurancePayment = ({ insurancePolicies, ...request }: ReservationChangeRequest) => ({
  ...request,
  insurancePolicies: insurancePolicies && {
    paymentTransactions: request.paymentTransactions,
    ...insurancePolicies,
  },
});

async function quoteServices(request: ReservationChangeRequest): Promise<ProcessingFeeQuote> {
  const { reservationKey } = request;
  const { paymentTransactions } = await quotationOrNoFee(() =>
    call({
      sls: (client) =>
        client.put(
          `/mobile/quotations${query({ httpMethod: 'post', reservationKey })}`,
          withInsurancePayment(request),
          fetchOptions,
        ),
      api: (client) => client.put('/api/ancillary/quotationPayment', request, fetchOptions),
    }),
  );
  return { data: feesOf(paymentTransactions.filter(isNew)) };
}

const toJourneyQuotation = (request: ReservationChangeRequest) => ({
  journeys: [
    {
      key: request.journeyKey,
      passengerJourneyDetails: request.passengerJourneyDetails,
      seatSelections: request.SeatSelections ?? [],
      ancillaryPurchases: request.Ancillaries ?? [],
      insurancePolicies: request.insurancePolicies,
    },
  ],
  paymentTransactions: request.paymentTransactions,
});

async function quoteFlightChange(request: ReservationChangeRequest): Promise<ProcessingFeeQuote> {
  const { reservationKey, journeyKey } = request;
  const { paymentTransactions, charges } = await quotationIn(
    call({
      sls: (client) =>
        client.put(
          `/mobile/quotations${query({ httpMethod: 'put', reservationKey, journeyKey })}`,
          toJourneyQuotation(request),
          fetchOptions,
        ),
      api: (client) => client.put('/api/reserve/quotations', request, fetchOptions),
    }),
  );
  const added = paymentTransactions.filter(isNew);
  const newCharges = charges.filter(isNew);
  const ofJourney = newCharges.filter(({ journey }) => isSentAs(journeyKey, journey?.key));
  // An airline may give its journeys other keys in each answer; what is new is then of the one that changes.
  const addedCharges = ofJourney.length ? ofJourney : newCharges;
  return {
    data: feesOf(added),
    totalQuotation: totalOf(added),
    routing_fee: addedCharges.filter(({ chargeType }) => chargeType.code === 'MD'),
    travelInsuranceFee: addedCharges.filter(isInsurance),
  };
}

export const feeQuotations = [
  quoting(getProcessingFee, { flow: 'Booking', quote: quoteBooking }),
  quoting(getProcessingFeeReservation, { flow: 'MoreAncillary', quote: quoteServices }),
  quoting(getProcessingFeeEditFlight, { flow: 'EditFlight', quote: quoteFlightChange, isSilent: true }),
];
