/*
 * Puts the legend with its prices above a cabin, a notice or a loading sign. The prices are worked
 * out from the grid itself, while the look and the presses of seats pass straight through to
 * Cabin.
 */
import { groupBy, mapValues, uniq } from 'es-toolkit';
import { type ReactNode, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { SeatLegendEntry } from '@/core/airline/seatLegends';
import type { SeatMapGrid } from '@/core/records/services';
import { isSeat } from '@/state/service/seatGrid';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Cabin, type CabinProps } from './Cabin';
import { SeatLegend } from './SeatLegend';
import { lookAtSeat } from './seatLook';
import { seatPrice } from './seatTexts';

interface Props extends Omit<CabinProps, 'grid'> {
  grid?: SeatMapGrid;
  legend: readonly SeatLegendEntry[];
  isLoading: boolean;
  /** What stands in place of a map that isn't there. */
  notice: ReactNode;
}

/** The prices by kind of seat: "$5.00", or "$5.00 – $9.00" where its seats differ. */
function listPrices(grid: SeatMapGrid | undefined, format: Props['format']): Record<string, string> {
  const seats = grid?.seats.flat().filter(isSeat) ?? [];
  // Only free seats count, judged without regard to a passenger; a kind with none free gets no
  // price.
  const free = seats.filter((seat) => lookAtSeat(seat).status === 'free');
  return mapValues(
    groupBy(free, (seat) => lookAtSeat(seat).kind),
    (ofKind) => {
      const amounts = ofKind.map(seatPrice);
      // Equal ends fall together before formatting: 5 and 5 give one price, 5 and 9 a range.
      // Groups are never empty, so both ends are finite.
      return uniq([Math.min(...amounts), Math.max(...amounts)])
        .map(format)
        .join(' – ');
    },
  );
}

/** A seat map: what the colours mean and cost, and the cabin below. */
export function SeatGrid({ grid, legend, isLoading, notice, ...cabin }: Props) {
  const { format } = cabin;
  const prices = useMemo(() => listPrices(grid, format), [grid, format]);
  // The grid's key makes Cabin start afresh for another map, dropping its state. The notice waits
  // until loading has ended.
  return (
    <View style={styles.map}>
      <SeatLegend entries={legend} prices={prices} />
      {grid ? <Cabin key={grid.key} {...cabin} grid={grid} /> : !isLoading && notice}
      {isLoading && <ActivityIndicator backgroundColor="transparent" />}
    </View>
  );
}

const styles = StyleSheet.create({ map: { minHeight: 240 } });
