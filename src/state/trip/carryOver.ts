import { mapValues } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import type { SeatCell, SeatMapGrid } from '@/app/core/records/services';
import { amountOf } from '../booking/prices';
import { reduceFlightToSegments } from '../booking/segments';
import type { SelectedFlight } from '../booking/types';
import type { JourneyView, ReservationPassengerView, ReservationView } from '../myBooking/types';
import { findFreeLuggage } from '../service/ancillaryGroups';
import { createFreeAncillaryForAllPass, getMultiCityChoicesFromPassengers } from '../service/choices';
import type {
  AncillaryChoice,
  AncillaryGroups,
  NewFlightOffer,
  SeatChoice,
  SeatMapsByFlight,
  Services,
} from '../service/types';
import { isSameItem } from './wishes';

/** What everybody holds on the journey that is given up. */
export function heldOn(
  { index, isDeparture }: Pick<JourneyView, 'index' | 'isDeparture'>,
  { passengers, isMultiCityBooking }: Pick<ReservationView, 'passengers' | 'isMultiCityBooking'>,
): Services {
  const direction = isDeparture ? 'departure' : 'return';
  const extrasOf = ({ selectedAncillary, ...passenger }: ReservationPassengerView) =>
    isMultiCityBooking
      ? (passenger.multiCityBookingSelectedAncillaries[index - 1] ?? {})
      : selectedAncillary[direction];
  const held = getMultiCityChoicesFromPassengers(
    passengers.map((passenger) => ({
      multiCityBookingSelectedAncillaries: [extrasOf(passenger)],
      multiCityBookingSelectedSeats: [passenger.multiCityBookingSelectedSeats[index - 1] ?? []],
    })),
  );
  return { extras: held.chooseAncillary, seats: held.seatsChoose.flat() };
}

/** Whether the fare has something of this kind already. */
export const includes = ({ free }: AncillaryGroups, category: string) =>
  free?.PackageItems.some(({ ancillaryItem }) => ancillaryItem.ancillaryCategory.name === category) ?? false;

/** The same item for the new flight, at its price there. */
export function sellAnew(
  choice: AncillaryChoice,
  category: string,
  offers: AncillaryGroups,
): AncillaryChoice[] {
  // Not every airline repeats what a booked item is for.
  const place = choice.requirementLocation?.airport?.code;
  const sold = (offers.categories[category] ?? []).filter(
    ({ ancillaryItem, purchaseApplicability, requirementLocation }) =>
      ancillaryItem.key === choice.ancillaryItem.key &&
      (requirementLocation?.airport?.code ?? place) === (place ?? requirementLocation?.airport?.code) &&
      purchaseApplicability?.available,
  );
  // A dish is for one flight of the way, and other ways have other flights.
  const offered = sold.find((offer) => isSameItem(offer, choice)) ?? sold[0];
  if (!offered) return [];
  const { purchaseKey, ancillaryCharges, requirementLocation = choice.requirementLocation } = offered;
  return [
    { ...choice, purchaseKey, ancillaryCharges, ancillaryCharge: ancillaryCharges[0], requirementLocation },
  ];
}

const basePrice = ({ ancillaryCharges }: AncillaryChoice) => amountOf(ancillaryCharges[0], 'baseAmount');

function moveExtra(held: AncillaryChoice, category: string, offers: AncillaryGroups) {
  const { Meal } = App.keyCardService;
  const { Baggage } = App.keyNameAncillary;
  // Whatever else was booked, such as a bus to the airport, doesn't depend on the flight.
  if (category !== Meal && category !== Baggage) return includes(offers, category) ? [] : [held];
  // Nobody is made to pay more for a bag that they haven't chosen again. Not every airline repeats what it has cost.
  return sellAnew(held, category, offers).filter(
    (moved) => category !== Baggage || !held.ancillaryCharges.length || basePrice(moved) <= basePrice(held),
  );
}

const isFreeSeat = (cell: SeatMapGrid['seats'][number][number]): cell is SeatCell =>
  typeof cell === 'object' && 'selectionKey' in cell && cell.selectionValidity.available;

