import { toDay } from '@/app/core/dates';
import { showAlert } from '@/app/core/messages';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { showTooEarly } from './DayFlightList';
import { FlightListFrame } from './FlightListFrame';
import { wayBack } from './flightDirection';
import { isRuledOut, leavesTooEarly } from './selectionRules';
import { usePaymentMethods } from './usePaymentMethods';

/** The flights of the way back. */
export function ReturnListFlight({ navigation }: ModuleProps) {
  const { getState } = useAppStore();
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  const askForPaymentMethods = usePaymentMethods(navigation);

  function goOn() {
    const { departureFlight, arrivalFlight, travelOptionReturn } = getState().booking;
    if (!departureFlight || !arrivalFlight) return;
    const day = arrivalFlight.flight.departureDate;
    const options = isFilled(travelOptionReturn) ? travelOptionReturn.data[day] : undefined;
    // The way out may have been changed after the way back was chosen.
    if (leavesTooEarly(arrivalFlight.flight, departureFlight)) showTooEarly();
    else if (isRuledOut(arrivalFlight, options)) {
      showAlert(`${translate('sold_out')} ${translate('fare_not_with_way_out')}`);
    } else {
      askForPaymentMethods({
        bookingKeyDeparture: departureFlight.key,
        bookingKeyArrival: arrivalFlight.key,
      });
    }
  }
  return (
    <FlightListFrame
      direction={wayBack}
      firstDay={dateReturn ? toDay(dateReturn) : undefined}
      onNext={goOn}
    />
  );
}
