import { useState } from 'react';
import { TYPE_CALL } from '@/app/core/constants/enums';
import type { PageRoute } from '@/app/core/constants/pages';
import { getPaymentMethodsOf } from '@/app/core/constants/paymentMethods';
import type { AnyNavigation } from '@/app/core/navigation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { useAppStore } from '@/state/hooks';
import { settleReturnedPayment } from '@/state/payment/returnedPayment';
import { showSuccess } from './showSuccess';

interface Props {
  route: PageRoute;
  navigation: AnyNavigation;
}

/** The last step of a booking: vouchers, the price, and the ways to pay it. */
export function Payment({ route, navigation }: Props) {
  const store = useAppStore();
  const [hasAccepted, setHasAccepted] = useState(false);
  const [methods] = useState(() => getPaymentMethodsOf(TYPE_CALL.BOOKING));

  async function settle() {
    if (await settleReturnedPayment(store)) showSuccess(TYPE_CALL.BOOKING, navigation, store.dispatch);
  }

  return (
    <MainPageBooking
      navigation={navigation}
      route={route}
      moduleProps={{
        ProhibitedItems: { onCheckedChange: setHasAccepted },
        PayMethod: {
          isCheck: hasAccepted,
          availablePaymentMethods: methods,
          cancelPaymentOrAncillary: settle,
        },
      }}
    />
  );
}
