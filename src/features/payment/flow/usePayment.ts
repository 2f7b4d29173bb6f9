import { useNavigation, usePreventRemove, useRoute } from '@react-navigation/native';
import { useEffect, useRef, useState } from 'react';
import type { TypeCall } from '@/core/constants/enums';
import { isNewBooking } from '@/core/constants/flows';
import { pageOf } from '@/core/constants/pages';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import type { PaymentMethodRecord } from '@/core/records/payments';
import { useWhileSeen } from '@/core/useWhileSeen';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { leaveMethod, pay_ok } from '@/state/payment/actions';
import { isPaid } from '@/state/payment/bookingState';
import type { PaymentKind } from '@/state/payment/kinds';
import { paymentInPlay } from '@/state/payment/records';
import { FeeQuoteStatus, type PaymentRecord, type PaymentResult } from '@/state/payment/types';
import { askBeforeRepeating } from './askBeforeRepeating';
import { type BookingFinding, checkBooking, tellPaid } from './checkBooking';
import { flowOf } from './flowOf';
import { expectMoney, settleInBackground, tellPayment } from './lateMoney';
import { logPaymentInfo } from './logPaymentInfo';
import { useLeavingUnlessPayable, useTabLock } from './paymentGuards';
import { type PaymentCriteria, payAction, reservationInPlay, selectAmountDue } from './paymentRequest';
import { endsWithAnswer, hasOpenPayment, hasSomethingToPay } from './paymentRules';
import { usePriceWithFee } from './price/usePriceWithFee';
import { isAllBooked, showSuccess } from './showSuccess';
import { useBookedTrip } from './useBookedTrip';
import { useUnpaid } from './useUnpaid';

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
  /** Asks for the full price once more, where it isn't known any more. */
  renewPrice: () => void;
  /** For the moment when the reservation system says that it's paid: leads to the success page. */
  succeed: () => void;
}

/** What every screen that pays has in common, whichever of the flows has led to it. */
export function usePayment({ name, kind, dataMore }: PaymentScreen): PaymentControl {
  const store = useAppStore();
  const { getState, dispatch } = store;
  const navigation = useNavigation<AnyNavigation>();
  const typeCall = flowOf(useRoute());
  const price = usePriceWithFee({ typeCall, kind, dataMore });
  const isQuoting = useAppSelector(
    ({ payment }) => payment.statusGetProcessingFee === FeeQuoteStatus.Fetching,
  );
  const isBooked = useBookedTrip(typeCall, navigation);
  const endUnpaid = useUnpaid(typeCall, navigation);
  const [isPayment] = useState(() => hasSomethingToPay(getState(), typeCall));
  const [phase, setPhase] = useState<'open' | 'paying' | 'paid' | 'outdated'>('open');
  /** Two presses can come before the screen is drawn again. */
  const hasSent = useRef(false);
  function turnTo(next: typeof phase): void {
    hasSent.current = next === 'paying' || next === 'paid';
    setPhase(next);
  }

  const setConfirmed = useTabLock({ typeCall, kind });
  const leaveUnlessPayable = useLeavingUnlessPayable({ typeCall, kind }, navigation, phase !== 'open');

  // Nobody leaves before it is known whether the money was taken: another screen might take it again.
  usePreventRemove(phase === 'paying', () => undefined);

  useEffect(() => {
    if (phase === 'paid') showSuccess(typeCall, navigation, { getState, dispatch });
    if (phase === 'outdated' && !backToBooking(navigation)) NavigationService.popToTop(navigation);
  }, [phase, typeCall, navigation, getState, dispatch]);

  useEffect(() => {
    // One method's fee is no part of what another one costs.
    const forgetFee = () => {
      if (!getState().payment.payment) dispatch(leaveMethod());
    };
    forgetFee();
    return forgetFee;
  }, [getState, dispatch]);

  async function confirm(goOn: () => void): Promise<void> {
    if (hasSent.current || getState().payment.statusGetProcessingFee === FeeQuoteStatus.Fetching) return;
    if (await isBooked()) return;
    if (!(await price.isSeen(selectAmountDue(getState(), typeCall)))) return;
    const begin = () => {
      setConfirmed(true);
      goOn();
    };
    await askBeforeRepeating(store, kind, { goOn: begin, isHere: () => navigation.isFocused() });
  }

  /** What has become of a booking that exists; it is only open for the sum that the traveller has seen. */
  async function findOut(): Promise<BookingFinding> {
    const shown = selectAmountDue(getState(), typeCall);
    const found = await checkBooking(store, typeCall);
    return found === 'open' && !(await price.isSeen(shown)) ? 'changed' : found;
  }

  /** Sends the payment, also when a message has opened another page meanwhile: what is paid must never be offered again. */
  async function send(criteria?: PaymentCriteria): Promise<PaymentResult | undefined> {
    const state = getState();
    const payment = payAction(state, { typeCall, kind, dataMore, method: price.method(), criteria });
    if (isNewBooking(typeCall)) logPaymentInfo(state, kind);
    const answer = await covered(() => answerTo(dispatch(payment)));
    if (answer && pay_ok.match(answer)) return answer.payload;
    // Without an answer the booking tells later what has become of it.
    const left = paymentInPlay(getState());
    if (left?.stage === 'lost' && left.booking) void settleInBackground(store, left);
    return undefined;
  }

  /** Where the page goes on from an answer that ends the purchase. Only the booking says whether it's paid. */
  async function endOf(answered: PaymentResult): Promise<typeof phase> {
    const isDone = kind === 'pay_later' || isPaid(answered);
    const end = isDone ? 'paid' : await endUnpaid(answered);
    // The session in which it was paid may be over, and the booking closed with it.
    if (!isNewBooking(typeCall) && !reservationInPlay(getState(), typeCall)) {
      if (end === 'paid') tellPaid(answered.data.locator, typeCall);
      return 'open';
    }
    if (end === 'open') price.renew();
    return end;
  }

  async function pay(criteria?: PaymentCriteria): Promise<PaymentResult | undefined> {
    if (hasSent.current || hasOpenPayment(getState(), kind) || leaveUnlessPayable()) return undefined;
    turnTo('paying');
    const found = isNewBooking(typeCall) ? 'open' : await findOut();
    const accepted = found === 'open' ? await send(criteria) : undefined;
    setConfirmed(false);
    if (accepted && endsWithAnswer(kind)) turnTo(await endOf(accepted));
    else turnTo(found === 'changed' ? 'open' : found);
    return accepted;
  }

  useWhileSeen(() => {
    const goOn = async (earlier: PaymentRecord) => {
      if (earlier.stage === 'ended') tellPayment(store, earlier);
      // A traveller who presses "Confirm" right now finds it out by that.
      if (earlier.stage !== 'paid' || hasSent.current) return;
      // Once the booking is read there is nothing left to pay, for which the page would close.
      turnTo('paying');
      turnTo((await isAllBooked(earlier, store, typeCall)) ? 'paid' : 'open');
    };
    return expectMoney(store, goOn, true);
  });

  return {
    typeCall,
    kind,
    pageName: pageOf(name, typeCall),
    isPayment,
    isBusy: phase !== 'open' || isQuoting,
    chooseMethod: (...choice) => {
      if (!hasSent.current) price.choose(...choice);
    },
    confirm,
    pay,
    renewPrice: price.renew,
    succeed: () => turnTo('paid'),
  };
}
