/*
 * Shows the loaded seat maps of one direction, read only, with a tab to step through its flights.
 * The chosen position is local state and picks both the tab's flight and the map below.
 */
import { useState } from 'react';
import { FLIGHT_TYPE } from '@/core/constants/enums';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { useAppSelector } from '@/state/hooks';
import { MainPageService } from '../frame/MainPageService';
import { columnHeader } from './ColumnLabels';
import type { SeatMapReadOnlyProps } from './SeatMapReadOnly';
import type { SeatMapTabProps } from './SeatMapTab';

/** The seats of a fare, to look at before it is chosen. Whoever opens this has asked for the maps. */
export function SeatMapModal({ navigation, flightType }: ServiceCardProps) {
  const seats = useAppSelector(({ service }) => service.seats);
  const isLoading = useAppSelector(({ service }) => service.loadingSeatMap);
  const [currentSegment, setCurrentSegment] = useState(0);

  const isReturn = flightType === FLIGHT_TYPE.arrival;
  const maps = seats[isReturn ? 'return' : 'departure'];
  // Takes the first grid of each entry and drops entries without one. Tab and map share this list,
  // so their positions agree.
  const grids = isLoading || !maps ? [] : Object.values(maps).flatMap(([grid]) => grid ?? []);
  const grid = grids[currentSegment];

  const tab: SeatMapTabProps = {
    segments: grids.map(({ flightSegment }) => flightSegment),
    currentSegment,
    isReturn,
    onChangeSegment: setCurrentSegment,
  };
  // Only missing maps count as a failure; maps without a grid mean that no seats are offered.
  const map: SeatMapReadOnlyProps = { grid, isLoading, hasFailed: !isLoading && !maps };
  return (
    <MainPageService
      pageName="SeatMapModal"
      navigation={navigation}
      moduleProps={{ SeatMapTab: tab, SeatMapReadonly: map }}
      headerComponent={columnHeader(grid)}
    />
  );
}
