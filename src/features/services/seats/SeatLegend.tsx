/*
 * Lists the kinds of seat with colour, name and price, wrapped into rows. Margins and the number
 * of entries in a row come from the seat map layout, and the prices are looked up by each entry's
 * key.
 */
import { StyleSheet, View } from 'react-native';
import type { SeatLegendEntry } from '@/core/airline/seatLegends';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { isZoomedIn } from '@/core/theme/screen';
import { inOwnColours } from '@/ui/ownColours';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';
import { marginsOf, seatMapLayout } from './seatMapLayout';

interface Props {
  /**
   * The key of an entry must equal the kind under which its price is filed, or the price stays
   * away.
   */
  entries: readonly SeatLegendEntry[];
  /** The price of each kind of seat of which any can be had. */
  prices: Readonly<Record<string, string>>;
}

/** What the colours mean, and what the seats cost. */
export function SeatLegend({ entries, prices }: Props) {
  const { seatLegendsMarginPercentage, numberOfSeatLegendItemsPerRow = 1 } = seatMapLayout();
  const { top, right, bottom, left } = marginsOf(seatLegendsMarginPercentage);
  // Two entries in a row give "50%" each. On a zoomed screen each takes the full "100%", whatever
  // the layout says. The `as const` keeps the type a percentage, which the style demands, instead
  // of a plain string.
  const width = `${100 / (isZoomedIn ? 1 : numberOfSeatLegendItemsPerRow)}%` as const;
  return (
    <View
      style={[styles.legend, { marginTop: top, marginRight: right, marginBottom: bottom, marginLeft: left }]}
    >
      {entries.map(({ key, color, classifySeat }) => (
        <View key={key} style={[styles.entry, { width }]}>
          <Gradient colors={color} style={styles.swatch} />
          <View style={styles.texts}>
            <AppText numberOfLines={2} style={styles.name}>
              {translate(classifySeat)}
            </AppText>
            {prices[key] && (
              <AppText numberOfLines={2} style={styles.price}>
                {prices[key]}
              </AppText>
            )}
          </View>
        </View>
      ))}
    </View>
  );
}

/**
 * The least height of the texts, 33, is one name line of 17 plus one price line of 16, so entries
 * with a one-line name don't grow when prices arrive.
 */
const styles = StyleSheet.create({
  legend: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center' },
  entry: { flexDirection: 'row', alignItems: 'flex-start', paddingVertical: 5, paddingRight: 6 },
  swatch: { ...inOwnColours, width: 18, height: 18, borderRadius: 5 },
  // The texts have room for the price, which comes with the map.
  texts: { flex: 1, minHeight: 33, marginLeft: 6 },
  name: { fontSize: 13, lineHeight: 17 },
  price: { color: Colors.gray, fontSize: 12, lineHeight: 16 },
});
