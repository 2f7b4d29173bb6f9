import { useEffect, useEffectEvent, useRef } from 'react';
import { App } from '@/core/airline/app';
import { errorReLogin } from '@/core/backends/failures';
import { isNewBooking } from '@/core/constants/flows';
import { showAlert } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { isPaid } from '@/state/payment/bookingState';
import { paymentInPlay } from '@/state/payment/records';
import { PaymentPage, type PaymentPageProps } from '../flow/PaymentPage';
import { useOutsidePayment } from '../flow/useOutsidePayment';

/** Says that the wallet has paid, and that the reservation doesn't show it yet. */
const tellAwaited = () => showAlert(translate('payment_awaited'));

const SCREEN = { name: 'PaymentAurel', kind: 'aurel', comesBack: false } as const;

/** The session and the club's card that it has: another value is another member. */
const useMember = () =>
  useAppSelector(({ auth: { token, infoUser } }) => token && `${token} ${infoUser.aurel?.aurelCardNumber}`);

/** Whether the club has named no price because its login has ended. */
const useRefusedPrice = () =>
  useAppSelector(
    ({ payment: { statusGetProcessingFee: status = 0, message } }) =>
      status >= 400 && errorReLogin.includes(message),
  );

/** Payment from the wallet of the loyalty club: makes the reservation, then asks for a one-time password. */
export function PaymentAurel(props: PaymentPageProps) {
  const { getState } = useAppStore();
  const member = useMember();
  const isPriceRefused = useRefusedPrice();
  /** The member whom the club didn't take, so that somebody else had to log in. */
  const refused = useRef<string>(undefined);
  const isAsking = useRef(false);
  const way = { ...SCREEN, method: App.keyPayOnHold, feeMethod: App.keyAurel };
  const { payment, reserve, ...outside } = useOutsidePayment(way, askForPassword);

  function askToLogin(): void {
    refused.current = member;
    NavigationService.navigate(member ? 'LoginRegister' : 'LoginModal');
  }

  function askForPassword(): void {
    if (!member) askToLogin();
    else if (getState().payment.paymentStatusAurel) tellAwaited();
    else {
      isAsking.current = true;
      NavigationService.open('ModalAurelOTP', { typeCall: payment.typeCall });
    }
  }

  async function begin(): Promise<void> {
    if (!(await reserve()) && errorReLogin.includes(getState().payment.message)) askToLogin();
  }

  function pay(): void {
    refused.current = undefined;
    if (member) outside.confirm(begin);
    else askToLogin();
  }

  // A login is asked for once after each refusal: whoever comes back without one stays here.
  const hearRefusal = useEffectEvent(() => props.navigation.isFocused() && askToLogin());
  useEffect(() => {
    if (isPriceRefused) hearRefusal();
  }, [isPriceRefused]);

  // Goes on after the login to which a payment has led. Nobody pays a price that they haven't seen.
  useWhileSeen(() => {
    if (!member || refused.current === undefined || refused.current === member) return;
    if (isPriceRefused) payment.renewPrice();
    else pay();
    refused.current = undefined;
  }, [member]);

  useWhileSeen(() => {
    const { payment: paid, paymentStatusAurel } = getState().payment;
    if (isAsking.current && paymentStatusAurel && paid) {
      if (isPaid(paid)) payment.succeed();
      else tellAwaited();
    } else if (isAsking.current && !paid) {
      // A new trip can be paid right here once more, unless its first booking couldn't be given back.
      if (isNewBooking(payment.typeCall) && !paymentInPlay(getState())) payment.renewPrice();
      else NavigationService.goBack(props.navigation);
    }
    isAsking.current = false;
  });

  return (
    <PaymentPage
      {...props}
      payment={payment}
      heading="choose_payment_aurel"
      button="continue"
      onConfirm={pay}
    />
  );
}
