import { partition, pick } from 'es-toolkit';
import type { AncillaryOption, SeatCell } from '@/core/records/services';
import { amountOf } from '../booking/prices';
import { isInfant } from '../isInfant';
import { getChosenSeatTitle } from './choiceTexts';
import type { AncillaryChoice, AncillaryGroups, ChosenSeatSegment, SeatChoice, SeatsByTrip } from './types';

// --- Making choices ---

type Keyed = { key: string } | null | undefined;

interface ChosenTrip {
  trip: keyof SeatsByTrip;
  departureFlight?: Keyed;
  arrivalFlight?: Keyed;
  /** On a multi-city trip the journey's index, from 1, and the journeys of a managed reservation. */
  journeyIndex?: number;
  multiCityBookingFlights?: Keyed[];
  /** Whether services are added to a reservation, whose journeys have keys; those of a new booking have none yet. */
  isMoreAncillary?: boolean;
  /** The journey that is being changed, if any; it wins over the trip. */
  journeyChooseEdit?: { index: number; key?: string } | null;
}

/** The journey that a service is chosen for. */
export function getChosenJourney(chosen: ChosenTrip): AncillaryChoice['journey'] {
  const { trip, journeyIndex, multiCityBookingFlights, journeyChooseEdit } = chosen;
  if (journeyChooseEdit?.key) return { index: journeyChooseEdit.index, key: journeyChooseEdit.key };

  const isOutbound = trip === 'departure';
  const flightOfTrip = isOutbound ? chosen.departureFlight : chosen.arrivalFlight;
  const flight =
    multiCityBookingFlights && journeyIndex ? multiCityBookingFlights[journeyIndex - 1] : flightOfTrip;
  return {
    index: journeyIndex ?? (isOutbound ? 1 : 2),
    key: chosen.isMoreAncillary ? flight?.key : undefined,
  };
}

type OfferedItem = Omit<AncillaryOption, 'ancillaryCharges'> &
  Partial<Pick<AncillaryChoice, 'ancillaryCharges' | 'ancillaryCharge'>>;

/** One chosen unit of an offered item. `position` is the passenger's, from 0. */
export function createItem(
  item: OfferedItem,
  passenger: { position: number; passengerKey?: string },
  journey: AncillaryChoice['journey'],
): AncillaryChoice {
  const { ancillaryCharge, ancillaryCharges = ancillaryCharge ? [ancillaryCharge] : [] } = item;
  return {
    passenger: { index: passenger.position + 1, key: passenger.passengerKey },
    key: item.key,
    purchaseKey: item.purchaseKey,
    ancillaryItem: item.ancillaryItem,
    ancillaryCharges,
    ancillaryCharge: ancillaryCharges[0],
    journey,
    requirementLocation: item.requirementLocation,
    ownFlight: item.ownFlight,
    ownAirport: item.ownAirport,
  };
}

interface ChosenPlace {
  trip: keyof SeatsByTrip;
  passenger: SeatChoice['passenger'];
  /** The flight's place on the journey, from 1. */
  segment: number;
  segmentInfo?: ChosenSeatSegment;
  /** The journey, where the side doesn't tell: of a trip with several flights each is one way out. */
  journey?: SeatChoice['journey'];
  /** Key of the seat map. */
  mapKey?: string;
}

/** One passenger's seat on one flight. */
export const createSeatChoice = (seat: SeatCell, place: ChosenPlace): SeatChoice => ({
  key: place.mapKey ?? '',
  seatName: seat.seatName,
  selectionKey: seat.selectionKey,
  seatCharges: seat.seatCharges[0],
  nameCategory: getChosenSeatTitle(seat).noNameSeat,
  passengerKey: place.passenger.key ?? '',
  passenger: place.passenger,
  journey: place.journey ?? { index: place.trip === 'departure' ? 1 : 2 },
  segmentInfo: place.segmentInfo,
  // A flight that isn't booked yet only has the key of its search, by which it can't be found.
  segment: { index: place.segment, ...(place.segmentInfo?.legs && pick(place.segmentInfo, ['key', 'legs'])) },
});

/** Whether an item isn't sold out. Whoever chooses one that is can't book. */
export const isLeft = ({ purchaseApplicability }: Pick<AncillaryOption, 'purchaseApplicability'>) =>
  purchaseApplicability?.available !== false;

/** The passengers without the infants, who travel on a lap and have neither a seat nor services. */
export const filterInfantPass = <Passenger extends { key: string }>(passengers: readonly Passenger[]) =>
  passengers.filter((passenger) => !isInfant(passenger));

