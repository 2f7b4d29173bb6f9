import { useState } from 'react';
import { getPaymentMethodsOf } from '@/core/airline/paymentMethods';
import { TYPE_CALL } from '@/core/constants/enums';
import type { PageRoute } from '@/core/constants/pages';
import type { AnyNavigation } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { askForOffers } from '@/features/common/bookingSteps/serviceOffers';
import { useAppStore } from '@/state/hooks';
import { journeysOf } from '@/state/trip/journeys';

interface Props {
  route: PageRoute;
  navigation: AnyNavigation;
}

/** The last step of a booking: vouchers, the price, and the ways to pay it. */
export function Payment({ route, navigation }: Props) {
  const [hasAccepted, setHasAccepted] = useState(false);
  const [methods] = useState(() => getPaymentMethodsOf(TYPE_CALL.BOOKING));
  const { getState, dispatch } = useAppStore();

  // Who has come here by one press may lack the extras, and with them the free bag of their fare.
  useWhileSeen(() => {
    if (!journeysOf(getState()).some(({ offers }) => offers?.isMissing)) return;
    askForOffers(getState(), { isQuiet: true }).forEach(dispatch);
  });

  return (
    <MainPageBooking
      navigation={navigation}
      route={route}
      moduleProps={{
        ProhibitedItems: { onCheckedChange: setHasAccepted },
        PayMethod: { isCheck: hasAccepted, availablePaymentMethods: methods },
      }}
    />
  );
}
