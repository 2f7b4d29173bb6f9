import { useState } from 'react';
import { now } from '@/core/backends/clock';
import { External3rdPartyPaymentStep as Step } from '@/core/constants/enums';
import { PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL } from '@/core/constants/partnerPages';
import { dayjs } from '@/core/dates';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import type { ExternalPaymentResponse } from '@/core/records/payments';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useVisit } from '@/core/useVisit';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import {
  checkExternal3rdPartyPaymentResult,
  checkExternal3rdPartyPaymentResultSuccess,
  getExternal3rdPartyPaymentToken,
  getExternal3rdPartyPaymentTokenSuccess,
} from '@/state/payment/actions';
import { mayHaveMoney } from '@/state/payment/move';
import { codeOf, paymentInPlay } from '@/state/payment/records';
import { fetchFromGateway } from '@/state/payment/requests';
import { expectPayment, refusePayment } from '@/state/payment/saidByProviders';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import { describePayment, timeOf } from '../flow/describePayment';
import { tellEnd, useOutsidePayment, useProvider } from '../flow/useOutsidePayment';
import { useWayOut } from './useWayOut';

const SCREEN = { name: 'PaymentExternalWithIframe', kind: 'payment_external_3rd_party' } as const;

const isExpired = ({ paymentExpiry }: ExternalPaymentResponse) =>
  Boolean(paymentExpiry) && !dayjs(now()).isBefore(paymentExpiry);

/**
 * Makes the reservation, has the gateway open a page for its payment, and believes only the reservation system.
 * What was begun once is taken up again, never sent a second time.
 */
export function useGateway(methodKey: string, navigation: AnyNavigation) {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const { method, icon } = useProvider(methodKey);
  const outside = useOutsidePayment({ ...SCREEN, method }, openPage);
  const { payment, ask, findBegun, conclude, confirm, look } = outside;
  const [page, setPage] = useState<ExternalPaymentResponse>();
  const [pageCount, setPageCount] = useState(0);
  /** A browser has emptied the frame when the gateway came back. */
  const reloadPage = () => setPageCount((count) => count + 1);
  const [isAwaited, setAwaited] = useState(false);
  /** Whether the gateway is being asked how the payment ended. */
  const [isAsking, setAsking] = useState(false);
  const beginVisit = useVisit();
  const { leave, leaveAsked } = useWayOut(payment, {
    isGuarded: Boolean(page) && !isAwaited,
    isOver: () => Boolean(page && isExpired(page)),
    question: () => {
      const begun = paymentInPlay(getState());
      const code = begun && codeOf(begun);
      return code && format(translate('leave_payment_code'), timeOf(code.until));
    },
  });

  async function openPage(begun: PaymentResult): Promise<void> {
    const present = getState().payment.paymentExternalWithIframeToken;
    if (present && !isExpired(present)) {
      setPage(present);
      return;
    }
    const question = { ...begun, paymentMethodIdentifier: method };
    const [answer] = await ask(getExternal3rdPartyPaymentToken(question));
    if (!answer || !getExternal3rdPartyPaymentTokenSuccess.match(answer)) return;
    const { payload } = answer;
    // A page that has opened just now can only be over by a clock that is wrong.
    setPage(isExpired(payload) ? { ...payload, paymentExpiry: undefined } : payload);
  }

  /** Finds out how a payment ended. Whatever the gateway's page says, only its records and the reservation count. */
  async function findResult(begun: PaymentResult): Promise<void> {
    const paymentId = begun.data.velaMetadata?.externalPayment?.paymentId ?? '';
    const isStillHere = beginVisit();
    // The booking may have the money already, or have ended: then the gateway would be asked in vain.
    const present = paymentInPlay(getState());
    const seen = present && (await settlePayment(present, store, 'seen'));
    if (!isStillHere()) return;
    if (seen?.stage === 'paid') {
      payment.succeed();
      return;
    }
    if (seen?.stage === 'ended') {
      tellEnd(describePayment(seen) ?? '', leave);
      return;
    }
    const answer = await answerTo(dispatch(checkExternal3rdPartyPaymentResult({ paymentId })));
    if (!isStillHere()) return;
    if (!answer || !checkExternal3rdPartyPaymentResultSuccess.match(answer)) {
      // The gateway may still take the money: whoever wants to pay once more is asked then, as everywhere.
      tellEnd(translate('payment_awaited'), leave);
      return;
    }
    const { paymentStep } = answer.payload;
    if (paymentStep === Step.Cancelled || paymentStep === Step.Declined) await end(paymentStep);
    else await conclude(begun, leave);
  }

  /** For a gateway that says that nothing was paid. */
  async function end(step: string): Promise<void> {
    if (await covered(() => refusePayment(store))) payment.succeed();
    else if (step === Step.Declined) tellEnd(translate('declined_transaction'), leave, 'ok');
    else leave();
  }

  /** Waits for the gateway's word, which may take a minute: the traveller reads why, and can leave. */
  async function awaitResult(begun: PaymentResult): Promise<void> {
    setAwaited(true);
    setAsking(true);
    await findResult(begun);
    setAsking(false);
  }

  async function comeBack({ paymentStatus, paymentCancelledByUser }: Record<string, string>): Promise<void> {
    const begun = findBegun();
    if (!begun) return;
    const status = paymentCancelledByUser === 'true' ? 'cancelled' : paymentStatus;
    if (status === 'success') expectPayment(store);
    const isEnded = status === 'cancelled' || status === 'failed' || status === 'expired';
    // Nobody is told that nothing was charged while the money is on its way.
    const paymentId = begun.data.velaMetadata?.externalPayment?.paymentId ?? '';
    if (!isEnded || mayHaveMoney((await covered(() => fetchFromGateway(paymentId)))?.paymentStep)) {
      void awaitResult(begun);
      return;
    }
    if (status !== 'expired') {
      await end(status === 'failed' ? Step.Declined : Step.Cancelled);
      return;
    }
    // A page that took too long can be opened again.
    reloadPage();
    tellEnd(translate('timeout_transaction'), () => NavigationService.goBack(navigation));
  }

  /** Whether the page may go to an address. A gateway comes back to one that only the app understands. */
  function mayLoad(parameters: Record<string, string>, address: string): boolean {
    const isReturn = address.startsWith(PAYMENT_EXTERNAL_THIRD_PARTY_RETURN_URL);
    if (isReturn) void comeBack(parameters);
    return !isReturn;
  }

  return {
    payment,
    identifier: method,
    icon,
    page,
    pageCount,
    isAsking,
    confirm,
    mayLoad,
    look,
    leave,
    leaveAsked,
  };
}
