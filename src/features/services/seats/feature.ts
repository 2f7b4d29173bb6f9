import type { ComponentType } from 'react';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '@/features/common/services/serviceCards';

const road = () => import('@/bookingRoad');

// biome-ignore lint/suspicious/noExplicitAny: each gets its properties from the card whose page it stands on
const modules: Record<string, ComponentType<any>> = {
  ChooseSeatFavorite: lazily(road, 'SeatModule'),
  SeatMapTab: lazily(road, 'SeatMapTab'),
  SeatMapReadonly: lazily(road, 'SeatMapReadOnly'),
};

registerServiceCards({
  CardSeat: lazily(road, 'CardSeat'),
  CardSeatCheckIn: lazily(() => import('./CardSeatCheckIn'), 'CardSeatCheckIn'),
  SeatMapModal: lazily(road, 'SeatMapModal'),
});

/** Seat maps, to choose from and to look at. */
export const seatsFeature: Feature = { modules };
