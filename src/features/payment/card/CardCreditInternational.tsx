/*
 * Builds the card payment page around one payment control, which usePayment creates here and
 * MainPage hands to the CreditCard module. Sharing that object keeps the modules and the page's
 * own button on the same payment. The two price modules learn through awaitsFee whether this is a
 * payment at all.
 */
import { type ComponentProps, useEffect, useEffectEvent } from 'react';
import { StyleSheet } from 'react-native';
import { Dimensions } from '@/core/theme/dimensions';
import { MainPage } from '@/frame/pages/MainPage';
import { useAppStore } from '@/state/hooks';
import { Button } from '@/ui/buttons/Button';
import { reservationInPlay, selectAmountDue } from '../flow/paymentRequest';
import { usePayment } from '../flow/usePayment';
import { findAppropriateInitialPaymentMethod } from './initialPaymentMethod';
import type { PaymentInternational } from './PaymentInternational';

type Props = Pick<ComponentProps<typeof PaymentInternational>, 'navigation' | 'route'>;

const SCREEN = { name: 'CardCreditInternational', kind: 'international_debit_card' } as const;

/** Payment with a credit or debit card, for a new booking and for one that exists. */
export function CardCreditInternational({ navigation, route }: Props) {
  const payment = usePayment(SCREEN);
  const { getState } = useAppStore();
  const { typeCall } = payment;

  // Acts only when a reservation exists and its amount due is 0 or less, since then no card number
  // will be typed to choose the method. With 100 due it returns early, and changeCard in
  // PaymentInternational chooses later.
  const chooseFirst = useEffectEvent(() => {
    const state = getState();
    const reservation = reservationInPlay(state, typeCall);
    if (!reservation || selectAmountDue(state, typeCall) > 0) return;
    payment.chooseMethod(findAppropriateInitialPaymentMethod(state.payment.methods, reservation));
  });
  // Runs once, after the first render: a later change of the state must not overrule the method
  // chosen since.
  useEffect(() => chooseFirst(), []);

  // The button below appears just when isPayment is false, the case in which PaymentInternational
  // renders nothing, so there are never two buttons to confirm with.
  return (
    <MainPage
      pageName={payment.pageName}
      navigation={navigation}
      route={route}
      moduleProps={{
        CreditCard: { payment },
        PaymentDetail: { awaitsFee: payment.isPayment },
        PaymentDetailPriceMyBooking: { awaitsFee: payment.isPayment },
      }}
    >
      {!payment.isPayment && (
        <Button
          disabled={payment.isBusy}
          onPress={() => void payment.confirm(payment.pay)}
          styleContainer={styles.button}
        />
      )}
    </MainPage>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', margin: Dimensions.paddingDefault },
});
