/*
 * Shows the loan part as a card with the total of the fares, a field for the period and a monthly
 * amount. The total and the function that formats it come from the store, while the monthly amount
 * is a constant and doesn't follow the total.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { PaymentDetailPriceRow } from '@/features/payment/flow/price/PaymentDetailPriceRow';
import { useAppSelector } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { Autocomplete } from '@/ui/fields/Autocomplete';
import { Heading } from '@/ui/text/Heading';

/** The lender's example; it offers no terms to choose from yet. */
const MONTHLY = '499,000 VND';

/** What is borrowed, and what is paid back each month. */
export function PaymentInstallmentBorrowed() {
  // Two selectors with one value each: a single one that returned a new object would render again
  // after every action.
  const total = useAppSelector(({ payment }) => payment.totalPrice);
  // May be absent; the total row then gets no price instead of failing.
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  return (
    <View style={styles.part}>
      <Heading>{translate('loan_info')}</Heading>
      <Card style={styles.card}>
        <PaymentDetailPriceRow title={translate('total_fares')} price={formatMoney?.func(total)} />
        <Autocomplete
          label={translate('borrowed_time')}
          placeholder={translate('month')}
          data={[]}
          typeInput="line"
        />
        <PaymentDetailPriceRow title={translate('paid_monthly')} price={MONTHLY} />
      </Card>
    </View>
  );
}

const styles = StyleSheet.create({
  part: { gap: 8 },
  card: { gap: 12, padding: Dimensions.paddingDefault },
});
