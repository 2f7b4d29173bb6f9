import { weakMapMemoize } from '@reduxjs/toolkit';
import { mapValues } from 'es-toolkit';
import type { SelectedFlight } from '../booking/types';
import type { CheckInPassenger, CheckInReservation } from '../checkIn/types';
import { notCheckedIn } from '../myBooking/allowance';
import type { JourneyView, ReservationPassengerView, ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { getMultiCityChoicesFromPassengers, getSeatAncillaryChooseFromPassengers } from '../service/choices';
import type { NewFlightOffer, SeatChoice, SeatsByTrip, ServiceState } from '../service/types';
import { broughtAlong } from './carryOver';
import { servicesOf } from './journeys';
import { reservationAtCheckIn } from './openReservation';
import { nothing, type Services, stillWished, type Wishes, wishesOf, withWishes } from './wishes';

/** What the passengers who choose have without wishing for anything, as it was read last. */
export interface Holdings extends Services {
  /** Keys of those for whom something can be wished. */
  choosing: readonly string[];
  /** The services of a tour are kept in a place of their own. */
  isTour: boolean;
  /** A tour's changed flight counts as the way out, whatever its number is. */
  side?: keyof SeatsByTrip;
}

function holdingsOf(passengers: readonly ReservationPassengerView[], isTour: boolean): Holdings {
  const choosing = passengers.map(({ passengerKey }) => passengerKey);
  if (isTour) {
    const { chooseAncillary: extras, seatsChoose } = getMultiCityChoicesFromPassengers(passengers);
    return { extras, seats: seatsChoose.flat(), choosing, isTour };
  }
  const { chooseAncillary: extras, seatsChoose } = getSeatAncillaryChooseFromPassengers(passengers);
  return { extras, seats: [...seatsChoose.departure, ...seatsChoose.return], choosing, isTour };
}

/** Everything that a reservation holds, whoever takes part in the choice. */
export const allHoldings = weakMapMemoize(({ passengers, isMultiCityBooking }: ReservationView) =>
  holdingsOf(passengers, isMultiCityBooking),
);

const inReservation = weakMapMemoize((reservation: ReservationView) =>
  holdingsOf(notCheckedIn(reservation), reservation.isMultiCityBooking),
);

const onNewFlight = weakMapMemoize(
  (
    reservation: ReservationView,
    journey: JourneyView,
    flight: SelectedFlight,
    offer: NewFlightOffer,
  ): Holdings => ({
    ...broughtAlong(reservation, journey, flight, offer),
    choosing: reservation.passengers.map(({ passengerKey }) => passengerKey),
    isTour: false,
    side: journey.isDeparture ? 'departure' : 'return',
  }),
);

const atCheckIn = weakMapMemoize(
  ({ passengers, isMultiCityBooking }: CheckInReservation, checkingIn: readonly CheckInPassenger[]) => {
    const keys = new Set(checkingIn.map(({ passengerKey }) => passengerKey));
    return holdingsOf(
      passengers.filter(({ passengerKey }) => keys.has(passengerKey)),
      isMultiCityBooking,
    );
  },
);

type TripState = Pick<RootState, 'service' | 'myBooking' | 'checkIn'>;

/** Nothing for a new booking, which begins with nothing. */
function readHoldings(state: TripState): Holdings | undefined {
  const { service, myBooking, checkIn } = state;
  const { reservation, journeyChooseEdit: journey, flightSelected: flight } = myBooking;
  if (reservation && journey && flight) {
    return service.newFlight && onNewFlight(reservation, journey, flight, service.newFlight);
  }
  if (reservation) return inReservation(reservation);
  const found = reservationAtCheckIn(state);
  return found && atCheckIn(found, checkIn.passengers);
}

/** The wishes of those who still choose: the others wish for nothing any more. */
function ofThose(choosing: readonly string[], { added, givenUp }: Wishes): Wishes {
  const isChoosing = ({ passenger: { key } }: Pick<SeatChoice, 'passenger'>) =>
    !key || choosing.includes(key);
  return {
    added: {
      extras: mapValues(added.extras, (units) => units.filter(isChoosing)),
      seats: added.seats.filter(isChoosing),
    },
    givenUp,
  };
}

const bySide = (seats: readonly SeatChoice[], side?: keyof SeatsByTrip): SeatsByTrip => {
  const isOn = (wanted: keyof SeatsByTrip) => (seat: SeatChoice) =>
    (side ?? (seat.journey.index === 2 ? 'return' : 'departure')) === wanted;
  return { departure: seats.filter(isOn('departure')), return: seats.filter(isOn('return')) };
};

function withServices(service: ServiceState, held: Holdings, chosen: Services): ServiceState {
  if (!held.isTour) {
    return {
      ...service,
      heldFrom: held,
      chooseAncillary: chosen.extras,
      chooseAncillaryCache: held.extras,
      seatsChoose: bySide(chosen.seats, held.side),
      seatsChooseCache: bySide(held.seats, held.side),
    };
  }
  const multiCityBooking = {
    ...service.multiCityBooking,
    chosenAncillaries: chosen.extras,
    chosenAncillariesCache: held.extras,
    chosenSeats: [...chosen.seats],
    chosenSeatsCache: [...held.seats],
  };
  return { ...service, heldFrom: held, multiCityBooking };
}

/**
 * Holdings are a reading that may be renewed at any time; only the traveller changes the wishes. So the same wishes
 * are laid over whatever is held by now. What has been paid is held then, and isn't wished for any more.
 */
export function followHoldings(state: RootState): RootState {
  const { service } = state;
  const held = readHoldings(state);
  if (!held || held === service.heldFrom) return state;
  const before = service.heldFrom ?? nothing;
  const wishes = stillWished(wishesOf(before, servicesOf(state)), before, held);
  return { ...state, service: withServices(service, held, withWishes(held, ofThose(held.choosing, wishes))) };
}
