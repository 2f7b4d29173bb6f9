import { fromTripScript } from '@/features/common/lazyScripts';
import type { ServiceCards } from '@/features/common/services/serviceCards';
import type { Feature } from '@/frame/registry';

/** Seat maps, to choose from and to look at. */
export const seatsFeature = {
  modules: {
    ChooseSeatFavorite: fromTripScript('SeatModule'),
    SeatMapTab: fromTripScript('SeatMapTab'),
    SeatMapReadonly: fromTripScript('SeatMapReadOnly'),
  },
  serviceCards: {
    CardSeat: fromTripScript('CardSeat'),
    CardSeatCheckIn: fromTripScript('CardSeatCheckIn'),
    SeatMapModal: fromTripScript('SeatMapModal'),
  } satisfies ServiceCards,
} satisfies Feature;
