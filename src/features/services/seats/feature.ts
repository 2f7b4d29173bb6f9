import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';
import { registerServiceCards } from '@/features/common/services/serviceCards';

const road = () => import('@/bookingRoad');

registerServiceCards({
  CardSeat: lazily(road, 'CardSeat'),
  CardSeatCheckIn: lazily(road, 'CardSeatCheckIn'),
  SeatMapModal: lazily(road, 'SeatMapModal'),
});

/** Seat maps, to choose from and to look at. */
export const seatsFeature: Feature = {
  modules: {
    ChooseSeatFavorite: lazily(road, 'SeatModule'),
    SeatMapTab: lazily(road, 'SeatMapTab'),
    SeatMapReadonly: lazily(road, 'SeatMapReadOnly'),
  },
};
