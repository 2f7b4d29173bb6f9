/*
 * Draws the card of the trip's insurance: its sum, a button that opens the service step at the
 * insurance, and the split into base price and tax. The amount comes from the caller, and only the
 * money format is read from the store.
 */
import { StyleSheet, View } from 'react-native';
import type { CurrencyAmount } from '@/app/core/records/amounts';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { formatNumber, translate } from '@/app/core/translation';
import { useSteps } from '@/features/common/bookingSteps/openStep';

import { useAppSelector } from '@/state/hooks';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { ChangeButton } from './ChangeButton';

/**
 * Takes a translation key, not a finished text. The number goes through formatNumber, while the
 * sums above use the money format of the state.
 */
function Line({ title, amount }: { title: string; amount: number }) {
  return (
    <View style={styles.line}>
      <AppText style={styles.name}>{translate(title)}</AppText>
      <AppText style={styles.name}>{formatNumber(amount)}</AppText>
    </View>
  );
}

/** Bought once for the whole trip, so it belongs to none of the flights. */
export function InsuranceSummary({ amount }: { amount: CurrencyAmount }) {
  const { openStep } = useSteps();
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // Stays undefined while the state has no money format, which leaves both places of the sum
  // blank. The discount plays no part: only base and tax are added, as in the two lines below.
  const total = formatMoney?.func(amount.baseAmount + amount.taxAmount);
  const title = translate('insurance_service');

  // The key handed to openStep names the service to show and matches the CardInsurance entry of
  // the service state.
  return (
    <Card style={styles.card}>
      <View style={styles.line}>
        <AppText style={styles.heading}>{translate('other_service')}</AppText>
        <AppText style={styles.heading}>{total}</AppText>
      </View>
      <View style={styles.line}>
        <AppText style={styles.title}>{title}</AppText>
        <AppText>{total}</AppText>
        <ChangeButton of={title} onPress={() => void openStep('ServiceBooking', { key: 'CardInsurance' })} />
      </View>
      <Line title="insurance_service_base_price" amount={amount.baseAmount} />
      <Line title="insurance_service_tax" amount={amount.taxAmount} />
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 6, padding: Dimensions.paddingDefault },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between' },
  heading: { fontFamily: Fonts.KoHo_Bold },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  name: { fontSize: Dimensions.textSmall },
});
