import { dataClassifySeat } from '@/core/airline/seatLegends';
import type { SeatMapGrid } from '@/core/records/services';
import { useAppSelector } from '@/state/hooks';
import { SeatGrid } from './SeatGrid';
import { SeatNotice } from './SeatNotice';
import { lookAtSeat } from './seatLook';
import { useScreenSettled } from './useScreenSettled';

export interface SeatMapReadOnlyProps {
  /** The map; absent while it loads, after a failure, and where no seats are offered. */
  grid?: SeatMapGrid;
  isLoading: boolean;
  hasFailed: boolean;
  showHeader?: boolean;
}

/** The seats of a fare before it is chosen: only to look at. */
export function SeatMapReadOnly({ grid, isLoading, hasFailed, showHeader }: SeatMapReadOnlyProps) {
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const isSettled = useScreenSettled();
  return (
    <SeatGrid
      grid={isSettled ? grid : undefined}
      isLoading={isLoading || !isSettled}
      notice={<SeatNotice hasFailed={hasFailed} />}
      legend={dataClassifySeat}
      showHeader={showHeader}
      lookOf={lookAtSeat}
      format={format}
    />
  );
}
