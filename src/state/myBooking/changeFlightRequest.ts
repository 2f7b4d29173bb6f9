import { App } from '@/core/airline/app';
import type { SelectedFlight } from '../booking/types';
import type { ChangeFlightRequest, JourneyView, ReservationView } from './types';

/** Moves everybody on the journey to the newly chosen fare. */
export const toDataEditFlight = (
  journey: Pick<JourneyView, 'key' | 'index' | 'passengerJourneyDetails'>,
  reservation: Pick<ReservationView, 'key' | 'locator'>,
  { fareOption: { bookingKey } }: Pick<SelectedFlight, 'fareOption'>,
): ChangeFlightRequest => ({
  journeyKey: journey.key,
  reservationKey: reservation.key,
  reservationCode: reservation.locator,
  passengerJourneyDetails: journey.passengerJourneyDetails.map((detail) => ({ ...detail, bookingKey })),
  JourneyIndex: journey.index,
});

const FREE_TO_CHANGE: readonly (string | undefined)[] = [App.Premora, App.Deluxe];

/** Whether a change of flight has to be paid: its fare asks for it, or something has been paid for the reservation already. */
export function checkIsPaymentEditFlight(
  journey: Pick<JourneyView, 'tickedClass'> | null | undefined,
  reservation: Pick<ReservationView, 'isPayment'> | null | undefined,
) {
  const fareHasFeeChangeFlight = !!journey && !FREE_TO_CHANGE.includes(journey.tickedClass);
  const isPaymentOld = reservation?.isPayment === true;
  return {
    isPaymentEditFlight: fareHasFeeChangeFlight || isPaymentOld,
    fareHasFeeChangeFlight,
    isPaymentOld,
  };
}
