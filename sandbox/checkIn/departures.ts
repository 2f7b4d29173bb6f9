/*
 * Works out the departures of a reservation afresh on each call: one record for each flight, with
 * its passengers, their seats, their check-in status and the text of their bar code. Control runs
 * from departureRecords through departureRecord to passengerRecord, and the journey's number goes
 * along because check-ins and seats are noted by journey. Some reservations have a gate, whose
 * settings change what is told, such as who is named and how names are spelt. The keys built here
 * are what the boarding passes are later found by.
 */
import { chance } from '../flights/chance';
import { wallTime } from '../flights/days';
import { fateOf } from '../flights/statuses';
import { airline, type Flight } from '../flights/timetable';
import type { RequestedPassenger } from '../reservations/bookingRequest';
import { isCheckedIn, linesOf, type Reservation, seatKeyOf, showsAfterMs } from '../reservations/reservation';
import { journeyDetailKey, journeyKey, passengerKey } from '../reservations/reservationRecord';
import { findSeatSelection } from '../services/seatSelections';
import { barCodeText } from './barCode';
import { lacksDocuments } from './travelDocuments';

const cabinNames = { Y: 'Economy', W: 'Premium Economy', C: 'Business' };

/** Somebody on a journey; both are counted from 1. Infants have the number of the adult who carries them. */
interface OnBoard {
  person: RequestedPassenger;
  /**
   * As infants share this number, whatever is looked up by it finds the adult's data.
   */
  passenger: number;
  journey: number;
  isInfant: boolean;
}

/**
 * The flights of one journey, or of all, with everybody of the booking; `travelStatus` says who is checked in and so
 * has a boarding pass. An infant has one of its own, right after that of the adult who carries it.
 */
export function departureRecords(reservation: Reservation, journey?: number) {
  // The index starts at 0 and journeys at 1, hence the added 1. The position starts again at 0 in
  // each journey. A number without a journey gives an empty list.
  return reservation.fares.flatMap(({ itinerary }, way) =>
    journey === undefined || journey === way + 1
      ? itinerary.map((flight, position) => departureRecord(reservation, way + 1, flight, position))
      : [],
  );
}

/** A departure as the older backend writes it: what is in `extraData` elsewhere stands among the other members. */
export const olderDepartureRecord = ({
  extraData,
  passengers,
  ...departure
}: ReturnType<typeof departureRecord>) => ({
  ...departure,
  ...extraData,
  passengers: passengers.map(({ extraData: { BCBP }, ...passenger }) => ({ ...passenger, BCBP })),
});

/**
 * The segment's index is passed on to showsAfterMs, so how soon a check-in shows can differ
 * between the flights of a journey.
 */
function departureRecord(reservation: Reservation, journey: number, flight: Flight, segmentIndex: number) {
  const { key, number, from, to, departure } = flight;
  const { gate } = reservation;
  // Each adult is followed by the infants they carry. Two adults, the first with one infant, give
  // the passenger numbers 1, 1 and 2. Infants are told apart by identity: whoever isn't the
  // passenger object itself is one.
  const onBoard = reservation.passengers.flatMap((passenger, position) =>
    [passenger, ...(passenger.infants ?? [])].map((person) => ({
      person,
      passenger: position + 1,
      journey,
      isInfant: person !== passenger,
    })),
  );
  // An infant disappears along with the adult, whose number it has. This comes before the records
  // are made, so the boarding numbers run on without a gap.
  const named = onBoard.filter(({ passenger }) => !gate?.leavesOut?.includes(passenger));
  // The delay is in minutes and the departure in milliseconds, hence the factor of 60,000. The
  // gate is drawn with the flight's key and nothing of the reservation; a chance of 0.5 gives gate
  // 13.
  return {
    key,
    extraData: { segmentIndex },
    flightStatus: { airlineCode: { code: airline }, flightNumber: number },
    flightStatusLeg: {
      departure: {
        localEstimatedTime: wallTime(departure + fateOf(flight, [reservation]).late * 60_000, from.timeZone),
        airport: { code: from.code },
      },
      arrival: { airport: { code: to.code } },
      gateNumber: String(1 + Math.floor(chance(key, 'gate') * 24)),
    },
    passengers: named.map((one, position) =>
      passengerRecord(reservation, flight, one, position, showsAfterMs(reservation, segmentIndex)),
    ),
  };
}

