import { useFocusEffect, useNavigation, usePreventRemove, useRoute } from '@react-navigation/native';
import { useCallback, useEffect, useRef, useState } from 'react';
import { useStore } from 'react-redux';
import { App } from '@/app/core/constants/app';
import { TYPE_CALL, type TypeCall } from '@/app/core/constants/enums';
import { pagesName } from '@/app/core/constants/pages';
import { loading } from '@/app/core/facade';
import { ToastError } from '@/app/core/messages';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import type { PaymentMethodRecord } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { clearPayment, resetPaymentSuccessStatus } from '@/state/payment/actions';
import { FeeQuoteStatus } from '@/state/payment/types';
import type { RootState } from '@/state/store';
import { flowOf } from './flowOf';
import { logPaymentInfo } from './logPaymentInfo';
import {
  isNewBooking,
  journeyInChange,
  type PaymentCriteria,
  type PaymentKind,
  payAction,
  quoteAction,
  reservationInPlay,
  selectAmountDue,
} from './paymentRequest';

export interface PaymentScreen {
  /** The screen's entry in `pagesName`. */
  name: string;
  kind: PaymentKind;
}

export interface Payment {
  /** The flow that the screen serves. */
  typeCall: TypeCall;
  /** Code of the content page that the screen shows in this flow. */
  pageName: string;
  /** Whether the flow has anything to pay; if not, the screen only confirms. */
  isPayment: boolean;
  /** The fee is being asked for, or the payment is under way: the pay button waits. */
  isBusy: boolean;
  /** A `FeeQuoteStatus`, or the status code of a refused quotation. */
  feeStatus: number | undefined;
  /** Pays with this method from now on, and asks for its fee. */
  chooseMethod: (method: PaymentMethodRecord | undefined, criteria?: PaymentCriteria) => void;
  /** Pays at once with exactly these criteria, and leads to the success page. Repeated presses send nothing. */
  pay: (criteria?: PaymentCriteria) => void;
}

/** A fare that may be changed for nothing. */
const freeOfChangeFees = (fareFamily: string | undefined) =>
  fareFamily === App.Premora || fareFamily === App.Deluxe;

function hasSomethingToPay(state: RootState, typeCall: TypeCall): boolean {
  const journey = journeyInChange(state, typeCall);
  return (
    isNewBooking(typeCall) ||
    (journey !== undefined && !freeOfChangeFees(journey.tickedClass)) ||
    reservationInPlay(state, typeCall)?.isPayment === true ||
    state.payment.totalPrice > 0
  );
}

/** Who pays later pays no fee, and neither does a voucher that covers the whole booking. */
function needsFeeQuote(state: RootState, typeCall: TypeCall, kind: PaymentKind): boolean {
  if (kind === 'pay_later' || !hasSomethingToPay(state, typeCall)) return false;
  return !isNewBooking(typeCall) || selectAmountDue(state, typeCall) > 0;
}

/** A booking that has been finished or given up can't be paid from a screen that was left open. */
function isStillPayable({ booking }: RootState, typeCall: TypeCall): boolean {
  if (typeCall === TYPE_CALL.BOOKING) return Boolean(booking.departureFlight);
  return typeCall !== TYPE_CALL.MULTI_CITY_BOOKING || booking.multiCityBooking.selectedFlights.length > 0;
}

function showSuccess(typeCall: TypeCall, navigation: AnyNavigation): void {
  if (typeCall === TYPE_CALL.CHECKIN_MORE_ANCILLARY) {
    NavigationService.reset('MoreAncillary');
    NavigationService.navigate('CheckInConfirm');
    return;
  }
  loading(false);
  NavigationService.navigate('BookingSuccess', undefined, navigation);
}

/** What every screen that pays has in common, whichever of the flows has led to it. */
export function usePayment({ name, kind }: PaymentScreen): Payment {
  const { getState, dispatch } = useStore<RootState>();
  const navigation = useNavigation<AnyNavigation>();
  const typeCall = flowOf(useRoute());
  const [isPayment] = useState(() => hasSomethingToPay(getState(), typeCall));

  const feeStatus = useAppSelector(({ payment }) => payment.statusGetProcessingFee);
  const outcome = useAppSelector(({ payment }) => payment.paymentSuccess);
  const [phase, setPhase] = useState<'open' | 'paying' | 'paid'>('open');
  /** Two presses can come before the screen is drawn again. */
  const hasSent = useRef(false);
  const chosen = useRef<PaymentMethodRecord>(undefined);

  // Nobody leaves before it is known whether the money was taken: another screen might take it again.
  usePreventRemove(phase === 'paying', () => undefined);

  useEffect(() => {
    if (phase !== 'paying' || outcome === null) return;
    hasSent.current = outcome;
    setPhase(outcome ? 'paid' : 'open');
  }, [phase, outcome]);

  useEffect(() => {
    if (phase === 'paid') showSuccess(typeCall, navigation);
  }, [phase, typeCall, navigation]);

  useEffect(() => {
    // One method's fee is no part of what another one costs.
    const forgetFee = () => {
      if (!getState().payment.payment) dispatch(clearPayment());
    };
    forgetFee();
    return forgetFee;
  }, [getState, dispatch]);

  useFocusEffect(
    useCallback(() => {
      if (isStillPayable(getState(), typeCall)) return;
      NavigationService.popToTop(navigation);
      NavigationService.navigate('Home');
    }, [getState, typeCall, navigation]),
  );

  const askForFee = useCallback(
    (method: PaymentMethodRecord, criteria?: PaymentCriteria) => {
      dispatch(quoteAction(getState(), { typeCall, kind, method, criteria }));
    },
    [getState, dispatch, typeCall, kind],
  );

  const chooseMethod = useCallback(
    (method: PaymentMethodRecord | undefined, criteria?: PaymentCriteria) => {
      if (hasSent.current) return;
      const isOther = method?.identifier !== chosen.current?.identifier;
      chosen.current = method;
      if (method && isOther) askForFee(method, criteria);
    },
    [askForFee],
  );

  const pay = useCallback(
    (criteria?: PaymentCriteria) => {
      const state = getState();
      const { statusGetProcessingFee: status, message } = state.payment;
      const method = chosen.current;
      if (hasSent.current || status === FeeQuoteStatus.Fetching) return;

      if (needsFeeQuote(state, typeCall, kind) && !(method && status === FeeQuoteStatus.Quoted)) {
        if (method) askForFee(method, criteria);
        ToastError({ message }, { title: translate('title_alert') });
        return;
      }

      const payment = payAction(state, { typeCall, kind, method, criteria });
      hasSent.current = true;
      dispatch(resetPaymentSuccessStatus());
      setPhase('paying');
      loading(true);
      if (isNewBooking(typeCall)) logPaymentInfo(state, kind);
      dispatch(payment);
    },
    [getState, dispatch, typeCall, kind, askForFee],
  );

  return {
    typeCall,
    pageName: pagesName[name]?.[typeCall] ?? '',
    isPayment,
    isBusy: phase !== 'open' || feeStatus === FeeQuoteStatus.Fetching,
    feeStatus,
    chooseMethod,
    pay,
  };
}
