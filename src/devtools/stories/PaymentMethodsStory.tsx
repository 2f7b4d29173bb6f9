import { ScrollView } from 'react-native';
import type { PaymentMethodConfig } from '@/core/airline/parameters';
import { PaymentMethodDisplayingMode } from '@/core/constants/enums';
import { SETTING } from '@/core/settings';
import { PayMethod } from '@/features/payment/flow/PayMethod';

const icon = `${SETTING.baseServerlessUrl}/pictures/icon-card.png`;

interface Options extends Partial<PaymentMethodConfig> {
  /** What the keys of its texts begin with. */
  texts: string;
}

const method = (
  key: string,
  lookupIdentifier: string,
  { texts, ...others }: Options,
): PaymentMethodConfig => ({
  key,
  enabled: true,
  title: `${texts}_title`,
  longTitle: `${texts}_title`,
  description: `${texts}_description`,
  icon,
  bigIcon: icon,
  lookupIdentifiers: [lookupIdentifier],
  applicability: { booking: true, mmb: true, oci: false },
  ...others,
});

const bookingOnly = { booking: true, mmb: false, oci: false };

const availablePaymentMethods: readonly PaymentMethodConfig[] = [
  {
    key: 'international_debit_card',
    enabled: true,
    title: 'international_debit_card',
    longTitle: 'international_debit_card',
    description: 'MasterCard Visa Jcb Union AMEX',
    icon,
    lookupIdentifiers: ['MC', 'VI'],
  },
  method('paypal', 'PP', {
    texts: 'payment_method_paypal',
    enabled: false,
    longTitle: undefined,
    bigIcon: undefined,
    applicability: undefined,
  }),
  method('payment_paymongo', 'PAYMOGO', { texts: 'payment_method_paymongo' }),
  method('payment_paymaya', 'MAYA', { texts: 'payment_method_paymaya' }),
  method('payment_2c2p', '2C2P', {
    texts: 'payment_method_2c2p',
    longDescription: 'payment_method_2c2p_long_description',
  }),
  method('payment_2c2potc', '2C2POTC', {
    texts: 'payment_method_2c2potc',
    longTitle: 'payment_method_2c2potc_long_title',
    description: 'payment_method_2c2p_description',
    applicability: bookingOnly,
  }),
  {
    key: 'pay_later',
    enabled: false,
    title: 'pay_later',
    longTitle: 'pay_later',
    description: 'pay_later',
    longDescription: 'pay_later',
    icon: '',
    lookupIdentifiers: ['PL'],
    applicability: bookingOnly,
  },
];

const PaymentMethodsStory = ({ mode }: { mode: PaymentMethodDisplayingMode }) => (
  <ScrollView>
    <PayMethod displayMode={mode} availablePaymentMethods={availablePaymentMethods} isCheck={false} />
  </ScrollView>
);

export const PaymentMethodsGrid = () => <PaymentMethodsStory mode={PaymentMethodDisplayingMode.Grid} />;
export const PaymentMethodsList = () => <PaymentMethodsStory mode={PaymentMethodDisplayingMode.List} />;
