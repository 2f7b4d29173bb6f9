/*
 * Connects the shared flight list to the way back, starting at the return date and without a
 * maxDate, and goes on to the step after 'FlightArrival'.
 */
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { wayBack } from '@/features/common/flights/bookingDirections';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { useAppSelector } from '@/state/hooks';

/** The flights of the way back. */
export function ReturnListFlight() {
  const { openStepAfter } = useSteps();
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  return (
    <FlightListFrame
      direction={wayBack}
      firstDay={dateReturn}
      onNext={() => void openStepAfter('FlightArrival')}
    />
  );
}
