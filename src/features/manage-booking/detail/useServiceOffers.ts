/*
 * Asks which extras and insurance a reservation can still get, and reduces the answers to one
 * boolean. `questionsFor` builds the requests, one combined request for multi-city bookings or one
 * per journey otherwise; the hook sends them together and checks that those about services
 * succeeded.
 */
import { isInsurable } from '@/features/common/services/reservationServices';
import { useAppDispatch } from '@/state/hooks';
import { setEditFlight } from '@/state/myBooking/actions';
import { getUpcomingActiveJourneys } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';
import {
  fetchMultiCityBookingAncillariesMMB,
  fetchMultiCityBookingAncillariesOk,
  get_ancillary_ok,
  getAncillaryMMB,
  getInsurance,
} from '@/state/service/actions';
import type { TripKey } from '@/state/service/types';
import { useAsk } from '@/state/useAsk';

const bookingKeyOf = ({ passengerJourneyDetails }: JourneyView) =>
  passengerJourneyDetails[0]?.bookingKey ?? '';

/** The questions for what is sold, one for each journey that hasn't left: nothing is sold for the others. */
function questionsFor(reservation: ReservationView) {
  const { key: reservationKey, journeys } = reservation;
  if (reservation.isMultiCityBooking) {
    const legs = getUpcomingActiveJourneys(journeys).map((journey) => ({
      bookingKey: bookingKeyOf(journey),
      reservationKey,
      journeyIndex: journey.index,
      keyTrip: 'departureFlight',
    }));
    return [fetchMultiCityBookingAncillariesMMB(legs)];
  }
  const trips: TripKey[] = ['departureFlight', 'arrivalFlight'];
  // The position in the full list picks the trip key, so journeys are skipped here and not
  // filtered beforehand: if the first is cancelled, the second still asks as 'arrivalFlight'. A
  // third journey has no key and is left out.
  return journeys.flatMap((journey, position) => {
    const keyTrip = trips[position];
    if (!keyTrip || journey.isJourneyCancelled || journey.wasDeadline) return [];
    return [
      getAncillaryMMB({
        bookingKey: bookingKeyOf(journey),
        reservationKey,
        keyTrip,
        journeyIndex: journey.index,
      }),
    ];
  });
}

/** Finds out what can be bought for a reservation. */
export function useServiceOffers() {
  const dispatch = useAppDispatch();
  const ask = useAsk();

  /** Asks, and says whether the services can be shown now. */
  return async (reservation: ReservationView): Promise<boolean> => {
    const { number, locator } = reservation;
    dispatch(setEditFlight(undefined));
    const questions = questionsFor(reservation);
    const insurance = getInsurance({
      reservationNumber: number,
      reservationLocator: locator,
      Data: { orsinaData: {} },
      fallNotClear: true,
    });
    const answers = await ask(...questions, ...(isInsurable(reservation) ? [insurance] : []));
    // Insurance is asked last, so cutting at the number of questions leaves its answer out: its
    // failure doesn't keep the services from being shown.
    const offers = answers.slice(0, questions.length);
    const isAnswered = offers.every(
      (answer) =>
        answer && (get_ancillary_ok.match(answer) || fetchMultiCityBookingAncillariesOk.match(answer)),
    );
    // The length has to be checked too, because `every` is true for an empty list.
    return answers.length > 0 && isAnswered;
  };
}
