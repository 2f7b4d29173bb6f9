import { App } from '@/core/airline/app';
import { NavigationService } from '@/core/navigation/navigation';
import { isSamePerson, withProfile } from '@/features/common/passengerForm/profileValues';
import type { Guarded } from '@/frame/hooks/useGuard';
import { selectUser } from '@/state/auth/selectors';
import { initDataPassengers } from '@/state/booking/passengerForms';
import { SearchStatus } from '@/state/booking/types';
import { isCheckedInFor } from '@/state/checkIn/checkedIn';
import { isFilled } from '@/state/emptyRecord';
import { paymentInPlay } from '@/state/payment/records';
import type { RootState } from '@/state/rootState';
import { isFree } from '@/state/trip/carryOver';
import { hasWishes, servicesOf } from '@/state/trip/journeys';
import { reservationAtCheckIn } from '@/state/trip/openReservation';

/** Whether somebody has typed into the passengers' forms. What the app or the account has put there comes back by itself. */
function hasTypedPassengers(state: RootState): boolean {
  const { passengers, pax } = state.booking;
  const blank = initDataPassengers(pax);
  const user = selectUser(state);
  return passengers.some((passenger, position) => {
    const empty = blank[position];
    return (
      !empty ||
      ![empty, withProfile(empty), withProfile(empty, user)].some((form) => isSamePerson(passenger, form))
    );
  });
}

function hasChosenServices(state: RootState): boolean {
  const { extras, seats } = servicesOf(state);
  const isInsured = isFilled(state.service.CardInsurance) && !App.insuranceOptIn.enabled;
  return isInsured || seats.length > 0 || Object.values(extras).some((choices) => !choices.every(isFree));
}

/** Whether the trip is booked, or its payment has begun: the airline has it by now, and home names what it waits for. */
const isHandedOver = ({ payment }: RootState) => Boolean(payment.payment);

const isBookingUnfinished = (state: RootState) =>
  state.booking.booking === SearchStatus.HasResults &&
  !state.booking.final &&
  !isHandedOver(state) &&
  // A payment that was never answered names no booking, and there may be none.
  !paymentInPlay(state)?.booking &&
  (hasTypedPassengers(state) ||
    hasChosenServices(state) ||
    Boolean(state.booking.voucher_data) ||
    // All flights are chosen once the passengers are asked for.
    NavigationService.isOpen('PassengerInfo'));

/** Whether a change of a booking is unfinished. A step back to the booking may drop the new flight, which was in sight. */
const isChangeUnfinished = (state: RootState, isStepBack: boolean) =>
  Boolean(state.myBooking.reservation) &&
  !isHandedOver(state) &&
  (hasWishes(state) || (Boolean(state.myBooking.flightSelected) && !isStepBack));

function isCheckInUnfinished(state: RootState): boolean {
  const { passengers, journey, tickets, entries } = state.checkIn;
  // A check-in ends with its passes: who couldn't be checked in has been named by then, and sent to the counter.
  if (tickets.length) return false;
  const details = reservationAtCheckIn(state)?.passengerLegDetails;
  if (!details) return false;
  if (Object.values(entries.choices).some(({ seats }) => seats.length)) return true;
  return (
    journey !== undefined &&
    passengers.some(({ passengerKey }) => !isCheckedInFor(journey, passengerKey, details))
  );
}

interface Unfinished {
  question: Guarded['question'];
  isUnfinished: (state: RootState, isStepBack: boolean) => boolean;
  /** The pages that take along what isn't confirmed when they close: below them all begins anew. */
  endsWith: readonly string[];
}

/** What may be lost with a trip: its own record for each of the flows. */
export const unfinished = {
  booking: { question: 'confirm_out_booking', isUnfinished: isBookingUnfinished, endsWith: ['Booking'] },
  myBooking: {
    question: 'confirm_out_mybooking',
    isUnfinished: isChangeUnfinished,
    endsWith: ['MoreAncillary', 'EditFlight'],
  },
  checkIn: {
    question: 'confirm_out_checkin',
    isUnfinished: isCheckInUnfinished,
    endsWith: ['CheckInChooseFlight'],
  },
} satisfies Record<string, Unfinished>;
