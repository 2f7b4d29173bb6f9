import { useNavigation } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { getPaymentMethods } from '@/core/airline/paymentMethods';
import { tell } from '@/core/facade';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useFresh } from '@/core/useFresh';
import { useAppStore } from '@/state/hooks';
import { getReservationDetails, getReservationDetailsSuccess } from '@/state/payment/actions';
import { hasEnded, isPaid } from '@/state/payment/bookingState';
import { isBegun } from '@/state/payment/gateways/atGateways';
import { getDataInitPayment } from '@/state/payment/gateways/gatewaySetUp';
import { isExpected, mayBePaid, paymentInPlay, paymentMoved } from '@/state/payment/records';
import { noteClosed, resumePayment } from '@/state/payment/saidByProviders';
import { settlePayment } from '@/state/payment/settle';
import type { PaymentResult } from '@/state/payment/types';
import { useAsk } from '@/state/useAsk';
import { askBeforeRepeating } from './askBeforeRepeating';
import { describePayment } from './describePayment';
import { settleInBackground } from './lateMoney';
import type { PaymentCriteria } from './paymentRequest';
import { type PaymentScreen, usePayment } from './usePayment';

/** Tells how a payment ended, and goes on when that has been read. */
export const tellEnd = (content: string, goOn?: () => void, button = 'close') =>
  tell(content, {
    title: translate('title_alert'),
    titleBtnLeft: translate(button),
    actionLeft: goOn,
    onRequestClose: goOn,
  });

interface WayToPay extends Pick<PaymentScreen, 'name' | 'kind'> {
  /** Identifier with which the reservation system knows the payment; the fee's stands in where it isn't offered. */
  method: string;
  /** Identifier of the method whose fee is asked for. */
  feeMethod?: string;
  /** The traveller goes to a page that has to know where it sends them back to. */
  comesBack?: boolean;
}

/**
 * What all payments have in common that are made outside the app, after the reservation. What was begun already, perhaps
 * on an earlier visit, is only gone on with, and never sent again. `open` leads to where the money is paid.
 */
export function useOutsidePayment(
  { method, feeMethod = method, comesBack = true, ...screen }: WayToPay,
  open: (begun: PaymentResult) => unknown,
) {
  const store = useAppStore();
  const { getState } = store;
  const ask = useAsk();
  const navigation = useNavigation();
  const [setUp] = useState(() => {
    const { payment: paymentState, main } = getState();
    return getDataInitPayment(paymentState.methods, { method, feeMethod, ipAddress: main.ipAddress });
  });
  const payment = usePayment({ ...screen, dataMore: comesBack ? setUp.dataMore : undefined });
  const { paymentMethod, paymentMethodCriteria: criteria, paymentMethodFetchProcessingFee } = setUp;

  function findBegun(): PaymentResult | undefined {
    const begun = getState().payment.payment;
    return begun && !isPaid(begun) ? begun : undefined;
  }

  /** Makes the reservation, once. Gives back whether it is there. */
  async function reserve(own: PaymentCriteria = criteria): Promise<boolean> {
    const made = await payment.pay(own);
    // Vouchers may have paid for everything.
    if (made && isPaid(made)) payment.succeed();
    else if (made) await open(made);
    return made !== undefined;
  }

  /** Leads to the success page if the reservation system has the money. Nothing is said to who has left meanwhile. */
  async function finishIfPaid({ data }: PaymentResult): Promise<boolean | undefined> {
    const [answer] = await ask(getReservationDetails({ reservationLocator: data.locator }));
    if (!answer) return undefined;
    const isDone = getReservationDetailsSuccess.match(answer) && isPaid(answer.payload.payment);
    if (isDone) payment.succeed();
    return isDone;
  }

  /** What is said of a payment that has ended, and so can't be paid any more. */
  async function findEnd(): Promise<string | undefined> {
    const { data } = findBegun() ?? {};
    const present = paymentInPlay(getState());
    const seen = present && (await covered(() => settlePayment(present, store, 'seen')));
    if (data && hasEnded(data)) return format(translate('paid_after_the_end'), data.locator);
    return seen?.stage === 'ended' ? describePayment(seen) : undefined;
  }

  /** For a provider's "paid". Where the airline doesn't know of that yet, or has ended the booking, the traveller reads so. */
  async function conclude(begun: PaymentResult, goOn: () => void): Promise<void> {
    if ((await finishIfPaid(begun)) !== false) return;
    const ended = await findEnd();
    const present = paymentInPlay(getState());
    const text =
      present && !mayBePaid(present) ? 'declined_transaction' : 'alert_external_3rd_party_payment_issue';
    tellEnd(ended ?? format(translate(text), begun.data.locator), goOn);
  }

  async function resume(begun: PaymentResult): Promise<void> {
    if (await finishIfPaid(begun)) return;
    const ended = await findEnd();
    if (ended !== undefined) {
      tellEnd(ended, navigation.goBack);
      return;
    }
    const goOn = () => {
      resumePayment(store);
      return open(begun);
    };
    const present = paymentInPlay(getState());
    // A bank's form can't tell what was paid by it before.
    const isPromised = screen.kind === 'payment_third_party' && isExpected(getState());
    if (isPromised || (present && (await covered(() => isBegun(present))))) {
      // On the page that would open the money would be taken once more.
      const isHere = () => navigation.isFocused();
      await askBeforeRepeating(store, screen.kind, { goOn: () => void goOn(), isHere });
    } else await goOn();
  }
  const start = useEffectEvent(() => {
    const begun = findBegun();
    if (begun) void resume(begun);
    else payment.chooseMethod(paymentMethod, criteria, paymentMethodFetchProcessingFee);
  });
  useEffect(() => start(), []);

  /** What the button does. `begin` may have something to do before the reservation is made. */
  function confirm(begin: () => unknown = reserve): void {
    const begun = findBegun();
    if (begun) void resume(begun);
    else void payment.confirm(() => void begin());
  }

  // Whoever comes back from another tab, or from their bank's app, may have paid there: nobody pays here once more.
  function look(): void {
    const begun = findBegun() && paymentInPlay(getState());
    if (!begun) return;
    void settlePayment(begun, store, 'seen').then(({ stage }) => {
      if (stage === 'paid') payment.succeed();
    });
  }
  useFresh(look);

  const [opened] = useState(Date.now);
  // Whoever leaves may have paid.
  const leave = useEffectEvent(() => {
    const begun = paymentInPlay(getState());
    const isOfThisPage = begun && begun.leftAt >= opened;
    if (!isOfThisPage) return;
    // Nobody is left to type the wallet's password, without which it pays nothing.
    const isSent = isExpected(getState()) || begun.sources.at(-1)?.state === 'unanswered';
    const isUnpaid = findBegun()?.typePayment === 'aurel' && !isSent;
    const left = (isUnpaid && noteClosed(store)) || { ...begun, leftAt: Date.now() };
    store.dispatch(paymentMoved(left));
    void settleInBackground(store, left, true);
  });
  useEffect(() => () => leave(), []);

  return { payment, criteria, ask, findBegun, finishIfPaid, conclude, reserve, confirm, look };
}

/** The method that a provider's page serves, as the airline has set it up. */
export function useProvider(methodKey: string) {
  const [config] = useState(() => getPaymentMethods().find(({ key }) => key === methodKey));
  return { method: config?.lookupIdentifiers[0] ?? '', icon: config?.icon };
}
