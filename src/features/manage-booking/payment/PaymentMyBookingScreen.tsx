import { useState } from 'react';
import { getPaymentMethodsOf } from '@/core/airline/paymentMethods';
import { TYPE_CALL } from '@/core/constants/enums';
import type { ScreenProps } from '@/core/navigation/navigation';
import { withExtras } from '@/features/common/services/tripServices';
import { useAppSelector } from '@/state/hooks';
import { getActiveJourneys } from '@/state/myBooking/allowance';
import { MainPageMyBooking } from '../flow/MainPageMyBooking';
import { withNewFlight, withNewRoute } from './newFlight';

/** The page of what is to be paid for the booking, and of the ways to pay it. */
export function PaymentMyBookingScreen({ route, navigation }: ScreenProps<'PaymentMyBooking'>) {
  const { reservation, journeyChooseEdit, flightSelected } = useAppSelector(({ myBooking }) => myBooking);
  const [hasAccepted, setHasAccepted] = useState(false);
  const typeCall = route.params?.typeCall ?? TYPE_CALL.MY_BOOKING;
  const [methods] = useState(() => getPaymentMethodsOf(typeCall));

  // Without a booking the page has nothing to show, and closes by itself.
  const { journeys: booked, passengers } = reservation ?? { journeys: [], passengers: [] };
  const journeys = withNewFlight(booked, journeyChooseEdit, flightSelected);
  const shown = getActiveJourneys(journeys);
  const [departureJourney, returnJourney] = shown;
  return (
    <MainPageMyBooking
      navigation={navigation}
      route={route}
      pageProps={{ onCheckedChange: setHasAccepted }}
      moduleProps={{
        ModuleInfoFlightGroup: {
          departureJourney,
          returnJourney,
          journeys,
          showClass: false,
          // Whoever adds a bag knows the flights, and looks for its price.
          isFolded: !journeyChooseEdit && reservation?.remainingAmount === 0,
        },
        ModuleInfoPassengerPayment: {
          data: passengers.map(({ infoTrip }) =>
            withExtras(withNewRoute(infoTrip, shown), { journeys: booked }),
          ),
        },
        PayMethod: { isCheck: hasAccepted, availablePaymentMethods: methods, typeCall },
      }}
    />
  );
}
