import { useCallback, useEffect, useEffectEvent, useState } from 'react';
import { useFresh } from '@/app/core/useFresh';
import { getReservationDetails, getReservationDetailsSuccess } from '@/state/booking/actions';
import { useAppStore } from '@/state/hooks';
import { isPaid } from '@/state/payment/bookingState';
import { getDataInitPayment } from '@/state/payment/gatewaySetUp';
import { paymentInPlay, paymentMoved } from '@/state/payment/records';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import { useAsk } from '@/state/useAsk';
import { settleInBackground } from './lateMoney';
import { type PaymentScreen, usePayment } from './usePayment';

interface Methods {
  /** Identifier with which the reservation system knows the payment; the fee's stands in where it isn't offered. */
  method: string;
  /** Identifier of the method whose fee is asked for. */
  feeMethod?: string;
  /** The traveller goes to a page that has to know where it sends them back to. */
  comesBack?: boolean;
}

/** What all payments have in common that are made outside the app, after the reservation. */
export function useOutsidePayment(
  screen: Pick<PaymentScreen, 'name' | 'kind'>,
  { method, feeMethod = method, comesBack = true }: Methods,
) {
  const store = useAppStore();
  const { getState } = store;
  const ask = useAsk();
  const [setUp] = useState(() => {
    const { payment, main } = getState();
    return getDataInitPayment(payment.methods, { method, feeMethod, ipAddress: main.ipAddress });
  });
  const payment = usePayment({ ...screen, dataMore: comesBack ? setUp.dataMore : undefined });
  const { chooseMethod, succeed } = payment;

  /** The payment that was sent and has come to no end: it is gone on with, and never sent again. */
  const findBegun = useCallback((): PaymentResult | undefined => {
    const begun = getState().payment.payment;
    return begun && !isPaid(begun) ? begun : undefined;
  }, [getState]);

  useEffect(() => {
    const { paymentMethod, paymentMethodCriteria, paymentMethodFetchProcessingFee } = setUp;
    if (!findBegun()) chooseMethod(paymentMethod, paymentMethodCriteria, paymentMethodFetchProcessingFee);
  }, [findBegun, chooseMethod, setUp]);

  /** Leads to the success page if the reservation system has the money. Says whether it has, if that can be told. */
  const finishIfPaid = useCallback(async (): Promise<boolean | undefined> => {
    const begun = findBegun();
    if (!begun) return undefined;
    const [answer] = await ask(getReservationDetails({ reservationLocator: begun.data.locator }));
    if (!answer || !getReservationDetailsSuccess.match(answer)) return undefined;
    const isDone = isPaid(answer.payload.payment);
    if (isDone) succeed();
    return isDone;
  }, [findBegun, ask, succeed]);

  // Whoever comes back from another tab, or from their bank's app, may have paid there: nobody pays here once more.
  useFresh(() => {
    const begun = findBegun() && paymentInPlay(getState());
    if (!begun) return;
    void settlePayment(begun, store, 'seen').then(({ stage }) => {
      if (stage === 'paid') succeed();
    });
  });

  const [opened] = useState(Date.now);
  // Whoever leaves may have paid.
  const leave = useEffectEvent(() => {
    const begun = paymentInPlay(getState());
    const isOfThisPage = begun && begun.leftAt >= opened;
    if (!isOfThisPage) return;
    const left = { ...begun, leftAt: Date.now() };
    store.dispatch(paymentMoved(left));
    void settleInBackground(store, left, true);
  });
  useEffect(() => () => leave(), []);

  return { payment, setUp, ask, findBegun, finishIfPaid };
}

export type OutsidePayment = ReturnType<typeof useOutsidePayment>;
