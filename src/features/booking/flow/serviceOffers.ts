import { BookingType } from '@/app/core/trips';
import type { SelectedFlight } from '@/state/booking/types';
import type { AncillaryGroups } from '@/state/service/types';
import type { RootState } from '@/state/store';

interface FareOffers {
  bookingKey: string;
  /** Absent while they are being loaded. */
  offers?: AncillaryGroups;
}

/** Each chosen fare with what can be bought for it. */
function listOffers({ booking, service }: Pick<RootState, 'booking' | 'service'>): FareOffers[] {
  if (booking.type === BookingType.MultiCity) {
    return booking.multiCityBooking.selectedFlights.map(({ key }, leg) => ({
      bookingKey: key,
      offers: service.multiCityBooking.ancillaries[leg]?.ancillaries,
    }));
  }
  const offersOf = (flight: SelectedFlight | null | undefined, offers: AncillaryGroups | undefined) =>
    flight?.fareOption.bookingKey ? [{ bookingKey: flight.fareOption.bookingKey, offers }] : [];
  return [
    ...offersOf(booking.departureFlight, service.ancillary.departureFlight),
    ...offersOf(booking.arrivalFlight, service.ancillary.arrivalFlight),
  ];
}

type State = Parameters<typeof listOffers>[0];

/** Whether the offers at hand are those of the chosen fares, from an earlier visit to the extras. */
export const holdsOffersOfFares = (state: State) =>
  listOffers(state).every(({ bookingKey, offers }) => offers?.bookingKey?.includes(bookingKey));
