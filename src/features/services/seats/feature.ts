import type { Feature } from '@/app/registry';
import { onBookingRoad } from '@/features/common/onBookingRoad';
import { registerServiceCards } from '@/features/common/services/serviceCards';

registerServiceCards({
  CardSeat: onBookingRoad('CardSeat'),
  CardSeatCheckIn: onBookingRoad('CardSeatCheckIn'),
  SeatMapModal: onBookingRoad('SeatMapModal'),
});

/** Seat maps, to choose from and to look at. */
export const seatsFeature: Feature = {
  modules: {
    ChooseSeatFavorite: onBookingRoad('SeatModule'),
    SeatMapTab: onBookingRoad('SeatMapTab'),
    SeatMapReadonly: onBookingRoad('SeatMapReadOnly'),
  },
};
