import { usePreventRemove } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { isNewBooking } from '@/core/constants/flows';
import { showModal } from '@/core/facade';
import { answers, ToastError } from '@/core/messages';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { bottomInset } from '@/core/theme/screen';
import { useAppStore } from '@/state/hooks';
import { payment_aurel_ok, paymentAurel, tryAgainOTB } from '@/state/payment/actions';
import { isExpected } from '@/state/payment/records';
import { refusePayment } from '@/state/payment/saidByProviders';
import { useAsk } from '@/state/useAsk';
import { KeyboardAvoidingView } from '@/ui/KeyboardAvoidingView';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { type FlowParams, flowOf } from '../flow/flowOf';
import { flightChange, selectCurrency } from '../flow/paymentRequest';
import { PaymentOTPAurel } from './PaymentOTPAurel';

interface Props {
  navigation: AnyNavigation;
  route: { params?: FlowParams };
}

/** Asks for the one-time password with which the club's wallet pays what has been reserved. */
export function ModalAurelOTP({ navigation, route }: Props) {
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  const [password, setPassword] = useState('');
  const typeCall = flowOf(route);
  const close = () => NavigationService.pop(navigation);
  const [phase, setPhase] = useState<'open' | 'paying' | 'paid'>('open');
  // Nobody leaves before it is known whether the wallet has paid: the booking would be given back.
  usePreventRemove(phase === 'paying', () => undefined);
  useEffect(() => {
    if (phase === 'paid') NavigationService.pop(navigation);
  }, [phase, navigation]);
  const transaction = () => getState().payment.payment?.data.transactionID ?? '';

  async function pay(): Promise<void> {
    if (!password) {
      ToastError({ message: 'OTPIncorrect' }, { title: translate('info') });
      return;
    }
    const state = getState();
    setPhase('paying');
    const [answer] = await ask(
      paymentAurel({
        OTP: password,
        TransactionID: transaction(),
        currency: selectCurrency(state, typeCall),
        SendMail: Boolean(state.booking.sendReservation.email),
      }),
    );
    setPhase(answer && payment_aurel_ok.match(answer) ? 'paid' : 'open');
  }

  /** Leaves without the wallet's password, so that nothing is paid. After a lost answer the payment page finds out the end. */
  async function giveUp(): Promise<void> {
    if (!isExpected(getState())) await covered(() => refusePayment({ getState, dispatch }));
    close();
  }

  function leave(): void {
    if (isNewBooking(typeCall)) {
      void giveUp();
      return;
    }
    const isChanging = Boolean(flightChange(getState(), typeCall));
    showModal({
      content: translate(isChanging ? 'warning_cancel_edit_flight' : 'warning_cancel_more_ancillary'),
      ...answers.leaving(),
      actionRight: () => void giveUp(),
    });
  }

  return (
    <KeyboardAvoidingView style={styles.screen} keyboardVerticalOffset={0}>
      <HeaderBottomSheet title={translate('aurel')} hasCloseButton onPress={leave} />
      <View style={styles.sheet}>
        <ScrollView
          bounces={false}
          keyboardShouldPersistTaps="handled"
          contentContainerStyle={styles.content}
        >
          <PaymentOTPAurel
            completeOTB={setPassword}
            paymentAurel={() => void pay()}
            tryAgain={() => void ask(tryAgainOTB({ TransactionID: transaction() }))}
          />
        </ScrollView>
      </View>
    </KeyboardAvoidingView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, justifyContent: 'flex-end' },
  sheet: { flexShrink: 1, backgroundColor: Colors.whiteColor },
  content: { padding: Dimensions.paddingDefault, paddingBottom: Dimensions.paddingMedium + bottomInset },
});
