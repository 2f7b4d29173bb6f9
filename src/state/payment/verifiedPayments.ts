import { retry } from 'es-toolkit';
import { backendClients } from '@/core/backends/clients';
import { isBareMessage, isRecordMissing, isUnanswered, refusalOf, saysDone } from '@/core/backends/failures';
import { showAlert, ToastError } from '@/core/messages';
import { contentOf, recordIn } from '@/core/records/reading';
import { readPaidReservation } from '@/core/records/readReservation';
import type { Reservation } from '@/core/records/reservation';
import { translate } from '@/core/texts/translation';
import { getProfile } from '../auth/actions';
import { onRequest } from '../effects';
import type { RootState } from '../rootState';
import {
  getThirdPartyPaymentStatus,
  getThirdPartyPaymentStatusFail,
  getThirdPartyPaymentStatusSuccess,
  payment_aurel_fail,
  payment_aurel_ok,
  paymentAurel,
  try_again_complete,
  tryAgainOTB,
  verificaiton_transaction_id_fail,
  verificaiton_transaction_id_ok,
  verificaitonTransactionID,
} from './actions';
import { isPaid, isPriced } from './bookingState';
import { renewed, viewOf } from './bookingView';
import { showPaymentFailure } from './payFailure';
import { paymentInPlay } from './records';
import { askForTransaction, fetchFromBank, fetchReservation } from './requests';
import { awaitAnswer, expectPayment } from './saidByProviders';
import { moveOn } from './trail';
import type { PaymentResult } from './types';

const showInfo = (error: unknown) => ToastError(error, { title: translate('info') });

/** An answer without charges doesn't say whether all is paid: the booking does. */
async function renewedBy(answered: Reservation, state: RootState): Promise<PaymentResult> {
  const look = () => fetchReservation(answered.locator).catch(() => undefined);
  const reservation = isPriced(answered) ? answered : ((await look()) ?? answered);
  return renewed(viewOf(reservation, state), state);
}

/** When the answer got lost, the reservation itself tells whether the money has come. */
async function findPaid(state: RootState): Promise<PaymentResult | undefined> {
  const reservation = await fetchReservation(state.payment.payment?.data.locator ?? '');
  const found = reservation && (await renewedBy(reservation, state));
  return found && isPaid(found) ? found : undefined;
}

const isSuccess = (said: string) =>
  /^(done|ok)\b|\bsuccess|thành công|\b(completed|paid|hoàn tất)([.!]|$)/i.test(said) &&
  !/\b(no|not|cannot|nothing|(to|must) be|without|half|(only|before) .*(paid|completed)|fail\w*|cancel(l?ed|\w*( \w+)? success\w*)|không|chưa)\b|n['’]t\b|để hoàn tất|h(ủy|uỷ)( giao dịch| thanh toán)? thành công/i.test(
    said,
  );

/** Whether "Payment successful" stands in place of the booking. A mere `success` says so only where no words stand beside it. */
function saysPaid(error: unknown): boolean {
  const { reasons = [] } = refusalOf(error) ?? {};
  return isBareMessage(error) && (reasons.length ? reasons.some(isSuccess) : saysDone(error));
}

/** Whether the wallet may have paid. Words in place of the booking refuse the password; an answer without any says nothing. */
const mayHavePaid = (error: unknown) =>
  isUnanswered(error) || (isRecordMissing(error) && !refusalOf(error)?.reasons.length);

/** Pays from the loyalty club's wallet, once the traveller has typed the code that was sent. */
export const payByAurel = onRequest(
  paymentAurel,
  async ({ payload }, api) => {
    const state = api.getState();
    const pay = async () => {
      const options = { endsNoSession: true } as const;
      const answer = await backendClients.api.post('/api/user/verifyOTPKovabank', payload, options);
      const locator = state.payment.payment?.data.locator;
      return renewedBy(
        recordIn(answer, (booking) => readPaidReservation(booking, locator)),
        state,
      );
    };
    const begun = paymentInPlay(state);
    awaitAnswer(api);
    const payment = await pay().catch(async (error: unknown) => {
      const isUnsure = mayHavePaid(error) || isRecordMissing(error);
      const found = isUnsure ? await findPaid(state).catch(() => undefined) : undefined;
      if (found) return found;
      if (saysPaid(error) && state.payment.payment) return state.payment.payment;
      if (begun && !mayHavePaid(error)) moveOn(api, begun, 'the wallet has refused');
      else expectPayment(api);
      throw error;
    });
    expectPayment(api);
    // The balance that the profile shows has changed.
    api.dispatch(getProfile());
    return payment_aurel_ok({ payment });
  },
  (error) => {
    if (mayHavePaid(error)) showPaymentFailure(error, { isUnclear: true });
    else showInfo(error);
    return payment_aurel_fail(error);
  },
);

export const resendAurelCode = onRequest(
  tryAgainOTB,
  async ({ payload }) => {
    await backendClients.api.post('/api/user/resendOTP', payload);
    return try_again_complete();
  },
  (error) => {
    showInfo(error);
    return try_again_complete();
  },
);

/** How often a bank is asked: its word may come a moment later than the traveller. */
const VERIFICATION_RETRIES = 5;

export const verifyTransaction = onRequest(
  verificaitonTransactionID,
  async ({ payload }, { getState }) => {
    const answer = await retry(() => askForTransaction(payload), VERIFICATION_RETRIES);
    const state = getState();
    const reservation = readPaidReservation(contentOf(answer), state.payment.payment?.data.locator);
    return verificaiton_transaction_id_ok({ payment: await renewedBy(reservation, state) });
  },
  (error) => {
    // The traveller comes from a bank that has taken the money: nothing may sound as if it could be paid again.
    showAlert(translate('payment_awaited'));
    return verificaiton_transaction_id_fail(error);
  },
);

/** Whether what was to be paid on a bank's own page has arrived. The payment screen tells the traveller. */
export const checkThirdPartyPayment = onRequest(
  getThirdPartyPaymentStatus,
  async ({ payload }, { getState }) => {
    const reservation = await fetchFromBank(payload.reservationLocator, payload);
    return getThirdPartyPaymentStatusSuccess({ payment: await renewedBy(reservation, getState()) });
  },
  getThirdPartyPaymentStatusFail,
);
