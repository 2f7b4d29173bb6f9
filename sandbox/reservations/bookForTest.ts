import { partition } from 'es-toolkit';
import { bookingKeyOf, type Fare } from '../flights/bookingKey';
import { addDays, daysBetween, wallTime } from '../flights/days';
import { checkInWindow } from '../flights/deadlines';
import { fareFamilies } from '../flights/fareFamilies';
import { itinerariesOn } from '../flights/itineraries';
import { defaultCurrency, toAmount } from '../flights/money';
import { type PassengerType, passengerTypeCodes } from '../flights/passengers';
import { findRoute } from '../flights/routes';
import { seatsLeft } from '../flights/seatsLeft';
import { processingFee } from '../payment/fees';
import { endReviews } from '../payment/reviews';
import { Refusal } from '../refusal';
import { isOnlyBag, offersFor } from '../services/extraOptions';
import { isFreeBag } from '../services/extras';
import { insuranceQuote } from '../services/insurance';
import { seatMaps } from '../services/seatMaps';
import { findSeatSelection } from '../services/seatSelections';
import { seatsOf } from '../services/seats';
import { assignSeat } from '../services/takenSeats';
import type { SandboxState } from '../state';
import { book } from './book';
import type { BookingRequest, RequestedPassenger } from './bookingRequest';
import { chargesFor, sumOf } from './charges';
import { cancel, cancelJourney, endHolds, type GateHabits, type Reservation } from './reservation';
import { readTrip } from './trip';

export interface BookingWish {
  /** The airports in turn: "DAD-SGN" is one way, "DAD-SGN-DAD" there and back, and so on. */
  route?: string;
  /** In how many days each journey begins; what began before today has been flown. */
  days?: readonly number[];
  /** The types of the passengers, whose names follow from their place in this list. */
  passengers?: readonly PassengerType[];
  /** First names in place of the usual ones. */
  names?: readonly string[];
  fare?: string;
  currency?: string;
  /** Whether everybody has a seat on every flight, or only the first so many. */
  seats?: boolean | number;
  /** Keys of extras, "bag-20", that everybody has on every journey that offers them. */
  extras?: readonly string[];
  insured?: boolean;
  status?: 'paid' | 'held' | 'expired' | 'cancelled';
  /** Journeys that the traveller has cancelled since, while others stay; counted from 1. */
  givenUp?: readonly number[];
  /** Passengers who are checked in for the first journey to come, counted from 1. */
  checkedIn?: readonly number[];
  /** Passengers whose papers are looked at first: they get the code for the gate at the desk. Counted from 1. */
  atDesk?: readonly number[];
  /** How the departure system goes about it. */
  gate?: GateHabits;
  /** Whether each journey has a change of aircraft. */
  connecting?: boolean;
  /** Whether everybody has given a passport, which flights abroad ask for at check-in, or only the first so many. */
  documents?: boolean | number;
  /** Whether these are the last seats on board: whoever hasn't got one by now can't be checked in. */
  full?: boolean;
  /** The log-on name of an account. */
  owner?: string;
  /** The IATA number of a travel agency. */
  agency?: string;
  restricted?: boolean;
}

const hour = 3_600_000;
const day = 24 * hour;
const homeCountry = { code: 'VNM', name: 'Vietnam' };
const people = ['Lan', 'Minh', 'Mai', 'Nam', 'Thu', 'Long', 'Hoa', 'Duc', 'Yen'];
const ageInDays: Record<PassengerType, number> = { adult: 12_500, child: 3000, infant: 300 };

/**
 * Makes a booking at once that would take a traveller minutes, in the ordinary way and by the ordinary rules.
 * What lies behind a booking, such as a flight or a missed payment, really happened: it was made earlier.
 */
