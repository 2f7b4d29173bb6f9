import type { RequirementLocation } from '@/core/records/services';
import type { ReservationView } from '../myBooking/types';
import type { ReservationChangeRequest } from '../payment/types';
import type { RootState } from '../rootState';
import type { Services } from '../service/types';
import { allHoldings } from './held';
import { servicesOf } from './journeys';
import { nothing, without } from './wishes';

/** The place of an extra as the backend has named it. */
function placeToSend(place: RequirementLocation): RequirementLocation {
  if (!place.flight) return place;
  const { givenNumber, ...flight } = place.flight;
  return { ...place, flight: { ...flight, flightNumber: givenNumber ?? flight.flightNumber } };
}

/** Extras as requests have them: of an item they want the key alone. */
export const listExtras = ({ extras = {} }: Partial<Pick<Services, 'extras'>>) =>
  Object.values(extras)
    .flat()
    .map(({ ownFlight, ownAirport, requirementLocation, ...extra }) => ({
      ...extra,
      ancillaryItem: { key: extra.ancillaryItem.key },
      requirementLocation: requirementLocation && placeToSend(requirementLocation),
    }));

/** All that a reservation is to hold, and what it holds now. Who takes no part in the choice keeps what they have. */
export function servicesChange(
  state: Pick<RootState, 'booking' | 'service'>,
  reservation: ReservationView,
): Pick<ReservationChangeRequest, 'handlingAncillary' | 'handlingSeat' | 'oldAncillary' | 'oldSeat'> {
  const held = allHoldings(reservation);
  const chosen = servicesOf(state);
  const kept = without(held, state.service.heldFrom ?? nothing);
  return {
    handlingAncillary: [...listExtras(chosen), ...listExtras(kept)],
    handlingSeat: [...chosen.seats, ...kept.seats],
    oldAncillary: listExtras(held),
    oldSeat: [...held.seats],
  };
}
