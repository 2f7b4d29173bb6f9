/*
 * Lays out the price of one journey for one passenger: the route on top, then groups of charges
 * with their single items, then the total. Sums arrive ready made and are only formatted here, so
 * nothing checks that the items add up to their group or the groups to the total. The caller
 * supplies the formatter, which keeps the component free of the store.
 */
import { Image, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { AppText } from '@/ui/text/AppText';

interface PricedGroup {
  /** Translation key. */
  title: string;
  /**
   * Printed beside the group's title as it comes, not summed from `dataChild`.
   */
  totalService: number;
  /**
   * A missing price and a price of 0 look the same: the item is listed by name with no amount.
   */
  dataChild: readonly { name: string; price?: number }[];
}

interface Props {
  /**
   * Chooses the heading only; the layout is the same for all three.
   */
  type: 'departure' | 'return' | 'multi-city';
  data: { from: string; to: string; data: readonly PricedGroup[]; totalTrip: number };
  /**
   * Must be ready to call, as it is used without a check for every group and for the total.
   */
  format: (amount: number) => string;
}

/**
 * Translation keys by journey type. A type added to `Props` needs an entry here, or the heading
 * has no text to look up.
 */
const titles = {
  departure: 'detail_flight_departure',
  return: 'detail_flight_return',
  'multi-city': 'multi_city',
};

/**
 * Read once when the module loads, so later changes to these colours would not reach the styles
 * below.
 */
const { textColor, planeIconColor } = Colors.flightHistoryDetail.priceDetail;

/**
 * One name with its amount at the right. The name takes the free width, so amounts line up at the
 * edge, and an undefined amount leaves that place empty.
 */
function Line({ name, amount, isTitle }: { name: string; amount?: string; isTitle?: boolean }) {
  const look = isTitle ? { isStrong: true } : { isDetail: true };
  return (
    <View style={styles.line}>
      <AppText {...look} style={styles.name}>
        {name.trim()}
      </AppText>
      <AppText {...look}>{amount}</AppText>
    </View>
  );
}

/** What one passenger pays for one journey. */
export function DetailFlightPricePass({ type, data: { from, to, data, totalTrip }, format }: Props) {
  // Groups and items are keyed by position because names may repeat; two equal bags stay two
  // lines.
  return (
    <View style={styles.detail}>
      <View style={styles.line}>
        <AppText style={[styles.trip, styles.name]}>{translate(titles[type])}</AppText>
        <AppText isStrong>{from}</AppText>
        <Image source={App.iconFlight} style={styles.plane} />
        <AppText isStrong>{to}</AppText>
      </View>
      {data.map(({ title, totalService, dataChild }, group) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: equal lines are bought twice
        <View key={group}>
          <Line isTitle name={translate(title)} amount={format(totalService)} />
          {dataChild.map(({ name, price }, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: equal lines are bought twice
            <Line key={position} name={name} amount={price ? format(price) : undefined} />
          ))}
        </View>
      ))}
      <View style={styles.line}>
        <AppText style={[styles.trip, styles.name]}>{translate('total_price')}</AppText>
        <AppText style={styles.total}>{format(totalTrip)}</AppText>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  detail: { gap: 8, padding: Dimensions.paddingDefault },
  line: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flex: 1 },
  trip: { fontFamily: Fonts.KoHo_SemiBold, color: textColor },
  total: { fontFamily: Fonts.JambonoVN_Medium, fontSize: Dimensions.textMedium, color: textColor },
  plane: { width: percentOfWidth(4.5), height: percentOfWidth(4.5), tintColor: planeIconColor },
});
