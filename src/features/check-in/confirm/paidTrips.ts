import { App } from '@/app/core/constants/app';
import type { RootState } from '@/state/rootState';
import { getAdditionalFromList, getSeatNames } from '@/state/service/choiceTexts';
import { ofJourney, servicesOf } from '@/state/trip/journeys';
import { seatsOf } from '../passengers/seats';

/** What everybody who checks in will have on each way once the services are paid. */
export function paidTrips(state: RootState) {
  const { passengers, seatsChoose = [] } = state.checkIn;
  const { extras, seats } = servicesOf(state);
  return passengers.map((passenger) => {
    const { infoTrip, passengerKey } = passenger;
    const trip = infoTrip.trip.map((way, position) => {
      const chosen = ofJourney({ extras, seats: [...seats, ...seatsChoose] }, position + 1);
      const lines = Object.entries(chosen.extras).map(([kind, items]) => {
        const own = items.filter((item) => item.passenger.key === passengerKey);
        return { kind, text: getAdditionalFromList(own, kind, true) };
      });
      const isLuggage = ({ kind }: { kind: string }) => kind === App.keyNameAncillary.Baggage;
      return {
        ...way,
        luggage: lines.find(isLuggage)?.text ?? '',
        seat: getSeatNames(seatsOf(passenger, chosen.seats)),
        extras: lines
          .filter((line) => line.text && !isLuggage(line))
          .map(({ text }) => text)
          .join('\n'),
      };
    });
    return { ...infoTrip, trip };
  });
}