/** The items of a kind that cost nothing. */
export const getFreeAncillaryData = ({ categories }: AncillaryGroups, kind: string): AncillaryOption[] =>
  (categories[kind] ?? []).filter(({ ancillaryCharges }) => amountOf(ancillaryCharges[0]) === 0);

/** Every free item for everybody who can have one. */
export const createFreeAncillaryForAllPass = (
  freeItems: readonly AncillaryOption[],
  journey: AncillaryChoice['journey'],
  passengers: readonly { key: string; passengerKey?: string }[] = [],
): AncillaryChoice[] =>
  filterInfantPass(passengers).flatMap(({ passengerKey }, position) =>
    freeItems.map((item) => createItem(item, { position, passengerKey }, journey)),
  );

// --- Choices that passengers of a reservation hold ---

type ByKind<Choice> = Record<string, Choice[]>;

function joinKinds<Choice>(records: readonly ByKind<Choice>[]): ByKind<Choice> {
  const joined: ByKind<Choice> = {};
  for (const [kind, choices] of records.flatMap((record) => Object.entries(record))) {
    joined[kind] = [...(joined[kind] ?? []), ...choices];
  }
  return joined;
}

/** What all passengers together hold, in the form in which the service slice keeps choices. */
export const getSeatAncillaryChooseFromPassengers = <Choice>(
  passengers: readonly {
    selectedAncillary: { departure: ByKind<Choice>; return: ByKind<Choice> };
    seatChoose: SeatsByTrip;
  }[],
) => ({
  chooseAncillary: joinKinds(
    passengers.flatMap(({ selectedAncillary }) => [selectedAncillary.departure, selectedAncillary.return]),
  ),
  seatsChoose: {
    departure: passengers.flatMap(({ seatChoose }) => seatChoose.departure),
    return: passengers.flatMap(({ seatChoose }) => seatChoose.return),
  },
});

/**
 * What all passengers of a multi-city trip together hold, in the form in which the service slice keeps choices; seats by
 * journey position.
 */
export function getMultiCityChoicesFromPassengers<Choice, Seat>(
  passengers: readonly {
    multiCityBookingSelectedAncillaries: ByKind<Choice>[];
    multiCityBookingSelectedSeats: Seat[][];
  }[],
) {
  const journeys = Math.max(
    0,
    ...passengers.map(({ multiCityBookingSelectedSeats }) => multiCityBookingSelectedSeats.length),
  );
  return {
    chooseAncillary: joinKinds(
      passengers.flatMap(({ multiCityBookingSelectedAncillaries }) => multiCityBookingSelectedAncillaries),
    ),
    seatsChoose: Array.from({ length: journeys }, (_, journey) =>
      passengers.flatMap(({ multiCityBookingSelectedSeats }) => multiCityBookingSelectedSeats[journey] ?? []),
    ),
  };
}

interface HoldsServices {
  selectedAncillary: { departure: ByKind<unknown>; return: ByKind<unknown> };
}

/** Whether anybody holds a service of the kind, by journey. */
export const getShowAncillaryStatusFromPass = (passengers: readonly HoldsServices[], kind: string) => ({
  departureCheck: passengers.some(({ selectedAncillary }) => selectedAncillary.departure[kind]?.length),
  returnCheck: passengers.some(({ selectedAncillary }) => selectedAncillary.return[kind]?.length),
});

/** Whether everybody has a seat on every flight, by journey. */
export const getShowSeatStatusFromPass = (
  passengers: readonly { segmentNotSeat: { departure: unknown[]; return: unknown[] } }[],
) => ({
  departureCheck: passengers.every(({ segmentNotSeat }) => !segmentNotSeat.departure.length),
  returnCheck: passengers.every(({ segmentNotSeat }) => !segmentNotSeat.return.length),
});

// --- Sorting choices ---

/** Outbound choices, then those of the return journey. */
export const partitionDataService = (choices: readonly AncillaryChoice[] = []) =>
  partition(choices, ({ journey }) => journey.index !== 2);

// --- Sums ---

type AmountField = Parameters<typeof amountOf>[1];

export const calcTotalAncillaryChoose = (
  choices: readonly Pick<AncillaryChoice, 'ancillaryCharge'>[],
  field: AmountField = 'baseAmount',
) => choices.reduce((total, { ancillaryCharge }) => total + amountOf(ancillaryCharge, field), 0);

export const calcTotalSeatsChoose = (
  seats: readonly SeatsByTrip['departure'][number][],
  field: AmountField = 'baseAmount',
) => seats.reduce((total, { seatCharges }) => total + amountOf(seatCharges, field), 0);
