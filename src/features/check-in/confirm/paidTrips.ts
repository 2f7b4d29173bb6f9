import { App } from '@/app/core/constants/app';
import { getActiveJourneys } from '@/state/myBooking/allowance';
import type { RootState } from '@/state/rootState';
import { getAdditionalFromList, getSeatNames } from '@/state/service/choiceTexts';
import { ofJourney, servicesOf } from '@/state/trip/journeys';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { seatsOf } from '../passengers/seats';

/** What everybody who checks in will have on each way once the services are paid. */
export function paidTrips(state: RootState) {
  const { passengers, journey, seatsChoose = [] } = state.checkIn;
  const reservation = reservationAtCheckIn(state);
  if (!reservation) return [];
  const services = servicesOf(state);
  // Cancelled flights have no line.
  const journeys = getActiveJourneys(reservation.journeys);
  return passengers.flatMap((passenger) => {
    if (passenger.isCheckin) return [];
    const { infoTrip, passengerKey } = passenger;
    const trip = infoTrip.trip.map((way, position) => {
      const { key, index = 0 } = journeys[position] ?? {};
      const chosen = ofJourney(services, index);
      const newSeats = key === journey?.key ? seatsChoose : [];
      const lines = Object.entries(chosen.extras).map(([kind, items]) => {
        const own = items.filter((item) => item.passenger.key === passengerKey);
        return { kind, text: getAdditionalFromList(own, kind, { useCmsTitles: true }) };
      });
      const isLuggage = ({ kind }: { kind: string }) => kind === App.keyNameAncillary.Baggage;
      return {
        ...way,
        luggage: lines.find(isLuggage)?.text ?? '',
        seat: getSeatNames(seatsOf(passenger, [...chosen.seats, ...newSeats])),
        extras: lines
          .filter((line) => line.text && !isLuggage(line))
          .map(({ text }) => text)
          .join('\n'),
      };
    });
    return { ...infoTrip, trip };
  });
}
