import { dataClassifySeat } from '@/app/core/constants/seatLegends';
import { useAppSelector } from '@/state/hooks';
import type { SeatMapGrid } from '@/state/service/types';
import { SeatGrid } from './SeatGrid';
import { SeatNotice } from './SeatNotice';
import { useScreenSettled } from './useScreenSettled';

export interface SeatMapReadOnlyProps {
  grid?: SeatMapGrid;
  isLoading: boolean;
  showHeader?: boolean;
}

/** The seats of a fare before it is chosen: only to look at. */
export function SeatMapReadOnly({ grid, isLoading, showHeader }: SeatMapReadOnlyProps) {
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const isSettled = useScreenSettled();
  return (
    <SeatGrid
      grid={isSettled ? grid : undefined}
      isLoading={isLoading || !isSettled}
      notice={<SeatNotice />}
      legend={dataClassifySeat}
      showHeader={showHeader}
      format={format}
    />
  );
}
