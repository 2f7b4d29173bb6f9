import { App } from '@/core/airline/app';
import { now } from '@/core/backends/clock';
import { MmbTimeControlMode } from '@/core/constants/enums';
import { getTimeOnlyDisplayedDurationString } from '@/core/durations';
import { tell } from '@/core/facade';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { callButton, translateWithPhone } from '@/features/common/callUs';
import { getActiveJourneys, getUpcomingActiveJourneys, notCheckedIn } from '@/state/myBooking/allowance';
import type { JourneyView, ReservationView } from '@/state/myBooking/types';

/** The text that says why an action may not go ahead; nothing when it may. */
export type Refusal = string | undefined;

/** Whether the action may go ahead; if not, the traveller reads why. */
export function ensureAllowed(refusal: Refusal): boolean {
  if (refusal) {
    tell(refusal, { title: translate('title_alert'), ...callButton(refusal) });
  }
  return !refusal;
}

const MINUTE_MS = 60_000;

/** Refuses changes too close to departure, or after it. */
function timeUp(
  journey: Pick<JourneyView, 'fromMinutesLocal'> | undefined,
  minutes: number,
  at: number,
): Refusal {
  const left = (journey?.fromMinutesLocal ?? 0) * 1000 - at;
  if (left > minutes * MINUTE_MS) return undefined;
  const limit = getTimeOnlyDisplayedDurationString(minutes * MINUTE_MS);
  return format(translate('error_mmb_time_up'), limit);
}

const limits = () => App.featureMmb.timeControl ?? {};

export function servicesTimeUp({ journeys }: Pick<ReservationView, 'journeys'>, at = now()): Refusal {
  const { mode, allowedTimePriorToDepartureTimeInMinutes } = limits().seatAndAncillaries ?? {
    mode: MmbTimeControlMode.Journey,
    allowedTimePriorToDepartureTimeInMinutes: App.defaultConditionTimeMoreAncillary,
  };
  const ofReservation = mode === MmbTimeControlMode.Reservation;
  const [first] = (ofReservation ? getActiveJourneys : getUpcomingActiveJourneys)(journeys);
  return timeUp(first, allowedTimePriorToDepartureTimeInMinutes, at);
}

export function journeyTimeUp(
  { journeys }: Pick<ReservationView, 'journeys'>,
  journey: JourneyView | undefined,
  at = now(),
): Refusal {
  const { mode, allowedTimePriorToDepartureTimeInMinutes } = limits().journeys ?? {
    mode: MmbTimeControlMode.Journey,
    allowedTimePriorToDepartureTimeInMinutes: App.defaultConditionTimeEditJourneys,
  };
  const counted = mode === MmbTimeControlMode.Reservation ? getActiveJourneys(journeys)[0] : journey;
  return timeUp(counted, allowedTimePriorToDepartureTimeInMinutes, at);
}

/**
 * Refuses where nothing takes place: the reservation is cancelled, which then arrives without journeys, or all its flights are.
 */
export function cancelled({ journeys, isFlown }: Pick<ReservationView, 'journeys' | 'isFlown'>): Refusal {
  if (isFlown) return undefined;
  if (journeys.every(({ reservationStatus }) => reservationStatus.cancelled)) {
    return translate('ThisReservationIsCancelled');
  }
  return getActiveJourneys(journeys).length ? undefined : translate('flight_cancelled');
}

export const notPaid = ({ remainingAmount }: Pick<ReservationView, 'remainingAmount'>): Refusal =>
  remainingAmount > 0 ? translate('ThisReservationIsNotFullPayment') : undefined;

/** Refuses where it isn't clear who has what on which way: a change would have to say that anew. */
export const unclear = ({ isUnclear }: Pick<ReservationView, 'isUnclear'>): Refusal =>
  isUnclear ? translate('change_by_phone') : undefined;

type CheckedIn = Pick<ReservationView, 'journeys' | 'passengers' | 'passengerLegDetails'>;

/** The refusal when somebody has checked in for a flight that is still to leave. */
export const someoneCheckedIn = (booking: CheckedIn): Refusal =>
  notCheckedIn(booking).length < booking.passengers.length
    ? translateWithPhone('mmb_has_checked_in_pax')
    : undefined;
