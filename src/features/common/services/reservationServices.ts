import { mapValues } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { AncillaryServiceDefinition } from '@/core/airline/parameters';
import { toUpperCaseFirst } from '@/core/text';
import { isFilled } from '@/state/emptyRecord';
import { fliesOn } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationPassengerView, ReservationView } from '@/state/myBooking/types';
import { getShowAncillaryStatusFromPass, getShowSeatStatusFromPass } from '@/state/service/choices';
import type { ServiceState } from '@/state/service/types';
import { listServiceRows, type ServiceFlight, type ServicePassenger, type ServiceRow } from './serviceRow';

export const toServiceFlight = (journey: JourneyView): ServiceFlight => ({
  key: journey.key,
  flight: journey,
  fareOption: {
    bookingKey: journey.passengerJourneyDetails[0]?.bookingKey ?? '',
    fareType: { identifier: journey.tickedClass ?? '' },
  },
});

/** The positions of those who fly on a flight: one of several may have been given up. */
export const positionsOn = (
  { flight }: Pick<ServiceFlight, 'flight'>,
  passengers: readonly Pick<ServicePassenger, 'passengerKey'>[],
  { journeys }: Pick<ReservationView, 'journeys'> = { journeys: [] },
): number[] =>
  passengers.flatMap(({ passengerKey: key }, position) =>
    key && 'passengerJourneyDetails' in flight && !fliesOn(flight, { key }, journeys) ? [] : [position],
  );

/** The flights that services are chosen for: none on a way whose flight is cancelled. A check-in is for one of them. */
export function serviceFlightsOf({ journeys }: Pick<ReservationView, 'journeys'>, checkIn?: JourneyView) {
  const [departureFlight, arrivalFlight] = journeys.map((journey) =>
    journey.isJourneyCancelled || (checkIn && checkIn.key !== journey.key)
      ? undefined
      : toServiceFlight(journey),
  );
  return { departureFlight, arrivalFlight };
}

/**
 * Whether a reservation can be insured. One policy covers a whole trip from the day on which it is paid. The older backend has
 * a price for one that is held, and never books it.
 */
export const isInsurable = ({ isPayment, insurancePrice }: ReservationView) =>
  App.serverlessEnabled && !isPayment && insurancePrice === 0;

function whyNotInsurable({ isPayment, insurancePrice }: ReservationView): string | undefined {
  if (insurancePrice > 0) return 'insured_already';
  return isPayment ? 'insurance_before_payment' : undefined;
}

/** The services that can be added to a reservation, with what its passengers hold of each. */
export function listReservationServices(
  definitions: readonly AncillaryServiceDefinition[],
  reservation: ReservationView,
  passengers: readonly ReservationPassengerView[],
  { ancillary, insurance }: Pick<ServiceState, 'ancillary' | 'insurance'>,
  checkIn?: JourneyView,
): ServiceRow[] {
  const { CardInsurance, Meal } = App.keyCardService;
  const isInsuranceOffered = isInsurable(reservation) && isFilled(insurance ?? {});
  const nobody = { departureCheck: false, returnCheck: false };
  const flights = serviceFlightsOf(reservation, checkIn);
  const offers = mapValues(flights, (flight, trip) => flight && ancillary[trip]);
  return listServiceRows(definitions, offers, flights)
    .map((row) => ({
      ...row,
      show: row.key === CardInsurance ? isInsuranceOffered : row.show,
      refusal: row.key === CardInsurance ? whyNotInsurable(reservation) : undefined,
      checkChooseAncillary:
        row.key === Meal ? nobody : getShowAncillaryStatusFromPass(passengers, toUpperCaseFirst(row.key)),
      checkChooseSeats: getShowSeatStatusFromPass(passengers),
    }))
    .filter((row) => row.show || row.maskedIfNotAvailable);
}
