import { bookingKeyOf, type Fare } from '../flights/bookingKey';
import { fromDollars } from '../flights/money';
import { sellSeats } from '../flights/seatsLeft';
import { settle } from '../payment/payments';
import { Refusal } from '../refusal';
import { findInsuredTrip } from '../services/insurance';
import { assignSelections, releaseSelections } from '../services/seatSelections';
import type { SandboxState } from '../state';
import { allOrNothing } from './allOrNothing';
import type { Booked } from './book';
import type { RequestedPayment } from './bookingRequest';
import {
  type Charge,
  type Choice,
  fareCharges,
  feeCharge,
  insuranceCharges,
  serviceCharge,
  sumOf,
} from './charges';
import {
  currencyOf,
  feeLines,
  isCheckedIn,
  type Line,
  linesOf,
  type Reservation,
  receive,
  receivedOf,
  seatKeyOf,
  setLines,
} from './reservation';
import { checkBags, checkOnSale, checkOrder, checkSeatsLeft, checkServices, type Fares } from './trip';

/** Seats or extras as they are to be afterwards. */
export interface Selection {
  wanted: readonly (Choice & { key?: string })[];
  /** What there was to choose from; anything else stays. Where this is absent, all that isn't wanted goes. */
  before?: readonly (Choice & { key?: string })[];
}

/** What is to be different. Nothing at all means that only the balance is paid. */
export interface Wanted {
  flight?: { journey: number; fare: Fare };
  seats?: Selection;
  extras?: Selection;
  /** The key of an insurance. */
  policy?: string;
}

interface PricedChange {
  fares: Fares;
  lines: (Charge | Line)[];
  /** What is due, with what was open before, in smallest units; the fee for paying comes on top. */
  due: number;
}

const hour = 3_600_000;
/** The codes of charges that belong to the booking, not to the flight that is given up. */
const lasting = ['IN', 'PM', 'MD', 'NR'];

/**
 * The price of a change, which is the same for the quotation and for the payment. Whoever asks for what is there already owes
 * nothing.
 */
export function priceChange(reservation: Reservation, wanted: Wanted, now: number): PricedChange {
  const { passengers, lines, cancellation } = reservation;
  if (cancellation) throw new Refusal(409, 'ThisReservationIsCancelled');
  const currency = currencyOf(reservation);
  const { fares, moved } = moveFlight(reservation, wanted.flight, now);
  const goesAlong = ({ journey, code }: Line) => journey === moved && !lasting.includes(code);
  const staying = lines.filter((line) => !goesAlong(line));
  const seats = select('SA', staying, wanted.seats);
  const extras = select('SR', staying, wanted.extras);
  checkServices({ passengers, fares, seats: seats.added, extras: extras.added });

  const givenUp = [...lines.filter(goesAlong), ...seats.givenUp, ...extras.givenUp];
  const added = [
    ...fares.flatMap((fare, way) => (way + 1 === moved ? fareCharges(fare, moved, passengers) : [])),
    ...(wanted.policy ? newInsurance(wanted.policy, reservation, fares) : []),
    ...seats.added.map((seat) => serviceCharge('SA', seat)),
    ...extras.added.map((extra) => serviceCharge('SR', extra)),
  ];
  for (const line of [...givenUp, ...added]) checkOpen(line, reservation, now);
  const after = [...lines.filter((line) => !givenUp.includes(line)), ...added];
  checkBags(after.filter(({ code }) => code === 'SR'));

  // What was paid for the old flight counts for what comes in its place, but not for the fee, and nothing is paid back.
  const owedFees = linesOf(reservation, 'MD').filter(({ paidBy }) => !paidBy);
  const open = sumOf(after, currency) - sumOf(owedFees, currency) - receivedOf(reservation);
  const lost = feeCharge('NR', -open, currency, { journey: givenUp[0]?.journey });
  const fees = moved ? changeFees(reservation, moved) : [];
  return {
    fares,
    lines: [...after, ...lost, ...fees],
    due: Math.max(0, open) + sumOf([...owedFees, ...fees], currency),
  };
}