function passengerRecord(
  reservation: Reservation,
  flight: Flight,
  onBoard: OnBoard,
  position: number,
  showsAfter: number,
) {
  // What is called owner here is the key of the reservation, not the account it belongs to.
  const { key: owner, number, locator, fares, atDesk, gate } = reservation;
  const { person, passenger, journey, isInfant } = onBoard;
  const profile = person.reservationProfile as Record<string, string>;
  // The middle name has no default and stays undefined where there is none, while the others must
  // be strings for the bar code and the spelling of names.
  const { firstName = '', middleName, lastName = '', title = '' } = profile;
  const cabin = fares[journey - 1]?.family.cabin ?? 'Y';
  // Without this case an infant would get the adult's seat, because the lookup goes by the
  // passenger number they share.
  const seat = isInfant ? undefined : seatOn(reservation, flight, onBoard);
  // Parties come to the desk together, so their numbers follow one another.
  const sequence = 1 + Math.floor(chance(flight.key, owner) * 150) + position;
  // Keeps the infant's keys apart from the adult's. findPasses adds the same ending to an adult's
  // key to find the infant's pass, so the two have to change together.
  const suffix = isInfant ? '-infant' : '';
  const carriesInfant = !isInfant && person.infants?.length;
  // The passenger key in the summary goes without the ending, so a search by the adult's key keeps
  // the infant, too. Who is listed in atDesk has null instead of a bar code. With ownSpelling the
  // title is joined to the last name: O´Brien and Mrs become OBRIENMRS.
  return {
    key: `${passengerKey(owner, passenger)}${suffix}`,
    extraData: {
      BCBP: atDesk?.includes(passenger)
        ? null
        : barCodeText({ firstName, lastName, locator, flight, cabin, seat, sequence, isInfant }),
    },
    profile: gate?.ownSpelling
      ? { firstName: inPlainLetters(firstName), lastName: inPlainLetters(lastName + title) }
      : { firstName, middleName, lastName },
    reservation: {
      number,
      locator,
      reservationSummary: { passenger: { key: passengerKey(owner, passenger) } },
    },
    passengerJourneyDetail: {
      key: `${journeyDetailKey(owner, onBoard)}${suffix}`,
      travelStatus: { checkedIn: isCheckedIn(reservation, onBoard, showsAfter) },
      boardingSequenceNumber: sequence,
      cabinClass: { description: cabinNames[cabin] },
      fareType: { description: fares[journey - 1]?.family.identifier },
      ...(seat && {
        seatSelection: { seatMapCell: { rowIdentifier: String(seat.row), seatIdentifier: seat.letter } },
      }),
      passengerServiceRequests: carriesInfant || isInfant ? [{ serviceRequest: { code: 'INFT' } }] : [],
      reservationJourney: { key: journeyKey(owner, journey) },
      advancePassengerInformationRequired: lacksDocuments(reservation, onBoard),
    },
  };
}

/**
 * Decomposing splits an accent from its letter, and then everything but letters goes, spaces and
 * apostrophes included. Letters that have no decomposition stay: Þór becomes ÞOR.
 */
const inPlainLetters = (name: string) => name.normalize('NFD').replace(/\P{L}/gu, '').toUpperCase();

/**
 * A passenger can have a seat line for each flight of a journey, so the flight's key picks the
 * right one. Without a match the result is undefined, and the record then has no seat.
 */
function seatOn(reservation: Reservation, flight: Flight, { passenger, journey }: OnBoard) {
  return linesOf(reservation, 'SA')
    .filter((line) => line.passenger === passenger && line.journey === journey)
    .map((line) => findSeatSelection(seatKeyOf(line)))
    .find((selection) => selection?.flight.key === flight.key)?.seat;
}
