import { useNavigation, usePreventRemove, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import type { TypeCall } from '@/app/core/constants/enums';
import { isNewBooking } from '@/app/core/constants/flows';
import { pageOf } from '@/app/core/constants/pages';
import { covered } from '@/app/core/facade';
import { showAlert, ToastError } from '@/app/core/messages';
import { type AnyNavigation, NavigationService, unasked } from '@/app/core/navigation';
import type { PaymentMethodRecord } from '@/app/core/records/payments';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { openStep } from '@/features/common/bookingSteps/openStep';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { tabLocks } from '@/platform/tabLocks/tabLocks';
import { selectOwner } from '@/state/auth/selectors';

import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { clearPayment, pay_ok, pro_fee_ok, resetPaymentSuccessStatus } from '@/state/payment/actions';
import { paymentInPlay } from '@/state/payment/records';
import { FeeQuoteStatus, type PaymentRecord, type PaymentResult } from '@/state/payment/types';
import type { RootState } from '@/state/rootState';
import { useAsk } from '@/state/useAsk';
import { askBeforeRepeating } from './askBeforeRepeating';
import { type BookingFinding, checkBooking, tellPaid } from './checkBooking';
import { flowOf } from './flowOf';
import { expectMoney, settleInBackground, tellPayment } from './lateMoney';
import { logPaymentInfo } from './logPaymentInfo';
import {
  type PaymentCriteria,
  type PaymentKind,
  payAction,
  quoteAction,
  reservationInPlay,
  selectAmountDue,
} from './paymentRequest';
import {
  endsWithAnswer,
  hasOpenPayment,
  hasSomethingToPay,
  isStillPayable,
  needsFeeQuote,
} from './paymentRules';
import { isAllBooked, showSuccess } from './showSuccess';
import { useQuotedFares } from './useQuotedFares';

export interface PaymentScreen {
  /** The name under which `pageOf` knows the screen. */
  name: string;
  kind: PaymentKind;
  /** Further fields of the request, for gateways. */
  dataMore?: Record<string, unknown>;
}

export interface PaymentControl {
  /** The flow that the screen serves. */
  typeCall: TypeCall;
  kind: PaymentKind;
  /** Code of the content page that the screen shows in this flow. */
  pageName: string;
  /** Whether the flow has anything to pay; if not, the screen only confirms. */
  isPayment: boolean;
  /** The fee is being asked for, or the payment is under way: the pay button waits. */
  isBusy: boolean;
  /** Pays with this method from now on, and asks for its fee; banks have a method of their own for that. */
  chooseMethod: (
    method: PaymentMethodRecord | undefined,
    criteria?: PaymentCriteria,
    feeMethod?: PaymentMethodRecord,
  ) => void;
  /**
   * Goes on with what leads to the payment once the traveller knows what it means: the full price, and after an
   * answer that got lost, that the trip may be paid already.
   */
  confirm: (goOn: () => void) => Promise<void>;
  /**
   * Sends the payment with exactly these criteria. Repeated presses send nothing, and neither does anybody while a
   * payment is still open. What pays at once leads to the success page; every other way goes on from the answer, the
   * reservation that is still to be paid, and calls `succeed` in the end.
   */
  pay: (criteria?: PaymentCriteria) => Promise<PaymentResult | undefined>;
  /** For the moment when the reservation system says that it's paid: leads to the success page. */
  succeed: () => void;
}

const showNoPrice = ({ payment: { message } }: RootState) =>
  ToastError({ message }, { title: translate('title_alert') });

/** What every screen that pays has in common, whichever of the flows has led to it. */
export function usePayment({ name, kind, dataMore }: PaymentScreen): PaymentControl {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const navigation = useNavigation<AnyNavigation>();
  const typeCall = flowOf(useRoute());
  const [isPayment] = useState(() => hasSomethingToPay(getState(), typeCall));
  const [owner] = useState(() => selectOwner(getState()));

  const isQuoting = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching,
  );
  const ask = useAsk();
  const [phase, setPhase] = useState<'open' | 'paying' | 'paid' | 'outdated'>('open');
  /** Two presses can come before the screen is drawn again. */
  const hasSent = useRef(false);
  const chosen = useRef<PaymentMethodRecord>(undefined);
  const charging = useRef<PaymentMethodRecord>(undefined);

  // For as long as the traveller may be paying, on whatever page, other tabs ask before they take the money once more.
  const [isConfirmed, setConfirmed] = useState(false);
  const beingPaid = useAppSelector((state) => {
    const begun = hasOpenPayment(state, kind) ? state.payment.payment?.data : undefined;
    return (begun ?? (isConfirmed ? reservationInPlay(state, typeCall) : undefined))?.locator;
  });
  useEffect(() => (beingPaid ? tabLocks.hold(beingPaid) : undefined), [beingPaid]);

  // Nobody leaves before it is known whether the money was taken: another screen might take it again.
  usePreventRemove(phase === 'paying', () => undefined);

  useEffect(() => {
    if (phase === 'paid') showSuccess(typeCall, navigation, { getState, dispatch });
    if (phase === 'outdated' && !backToBooking(navigation)) NavigationService.popToTop(navigation);
  }, [phase, typeCall, navigation, getState, dispatch]);

  useEffect(() => {
    // One method's fee is no part of what another one costs.
    const forgetFee = () => {
      if (!getState().payment.payment) dispatch(clearPayment());
    };
    forgetFee();
    return forgetFee;
  }, [getState, dispatch]);

  /** A session may end while the page is open, and the money for an earlier payment may come. */
  const leaveUnlessPayable = useCallback((): boolean => {
    if (isStillPayable(getState(), typeCall)) return false;
    // Whose session has ended has read so, and nothing else is wrong with the trip.
    const hasLeft = owner && selectOwner(getState()) !== owner;
    const name = hasLeft ? 'PassengerInfo' : 'Payment';
    if (isNewBooking(typeCall)) void openStep({ getState, dispatch }, { name });
    else unasked(() => NavigationService.popToTop(navigation));
    return true;
  }, [getState, dispatch, typeCall, navigation, owner]);
  const hasChanged = useAppSelector((state) => !isStillPayable(state, typeCall));
  useWhileSeen(() => {
    // What has begun elsewhere is paid there, also when the session is over meanwhile.
    if (phase !== 'open' || hasOpenPayment(getState(), kind)) return undefined;
    // The guard of a payment that has just ended is lifted with the next drawing.
    const timer = setTimeout(leaveUnlessPayable, 50);
    return () => clearTimeout(timer);
  }, [hasChanged, phase]);

  const feeQuestion = useCallback(
    (method: PaymentMethodRecord, criteria?: PaymentCriteria) =>
      quoteAction(getState(), { typeCall, kind, dataMore, method, criteria }),
    [getState, typeCall, kind, dataMore],
  );

  const chooseMethod = useCallback(
    (method: PaymentMethodRecord | undefined, criteria?: PaymentCriteria, feeMethod = method) => {
      if (hasSent.current) return;
      const isOther = feeMethod?.identifier !== charging.current?.identifier;
      chosen.current = method;
      charging.current = feeMethod;
      if (feeMethod && isOther) dispatch(feeQuestion(feeMethod, criteria));
    },
    [dispatch, feeQuestion],
  );

  useQuotedFares(typeCall, () => {
    if (charging.current) dispatch(feeQuestion(charging.current));
  });

  /** The full price, with the fee for paying in this way; nobody confirms a sum that leaves it out. */
  const isPriceKnown = useCallback(async (): Promise<boolean> => {
    const state = getState();
    const isQuoted = state.payment.statusGetProcessingFee === FeeQuoteStatus.Quoted;
    if (!needsFeeQuote(state, typeCall, kind) || (chosen.current && isQuoted)) return true;
    if (charging.current) {
      const [answer] = await ask(feeQuestion(charging.current));
      if (!answer) return false;
      if (pro_fee_ok.match(answer)) return true;
    }
    showNoPrice(getState());
    return false;
  }, [getState, ask, feeQuestion, typeCall, kind]);

  /** Whether the traveller has seen that price; if not, the page shows it from now on. */
  const isPriceSeen = useCallback(
    async (shown: number): Promise<boolean> => {
      if (!(await isPriceKnown())) return false;
      const isSame = selectAmountDue(getState(), typeCall) === shown;
      if (!isSame) showAlert(translate('payment_price_known'));
      return isSame;
    },
    [getState, isPriceKnown, typeCall],
  );

  const confirm = useCallback(
    async (goOn: () => void) => {
      const state = getState();
      const { statusGetProcessingFee: status } = state.payment;
      if (hasSent.current || status === FeeQuoteStatus.Fetching) return;
      if (!(await isPriceSeen(selectAmountDue(state, typeCall)))) return;
      const begin = () => {
        setConfirmed(true);
        goOn();
      };
      await askBeforeRepeating(store, kind, { goOn: begin, isHere: () => navigation.isFocused() });
    },
    [getState, store, typeCall, kind, isPriceSeen, navigation],
  );

  /** What has become of a booking that exists; it is only open for the sum that the traveller has seen. */
  const findOut = useCallback(async (): Promise<BookingFinding> => {
    const shown = selectAmountDue(getState(), typeCall);
    const found = await checkBooking(store, typeCall);
    return found === 'open' && !(await isPriceSeen(shown)) ? 'changed' : found;
  }, [getState, typeCall, store, isPriceSeen]);

  const pay = useCallback(
    async (criteria?: PaymentCriteria) => {
      if (hasSent.current || hasOpenPayment(getState(), kind) || leaveUnlessPayable()) return undefined;
      hasSent.current = true;
      setPhase('paying');
      const found = isNewBooking(typeCall) ? 'open' : await findOut();
      if (found !== 'open') {
        hasSent.current = found === 'paid';
        setPhase(found === 'changed' ? 'open' : found);
        setConfirmed(false);
        return undefined;
      }
      const state = getState();
      const payment = payAction(state, { typeCall, kind, dataMore, method: chosen.current, criteria });
      dispatch(resetPaymentSuccessStatus());
      if (isNewBooking(typeCall)) logPaymentInfo(state, kind);
      // Also when a message has opened another page meanwhile: what is paid must never be offered again.
      const answer = await covered(() => answerTo(dispatch(payment)));
      const accepted = answer && pay_ok.match(answer) ? answer.payload : undefined;
      // The session that it was paid in may be over, and what it was paid for closed.
      const isClosed = !isNewBooking(typeCall) && !reservationInPlay(getState(), typeCall);
      if (accepted && endsWithAnswer(kind) && isClosed) tellPaid(accepted.data.locator, typeCall);
      const isPaid = Boolean(accepted) && endsWithAnswer(kind) && !isClosed;
      hasSent.current = isPaid;
      setPhase(isPaid ? 'paid' : 'open');
      setConfirmed(false);
      // Without an answer the booking tells later what has become of it.
      const left = accepted ? undefined : paymentInPlay(getState());
      if (left?.stage === 'lost' && left.booking) void settleInBackground(store, left);
      return accepted;
    },
    [getState, dispatch, typeCall, kind, dataMore, leaveUnlessPayable, findOut, store],
  );

  const succeed = useCallback(() => {
    hasSent.current = true;
    setPhase('paid');
  }, []);

  useWhileSeen(() => {
    const goOn = async (earlier: PaymentRecord) => {
      if (earlier.stage === 'ended') tellPayment(store, earlier);
      // Whoever presses "Confirm" right now finds it out by that.
      if (earlier.stage !== 'paid' || hasSent.current) return;
      // Once the booking is read there is nothing left to pay, for which the page would close.
      hasSent.current = true;
      setPhase('paying');
      const isDone = await isAllBooked(earlier, store, typeCall);
      hasSent.current = isDone;
      setPhase(isDone ? 'paid' : 'open');
    };
    return expectMoney(store, goOn, true);
  });

  return {
    typeCall,
    kind,
    pageName: pageOf(name, typeCall),
    isPayment,
    isBusy: phase !== 'open' || isQuoting,
    chooseMethod,
    confirm,
    pay,
    succeed,
  };
}
