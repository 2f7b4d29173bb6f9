import type { Ref } from 'react';
import type { FlightLeg, TypeCall } from '@/app/core/constants/enums';
import type { AnyNavigation } from '@/app/core/navigation';
import type { AncillaryServiceDefinition } from '@/app/core/parameters';
import type { FareFlags } from '@/state/booking/fareFlags';
import type { FareOption, TravelOption } from '@/state/booking/types';
import type { JourneyView } from '@/state/myBooking/types';
import type { AncillaryChoice, AncillaryItem, SeatsByTrip } from '@/state/service/types';

export type Trip = keyof SeatsByTrip;

/** A flight that services are chosen for: just chosen itself, or part of a reservation. */
export interface ServiceFlight {
  key: string;
  flight: TravelOption | JourneyView;
  fareOption: Pick<FareOption, 'bookingKey' | 'fareType'>;
}

/** What the cards need of a passenger, whether he comes from a form or from a reservation. */
export interface ServicePassenger {
  /** Key of the passenger type. */
  key: string;
  /** Only passengers of a reservation have one. */
  passengerKey?: string;
  name: string;
  middleName?: string;
  surName: string;
  isMultiCityBooking?: boolean;
}

/** A service as the lists offer it for the chosen flights. */
export interface ServiceRow extends AncillaryServiceDefinition {
  hasDepart: boolean;
  hasReturn: boolean;
  departureFlightFare: FareFlags;
  arrivalFlightFare: FareFlags;
  /** It can be chosen; a row that can't be stays in the list in grey. */
  show: boolean;
  ancillaryCategory?: AncillaryItem['ancillaryCategory'];
  /** The fare includes some of it. */
  hasPackageItem: boolean;
  /** Reservations: the trips on which the passengers already hold the service. */
  checkChooseAncillary?: HeldOnTrips;
  checkChooseSeats?: HeldOnTrips;
}

export interface HeldOnTrips {
  departureCheck: boolean;
  returnCheck: boolean;
}

/** Check-in serves one journey. */
export interface CheckInJourney {
  isDeparture: boolean;
}

export interface ServiceCardHandle {
  /** Hands the card's choice over, through `community` or `onSeatsChooseChange`. */
  passData: () => void;
}

/**
 * What each service card receives. Offers, earlier choices and seat maps stand in the store, where the
 * card reads them when it opens; its own choice stays in the card until `passData` is called.
 */
export interface ServiceCardProps {
  ref?: Ref<ServiceCardHandle>;
  /** The card's page, for the cards that have one for each service; the flow's name is still to follow. */
  pageName: string;
  item: ServiceRow;
  departureFlight?: ServiceFlight;
  arrivalFlight?: ServiceFlight;
  /** Without infants. */
  passengers: readonly ServicePassenger[];
  navigation: AnyNavigation;
  typeCall?: TypeCall;
  isMoreAncillary?: boolean;
  flightType?: FlightLeg;
  noFooter?: boolean;
  isCheckingIn?: boolean;
  checkInJourney?: CheckInJourney;
  /** Formats an amount of money. */
  format: (amount: number) => string;
  /** Stores the choice of a service: all its units, or for the insurance whether it is wanted. */
  community: (key: string, choice: AncillaryChoice[] | boolean) => void;
  onSeatsChooseChange: (seats: SeatsByTrip) => void;
  /** Leaves the card; its choice is kept. */
  close: () => void;
}
