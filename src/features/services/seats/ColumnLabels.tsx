import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import type { SeatMapGrid } from '@/core/records/services';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from '@/ui/text/AppText';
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
function HeaderComponent({ data }: { data: readonly string[] }) {
  const { left, right } = marginsOf(seatMapLayout().seatMapMarginPercentage);
  return (
    <View style={[styles.band, { paddingLeft: left + CABIN_PADDING, paddingRight: right + CABIN_PADDING }]}>
      <ColumnLabels labels={data} />
    </View>
  );
}

/** The letters for the page of a map; none where the airline writes them on the seats instead. */
export const columnHeader = (grid: SeatMapGrid | undefined) =>
  grid && getParam('configs_seatmap_layout')?.showSeatIdentifierHeader !== false ? (
    <HeaderComponent data={grid.listLabelHeader} />
  ) : undefined;

/** The distance between the edge of the cabin and its seats. */
export const CABIN_PADDING = 12;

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
    borderBottomWidth: 1,
    borderBottomColor: Colors.separator,
    backgroundColor: Colors.whiteColor,
  },
});
