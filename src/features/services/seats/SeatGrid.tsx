import { groupBy, mapValues, uniq } from 'es-toolkit';
import { type ReactNode, useCallback, useMemo, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { SeatLegendEntry } from '@/app/core/constants/seatLegends';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import type { SeatCell, SeatMapGrid } from '@/state/service/types';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { CABIN_PADDING, ColumnLabels } from './ColumnLabels';
import { SeatLegend } from './SeatLegend';
import { ExitLine, readInfantBadges, SeatRow } from './SeatRow';
import { findNeighbour, isSeat } from './seatCells';
import { lookAtSeat, type SeatLook } from './seatLook';
import { marginsOf, seatMapLayout } from './seatMapLayout';
import { seatPrice } from './seatTexts';

interface Props {
  grid?: SeatMapGrid;
  legend: readonly SeatLegendEntry[];
  isLoading: boolean;
  /** Said in place of a map that isn't there. */
  notice: ReactNode;
  /** The letters stand at the top of the page already. */
  showHeader?: boolean;
  lookOf?: (seat: SeatCell) => SeatLook;
  format: (amount: number) => string;
  onPress?: (seat: SeatCell) => void;
}

const DIRECTION_OF_KEY: Record<string, { rows: number; columns: number } | undefined> = {
  ArrowLeft: { rows: 0, columns: -1 },
  ArrowRight: { rows: 0, columns: 1 },
  ArrowUp: { rows: -1, columns: 0 },
  ArrowDown: { rows: 1, columns: 0 },
};

const isExitRow = (row: SeatMapGrid['seats'][number] | undefined) =>
  row?.some((cell) => isSeat(cell) && cell.seatMapCell.seatQualifiers.emergencyExit);

/** "$5.00", or "$5.00 – $9.00" where seats of a kind differ. */
function listPrices(seats: readonly SeatCell[], format: Props['format']): Record<string, string> {
  const free = seats.filter((seat) => lookAtSeat(seat).status === 'free');
  return mapValues(
    groupBy(free, (seat) => lookAtSeat(seat).kind),
    (ofKind) => {
      const amounts = ofKind.map(seatPrice);
      return uniq([Math.min(...amounts), Math.max(...amounts)])
        .map(format)
        .join(' – ');
    },
  );
}

/** The cabin from above: legend, column letters and all rows. */
export function SeatGrid({
  grid,
  legend,
  isLoading,
  notice,
  showHeader,
  lookOf = lookAtSeat,
  format,
  onPress,
}: Props) {
  const { seats: rows = [], listLabelHeader: labels = [] } = grid ?? {};
  const seats = useMemo(() => (grid?.seats ?? []).flat().filter(isSeat), [grid]);
  const prices = useMemo(() => listPrices(seats, format), [seats, format]);
  const [showsInfants] = useState(readInfantBadges);
  const [focused, setFocused] = useState<SeatCell>();
  const statusOf = (status: SeatLook['status']) => seats.find((cell) => lookOf(cell).status === status);
  const tabStop = focused && seats.includes(focused) ? focused : (statusOf('chosen') ?? statusOf('free'));

  function moveFocus(event: { key: string; preventDefault: () => void }) {
    const direction = DIRECTION_OF_KEY[event.key];
    if (!direction || !tabStop) return;
    event.preventDefault();
    const next = findNeighbour(rows, tabStop, direction);
    if (next) setFocused(next);
  }

  // One handler for all seats and all presses, so that a press redraws only what it changes.
  const latestPress = useRef(onPress);
  latestPress.current = onPress;
  const press = useCallback((seat: SeatCell) => {
    setFocused(seat);
    latestPress.current?.(seat);
  }, []);

  const layout = seatMapLayout();
  const { top, right, bottom, left } = marginsOf(layout.seatMapMarginPercentage);
  const margins = { marginTop: top, marginRight: right, marginBottom: bottom, marginLeft: left };
  // Only browsers report keys, so the type doesn't know them.
  const keys = { onKeyDown: moveFocus } as ViewProps;

  return (
    <View style={styles.map}>
      <SeatLegend entries={legend} prices={prices} />
      {!isLoading && !grid && notice}
      {grid && (
        <View
          {...keys}
          role="group"
          aria-label={`${translate('seat_map')} ${grid.flightCode}`}
          style={[styles.cabin, margins]}
        >
          {layout.showSeatIdentifierHeader && (
            <View style={showHeader && styles.hidden}>
              <ColumnLabels labels={labels} />
            </View>
          )}
          {rows.map((cells, position) => (
            // biome-ignore lint/suspicious/noArrayIndexKey: the rows of one aircraft never change places
            <View key={position}>
              {isExitRow(cells) && !isExitRow(rows[position - 1]) && <ExitLine />}
              <SeatRow
                format={format}
                onPress={onPress && press}
                cells={cells}
                columns={Math.max(1, labels.length)}
                showsRowNumber={layout.showSeatRowNumber ?? false}
                showsInfants={showsInfants}
                lookOf={lookOf}
                tabStop={tabStop}
                focused={focused}
              />
            </View>
          ))}
        </View>
      )}
      {isLoading && <ActivityIndicator backgroundColor="transparent" />}
    </View>
  );
}

const styles = StyleSheet.create({
  map: { minHeight: 240 },
  // The nose above the first row tells where the front is.
  cabin: {
    paddingTop: 56,
    paddingBottom: 32,
    paddingHorizontal: CABIN_PADDING,
    borderWidth: 2,
    borderColor: '#D3DEE0',
    borderTopLeftRadius: 160,
    borderTopRightRadius: 160,
    borderBottomLeftRadius: 60,
    borderBottomRightRadius: 60,
    backgroundColor: Colors.whiteColor,
  },
  hidden: { opacity: 0 },
});
