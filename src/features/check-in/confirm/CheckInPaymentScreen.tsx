/*
 * Draws the check-in page where chosen services are paid for, handing each module of the shared
 * page its data. The journey follows the store, while the trips and the payment methods are fixed
 * on the first render. One acceptance flag feeds both the page's tick and the payment module, so
 * the two agree.
 */
import { useState } from 'react';
import { ociMoreAncillariesStepTitle } from '@/core/airline/checkInSteps';
import { getPaymentMethodsOf } from '@/core/airline/paymentMethods';
import { TYPE_CALL } from '@/core/constants/enums';
import type { ScreenProps } from '@/core/navigation/navigation';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { paidTrips } from './paidTrips';

const typeCall = TYPE_CALL.CHECKIN_MORE_ANCILLARY;

/** The page with the price of the services and the ways to pay. After the payment the check-in follows by itself. */
export function CheckInPaymentScreen(props: ScreenProps) {
  const reservation = useCheckInReservation();
  const journey = useAppSelector(({ checkIn }) => checkIn.journey);
  const { getState } = useAppStore();
  // A snapshot: later changes in the store don't alter the list while somebody is paying. It is
  // empty when no reservation is found.
  const [trips] = useState(() => paidTrips(getState()));
  // The page before has asked for it already.
  const [hasAccepted, setHasAccepted] = useState(true);
  const [methods] = useState(() => getPaymentMethodsOf(typeCall));
  // With a single journey `returnJourney` is undefined; without a reservation both are.
  const [departureJourney, returnJourney] = reservation?.journeys ?? [];

  return (
    <MainPageCheckIn
      {...props}
      step={ociMoreAncillariesStepTitle}
      pageProps={{ isAccepted: hasAccepted, onCheckedChange: setHasAccepted }}
      moduleProps={{
        ModuleInfoFlightGroup: {
          departureJourney,
          returnJourney,
          journeys: journey && [journey],
          showClass: false,
        },
        ModuleInfoPassengerPayment: { data: trips, isFinal: true },
        PayMethod: { isCheck: hasAccepted, availablePaymentMethods: methods, typeCall },
      }}
    />
  );
}
