import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { describeGivenUp, worthOf } from '@/features/common/services/givenUp';
import { useAppSelector } from '@/state/hooks';
import { isInDoubt, paymentInPlay } from '@/state/payment/records';
import { wishesIn } from '@/state/trip/journeys';
import { nothing, without } from '@/state/trip/wishes';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';

/** What was chosen on the way through the check-in, and what has to be paid for it next. */
export function ChosenExtras() {
  const lines = useAppSelector((state) => describeGivenUp(wishesIn(state).added).join('\n').trim());
  const toPay = useAppSelector((state) => {
    const earlier = paymentInPlay(state);
    if (!earlier || !isInDoubt(earlier)) return state.payment.totalPrice;
    // What may be paid already isn't asked for again.
    return worthOf(without(wishesIn(state).added, earlier.wishes?.added ?? nothing)) || undefined;
  });
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  if (!lines) return null;
  return (
    <Card style={styles.card}>
      <AppText>{lines}</AppText>
      {toPay !== undefined && (
        <View style={styles.price}>
          <AppText>{translate('require_payment')}</AppText>
          <AppText isStrong>{formatMoney?.func(toPay)}</AppText>
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: Dimensions.paddingDefault },
  price: { flexDirection: 'row', justifyContent: 'space-between' },
});
