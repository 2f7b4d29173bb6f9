import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import type { SeatCell } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { isSeat, type MapCell } from '@/state/service/seatGrid';
import { AppText } from '@/ui/text/AppText';
import { SeatTile } from './SeatTile';
import { isGap, placeOf } from './seatCells';
import type { SeatLook } from './seatLook';

interface Props {
  cells: readonly MapCell[];
  showsRowNumber: boolean;
  isLow: boolean;
  showsInfants: boolean;
  lookOf: (seat: SeatCell) => SeatLook;
  format: (amount: number) => string;
  tabStop?: SeatCell;
  focused?: SeatCell;
  onPress?: (seat: SeatCell) => void;
}

/** One row of a cabin. All rows have the same columns, each as wide as the others. */
export function SeatRow({
  cells,
  showsRowNumber,
  showsInfants,
  isLow,
  lookOf,
  tabStop,
  focused,
  ...seat
}: Props) {
  return (
    <View style={styles.row}>
      {cells.map((cell, position) => {
        if (isSeat(cell)) {
          // Whoever has a seat sees it as theirs.
          const { reserved, reservedWithInfant } = cell.selectionValidity;
          return (
            <SeatTile
              {...seat}
              {...lookOf(cell)}
              key={cell.seatName}
              seat={cell}
              isLow={isLow}
              place={placeOf(cells, position)}
              showsInfant={Boolean(showsInfants && reserved && reservedWithInfant && !isLow)}
              isTabStop={cell === tabStop}
              hasFocus={cell === focused}
            />
          );
        }
        return isGap(cell) ? (
          // biome-ignore lint/suspicious/noArrayIndexKey: a gap is told from the next one by its place only
          <AppText key={position} numberOfLines={1} style={[styles.gap, isLow && styles.lowGap]}>
            {showsRowNumber ? cell : ''}
          </AppText>
        ) : (
          // biome-ignore lint/suspicious/noArrayIndexKey: an aisle is told from the next one by its place only
          <View key={position} style={styles.share} />
        );
      })}
    </View>
  );
}

/** Marks the doors in front of an exit row. */
export const ExitLine = () => (
  <View style={styles.exits} aria-hidden>
    {['◂ ', ' ▸'].map((arrow, side) => (
      <AppText key={arrow} style={styles.exit}>
        {side ? translate('label_exit') + arrow : arrow + translate('label_exit')}
      </AppText>
    ))}
  </View>
);

/** Whether seats show that an infant sits there. Read once for each map, not for each seat. */
export function readInfantBadges(): boolean {
  const feature = getParam('feature_infant_on_seat_map');
  return Boolean(feature?.enabled && feature.showInfantsSeats);
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 12 },
  share: { flex: 1 },
  gap: { flex: 1, textAlign: 'center', color: Colors.gray, fontSize: 12 },
  lowGap: { lineHeight: 12 },
  exits: { flexDirection: 'row', justifyContent: 'space-between', marginTop: 8 },
  exit: { fontSize: Dimensions.textSmall, color: Colors.dangerous },
});
