/*
 * Connects the shared flight list to the outbound direction and the dates of the booking, and goes
 * on to the step after 'Flights'.
 */
import { BookingType } from '@/core/trips';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { outbound } from '@/features/common/flights/bookingDirections';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { useAppSelector } from '@/state/hooks';

/** The flights of the way out. */
export function DepartureListFLight() {
  const { openStepAfter } = useSteps();
  // A one-way search passes no maxDate, even if the store holds a return date; otherwise the
  // return date is the limit.
  const isOneWay = useAppSelector(({ booking }) => booking.type === BookingType.OneWay);
  const dateStart = useAppSelector(({ booking }) => booking.dateStart);
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  return (
    <FlightListFrame
      direction={outbound}
      firstDay={dateStart}
      maxDate={isOneWay ? undefined : dateReturn}
      onNext={() => void openStepAfter('Flights')}
    />
  );
}
