/*
 * Turns booked and chosen services into the short texts shown for a passenger's trip. One way
 * reads choices not yet paid from the store, looking at the ordinary selection first and the
 * multi-city one after it. The other takes a reservation and adds the extras already bought. Trips
 * count from 0 here, while journeys in the choices count from 1.
 */
import { groupBy } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import type { ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import { getAdditionalFromList, getAncillaryName, getXNumber } from '@/state/service/choiceTexts';
import type { ChosenAncillaries, SeatChoice } from '@/state/service/types';
import type { RootState } from '@/state/store';

type InfoTrip = ReservationPassengerView['infoTrip'];

export interface PassengerTrips extends Omit<InfoTrip, 'trip'> {
  /** `extras`: what was booked beside luggage and seats, a line each. */
  trip: (InfoTrip['trip'][number] & { extras?: string })[];
}

/**
 * The part of a trip that a choice can replace; extras are not among it.
 */
type Services = Pick<PassengerTrips['trip'][number], 'luggage' | 'seat'>;

interface Chosen {
  passengerKey: string;
  /** From 0. */
  trip: number;
  ancillaries: ChosenAncillaries;
  /**
   * Must hold the seats of this one trip already, as `describe` sorts them by passenger only.
   */
  seats: readonly SeatChoice[];
}

function describe({ passengerKey, trip, ancillaries, seats }: Chosen): Services {
  // Trip 0 takes the bags of journey 1, trip 1 those of journey 2.
  const bags = (ancillaries.Baggage ?? []).filter(
    ({ passenger, journey }) => passenger.key === passengerKey && journey.index === trip + 1,
  );
  // A seat's own passenger key goes first, and the nested passenger is asked only where it is
  // missing.
  const own = seats.filter((seat) => (seat.passengerKey ?? seat.passenger.key) === passengerKey);
  return {
    luggage: getAdditionalFromList(bags, App.keyNameAncillary.Baggage),
    seat: own.map(({ seatName }) => seatName).join(', '),
  };
}

/**
 * True if at least one list has an entry; lists that are undefined or empty do not count.
 */
const hasAny = (lists: object) => Object.values(lists).some((list: unknown[] | undefined) => list?.length);

/** Luggage and seat as they will be once what is being bought is paid; nothing where they stay as they are. */
export function chosenTripServices(
  { myBooking, service }: RootState,
  passengerKey: string,
  trip: number,
): Services | undefined {
  if (!myBooking.reservation) return undefined;
  const { chooseAncillary, seatsChoose, multiCityBooking } = service;
  // Any trip but the first reads the return seats.
  const seats = seatsChoose[trip === 0 ? 'departure' : 'return'];
  // Asks about the ancillaries of all trips and passengers, not just this one's, before `describe`
  // narrows them down.
  if (!myBooking.reservation.isMultiCityBooking && (seats.length || hasAny(chooseAncillary))) {
    return describe({ passengerKey, trip, ancillaries: chooseAncillary, seats });
  }
  const { chosenAncillaries, chosenSeats } = multiCityBooking;
  if (!chosenSeats.length && !hasAny(chosenAncillaries)) return undefined;
  // Multi-city seats lie in one list for all journeys, so they are cut down to this trip first.
  const seatsOfTrip = chosenSeats.filter(({ journey }) => journey.index === trip + 1);
  return describe({ passengerKey, trip, ancillaries: chosenAncillaries, seats: seatsOfTrip });
}

/** Whoever has just paid wants to see all of it. */
export function withExtras(
  passenger: InfoTrip,
  { journeys }: Pick<ReservationView, 'journeys'>,
): PassengerTrips {
  // Cancelled journeys go before counting: if the first of two is cancelled, trip 0 reads the
  // second.
  const shown = journeys.filter(({ isJourneyCancelled }) => !isJourneyCancelled);
  const extrasOf = (trip: number) =>
    (shown[trip]?.ancillaryPurchases ?? []).filter(
      ({ passenger: { key }, ancillaryItem }) =>
        key === passenger.passengerKey &&
        ancillaryItem.ancillaryCategory.name !== App.keyNameAncillary.Baggage,
    );
  // Equal names share one bullet, with `getXNumber` describing the group. Without extras the text
  // is empty.
  const toText = (trip: number) =>
    Object.entries(groupBy(extrasOf(trip), getAncillaryName))
      .map(([name, same]) => `• ${name}${getXNumber(same)}`)
      .join('\n');
  // Builds new objects, leaving the passenger handed in unchanged.
  return { ...passenger, trip: passenger.trip.map((way, trip) => ({ ...way, extras: toText(trip) })) };
}