/** Changes and pays at once. A refusal leaves everything as it was. */
export function change(
  reservation: Reservation,
  wanted: Wanted,
  transactions: readonly RequestedPayment[],
  state: SandboxState,
  now: number,
): Booked {
  const { fares, lines, due } = priceChange(reservation, wanted, now);
  const currency = currencyOf(reservation);
  const travellers = reservation.passengers.length;

  return allOrNothing(state, () => {
    for (const [way, fare] of fares.entries()) {
      const before = reservation.fares[way];
      if (!before || before === fare) continue;
      sellSeats(before, -travellers, state.soldSeats);
      checkSeatsLeft(fare, travellers, state);
      sellSeats(fare, travellers, state.soldSeats);
    }
    releaseSelections(linesOf(reservation, 'SA').map(seatKeyOf), state.assignedSeats);
    assignSelections(lines.filter(({ code }) => code === 'SA').map(seatKeyOf), state.assignedSeats);

    // Whoever sends a request again because its answer was lost has paid already. Whoever sends no payment pays outside.
    const paying = due > 0 ? transactions : [];
    const bill = { total: due, currency, mayStayOpen: paying.length === 0 };
    const { payments, fee, silent } = settle(paying, bill, state, now);
    reservation.fares = fares;
    setLines(reservation, [...lines, ...feeLines(reservation, fee)]);
    receive(reservation, payments);
    return { reservation, silent };
  });
}

/** Whether it is too late for a change: each fare says until when before departure it can be changed. */
export const isChangeOver = ({ itinerary, family }: Fare, now: number): boolean =>
  itinerary[0].departure - family.change.hours * hour <= now;

/** The number of the journey that really gets another flight or fare, and all fares afterwards. */
function moveFlight(
  { fares, cancelledJourneys }: Reservation,
  flight: Wanted['flight'],
  now: number,
): { fares: Fares; moved?: number } {
  const before = flight && fares[flight.journey - 1];
  if (!before || bookingKeyOf(before) === bookingKeyOf(flight.fare)) return { fares };
  const { journey: moved, fare } = flight;
  if (fare.currency !== before.currency) throw new Refusal(400, 'The fare has another currency.');
  if (isChangeOver(before, now)) throw new Refusal(400, 'Journeyisexpired');
  checkOnSale(fare, now);
  const [first, ...others] = fares.map((one, way) => (way + 1 === moved ? fare : one));
  const after: Fares = [first ?? fare, ...others];
  // Flights that have been flown are in order.
  checkOrder(
    after.filter(
      (one, way) => one === fare || (one.itinerary[0].departure > now && !cancelledJourneys.has(way + 1)),
    ),
    now,
  );
  return { fares: after, moved };
}

/**
 * The lines of a kind after the choice. Those that are still wanted stay the same ones, so that each keeps its key and its
 * price.
 */
function select(
  code: 'SA' | 'SR',
  lines: readonly Line[],
  selection?: Selection,
): { givenUp: Line[]; added: Choice[] } {
  if (!selection) return { givenUp: [], added: [] };
  const left = lines.filter((line) => line.code === code);
  const take = (choice: Selection['wanted'][number]): Line[] => {
    const same = left.filter((line) => isSame(line, choice));
    const line = same.find(({ key }) => key === choice.key) ?? same[0];
    return line ? left.splice(left.indexOf(line), 1) : [];
  };
  const added = selection.wanted.filter((choice) => take(choice).length === 0);
  return { givenUp: selection.before ? selection.before.flatMap(take) : left, added };
}

const isSame = (line: Line, { passenger, journey, service }: Choice) =>
  line.passenger === passenger && line.journey === journey && line.service === service;

function newInsurance(policy: string, { passengers, lines }: Reservation, fares: Fares): Charge[] {
  const isInsured = lines.some(({ code }) => code === 'IN');
  if (isInsured) return [];
  const charges = insuranceCharges(policy, fares, passengers);
  if (charges.length === 0 || findInsuredTrip(policy)?.travellers !== passengers.length) {
    throw new Refusal(400, 'The insurance was offered for another trip.');
  }
  return charges;
}

/** Refuses what is bought or given up for a flight that is cancelled, has left, or is checked in for. */
function checkOpen(line: Charge, reservation: Reservation, now: number): void {
  const { fares, cancelledJourneys } = reservation;
  if (cancelledJourneys.has(line.journey)) throw new Refusal(409, 'This flight is cancelled.');
  const departure = fares[line.journey - 1]?.itinerary[0].departure ?? 0;
  if (departure <= now) throw new Refusal(400, 'Journeyisexpired');
  if (isCheckedIn(reservation, line)) throw new Refusal(409, 'Somebody is checked in for this flight.');
}

/** The fees for a change: each traveller pays what the terms of the old fare say. */
function changeFees({ fares, passengers }: Reservation, journey: number): Charge[] {
  const before = fares[journey - 1];
  if (!before) return [];
  const fee = fromDollars(before.family.change.dollars, before.currency);
  return passengers.flatMap((_, position) =>
    feeCharge('MD', fee, before.currency, { passenger: position + 1, journey }),
  );
}
