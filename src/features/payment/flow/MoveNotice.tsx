import type { TypeCall } from '@/app/core/constants/enums';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { clockOf, dayOf } from '@/state/booking/flightTimes';
import type { FlightEnd } from '@/state/booking/types';
import { useAppSelector } from '@/state/hooks';
import { InlineAlert } from '@/ui/InlineAlert';
import { flightChange, selectAmountDue } from './paymentRequest';

/** "MA123, Sun, 10 May 2026, 08:35" */
export const flightText = ({ flightCode, departure }: { flightCode: string; departure: FlightEnd }) =>
  `${flightCode}, ${dayOf(departure)}, ${clockOf(departure)}`;

interface Props {
  typeCall: TypeCall;
  /** What the button says that moves the flight. */
  button: string;
}

/** A warning before paying outside the app: that moves the flight at once, and gives up the old one unpaid. */
export function MoveNotice({ typeCall, button }: Props) {
  const flight = useAppSelector((state) => flightChange(state, typeCall)?.flight.flight.flights[0]);
  const isDue = useAppSelector((state) => selectAmountDue(state, typeCall) > 0);
  if (!flight || !isDue) return null;
  return (
    <InlineAlert
      type="warning"
      text={format(translate('flight_moves_at_once'), flightText(flight), button)}
    />
  );
}
