import type { ComponentProps } from 'react';
import { StyleSheet } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { MainPage } from '@/app/pages/MainPage';
import { Button } from '@/ui/Button';
import { usePayment } from '../flow/usePayment';
import type { PaymentInternational } from './PaymentInternational';

type Props = Pick<ComponentProps<typeof PaymentInternational>, 'navigation' | 'route'>;

const SCREEN = { name: 'CardCreditInternational', kind: 'international_debit_card' } as const;

/** Payment with a credit or debit card, for a new booking and for one that exists. */
export function CardCreditInternational({ navigation, route }: Props) {
  const payment = usePayment(SCREEN);
  return (
    <MainPage
      pageName={payment.pageName}
      navigation={navigation}
      route={route}
      moduleProps={{ CreditCard: { payment } }}
    >
      {!payment.isPayment && (
        <Button disabled={payment.isBusy} onPress={() => payment.pay()} styleContainer={styles.button} />
      )}
    </MainPage>
  );
}

const styles = StyleSheet.create({
  button: { alignSelf: 'center', margin: Dimensions.paddingDefault },
});
