import { useRef } from 'react';
import { App } from '@/app/core/constants/app';
import { errorReLogin, showAlert } from '@/app/core/messages';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { MainPage } from '@/app/pages/MainPage';
import { PageAction } from '@/app/pages/PageAction';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { isPaid } from '@/state/payment/bookingState';
import { MoveNotice } from '../flow/MoveNotice';
import { PaymentHeading } from '../flow/PaymentHeading';
import { useOutsidePayment } from '../flow/useOutsidePayment';
import type { BankPaymentProps } from './BankPayment';

/** The wallet has paid, and the reservation doesn't show it yet. */
const tellAwaited = () => showAlert(translate('payment_awaited'));

const SCREEN = { name: 'PaymentAurel', kind: 'aurel' } as const;

/** The session and the club's card that it has: another value is another member. */
const useMember = () =>
  useAppSelector(({ auth: { token, infoUser } }) => token && `${token} ${infoUser.aurel?.aurelCardNumber}`);

/** Payment from the wallet of the loyalty club: makes the reservation, then asks for a one-time password. */
export function PaymentAurel({ route, navigation }: BankPaymentProps) {
  const { getState } = useAppStore();
  const member = useMember();
  /** The member whom the club didn't take, so that somebody else had to log in. */
  const refused = useRef<string>(undefined);
  const isAsking = useRef(false);
  const { payment, setUp, findBegun, finishIfPaid } = useOutsidePayment(SCREEN, {
    method: App.keyPayOnHold,
    feeMethod: App.keyAurel,
    comesBack: false,
  });
  const { typeCall, succeed } = payment;

  function askToLogin(): void {
    refused.current = member;
    NavigationService.navigate(member ? 'LoginRegister' : 'LoginModal');
  }

  function askForPassword(): void {
    if (getState().payment.paymentStatusAurel) {
      tellAwaited();
      return;
    }
    isAsking.current = true;
    NavigationService.open('ModalAurelOTP', { typeCall });
  }

  async function begin(): Promise<void> {
    const made = await payment.pay(setUp.paymentMethodCriteria);
    if (made) {
      // Vouchers may have paid for everything.
      if (isPaid(made)) succeed();
      else askForPassword();
    } else if (errorReLogin.includes(getState().payment.message)) askToLogin();
  }

  async function pay(): Promise<void> {
    refused.current = undefined;
    if (!member) askToLogin();
    else if (!findBegun()) await payment.confirm(() => void begin());
    else if (!(await finishIfPaid())) askForPassword();
  }

  // After the login that a payment has led to.
  useWhileSeen(() => {
    if (member && refused.current !== undefined && refused.current !== member) void pay();
  }, [member]);

  useWhileSeen(() => {
    const { payment: paid, paymentStatusAurel } = getState().payment;
    if (isAsking.current && paymentStatusAurel && paid) {
      if (isPaid(paid)) succeed();
      else tellAwaited();
    } else if (isAsking.current && !paid) NavigationService.goBack(navigation);
    isAsking.current = false;
  });

  return (
    <MainPage
      pageName={payment.pageName}
      navigation={navigation}
      route={route}
      heading={
        <>
          <PaymentHeading title="choose_payment_aurel" />
          <MoveNotice payment={payment} button={translate('continue')} />
        </>
      }
    >
      <PageAction title={translate('continue')} disabled={payment.isBusy} onPress={() => void pay()} />
    </MainPage>
  );
}