/** The seat of the same name on the new flight, if it is free. */
export function moveSeat(
  held: SeatChoice,
  { flight }: Pick<SelectedFlight, 'flight'>,
  maps: SeatMapsByFlight,
) {
  const segment = reduceFlightToSegments(flight)[(held.segment?.index ?? 1) - 1];
  const [grid] = (segment && maps[segment.flightCode]) ?? [];
  const seat = grid?.seats
    .flat()
    .filter(isFreeSeat)
    .find(
      ({ seatMapCell: { rowIdentifier, seatIdentifier } }) =>
        held.seatName === `${rowIdentifier}-${seatIdentifier}`,
    );
  if (!segment || !seat) return [];
  const [seatCharges] = seat.seatCharges;
  const { key, flightCode, cityPair } = segment;
  return [
    {
      ...held,
      selectionKey: seat.selectionKey,
      seatCharges,
      segment: { index: held.segment?.index },
      segmentInfo: { key, flightCode, cityPair },
    },
  ];
}

/** A paid seat isn't given up for a cheaper one. */
const isNoWorse = (held: SeatChoice, moved: SeatChoice) =>
  App.featureMMBAllowsDowngrading.enabled ||
  amountOf(held.seatCharges, 'baseAmount') <= amountOf(moved.seatCharges, 'baseAmount');

/** What comes along to the new flight, as far as that one has it. Nobody loses a seat whose map wasn't asked for. */
export const carryOver = (
  held: Services,
  flight: Pick<SelectedFlight, 'flight'>,
  { extras, seats }: Pick<NewFlightOffer, 'extras' | 'seats'>,
): Services => ({
  extras: mapValues(held.extras, (choices, category) =>
    choices.flatMap((choice) => moveExtra(choice, category, extras)),
  ),
  seats: seats
    ? held.seats.flatMap((seat) => moveSeat(seat, flight, seats).filter((moved) => isNoWorse(seat, moved)))
    : held.seats,
});

/** What was chosen for another flight and isn't paid yet, as it is sold for this one. */
export const chosenAnew = (
  wished: Services,
  flight: Pick<SelectedFlight, 'flight'>,
  { extras, seats }: Pick<NewFlightOffer, 'extras' | 'seats'>,
): Services => ({
  extras: mapValues(wished.extras, (choices, category) =>
    choices.flatMap((choice) => sellAnew(choice, category, extras)),
  ),
  seats: seats ? wished.seats.flatMap((seat) => moveSeat(seat, flight, seats)) : [],
});

export const isFree = ({ ancillaryCharges }: Pick<AncillaryChoice, 'ancillaryCharges'>) =>
  amountOf(ancillaryCharges[0], 'baseAmount') === 0;

/** The bags that a better fare includes join what is held, without anybody asking for them. */
export function withFreeLuggage({ extras, seats }: Services, luggage: readonly AncillaryChoice[]): Services {
  const { Baggage } = App.keyNameAncillary;
  const held = extras[Baggage] ?? [];
  const missing = luggage.filter(
    ({ ancillaryItem, passenger }) =>
      !held.some(
        (choice) => choice.ancillaryItem.key === ancillaryItem.key && choice.passenger.key === passenger.key,
      ),
  );
  return { extras: { ...extras, [Baggage]: [...missing, ...held] }, seats };
}

/** A dish for the second flight of a way becomes one for the second flight of the new way. */
function onNewWay(
  { extras, seats }: Services,
  { segments }: JourneyView,
  { flight }: SelectedFlight,
): Services {
  const flown = reduceFlightToSegments(flight);
  const toNewWay = (choice: AncillaryChoice): AncillaryChoice => {
    const { flight: old } = choice.requirementLocation ?? {};
    const position = segments.findIndex(({ flight }) => flight.flightNumber === old?.flightNumber);
    const next = old && flown[position];
    if (!next) return choice;
    const { airlineCode, flightNumber } = next;
    return { ...choice, requirementLocation: { flight: { airlineCode, flightNumber } } };
  };
  return { extras: mapValues(extras, (choices) => choices.map(toNewWay)), seats };
}

/** What everybody has on the new flight without choosing anything: what comes along, and the free luggage. */
export function broughtAlong(
  reservation: ReservationView,
  journey: JourneyView,
  flight: SelectedFlight,
  offer: NewFlightOffer,
): Services {
  const luggage = createFreeAncillaryForAllPass(
    findFreeLuggage(offer.extras, flight.fareOption.fareType.identifier),
    { index: journey.index, key: journey.key },
    reservation.passengers,
  );
  return withFreeLuggage(
    carryOver(onNewWay(heldOn(journey, reservation), journey, flight), flight, offer),
    luggage,
  );
}
