import { useState } from 'react';
import { TYPE_CALL } from '@/app/core/constants/enums';
import type { PageRoute } from '@/app/core/constants/pages';
import { getPaymentMethodsOf } from '@/app/core/constants/paymentMethods';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';

interface Props {
  route: PageRoute;
  navigation: AnyNavigation;
}

/** The last step of a booking: vouchers, the price, and the ways to pay it. */
export function Payment({ route, navigation }: Props) {
  const [hasAccepted, setHasAccepted] = useState(false);
  const [methods] = useState(() => getPaymentMethodsOf(TYPE_CALL.BOOKING));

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
