import { type ComponentProps, useRef, useState } from 'react';
import { ociConfirmStepTitle } from '@/core/airline/checkInSteps';
import { getPaymentMethodsOf } from '@/core/airline/paymentMethods';
import { TYPE_CALL } from '@/core/constants/enums';
import { showModal, tell } from '@/core/facade';
import { showAlert, ToastError } from '@/core/messages';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { ProhibitedItems } from '@/features/check-in/confirm/ProhibitedItems';
import { showAcceptance } from '@/features/common/acceptance';
import { describeTooLate } from '@/features/common/services/givenUp';
import { usePaymentMethods } from '@/features/common/usePaymentMethods';
import { PageAction } from '@/frame/pages/PageAction';
import { check_in, check_in_fail, check_in_success } from '@/state/checkIn/actions';
import { canCheckIn, wantedBy } from '@/state/checkIn/canCheckIn';
import { mapDataCheckIn } from '@/state/checkIn/checkInRequest';
import { ensureCheckInOpen, ensureStillOpen } from '@/state/checkIn/ensureCheckInOpen';
import { answerTo } from '@/state/effects';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { getUpcomingActiveJourneys, notCheckedIn } from '@/state/myBooking/allowance';
import { pay_ok, paymentReservationAddAncillary } from '@/state/payment/actions';
import { travellersOf } from '@/state/payment/bookingView';
import { paymentInPlay } from '@/state/payment/records';
import { useKeptState } from '@/state/resume';
import { clearMessage } from '@/state/sharedActions';
import { hasWishes } from '@/state/trip/journeys';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { refreshOpenReservation } from '@/state/trip/refreshOpenReservation';
import { servicesChange } from '@/state/trip/servicesChange';
import { useAsk } from '@/state/useAsk';
import { InlineAlert } from '@/ui/InlineAlert';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import { useCheckInReservation } from '../flow/useCheckInReservation';

export const CheckInProhibitedItems = (props: ComponentProps<typeof ProhibitedItems>) => (
  <ProhibitedItems {...props} hasTitle acceptance="checkin_accept_impermissible" />
);

/** Check-in has a page for cards alone. Not every airline takes them there, nor for every fare: `offered` says for which. */
const takesCards = (offered?: readonly { identifier: string }[]) =>
  getPaymentMethodsOf(TYPE_CALL.CHECKIN_MORE_ANCILLARY).some(
    ({ key, lookupIdentifiers }) =>
      key === 'international_debit_card' &&
      (!offered || offered.some(({ identifier }) => lookupIdentifiers.includes(identifier))),
  );

const tellToPayElsewhere = () =>
  tell(translate('check_in_owes_elsewhere'), { title: translate('title_alert') });

