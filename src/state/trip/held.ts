import { weakMapMemoize } from '@reduxjs/toolkit';
import { mapValues, partition } from 'es-toolkit';
import type { SelectedFlight } from '../booking/types';
import type { CheckInPassenger, CheckInReservation } from '../checkIn/types';
import { notCheckedIn } from '../myBooking/allowance';
import type { JourneyView, ReservationPassengerView, ReservationView } from '../myBooking/types';
import type { RootState } from '../rootState';
import { getMultiCityChoicesFromPassengers, getSeatAncillaryChooseFromPassengers } from '../service/choices';
import type {
  Holdings,
  NewFlightOffer,
  SeatChoice,
  SeatsByTrip,
  ServiceState,
  Services,
} from '../service/types';
import { broughtAlong } from './carryOver';
import { servicesOf } from './journeys';
import { reservationAtCheckIn } from './openReservation';
import { withPaidPrices } from './paidPrices';
import { nothing, stillWished, wishesOf, withWishes } from './wishes';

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
    // Whoever is checked in by now is sold nothing any more.
    const waiting = checkingIn.filter(({ isCheckin }) => !isCheckin);
    const keys = new Set(waiting.map(({ passengerKey }) => passengerKey));
    return holdingsOf(
      passengers.filter(({ passengerKey }) => keys.has(passengerKey)),
      isMultiCityBooking,
    );
  },
);

type TripState = Pick<RootState, 'service' | 'myBooking' | 'checkIn'>;

/** What the open reservation holds for those who choose; nothing for a new booking. */
function readHoldings(state: TripState): Holdings | undefined {
  const { service, myBooking, checkIn } = state;
  const { reservation, journeyChooseEdit: journey, flightSelected: flight } = myBooking;
  if (reservation && journey && flight) {
    const held = service.newFlight && onNewFlight(reservation, journey, flight, service.newFlight);
    return held && withPaidPrices(held, reservation, service);
  }
  if (reservation) return withPaidPrices(inReservation(reservation), reservation, service);
  const found = reservationAtCheckIn(state);
  return found && withPaidPrices(atCheckIn(found, checkIn.passengers), found, service);
}

/** Sorts wishes: those of the people who choose count, the others' wait. */
function ofThose({ choosing }: Holdings, added: Services): Record<'wished' | 'setAside', Services> {
  const isChoosing = ({ passenger: { key } }: Pick<SeatChoice, 'passenger'>) =>
    !key || choosing.includes(key);
  const extras = mapValues(added.extras, (units) => partition(units, isChoosing));
  const [seats, otherSeats] = partition(added.seats, isChoosing);
  return {
    wished: { extras: mapValues(extras, ([own]) => own), seats },
    setAside: { extras: mapValues(extras, ([, others]) => others), seats: otherSeats },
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
 * The state after its reservation has been read again. Holdings are a reading that may be renewed at any time; only the
 * traveller changes the wishes. So the same wishes are laid over whatever is held by now. What has been paid is held then, and
 * isn't wished for any more.
 */
export function followHoldings(state: RootState): RootState {
  const { service } = state;
  const held = readHoldings(state);
  if (!held || held === service.heldFrom) return state;
  const before = service.heldFrom ?? nothing;
  const { added, givenUp } = stillWished(wishesOf(before, servicesOf(state)), before, held);
  // People whose wishes were set aside have no part in the reading before.
  const all = withWishes(service.setAside ?? nothing, { added, givenUp: nothing });
  const { wished, setAside } = ofThose(held, all);
  const chosen = withWishes(held, { added: wished, givenUp });
  return { ...state, service: { ...withServices(service, held, chosen), setAside } };
}
