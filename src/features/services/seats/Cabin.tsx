import { useCallback, useRef, useState } from 'react';
import { StyleSheet, View, type ViewProps } from 'react-native';
import type { SeatCell, SeatMapGrid } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { isSeat } from '@/state/service/seatGrid';
import { useHasOpened } from '@/ui/useHasOpened';
import { CABIN_PADDING, ColumnLabels } from './ColumnLabels';
import { ExitLine, readInfantBadges, SeatRow } from './SeatRow';
import { findNeighbour } from './seatCells';
import type { SeatLook } from './seatLook';
import { marginsOf, seatMapLayout, showsRowNumbers } from './seatMapLayout';

export interface CabinProps {
  grid: SeatMapGrid;
  /** Whether the letters stand at the top of the page already. */
  showHeader?: boolean;
  lookOf: (seat: SeatCell) => SeatLook;
  format: (amount: number) => string;
  /** Chooses a seat; absent on a map that is only looked at. */
  onPress?: (seat: SeatCell) => void;
}

/** How many rows are drawn first: more than a screen shows. */
const FIRST_ROWS = 16;

const DIRECTION_OF_KEY: Record<string, { rows: number; columns: number } | undefined> = {
  ArrowLeft: { rows: 0, columns: -1 },
  ArrowRight: { rows: 0, columns: 1 },
  ArrowUp: { rows: -1, columns: 0 },
  ArrowDown: { rows: 1, columns: 0 },
};

const isExitRow = (row: SeatMapGrid['seats'][number] | undefined) =>
  row?.some((cell) => isSeat(cell) && cell.seatMapCell.seatQualifiers.emergencyExit);

const hasOffers = (row: SeatMapGrid['seats'][number]) =>
  row.some((cell) => isSeat(cell) && cell.selectionValidity.available);

function findTabStop({ seats }: SeatMapGrid, lookOf: CabinProps['lookOf']): SeatCell | undefined {
  const cells = seats.flat().filter(isSeat);
  const findBy = (status: SeatLook['status']) => cells.find((seat) => lookOf(seat).status === status);
  return findBy('chosen') ?? findBy('free') ?? cells[0];
}

/** All rows of one aircraft from above. Seats are reached with the arrow keys. */
export function Cabin({ grid, showHeader, lookOf, format, onPress }: CabinProps) {
  const { seats: rows, listLabelHeader: labels } = grid;
  const [showsInfants] = useState(readInfantBadges);
  const [focused, setFocused] = useState<SeatCell>();
  const tabStop = focused ?? findTabStop(grid, lookOf);

  const drawn = useHasOpened() ? rows : rows.slice(0, FIRST_ROWS);

  // The cabins ahead of the traveller's own are drawn low, so that their seats are in sight from the start.
  const firstOffer = rows.findIndex(hasOffers);

  function handleKey(event: { key: string; defaultPrevented: boolean; preventDefault: () => void }) {
    if (event.key === ' ' && !event.defaultPrevented && tabStop && onPress) {
      event.preventDefault();
      const { status } = lookOf(tabStop);
      if (status === 'free' || status === 'chosen') onPress(tabStop);
      return;
    }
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
  const keys = { onKeyDown: handleKey } as ViewProps;

  return (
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
      {drawn.map((cells, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the rows of one aircraft never change places
        <View key={position}>
          {isExitRow(cells) && !isExitRow(rows[position - 1]) && <ExitLine />}
          <SeatRow
            cells={cells}
            isLow={position < firstOffer}
            showsRowNumber={showsRowNumbers(layout)}
            showsInfants={showsInfants}
            lookOf={lookOf}
            format={format}
            tabStop={tabStop}
            focused={focused}
            onPress={onPress && press}
          />
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  // The nose above the first row tells where the front is.
  cabin: {
    paddingTop: 48,
    paddingBottom: 32,
    paddingHorizontal: CABIN_PADDING,
    borderWidth: 2,
    borderColor: '#D3DEE0',
    borderTopLeftRadius: 110,
    borderTopRightRadius: 110,
    borderBottomLeftRadius: 60,
    borderBottomRightRadius: 60,
    backgroundColor: Colors.whiteColor,
  },
  hidden: { opacity: 0 },
});
