import type { ActionCreatorWithPayload, PayloadAction } from '@reduxjs/toolkit';
import { delay } from 'es-toolkit';
import { isRecordMissing, isUnanswered, notSent, refusalOf } from '@/core/backends/failures';
import type { TypeCall } from '@/core/constants/enums';
import { exact } from '@/core/money';
import type { PaymentTransaction } from '@/core/records/payments';
import { connection } from '@/platform/connection/connection';
import { on, reportDefect } from '../effects';
import type { ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { persistor } from '../store';
import { pay_fail, pay_ok, voucherDel } from './actions';
import { asAwaited } from './answered';
import { answeredPayment, beginPayment } from './begin';
import { moneyIn } from './bookingState';
import { isStillWaiting, lostTry, subjectOfRequest } from './earlier';
import { rulesOf } from './kinds';
import { showPaymentFailure, showTakenByOwnTry } from './payFailure';
import { paymentMoved, paymentRefused } from './records';
import { isTaken, refusesVoucher } from './soldOut';
import { moveOn } from './trail';
import type { PaymentPurpose, PaymentStage } from './types';

/** How long storing a payment may hold up its request: a device that can't store anything keeps nobody from paying. */
const LONGEST_KEEPING_MS = 5000;

interface Payment<Request> {
  purpose: PaymentPurpose;
  /** Gives back the booking as it is answered. */
  send: (request: Request, state: RootState) => Promise<ReservationView>;
  transactionsOf: (request: Request) => readonly PaymentTransaction[] | null | undefined;
  /** The way to pay. */
  kindOf: (request: Request) => string | undefined;
  /** Whether seats or extras are bought. */
  hasExtras?: (request: Request) => boolean;
  /** The flow of a new booking. */
  flowOf?: (request: Request) => TypeCall;
}

/**
 * The money for a booking couldn't be asked for: a gateway has opened no page, or PayPal has refused. Where the booking had been
 * changed for it before, `stage` says whether that was undone.
 */
export class Unpaid extends Error {
  stage?: Extract<PaymentStage, 'open' | 'ended'>;
  readonly response: { status: number };

  constructor(cause: unknown) {
    super('There is nothing to pay with', { cause });
    this.response = (!isUnanswered(cause) && (cause as Partial<Unpaid>).response) || { status: 503 };
  }
}

/** Sends a paying request exactly once: never repeated here, whatever the answer. */
export const paying = <Request>(
  creator: ActionCreatorWithPayload<Request>,
  { purpose, send, transactionsOf, kindOf, hasExtras, flowOf }: Payment<Request>,
) =>
  on(creator, async ({ payload }: PayloadAction<Request>, api) => {
    const { getState, dispatch } = api;
    const [kind, transactions] = [kindOf(payload), transactionsOf(payload)];
    const { begun, before } = beginPayment(getState(), { purpose, transactions, kind });
    moveOn(api, begun, `${kind} is confirmed`);
    // The payment is stored first, so that whoever loads the page anew, or logs in again, is asked before they pay twice.
    await Promise.race([persistor.written(), delay(LONGEST_KEEPING_MS)]);
    const wasOff = connection.isOff();
    try {
      const answered = await send(payload, getState()).catch((error: unknown) => {
        throw wasOff && isUnanswered(error) ? notSent(error) : error;
      });
      const asked = transactions?.find((payment) => !payment.paymentMethodCriteria?.voucher);
      const isOnPage = asked && rulesOf(kind)?.charges === 'on a page';
      const listed = isOnPage ? Math.max(0, exact(moneyIn(answered) - begun.before.money)) : 0;
      const result = {
        data: isOnPage ? asAwaited(answered, listed, asked) : answered,
        typePayment: kind,
        isBooking: purpose === 'trip',
        isAncillaryMore: hasExtras?.(payload),
      };
      const wantsMail = getState().booking.sendReservation.email;
      const record = { ...answeredPayment(begun, result, wantsMail), listed };
      const outcome = pay_ok({ ...result, record });
      dispatch(outcome);
      moveOn(api, record, 'its request is answered');
      return outcome;
    } catch (error) {
      reportDefect(error);
      // Words in place of the booking refuse it, unless the same request may have charged somebody: then nobody knows.
      const hasRefused = begun.charged !== 'at once' && refusalOf(error)?.reasons.length;
      const isUnclear = isUnanswered(error) || (isRecordMissing(error) && !hasRefused);
      const lost = purpose === 'trip' && isTaken(error) ? lostTry(getState(), begun) : undefined;
      if (lost) {
        showTakenByOwnTry();
        // When its traveller decided to pay once more, they didn't know that it has booked.
        dispatch(paymentMoved({ ...lost, isPaidAnyway: false }));
      } else {
        const isVoucherLost =
          refusesVoucher(error) && transactions?.some((payment) => payment.paymentMethodCriteria?.voucher);
        showPaymentFailure(error, {
          flow: flowOf?.(payload),
          subject: subjectOfRequest(begun),
          isUnclear,
          isVoucherLost,
          holds: isStillWaiting(getState, begun),
        });
        if (isVoucherLost) dispatch(voucherDel());
      }
      const outcome = pay_fail(error);
      dispatch(outcome);
      if (error instanceof Unpaid && error.stage) {
        const sources = before?.sources ?? [];
        moveOn(api, { ...begun, stage: error.stage, sources }, 'there is nothing to pay with');
      } else if (isUnclear) moveOn(api, { ...begun, stage: 'lost' }, 'no booking came back');
      else dispatch(paymentRefused({ id: begun.id, before }));
      return outcome;
    }
  });
