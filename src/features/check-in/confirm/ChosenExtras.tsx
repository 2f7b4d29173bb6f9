/*
 * Shows the services added during this check-in as lines of text, with the total to pay below
 * them. Everything comes from the store, so the card follows each change there and disappears once
 * nothing is left to describe.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { describeGivenUp } from '@/features/common/services/givenUp';
import { useAppSelector } from '@/state/hooks';
import { isInDoubt, paymentInPlay } from '@/state/payment/records';
import { wishesIn } from '@/state/trip/journeys';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';

/** What was chosen on the way through the check-in, and what has to be paid for it next. */
export function ChosenExtras() {
  // Joined into one string inside the selector: equal text compares as equal, where a new array
  // would cause a needless render. After `trim`, blank lines alone count as nothing.
  const lines = useAppSelector((state) => describeGivenUp(wishesIn(state).added).join('\n').trim());
  const toPay = useAppSelector(({ payment, main }) => main.formatMoney?.func(payment.totalPrice));
  // While an earlier payment is in doubt the price stays hidden, since that money may have been
  // taken already.
  const mayBePaid = useAppSelector((state) => {
    const earlier = paymentInPlay(state);
    return earlier !== undefined && isInDoubt(earlier);
  });
  if (!lines) return null;
  return (
    <Card style={styles.card}>
      <AppText>{lines}</AppText>
      {!mayBePaid && (
        <View style={styles.price}>
          <AppText>{translate('require_payment')}</AppText>
          <AppText isStrong>{toPay}</AppText>
        </View>
      )}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { gap: 8, padding: Dimensions.paddingDefault },
  price: { flexDirection: 'row', justifyContent: 'space-between' },
});
