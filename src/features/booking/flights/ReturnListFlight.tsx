import { toDay } from '@/app/core/dates';
import { showAlert } from '@/app/core/messages';
import { NavigationService } from '@/app/core/navigation';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { isRuledOut } from '@/features/common/flights/selectionRules';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { isTooEarly, wayBack } from './bookingDirections';

/** The flights of the way back. */
export function ReturnListFlight({ navigation }: ModuleProps) {
  const { getState } = useAppStore();
  const dateReturn = useAppSelector(({ booking }) => booking.dateReturn);
  const askForPaymentMethods = usePaymentMethods();

  function goOn() {
    const { departureFlight, arrivalFlight, travelOptionReturn } = getState().booking;
    if (!departureFlight || !arrivalFlight) return;
    const day = arrivalFlight.flight.departureDate;
    const options = isFilled(travelOptionReturn) ? travelOptionReturn.data[day] : undefined;
    // The way out may have been changed after the way back was chosen.
    if (isTooEarly(arrivalFlight.flight, getState())) return;
    if (isRuledOut(arrivalFlight, options)) {
      showAlert(`${translate('sold_out')} ${translate('fare_not_with_way_out')}`);
    } else {
      const keys = { bookingKeyDeparture: departureFlight.key, bookingKeyArrival: arrivalFlight.key };
      void askForPaymentMethods(keys, () =>
        NavigationService.navigate('PassengerInfo', undefined, navigation),
      );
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
