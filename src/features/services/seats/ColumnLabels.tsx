import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Fonts } from '@/app/core/theme/fonts';
import { AppText } from '@/ui/AppText';
import { marginsOf, seatMapLayout } from './seatMapLayout';

interface Props {
  labels: readonly string[];
}

/** The letters above the seats; an empty one stands above an aisle. */
export function ColumnLabels({ labels }: Props) {
  return (
    <View style={styles.row} aria-hidden>
      {labels.map((label, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: several aisles have the same empty label
        <AppText key={position} numberOfLines={1} style={styles.label}>
          {label}
        </AppText>
      ))}
    </View>
  );
}

/** The letters again, at the top of the page, once the map's own have been scrolled away. */
export function HeaderComponent({ data, show }: { data: readonly string[]; show: boolean }) {
  if (!show || !data.length) return null;
  const { left, right } = marginsOf(seatMapLayout().seatMapMarginPercentage);
  return (
    <View style={[styles.band, { paddingLeft: left, paddingRight: right }]}>
      <View style={styles.cabin}>
        <ColumnLabels labels={data} />
      </View>
    </View>
  );
}

/** Between the aircraft's skin and the seats at the windows. */
export const CABIN_PADDING = 10;

const styles = StyleSheet.create({
  row: { flexDirection: 'row', paddingVertical: 4 },
  label: {
    flex: 1,
    textAlign: 'center',
    color: Colors.gray,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: 14,
  },
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator,
    backgroundColor: Colors.whiteColor,
  },
  cabin: { paddingHorizontal: CABIN_PADDING },
});
