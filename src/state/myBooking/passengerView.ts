/*
 * Builds the view of each passenger of a reservation: personal details, seats, extras, segments
 * without a seat, and prices. For each passenger, what they hold is first gathered journey by
 * journey, and all lists of the view are then drawn from that one result. The traveller's current
 * choices serve only to fill in charges that the reservation itself doesn't give. Journeys must
 * already be views, as their index, direction and charges are used here. Passengers are handled in
 * order, because the number of each depends on those before.
 */
import { groupBy, sumBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { exact } from '@/core/money';
import { numberAsGiven } from '@/core/records/flights';
import type { AncillaryPurchase, ReservationPassenger, SeatSelection } from '@/core/records/reservation';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { getAdditionalFromList, getSeatNames } from '../service/choiceTexts';
import type { SeatChoice, ServiceState } from '../service/types';
import { isSameItem } from '../trip/wishes';
import { fliesOn, notCheckedIn } from './allowance';
import { passengerPriceSections } from './passengerPrices';
import type {
  HeldAncillary,
  JourneyView,
  PassengerPriceBreakdown,
  ReservationPassengerView,
  ReservationView,
  SegmentView,
  SegmentWithoutSeat,
} from './types';

/** What the traveller has chosen just now: it knows the price of what a reservation only just holds. */
export type ChosenServices = Pick<ServiceState, 'seatsChoose' | 'chooseAncillary'>;

/** The reservation's view before its passengers have become views, too. */
export type ReservationForPassengers = Pick<
  ReservationView,
  'journeys' | 'passengerLegDetails' | 'isMultiCityBooking'
> & { passengers: ReservationPassenger[] };

type Direction = SegmentWithoutSeat['type'];

/** The traveller and the way that a service is for, both counted from 1. */
interface Place {
  passenger: number;
  journey: number;
}

/**
 * Undefined for a code that the app doesn't list; the passenger then gets an empty key and icon
 * further down.
 */
const typeOf = ({ passengerTypeCode }: Pick<ReservationPassenger, 'passengerTypeCode'>) =>
  App.passengerTypeCodes.find(({ code }) => code === passengerTypeCode.code);

/**
 * Replaces the full legs by short ones with airport codes only. Airline and flight number come
 * from the segment, so all its legs carry the same ones.
 */
const toSeatSegment = ({ legs, ...segment }: SegmentView): Omit<SegmentWithoutSeat, 'type'> => ({
  ...segment,
  legs: legs.map(({ departure, arrival }) => ({
    airlineCode: segment.airlineCode.code,
    flightNumber: numberAsGiven(segment.flight),
    departureAirport: departure.airport.code,
    arrivalAirport: arrival.airport.code,
  })),
});

function toSeatChoice(
  selection: SeatSelection,
  { segments }: JourneyView,
  place: Place,
  chosen: readonly SeatChoice[],
): SeatChoice {
  const { segment, selectionKey, seatMapCell, seatCharges } = selection;
  // A segment that the journey doesn't have gives -1. Its index then becomes 0, outside the count
  // from 1, and the selection's own segment stands in for the detailed one. The second segment of
  // a journey, at position 1, gets index 2.
  const position = segments.findIndex(({ key }) => key === segment.key);
  const flown = segments[position];
  // The reservation's own first charge wins. Only if it has none is the charge taken from the
  // current choice with the same selection key, and it stays undefined if there is no such choice
  // either.
  return {
    seatName: `${seatMapCell.rowIdentifier}-${seatMapCell.seatIdentifier}`,
    segment: { ...segment, index: position + 1 },
    segmentInfo: flown ? toSeatSegment(flown) : segment,
    passenger: { ...selection.passenger, index: place.passenger },
    journey: { ...selection.journey, index: place.journey },
    selectionKey,
    seatKey: selection.key,
    seatCharges: seatCharges[0] ?? chosen.find((seat) => seat.selectionKey === selectionKey)?.seatCharges,
  };
}

function toHeldAncillary(
  purchase: AncillaryPurchase,
  place: Place,
  { chooseAncillary }: ChosenServices,
): HeldAncillary {
  const { ancillaryItem, ancillaryCharges = [] } = purchase;
  // Choices are kept by category name, so only those of the purchase's own category are compared.
  // A category without choices gives undefined.
  const chosen = chooseAncillary[ancillaryItem.ancillaryCategory.name]?.find((choice) =>
    isSameItem(choice, purchase),
  );
  // The single charge follows the same rule as for seats: the reservation's first charge, or else
  // that of the matching choice. The list of charges is empty rather than missing, so readers
  // needn't check for it.
  return {
    ...purchase,
    ancillaryKey: purchase.key,
    ancillaryCharges,
    ancillaryCharge: ancillaryCharges[0] ?? chosen?.ancillaryCharge,
    passenger: { ...purchase.passenger, index: place.passenger },
    journey: { ...purchase.journey, index: place.journey },
  };
}

/** What one passenger holds on one journey. */
function toHeldServices(
  { key }: ReservationPassenger,
  journey: JourneyView,
  place: Place,
  direction: Direction,
  services: ChosenServices,
) {
  // Journeys hold the seats and extras of all passengers together; the passenger key sorts out
  // whose they are.
  const isOwn = ({ passenger }: SeatSelection | AncillaryPurchase) => passenger.key === key;
  const seats = journey.seatSelections
    .filter(isOwn)
    .map((selection) => toSeatChoice(selection, journey, place, services.seatsChoose[direction]));
  const purchases = journey.ancillaryPurchases
    .filter(isOwn)
    .map((purchase) => toHeldAncillary(purchase, place, services));
  // Compared by segment key: on a journey with segments A and B and a seat on A alone, only B is
  // listed here, marked with the direction.
  const withoutSeat = journey.segments
    .filter((segment) => !seats.some((seat) => seat.segment?.key === segment.key))
    .map((segment) => ({ ...toSeatSegment(segment), type: direction }));
  const byCategory = groupBy(purchases, ({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name);
  return { journey, direction, seats, purchases, byCategory, withoutSeat };
}

type HeldServices = ReturnType<typeof toHeldServices>;

/** What a passenger has on a way, for one line of their card. Without an origin the way isn't theirs. */
function toTripLine({ journey, byCategory, seats }: HeldServices, isTheirs: boolean) {
  // A category in which nothing is held is missing from the groups, so the text helper is handed
  // undefined for it.
  const { Baggage, Meal } = App.keyNameAncillary;
  return {
    from: isTheirs ? journey.from.code : '',
    come: journey.to.code,
    luggage: getAdditionalFromList(byCategory[Baggage], Baggage),
    seat: getSeatNames(seats),
    dish: getAdditionalFromList(byCategory[Meal], Meal),
  };
}

function toPriceBreakdown(
  { journey, purchases }: HeldServices,
  payers: readonly string[],
  name: string,
): PassengerPriceBreakdown {
  // The total is the sum of the section totals, which include tax. It is rounded once more, as
  // adding decimal numbers can leave tiny remainders.
  const sections = passengerPriceSections(journey, payers, purchases);
  const totalTrip = exact(sumBy(sections, ({ totalService }) => totalService));
  const { from, to } = journey;
  return {
    name,
    data: { from: from.code, to: to.code, data: sections, totalTrip },
  };
}

function toPassengerView(
  passenger: ReservationPassenger,
  index: number,
  { journeys, isMultiCityBooking }: ReservationForPassengers,
  services: ChosenServices,
): ReservationPassengerView {
  const { key: passengerKey, reservationProfile: profile, advancePassengerInformation, infants } = passenger;
  // Only the first infant is named in the title and gives the lap type, whereas the payers below
  // take in the keys of all infants.
  const [infant] = infants;
  const type = typeOf(passenger);
  const key = type?.key ?? '';
  const fullName = createFullName(profile.firstName, profile.middleName, profile.lastName);
  const { firstName, middleName, lastName } = infant?.reservationProfile ?? {};
  const infantName = createFullName(firstName, middleName, lastName);
  // With an infant called Bo Tran this adds " + ", the word for infants, and ": Bo Tran". An
  // infant without a name leaves just the word, without a colon, because empty parts are filtered
  // out first.
  const companions = infant ? ` + ${[translate('infants'), infantName].filter(Boolean).join(': ')}` : '';
  const title = `${translate(type?.label)}: ${fullName}${companions}`;
  // An infant's charges may be booked under its own key, so that key pays along with the
  // passenger's. An infant without a key adds nothing to the list.
  const payers = [passengerKey, ...infants.flatMap((carried) => carried.key ?? [])];

  // One entry for each journey, in the order of the journeys. Whatever isn't a departure counts as
  // a return, so on a trip of several cities more than one journey can share that direction.
  const held = journeys.map((journey) =>
    toHeldServices(
      passenger,
      journey,
      { passenger: index, journey: journey.index },
      journey.isDeparture ? 'departure' : 'return',
      services,
    ),
  );
  const heldOn = (direction: Direction) => held.filter((services) => services.direction === direction);
  // The callback gets all journeys of a direction, or an empty list where there is none. It must
  // therefore cope with nothing, as on a one-way trip.
  const byDirection = <T>(pick: (services: HeldServices[]) => T) => ({
    departure: pick(heldOn('departure')),
    return: pick(heldOn('return')),
  });

  // With several journeys in one direction, the selected extras are those of the last one only,
  // while seats and segments without a seat are joined from all. If the second and third journeys
  // are both returns, the extras come from the third and the seats from both. The lists for
  // several cities keep one entry for each journey instead.
  return {
    key,
    passengerKey,
    reservationOwner: passenger.reservationOwner,
    advancePassengerInformation: advancePassengerInformation
      ? { ...advancePassengerInformation, dataKey: advancePassengerInformation.key, key, passengerKey }
      : null,
    title: profile.title,
    gender: profile.gender,
    surName: profile.lastName,
    middleName: profile.middleName,
    name: profile.firstName,
    birthday: profile.birthDate,
    lap: infant && typeOf(infant)?.key,
    email: profile.personalContactInformation?.email,
    phoneNumber: profile.personalContactInformation?.phoneNumber,
    mobileNumber: profile.personalContactInformation?.mobileNumber,
    addressLine: profile.address?.address1,
    nationality: profile.address?.location?.country,
    province: profile.address?.location?.province,
    postalCode: profile.address?.postalCode,
    cityAddress: profile.address?.city,
    reservationProfile: profile,
    infoTrip: {
      passengerKey,
      title,
      icon: type?.iconName ?? '',
      trip: held
        .filter(({ journey }) => !journey.isJourneyCancelled)
        .map((services) => toTripLine(services, fliesOn(services.journey, passenger, journeys))),
    },
    selectedAncillary: byDirection((services) => services.at(-1)?.byCategory ?? {}),
    seatChoose: byDirection((services) => services.flatMap(({ seats }) => seats)),
    segmentNotSeat: byDirection((services) => services.flatMap(({ withoutSeat }) => withoutSeat)),
    dataDetail: held.map((services) => toPriceBreakdown(services, payers, title)),
    multiCityBookingSelectedAncillaries: isMultiCityBooking ? held.map(({ byCategory }) => byCategory) : [],
    multiCityBookingSelectedSeats: held.map(({ seats }) => seats),
  };
}

export function mapReservationPassengers(
  reservation: ReservationForPassengers,
  services: ChosenServices,
): ReservationPassengerView[] {
  const { passengers, journeys, passengerLegDetails } = reservation;
  // The service screens count only those who aren't checked in.
  let index = 1;
  // The index moves on only after the view is built, by as many as are still not checked in on it:
  // one or none. If the first of three passengers is checked in already, the three get 1, 1 and 2.
  // This relies on map going through the passengers in order.
  return passengers.map((passenger) => {
    const view = toPassengerView(passenger, index, reservation, services);
    index += notCheckedIn({ journeys, passengers: [view], passengerLegDetails }).length;
    return view;
  });
}
