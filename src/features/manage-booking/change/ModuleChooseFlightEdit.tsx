import { useState } from 'react';
import { showAlert } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { FlightListFrame } from '@/features/common/flights/FlightListFrame';
import { backToBooking } from '@/features/common/reservation/backToBooking';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { newWayBack, newWayOut } from './changedJourney';
import { useChangeCheck } from './useChangeCheck';

interface Props extends ModuleProps {
  /** Whether the airline lets nobody change the day. */
  disabled?: boolean;
}

/** The flights that the journey can be moved to, day by day. */
export function ModuleChooseFlightEdit({ disabled, navigation, route }: Props) {
  const { getState } = useAppStore();
  const journey = useAppSelector(({ myBooking }) => myBooking.journeyChooseEdit);
  const [searchedDay] = useState(() => getState().myBooking.date);
  const askForPaymentMethods = usePaymentMethods();
  const isStillChangeable = useChangeCheck();
  if (!journey) return null;

  function goOn() {
    const { flightSelected } = getState().myBooking;
    if (!flightSelected || !isStillChangeable()) return;
    if (flightSelected.key === journey?.passengerJourneyDetails[0]?.bookingKey) {
      showAlert(translate('flight_unchanged'));
      return;
    }
    const typeCall = route?.params?.typeCall;
    void askForPaymentMethods({ bookingKeyDeparture: flightSelected.key }, () =>
      NavigationService.navigate('ChooseServiceFlightEdit', { typeCall }, navigation),
    );
  }

  return (
    <FlightListFrame
      direction={journey.isDeparture ? newWayOut : newWayBack}
      firstDay={searchedDay}
      disabled={disabled}
      onNext={goOn}
      onPressCancel={() => backToBooking(navigation)}
    />
  );
}