export function bookForTest(wish: BookingWish, state: SandboxState, now: number): Reservation {
  const { status = 'paid', currency = defaultCurrency } = wish;
  const fares = chooseFares(wish, currency, state, now);
  const [first] = fares;
  const hasFlown = first !== undefined && first.itinerary[0].departure <= now;
  const createdAt = hasFlown ? first.itinerary[0].departure - 30 * day : now;
  const isOpen = status === 'held' || status === 'expired';
  const request = requestFor(wish, fares, state, now);
  const { reservation } = book(
    isOpen ? { ...request, typePayment: 'pay_later' } : withPayment(request, currency),
    state,
    status === 'expired' ? createdAt - 25 * hour : createdAt,
  );
  endReviews({ ...state, reservations: [reservation] }, now, Infinity);

  const { owner, agency, restricted: isRestricted, atDesk, gate } = wish;
  Object.assign(reservation, { owner, agency, isRestricted, atDesk, gate });
  const next = fares.findIndex(({ itinerary }) => itinerary[0].departure > now);
  const everybody = reservation.passengers.map((_, position) => position + 1);
  reservation.checkIns = fares.flatMap(({ itinerary }, way) => {
    const flew = itinerary[0].departure <= now ? everybody : [];
    const boarding = way === next ? (wish.checkedIn ?? []) : flew;
    return boarding.map((passenger) => ({ passenger, journey: way + 1, time: 0 }));
  });
  for (const journey of wish.givenUp ?? []) cancelJourney(reservation, journey, state);
  if (wish.full) fillUp(fares, state);
  if (status === 'cancelled') cancel(reservation, 'Cancelled by the traveller', state, now);
  endHolds(state, now);
  // The booking is to look as if it had been there all along.
  state.past = [];
  reservation.payments = reservation.payments.map((payment) => ({ ...payment, receivedAt: 0 }));
  return reservation;
}

/** Lets others take all the seats that are left. */
function fillUp(fares: readonly Fare[], { assignedSeats }: SandboxState): void {
  for (const flight of fares.flatMap(({ itinerary }) => itinerary)) {
    for (const { name } of seatsOf(flight.aircraft)) assignSeat(flight, name, assignedSeats);
  }
}

/** Chooses for each journey the first flight that still has room, on the day or soon after it. */
function chooseFares(
  { route = 'DAD-SGN', days = [], passengers = ['adult'], fare = 'Plus', connecting }: BookingWish,
  currency: string,
  { soldSeats }: SandboxState,
  now: number,
): Fare[] {
  const family = fareFamilies.find(({ identifier }) => identifier === fare);
  if (!family) throw new Refusal(400, `There is no fare "${fare}".`);
  const airports = route.split('-');
  const seated = passengers.filter((type) => type !== 'infant').length;
  let earliest = 0;
  let usually = 10;
  return airports.slice(1).map((to, way) => {
    const found = findRoute(`${airports[way]}-${to}`);
    if (!found) throw new Refusal(400, `Nobody flies from ${airports[way]} to ${to}.`);
    const inDays = days[way] ?? usually;
    usually = inDays + 5;
    if (inDays >= 0) earliest = Math.max(earliest, now + checkInWindow.closes * hour);
    const begin = addDays(wallTime(now, found.from.timeZone).slice(0, 10), inDays);
    const itinerary = daysBetween(begin, addDays(begin, 6))
      .flatMap((date) => itinerariesOn(found, date))
      .filter(({ length }) => !connecting || length > 1)
      .find((one) => one[0].departure > earliest && seatsLeft(one, family, soldSeats) >= seated);
    if (!itinerary) throw new Refusal(409, 'The fare is sold out.');
    earliest = (itinerary.at(-1) ?? itinerary[0]).arrival;
    return { itinerary, family, currency };
  });
}

/** Whether something holds for everybody, or for the first so many. */
const isAmong = (wish: boolean | number | undefined, position: number) =>
  wish === true || position < Number(wish ?? 0);

