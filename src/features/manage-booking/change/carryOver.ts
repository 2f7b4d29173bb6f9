import { mapValues } from 'es-toolkit';
import { App } from '@/app/core/constants/app';
import { amountOf } from '@/state/booking/prices';
import { reduceFlightToSegments } from '@/state/booking/segments';
import type { SelectedFlight } from '@/state/booking/types';
import type { JourneyView, ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import { getMultiCityChoicesFromPassengers } from '@/state/service/choices';
import type {
  AncillaryChoice,
  AncillaryGroups,
  ChosenAncillaries,
  SeatCell,
  SeatChoice,
  SeatMapGrid,
  SeatMapsByFlight,
} from '@/state/service/types';

/** What passengers hold on one journey, or are to have on it. */
export interface JourneyServices {
  extras: ChosenAncillaries;
  seats: readonly SeatChoice[];
}

/** What everybody holds on the journey that is given up. */
export function heldOn(
  { index, isDeparture }: Pick<JourneyView, 'index' | 'isDeparture'>,
  { passengers, isMultiCityBooking }: Pick<ReservationView, 'passengers' | 'isMultiCityBooking'>,
): JourneyServices {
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
function moveExtra(held: AncillaryChoice, category: string, offers: AncillaryGroups) {
  const { Meal } = App.keyCardService;
  const { Baggage } = App.keyNameAncillary;
  // Whatever else was booked, such as a bus to the airport, doesn't depend on the flight.
  if (category !== Meal && category !== Baggage) return includes(offers, category) ? [] : [held];
  const offered = offers.categories[category]?.find(
    ({ ancillaryItem, purchaseApplicability }) =>
      ancillaryItem.key === held.ancillaryItem.key && purchaseApplicability?.available,
  );
  if (!offered) return [];
  const { purchaseKey, ancillaryCharges } = offered;
  const before = amountOf(held.ancillaryCharges[0], 'baseAmount');
  // Nobody is made to pay more for a bag that they haven't chosen again.
  if (category === Baggage && before < amountOf(ancillaryCharges[0], 'baseAmount')) return [];
  return [{ ...held, purchaseKey, ancillaryCharges, ancillaryCharge: ancillaryCharges[0] }];
}

const isFreeSeat = (cell: SeatMapGrid['seats'][number][number]): cell is SeatCell =>
  typeof cell === 'object' && 'selectionKey' in cell && cell.selectionValidity.available;

/** The seat of the same name on the new flight, if it is free and no worse. */
function moveSeat(held: SeatChoice, { flight }: Pick<SelectedFlight, 'flight'>, maps: SeatMapsByFlight) {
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
  const isWorse = amountOf(held.seatCharges, 'baseAmount') > amountOf(seatCharges, 'baseAmount');
  if (isWorse && !App.featureMMBAllowsDowngrading.enabled) return [];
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

/** What comes along to the new flight, as far as that one has it. */
export const carryOver = (
  held: JourneyServices,
  flight: Pick<SelectedFlight, 'flight'>,
  offer: { extras: AncillaryGroups; seats: SeatMapsByFlight },
): JourneyServices => ({
  extras: mapValues(held.extras, (choices, category) =>
    choices.flatMap((choice) => moveExtra(choice, category, offer.extras)),
  ),
  seats: held.seats.flatMap((seat) => moveSeat(seat, flight, offer.seats)),
});

export const isFree = ({ ancillaryCharges }: Pick<AncillaryChoice, 'ancillaryCharges'>) =>
  amountOf(ancillaryCharges[0], 'baseAmount') === 0;

/** Whoever pays for a better fare has its free bags, too, without asking for them. */
export function withFreeLuggage(
  { extras, seats }: JourneyServices,
  luggage: readonly AncillaryChoice[],
): JourneyServices {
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
