/*
 * Draws one group of price lines, with the service's title and a change button above them if the
 * group has a title. The lines come ready from the price breakdown, so only money formatting and
 * navigation are left to do here.
 */
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { useAppSelector } from '@/state/hooks';
import { AppText } from '@/ui/text/AppText';
import { ChangeButton } from './ChangeButton';
import type { PriceGroup } from './priceBreakdown';

/** Some lines of the price, under the service that they belong to. */
export function PriceGroupLines({ title, serviceKey, lines }: PriceGroup) {
  const { openStep } = useSteps();
  const formatMoney = useAppSelector(({ main }) => main.formatMoney);
  // A price other than zero on one line is enough for the button. A meal included at 0 has none.
  const costsSomething = lines.some(({ price }) => price !== 0);

  // App.Canopo is changed in the payment step, other services in the service step. The key may be
  // undefined, as a group need not belong to a service.
  const edit = () =>
    void openStep(serviceKey === App.Canopo ? 'Payment' : 'ServiceBooking', { key: serviceKey });

  // Without a title the lines stand at the left edge, since there is no heading to indent them
  // under.
  return (
    <View style={styles.group}>
      {title && (
        <View style={styles.line}>
          <AppText style={styles.title}>{title}</AppText>
          {costsSomething && <ChangeButton of={title} onPress={edit} />}
        </View>
      )}
      {lines.map(({ name, price }) => (
        <View key={`${name} ${price}`} style={[styles.line, title !== undefined && styles.indented]}>
          <AppText style={styles.name}>{name}</AppText>
          <AppText style={styles.price}>{formatMoney?.func(price)}</AppText>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  group: { gap: 6 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  indented: { paddingLeft: 12 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  name: { flex: 1, fontSize: Dimensions.textSmall },
  price: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textSmall },
});
