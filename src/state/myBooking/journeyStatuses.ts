import { uniqBy } from 'es-toolkit';
import { backendClients } from '@/app/core/clients';
import { path, query } from '../http';
import type { FlightLeg, Journey, Reservation, Segment } from './types';

interface JourneyStatus {
  flightChangeRestriction?: { byFareClass?: { enabled?: boolean } };
}

interface FlightStatus {
  legs?: Pick<FlightLeg, 'flightLegStatus'>[];
}

/** Without an answer the traveller may try; the reservation system has the last word on a change. */
async function loadChangeRestriction(reservationKey: string, journeyKey: string) {
  const { velaApi } = backendClients;
  try {
    const { data } = await velaApi.get<JourneyStatus>(
      path`/reservations/${reservationKey}/journeys/${journeyKey}/status`,
    );
    return data.flightChangeRestriction?.byFareClass?.enabled;
  } catch {
    return undefined;
  }
}

async function isFlightCancelled({ flight, departure }: Segment): Promise<boolean> {
  const [day] = departure.localScheduledTime.split(' ');
  const { data } = await backendClients.sls.get<FlightStatus[] | null>(
    `/RESTv1/flightStatuses${query({
      airlineCode: flight.airlineCode.code,
      flightNumber: flight.flightNumber,
      departure: day,
    })}`,
  );
  return data?.[0]?.legs?.some(({ flightLegStatus }) => flightLegStatus?.cancelled) ?? false;
}

async function withStatus(journey: Journey, reservationKey: string): Promise<Journey> {
  const flights = uniqBy(journey.segments, ({ flight }) => flight.flightNumber);
  const [flightChangeRestriction, ...cancelled] = await Promise.all([
    loadChangeRestriction(reservationKey, journey.key),
    ...flights.map(isFlightCancelled),
  ]);
  const cancelledNumbers = flights
    .filter((_, position) => cancelled[position])
    .map(({ flight }) => flight.flightNumber);
  return {
    ...journey,
    flightChangeRestriction,
    isJourneyCancelled: cancelledNumbers.length > 0,
    segments: journey.segments.map((segment) => ({
      ...segment,
      flight: { ...segment.flight, isCancelled: cancelledNumbers.includes(segment.flight.flightNumber) },
    })),
  };
}

/** Drops the cancelled journeys, and finds out of each other one whether it takes place and may be changed. */
export async function loadJourneyStatuses(reservation: Reservation): Promise<Reservation> {
  const standing = reservation.journeys.filter(({ reservationStatus }) => !reservationStatus.cancelled);
  const journeys = await Promise.all(standing.map((journey) => withStatus(journey, reservation.key)));
  return { ...reservation, journeys };
}
