import type { Ref } from 'react';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import type { ChosenLeg, TypeCall } from '@/core/constants/enums';
import type { AnyNavigation } from '@/core/navigation/navigation';
import type { CheckInPassenger } from '@/state/checkIn/types';
import type { AncillaryChoice, SeatsByTrip } from '@/state/service/types';
import type { ServiceFlight, ServicePassenger, ServiceRow } from './serviceRow';

export type Direction = keyof SeatsByTrip;

/** The positions of those who fly, in the list of passengers, by way: somebody may have given up one. */
export type PositionsByTrip = Partial<Record<Direction, readonly number[]>>;

/** The one journey that a check-in serves. */
export interface CheckInJourney {
  isDeparture: boolean;
}

/** The travellers and flights that the card of a service is for. */
export interface ServiceContext {
  departureFlight?: ServiceFlight | null;
  arrivalFlight?: ServiceFlight | null;
  passengers: readonly ServicePassenger[];
  typeCall?: TypeCall | false;
  isMoreAncillary?: boolean;
  /** Whether somebody is checking in: then services are sold for one journey, to those who check in. */
  isCheckingIn?: boolean;
  checkInJourney?: CheckInJourney;
  /** The way with which the card begins, where it isn't the first one that has the service. */
  firstTrip?: Direction;
}

export interface ServiceCardHandle {
  /**
   * Hands the card's choice over, through `community` or `onSeatsChooseChange`; after a press on the cross only what was
   * confirmed.
   */
  passData: (isCrossed: boolean) => void;
}

/**
 * What each service card receives. Offers, earlier choices and seat maps stand in the store, where the
 * card reads them when it opens; its own choice stays in the card until `passData` is called.
 */
export interface ServiceCardProps extends Omit<ServiceContext, 'typeCall'> {
  ref?: Ref<ServiceCardHandle>;
  /** The card's page, for the cards that have one for each service; the flow's name is still to follow. */
  pageName: string;
  item: ServiceRow;
  navigation: AnyNavigation;
  typeCall?: TypeCall;
  positions: PositionsByTrip;
  flightType?: ChosenLeg;
  noFooter?: boolean;
  /** Formats an amount of money. */
  format: (amount: number) => string;
  /** Stores the choice of a service: all its units, or for the insurance whether it is wanted. */
  community: (key: string, choice: AncillaryChoice[] | boolean) => void;
  onSeatsChooseChange: (seats: SeatsByTrip) => void;
  /** Leaves the card; its choice is kept. */
  close: () => void;
}

/** What the seat card of the check-in receives: it is for those who check in without a seat. */
export interface CheckInSeatCardProps {
  navigation: AnyNavigation;
  item: AncillaryServiceDefinition;
  /** The passengers who still lack a seat on some flight of the journey. */
  passengers: readonly CheckInPassenger[];
  passengerCheckInIndex?: number;
  /** The way that the journey counts as. */
  nameType: Direction;
  journeyKey: string;
  bookingKey: string;
  reservationNumber: string;
  reservationLocator: string;
  seatsChoose: Partial<SeatsByTrip>;
  format: (amount: number) => string;
  /** Told the seats after each confirmed choice. */
  onSeatsChooseChange: (seats: SeatsByTrip, passengers: readonly CheckInPassenger[]) => void;
  close: () => void;
}