function requestFor(
  {
    passengers: types = ['adult'],
    names = people,
    seats,
    extras = [],
    insured,
    owner,
    documents,
  }: BookingWish,
  fares: readonly Fare[],
  { assignedSeats }: SandboxState,
  now: number,
): BookingRequest {
  const everybody = types.map((type, position) => {
    const one = person(type, names[position] ?? `Lan ${position}`, position, now, owner);
    return isAmong(documents, position)
      ? { ...one, advancePassengerInformation: { documents: [passport(one, position, now)] } }
      : one;
  });
  const infants = everybody.filter((_, position) => types[position] === 'infant');
  const adults = everybody.filter((_, position) => types[position] === 'adult');
  const passengers = everybody
    .filter((one) => !infants.includes(one))
    .map((one) => {
      const infant = infants[adults.indexOf(one)];
      return infant ? { ...one, infants: [infant] } : one;
    });
  const places = fares.flatMap((fare, way) =>
    passengers.map((_, position) => ({
      fare,
      position,
      place: { passenger: { index: position + 1 }, journey: { index: way + 1 } },
    })),
  );
  const policy = insured && insuranceQuote(passengers.length, fares.map(bookingKeyOf));
  return {
    bookingInformation: {
      contactInformation: {
        name: 'Tran, Lan',
        ...everybody[0]?.reservationProfile.personalContactInformation,
        language: { code: 'en' },
      },
    },
    passengers,
    journeys: fares.map((fare) => ({
      passengerJourneyDetails: passengers.map(() => ({ bookingKey: bookingKeyOf(fare) })),
    })),
    SeatSelections: places.flatMap(({ fare, position, place }) =>
      isAmong(seats, position)
        ? seatMaps(fare, assignedSeats).flatMap(({ seatOptions }) => {
            const free = seatOptions.filter(
              ({ selectionKey, selectionValidity }) =>
                selectionValidity.available &&
                // Children can't sit there.
                !(types.includes('child') && findSeatSelection(selectionKey)?.seat.kind === 'exit'),
            );
            const seat = free[position];
            return seat ? [{ ...place, selectionKey: seat.selectionKey }] : [];
          })
        : [],
    ),
    AncillaryPurchases: places.flatMap(({ fare, place }) => {
      const [wanted, others] = partition(offersFor(fare), ({ extra }) => extras.includes(extra.key));
      const free = wanted.some(isOnlyBag) ? [] : others.filter(({ extra }) => isFreeBag(extra));
      return [...free, ...wanted].map(({ purchaseKey }) => ({ ...place, purchaseKey }));
    }),
    insurancePolicies: policy ? [{ purchaseKey: policy.purchaseKey }] : [],
    paymentTransactions: [],
  };
}

function person(
  type: PassengerType,
  firstName: string,
  position: number,
  now: number,
  email = 'lan@marenne.example',
) {
  return {
    passengerTypeCode: { code: passengerTypeCodes[type] },
    reservationProfile: {
      title: type === 'adult' ? ['Ms', 'Mr'][position % 2] : ['Miss', 'Master'][position % 2],
      gender: ['FEMALE', 'MALE'][position % 2],
      firstName,
      lastName: 'Tran',
      birthDate: addDays(new Date(now).toISOString().slice(0, 10), -ageInDays[type]),
      nationCountry: homeCountry,
      personalContactInformation: { email, phoneNumber: '+84905550120', mobileNumber: '+84905550120' },
      address: {
        address1: '120 Bach Dang',
        city: 'Da Nang',
        postalCode: '550000',
        location: { country: homeCountry },
      },
    },
  } satisfies RequestedPassenger;
}

function passport({ reservationProfile }: ReturnType<typeof person>, position: number, now: number) {
  return {
    documentType: { code: 'P', name: 'Passport' },
    documentInformation: {
      firstName: reservationProfile.firstName,
      lastName: reservationProfile.lastName,
      birthDate: reservationProfile.birthDate,
      number: `C${4_120_345 + position}`,
      expiryDate: addDays(new Date(now).toISOString().slice(0, 10), 1500),
      nationCountry: homeCountry,
      issuingCountry: homeCountry,
      issuingCity: 'Da Nang',
    },
  };
}

function withPayment(request: BookingRequest, currency: string): BookingRequest {
  const total = sumOf(chargesFor(readTrip(request)), currency);
  const creditCard = {
    number: '4111111111111111',
    expiryMonth: 12,
    expiryYear: 99,
    verificationNumber: '123',
  };
  const totalAmount = toAmount(total + processingFee('VI', total), currency);
  return {
    ...request,
    paymentTransactions: [
      {
        paymentMethod: { key: 'payment-method-vi', identifier: 'VI', description: 'Visa' },
        paymentMethodCriteria: { creditCard },
        currencyAmounts: [{ totalAmount }],
      },
    ],
  };
}
