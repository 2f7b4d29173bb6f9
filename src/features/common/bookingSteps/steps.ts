import { isEqual } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { translate } from '@/core/texts/translation';
import { BookingType } from '@/core/trips';
import {
  hasLeft,
  leavesTooEarly,
  overlapsPreviousLeg,
  whyGone,
} from '@/features/common/flights/selectionRules';
import { SearchStatus, type SelectedFlight } from '@/state/booking/types';
import type { RootState } from '@/state/rootState';
import { numberedFlight } from '../flights/numberedFlight';
import { isInsuranceUnpriced } from './insuranceQuote';
import { holdsOffersOfFares } from './serviceOffers';

/** The steps in the order of a booking; a trip has a list of flights for each way, or for each of its many flights. */
const names = [
  'Flights',
  'FlightArrival',
  'MultiCityBookingFlights',
  'PassengerInfo',
  'ServiceBooking',
  'Payment',
] as const;

export type StepName = (typeof names)[number];

export interface Step {
  name: StepName;
  params?: { flightIndex?: number; pageName?: string };
  /** Whether the step opens only for whoever asks for it, and lies on nobody's way. */
  isLeftOut?: boolean;
}

export const isStepName = (name: string): name is StepName => (names as readonly string[]).includes(name);

type TripState = Pick<RootState, 'booking' | 'service' | 'payment'>;

/** The steps of the trip at hand. */
export function stepsOf({ booking }: Pick<RootState, 'booking'>): Step[] {
  if (booking.type === BookingType.MultiCity) {
    return [
      ...booking.multiCityBooking.travelOptions.map(
        (_, flightIndex): Step => ({ name: 'MultiCityBookingFlights', params: { flightIndex } }),
      ),
      { name: 'PassengerInfo', params: { pageName: 'MultiCityBookingPassengerInformation' } },
      { name: 'ServiceBooking', params: { pageName: 'MultiCityBookingAncillaries' } },
      { name: 'Payment', params: { pageName: 'MultiCityBookingPayment' } },
    ];
  }
  const flights: StepName[] =
    booking.type === BookingType.OneWay ? ['Flights'] : ['Flights', 'FlightArrival'];
  return [
    ...flights.map((name) => ({ name })),
    { name: 'PassengerInfo' },
    { name: 'ServiceBooking', isLeftOut: App.configsSeatAndAncillaryServicesStep.enabled === false },
    { name: 'Payment' },
  ];
}

/** The position of a step in its trip. A step that the trip doesn't have is as good as the one before it. */
export function positionOf(steps: readonly Step[], name: StepName, flightIndex = 0): number {
  const position = steps.findLastIndex(
    (step) =>
      names.indexOf(step.name) <= names.indexOf(name) &&
      (step.name !== name || (step.params?.flightIndex ?? 0) <= flightIndex),
  );
  return Math.max(0, position);
}

/** Why a step can't open yet. */
export interface Gap {
  /** The position of the step where it can be mended. */
  position: number;
  /** What the traveller has to do there, in words. */
  text?: string;
  /** What the app can do itself: check the passengers' forms, or ask for what it doesn't know yet. */
  missing?: 'trip' | 'paymentMethods' | 'passengers' | 'offers' | 'insurance';
}

/** The flights of the trip with a place for each that is still to be chosen. */
const flightsOf = ({ type, departureFlight, arrivalFlight, multiCityBooking }: RootState['booking']) =>
  type === BookingType.MultiCity
    ? multiCityBooking.travelOptions.map((_, index) => multiCityBooking.selectedFlights[index])
    : [departureFlight, ...(type === BookingType.RoundTrip ? [arrivalFlight] : [])];

export const fareKeysOf = ({ booking }: Pick<RootState, 'booking'>): string[] =>
  flightsOf(booking).flatMap((flight) => flight?.key ?? []);

/** The flights that are offered for each place in the trip. */
const calendarsOf = ({
  type,
  travelOptionDeparture,
  travelOptionReturn,
  multiCityBooking,
}: RootState['booking']) =>
  type === BookingType.MultiCity
    ? multiCityBooking.travelOptions
    : [travelOptionDeparture, travelOptionReturn];

/** Tells in words what speaks against the flight that is chosen. */
function faultOf(booking: RootState['booking'], index: number): string | undefined {
  const flights = flightsOf(booking);
  const [flight, previous] = [flights[index], flights[index - 1] ?? undefined];
  if (flight && hasLeft(flight)) return translate('flight_left_meanwhile');
  const why = flight && whyGone(flight, calendarsOf(booking)[index]);
  if (why === 'soldOut') return translate('flight_sold_out');
  if (booking.type === BookingType.MultiCity) {
    if (!flight) return `${translate('titleHeader_Flights')}: ${numberedFlight(index, flights.length)}`;
    return overlapsPreviousLeg(flight.flight, previous)
      ? translate('departure_dates_are_overlapped')
      : undefined;
  }
  if (!flight) return translate(index ? 'titleHeader_FlightArrival' : 'titleHeader_Flights');
  return index ? faultOfWayBack(flight, previous, why) : undefined;
}

function faultOfWayBack(
  back: SelectedFlight,
  out: SelectedFlight | undefined,
  why: ReturnType<typeof whyGone> | null,
): string | undefined {
  if (leavesTooEarly(back.flight, out)) return translate('alert_time_chooseFlight');
  return why === 'ruledOut' ? `${translate('sold_out')} ${translate('fare_not_with_way_out')}` : undefined;
}

/**
 * The first thing that is missing, or doesn't fit any more, before the step at this position can open. Whatever was
 * chosen earlier may have been changed since, from any page.
 */
export function findGap(state: TripState, position: number): Gap | undefined {
  const { booking, payment } = state;
  if (booking.booking !== SearchStatus.HasResults) return { position: 0, missing: 'trip' };

  const flights = flightsOf(booking);
  for (const index of flights.keys()) {
    const text = index < position ? faultOf(booking, index) : undefined;
    if (text) return { position: index, text };
  }
  if (position < flights.length) return undefined;
  const lastFlight = flights.length - 1;
  if (!payment.methods.length || !isEqual(payment.methodsOf, fareKeysOf(state))) {
    return { position: lastFlight, missing: 'paymentMethods' };
  }

  const passengers = flights.length;
  if (position === passengers) return undefined;
  if (!booking.arePassengersChecked) return { position: passengers, missing: 'passengers' };
  const isPaidNext = position > passengers + 1;
  if (!holdsOffersOfFares(state, isPaidNext)) return { position: passengers, missing: 'offers' };
  // The step with the extras asks for the insurance's price itself.
  return isPaidNext && isInsuranceUnpriced(state)
    ? { position: passengers, missing: 'insurance' }
    : undefined;
}

/** Whether everything is there, and fits, that a booking needs before it is paid. */
export const isReadyToPay = (state: TripState) => !findGap(state, stepsOf(state).length - 1);