/** The last page before the check-in. Services are paid for first, then everybody is checked in. */
export function CheckInConfirm(props: ScreenProps) {
  const { navigation } = props;
  const reservation = useCheckInReservation();
  const { passengers, journey, seatsChoose, isPaid } = useAppSelector(({ checkIn }) => checkIn);
  // Travellers who come back from paying have accepted the list of forbidden items before.
  const [isAccepted, setAccepted] = useKeptState('accepted', () => isPaid === true);
  const [isSending, setSending] = useState(false);
  // An airline's check-in may learn of a payment a moment later: nobody is asked to pay twice.
  const hasPaid = useRef(false);
  const store = useAppStore();
  const { getState, dispatch } = store;
  const ask = useAsk();
  const askForPaymentMethods = usePaymentMethods();

  const canStillChange =
    reservation?.isMmbAllowed && notCheckedIn(reservation).length === reservation.passengers.length;
  const hasOtherWay =
    canStillChange && getUpcomingActiveJourneys(reservation.journeys).some(({ key }) => key !== journey?.key);

  async function untilAnswered(send: () => Promise<unknown>) {
    setSending(true);
    await send().finally(() => setSending(false));
  }

  async function checkIn() {
    if (!reservation || !journey) return;
    dispatch(clearMessage());
    const left = passengers.filter(canCheckIn);
    // Where everybody is checked in by now, the answer brings their passes.
    const waiting = left.length ? left : passengers;
    const [answer] = await ask(check_in(mapDataCheckIn(waiting, journey, reservation, seatsChoose)));
    if (answer && check_in_success.match(answer)) {
      NavigationService.push('CheckInDone', { passengers: waiting }, navigation);
    } else if (answer && check_in_fail.match(answer) && answer.meta.isUnpaid) {
      const wanted = waiting.flatMap((passenger) => wantedBy(passenger, journey));
      // Travellers who are too late for the check-in gain nothing by paying.
      if (!ensureStillOpen(getState()) || !ensureCheckInOpen(wanted, getState())) return;
      if (hasPaid.current) return ToastError(undefined, { content: translate('oci_general_error_message') });
      if (!takesCards()) return tellToPayElsewhere();
      showModal({
        title: translate('title_alert'),
        content: translate('check_in_owes'),
        titleBtnLeft: translate('close'),
        titleBtnRight: translate('payment_now'),
        actionRight: () => void openPayment(),
      });
    }
  }

  // After the payment this page is a new one: the check-in goes on here by itself.
  useWhileSeen(() => {
    if (!isPaid) return;
    hasPaid.current = true;
    void untilAnswered(checkIn);
  }, [isPaid]);

  function openPayment() {
    const { bookingKey = '', bookingKeyReturn } = reservation ?? {};
    return askForPaymentMethods(
      { bookingKeyDeparture: bookingKey, bookingKeyArrival: bookingKeyReturn },
      () =>
        takesCards(getState().payment.methods)
          ? NavigationService.navigate('PaymentMyBooking', undefined, navigation)
          : tellToPayElsewhere(),
    );
  }

  async function buyForNothing(): Promise<boolean> {
    const state = getState();
    const held = reservationAtCheckIn(state);
    if (!held) return false;
    const purchase = paymentReservationAddAncillary({
      ...servicesChange(state, held),
      reservationCode: held.locator,
      reservationKey: held.key,
      passengers: travellersOf(held),
      paymentTransactions: null,
      typeCall: TYPE_CALL.CHECKIN_MORE_ANCILLARY,
    });
    const answer = await covered(() => answerTo(dispatch(purchase)));
    return answer !== undefined && pay_ok.match(answer);
  }

  function ensureAccepted(): boolean {
    if (isAccepted) return true;
    showAcceptance();
    showAlert(format(translate('tick_first'), translate('checkin_accept_impermissible')));
    return false;
  }

  async function goOn() {
    // After a payment without an answer only the booking knows what is still wished for.
    const before = getState();
    const mayHaveChanged = hasWishes(before) || paymentInPlay(before) !== undefined;
    if (mayHaveChanged && !(await covered(() => refreshOpenReservation(store)))) return;
    const tooLate = describeTooLate(before, getState());
    if (tooLate.length) return showAlert([translate('checked_in_meanwhile'), ...tooLate].join('\n'));
    // What was chosen here may be in the booking already, and wait for its money.
    const isBuying = hasWishes(getState()) || paymentInPlay(getState())?.isAtCheckIn;
    if (isBuying) {
      // The page may have been open since before check-in closed: nobody pays for what they can't have.
      if (journey && !ensureCheckInOpen([journey], getState())) return;
      // What the booking still owes is paid with the services, and only then.
      if (getState().payment.totalPrice > 0) return openPayment();
      if (hasWishes(getState()) && !(await buyForNothing())) return;
    }
    await checkIn();
  }

  return (
    <MainPageCheckIn
      {...props}
      step={ociConfirmStepTitle}
      isSending={isSending}
      moduleProps={{
        InfoConfirmCheckIn: { data: { passengers, journey, seatsChoose }, hideJourneyDetails: true },
        CheckInProhibitedItems: { isAccepted, onCheckedChange: setAccepted },
      }}
    >
      {canStillChange && (
        <InlineAlert
          type="info"
          text={translate(hasOtherWay ? 'check_in_changes' : 'check_in_ends_changes')}
        />
      )}
      <PageAction
        onPress={() => void (ensureAccepted() && untilAnswered(goOn))}
        second={{ title: translate('back'), onPress: () => NavigationService.goBack(navigation) }}
      />
    </MainPageCheckIn>
  );
}
