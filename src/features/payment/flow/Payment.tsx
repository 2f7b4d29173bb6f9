import { useState } from 'react';
import { getPaymentMethods } from '@/app/core/constants/paymentMethods';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';

interface Props {
  route: { params?: { pageName?: string } };
  navigation: AnyNavigation;
}

/** The last step of a booking: vouchers, the price, and the ways to pay it. */
export function Payment({ route, navigation }: Props) {
  const [hasAccepted, setHasAccepted] = useState(false);
  const [methods] = useState(() =>
    getPaymentMethods().filter(({ applicability }) => !applicability || applicability.booking),
  );

  return (
    <MainPageBooking
      pageName={route.params?.pageName ?? 'PayPage'}
      navigation={navigation}
      route={route}
      progressNumber={4}
      moduleProps={{
        ProhibitedItems: { onCheckedChange: setHasAccepted },
        PayMethod: { isCheck: hasAccepted, availablePaymentMethods: methods },
      }}
    />
  );
}
