import { bookingKeyOf, type Fare, findFare } from '../flights/bookingKey';
import { Refusal } from '../refusal';
import { findExtraOffer, offersFor } from '../services/extraOptions';
import { findSeatSelection, selectionKeyOf } from '../services/seatSelections';
import type { RequestedPayment } from './bookingRequest';
import type { Selection, Wanted } from './change';
import type { Choice } from './charges';
import { linesOf, type Reservation } from './reservation';
import { readFare } from './trip';

/** A passenger or a journey, by key where it is known, else by position, counted from 1. */
interface Reference {
  key?: string;
  index?: number;
}

/** A seat or an extra as the app has chosen it, or as it got it with the reservation. */
interface WireChoice {
  key?: string;
  seatKey?: string;
  ancillaryKey?: string;
  selectionKey?: string;
  purchaseKey?: string;
  passenger?: Reference;
  journey?: Reference;
}

type Details = { bookingKey: string }[];
type Policies = { purchaseKey?: string } | { purchaseKey?: string }[] | null;

/**
 * A request for a change. The two backends have different names for the same; both take what the reservation is to hold
 * afterwards.
 */
export interface ChangeRequest {
  reservationKey?: string;
  /** What was owed before. */
  remainingAmount?: number;
  paymentTransactions?: RequestedPayment[] | null;
  insurancePolicies?: Policies;

  seatSelections?: WireChoice[];
  ancillaryPurchases?: WireChoice[];
  handlingSeat?: WireChoice[];
  handlingAncillary?: WireChoice[];
  oldSeat?: WireChoice[];
  oldAncillary?: WireChoice[];

  // Another flight
  journeyKey?: string;
  passengerJourneyDetails?: Details;
  SeatSelections?: WireChoice[];
  Ancillaries?: WireChoice[];
  /** The changed journeys, as a quotation writes them. */
  journeys?: JourneyChange[];
}

type JourneyChange = Pick<ChangeRequest, 'passengerJourneyDetails' | 'insurancePolicies'> &
  Pick<ChangeRequest, 'seatSelections' | 'ancillaryPurchases'> & { key?: string };

/** What a request wants to have changed. */
export function readChange(reservation: Reservation, request: ChangeRequest): Wanted {
  const [quoted] = request.journeys ?? [];
  const journeyKey = quoted?.key ?? request.journeyKey;
  if (journeyKey) return readFlightChange(reservation, journeyKey, { ...request, ...quoted });
  const read = (wanted?: WireChoice[], before?: WireChoice[]): Selection | undefined =>
    wanted && {
      wanted: wanted.map((choice) => readChoice(choice, reservation)),
      before: before?.map((choice) => readChoice(choice, reservation)),
    };
  return {
    seats: read(request.seatSelections ?? request.handlingSeat, request.oldSeat),
    extras: read(request.ancillaryPurchases ?? request.handlingAncillary, request.oldAncillary),
    policy: readPolicy(request.insurancePolicies),
  };
}

/** The changes that come with paying what is owed: more may be bought, but nothing is given up by leaving it out. */
export function readBalanceChange(reservation: Reservation, request: ChangeRequest): Wanted {
  const { handlingSeat, handlingAncillary } = request;
  const { seats, extras } = readChange(reservation, request);
  return { ...(handlingSeat?.length && { seats }), ...(handlingAncillary?.length && { extras }) };
}

function readFlightChange(reservation: Reservation, journeyKey: string, request: ChangeRequest): Wanted {
  const journey = positionIn(journeyKey);
  const { passengerJourneyDetails = [], insurancePolicies } = request;
  const fare = readFare({ passengerJourneyDetails }, reservation.passengers.length);
  if (!reservation.fares[journey - 1]) throw new Refusal(404, 'There is no such journey.');
  const read = (code: string, choices: WireChoice[], move: (service: string) => string | undefined) => ({
    wanted: choices
      .map((choice) => readChoice(choice, reservation))
      .filter((choice) => choice.journey === journey)
      .flatMap((choice) => {
        const service = move(choice.service);
        return service ? [{ ...choice, service }] : [];
      }),
    before: linesOf(reservation, code)
      .filter((line) => line.journey === journey)
      .map(({ service = '', ...line }) => ({ ...line, service })),
  });
  return {
    flight: { journey, fare },
    seats: read('SA', request.seatSelections ?? request.SeatSelections ?? [], (key) => moveSeat(key, fare)),
    extras: read('SR', request.ancillaryPurchases ?? request.Ancillaries ?? [], (key) =>
      moveExtra(key, fare),
    ),
    policy: readPolicy(insurancePolicies),
  };
}

/** A choice as the sandbox has it. What the reservation holds is known by its key alone. */
function readChoice(choice: WireChoice, { lines }: Reservation): Choice & { key?: string } {
  const { passenger, journey, selectionKey, purchaseKey } = choice;
  const key = choice.seatKey ?? choice.ancillaryKey ?? choice.key;
  const held = lines.find((line) => line.key === key);
  return {
    key,
    passenger: readPosition(passenger),
    journey: readPosition(journey),
    service: selectionKey ?? purchaseKey ?? held?.service ?? '',
  };
}

function readPosition({ key, index }: Reference = {}): number {
  return (key && positionIn(key)) || index || 0;
}

/** The position in the key of a passenger or a journey: "reservation-1-passenger-2" is the second one. */
export function positionIn(key: string): number {
  return Number(/^reservation-\d+-(?:passenger|journey)-(\d+)$/.exec(key)?.[1] ?? 0);
}

/**
 * The same seat on another flight, if it is free there. The app takes seats and extras along with the keys of the old flight
 * where it saw no new offer.
 */
function moveSeat(selectionKey: string, fare: Fare): string | undefined {
  const selection = findSeatSelection(selectionKey);
  if (!selection || selectionKey.startsWith(`${bookingKeyOf(fare)}:`)) return selectionKey;
  const flight = fare.itinerary[selection.fare.itinerary.indexOf(selection.flight)];
  return flight && selectionKeyOf({ ...selection, fare, flight });
}

function moveExtra(purchaseKey: string, fare: Fare): string | undefined {
  if (!findFare(purchaseKey.split(':')[0] ?? '') || purchaseKey.startsWith(`${bookingKeyOf(fare)}:`)) {
    return purchaseKey;
  }
  const extra = findExtraOffer(purchaseKey)?.extra;
  return offersFor(fare).find((offer) => offer.extra === extra)?.purchaseKey;
}

function readPolicy(policies: Policies | undefined): string | undefined {
  const [policy] = [policies ?? []].flat();
  return policy?.purchaseKey ?? undefined;
}
