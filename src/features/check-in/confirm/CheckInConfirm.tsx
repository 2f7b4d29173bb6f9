import { partition } from 'es-toolkit';
import { type ComponentProps, useEffect, useEffectEvent, useState } from 'react';
import { ociConfirmStepTitle } from '@/app/core/constants/checkInSteps';
import { showAlert } from '@/app/core/messages';
import { NavigationService } from '@/app/core/navigation';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';
import { createFullName } from '@/app/core/values';
import { PageAction } from '@/app/pages/PageAction';
import { ProhibitedItems } from '@/features/common/ProhibitedItems';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import {
  beginCheckInPurchase,
  check_in,
  check_in_success,
  refreshCheckInReservation,
  refreshCheckInReservationSuccess,
} from '@/state/checkIn/actions';
import { mapDataCheckIn } from '@/state/checkIn/checkInRequest';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { pay_ok, paymentReservationAddAncillary } from '@/state/payment/actions';
import { clearMessage } from '@/state/sharedActions';
import { changesServicesAtCheckIn } from '@/state/trip/price';
import { useAsk } from '@/state/useAsk';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import type { CheckInScreenProps } from '../flow/screenProps';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { freePurchase } from '../services/chosenServices';

export const CheckInProhibitedItems = (props: ComponentProps<typeof ProhibitedItems>) => (
  <ProhibitedItems {...props} acceptance="checkin_accept_impermissible" />
);

/** The last look at everything. Services are settled first, then everybody is checked in. */
export function CheckInConfirm(props: CheckInScreenProps) {
  const { navigation } = props;
  const reservation = useCheckInReservation();
  const { passengers, journey, seatsChoose, purchase } = useAppSelector(({ checkIn }) => checkIn);
  // Whoever has paid has accepted it before.
  const [isAccepted, setAccepted] = useState(purchase === 'paid');
  const { getState, dispatch } = useAppStore();
  const ask = useAsk();
  const askForPaymentMethods = usePaymentMethods();

  async function checkIn() {
    if (!reservation || !journey) return;
    dispatch(clearMessage());
    const waiting = passengers.filter(({ isCheckin }) => !isCheckin);
    const [answer] = await ask(check_in(mapDataCheckIn(waiting, journey, reservation, seatsChoose)));
    if (!answer || !check_in_success.match(answer)) return;
    const [checkedIn, left] = partition(waiting, ({ passengerKey }) =>
      answer.payload.some(({ key }) => key === passengerKey),
    );
    if (checkedIn.length) {
      NavigationService.push('CheckInDone', { passengers: checkedIn }, navigation);
    }
    if (left.length) {
      const names = left.map(({ name, middleName, surName }) => createFullName(name, middleName, surName));
      showAlert(format(translate('check_in_incomplete'), names.join(', ')));
    }
  }

  // The payment has closed the page that began it, and goes on here.
  const goOnAfterPayment = useEffectEvent(() => {
    if (purchase === 'paid') void checkIn();
  });
  useEffect(() => goOnAfterPayment(), []);

  /** Whether the services are still to be settled. After a payment without an answer only the booking knows. */
  async function hasToSettle(): Promise<boolean | undefined> {
    if (getState().payment.mayBePaid) {
      const [answer] = await ask(refreshCheckInReservation());
      if (!answer || !refreshCheckInReservationSuccess.match(answer)) return undefined;
    }
    return changesServicesAtCheckIn(getState());
  }

  function openPayment() {
    const { bookingKey = '', bookingKeyReturn } = reservation ?? {};
    return askForPaymentMethods(
      { bookingKeyDeparture: bookingKey, bookingKeyArrival: bookingKeyReturn },
      () => {
        dispatch(beginCheckInPurchase());
        NavigationService.navigate('PaymentMyBooking', undefined, navigation);
      },
    );
  }

  async function goOn() {
    const mustSettle = await hasToSettle();
    if (mustSettle === undefined || !reservation) return;
    // What the booking still owes is paid with the services.
    if (getState().payment.totalPrice > 0) return openPayment();
    if (mustSettle) {
      const [answer] = await ask(paymentReservationAddAncillary(freePurchase(getState(), reservation)));
      if (!answer || !pay_ok.match(answer)) return;
    }
    await checkIn();
  }

  return (
    <MainPageCheckIn
      {...props}
      step={ociConfirmStepTitle}
      moduleProps={{
        InfoConfirmCheckIn: { data: { passengers, journey, seatsChoose }, hideJourneyDetails: true },
        CheckInProhibitedItems: { isAccepted, onCheckedChange: setAccepted },
      }}
    >
      <PageAction
        disabled={!isAccepted}
        onPress={() => void goOn()}
        second={{ title: translate('back'), onPress: () => NavigationService.goBack(navigation) }}
      />
    </MainPageCheckIn>
  );
}
