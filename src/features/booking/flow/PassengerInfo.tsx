/*
 * Takes the travellers' forms through their checks and on to the next step. The forms module calls
 * submit, which stops at the first invalid form, asks about a traveller entered twice, and
 * otherwise passes the list to accept. There the passengers are stored and closed seats given
 * back, before the booking moves on to continueTo or to the step after this one. Alongside, the
 * module reports the height of each form, from which the page works out where to scroll.
 */
import { sum } from 'es-toolkit';
import { useCallback, useEffect, useRef } from 'react';
import type { LayoutChangeEvent, ScrollView } from 'react-native';
import { App } from '@/core/airline/app';
import { showModal } from '@/core/facade';
import type { ScreenProps } from '@/core/navigation/navigation';
import { createFullName, format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { MainPageBooking } from '@/features/common/bookingPage/MainPageBooking';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import { type InvalidPassengerReport, showInvalidPassenger } from '@/features/common/invalidPassenger';
import { useReloadQuestion } from '@/frame/hooks/useReloadQuestion';
import { setPassengers, setPassengersChecked } from '@/state/booking/actions';
import type { PassengerFormData } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { giveBackClosedSeats } from '../passengers/closedSeats';

/** How long scrolling waits: the page may still be moving. */
const SCROLL_DELAY_MS = 300;

const nameOf = ({ name, middleName, surName }: PassengerFormData) =>
  createFullName(name, middleName, surName);

/** The name of somebody who stands in two forms. People of one name have birthdays of their own. */
function enteredTwice(passengers: PassengerFormData[]): string | undefined {
  // Upper and lower case don't matter in the name, but the birthdays have to be strictly equal.
  const isSame = (one: PassengerFormData, other: PassengerFormData) =>
    one.birthday === other.birthday && nameOf(one).toLowerCase() === nameOf(other).toLowerCase();
  // Each form is compared only with those before it, so a pair is found once, at its later form.
  // If forms 0 and 2 match, the name comes from form 2. A form without a birthday is passed over.
  const again = passengers.find(
    (one, index) => one.birthday && passengers.slice(0, index).some((before) => isSame(one, before)),
  );
  return again && nameOf(again);
}

/** The step with the travellers' details. */
export function PassengerInfo({ route, navigation }: ScreenProps<'PassengerInfo'>) {
  const { scrollToIndex, continueTo } = route.params ?? {};
  const store = useAppStore();
  const { dispatch } = store;
  const { openStep, openStepAfter } = useSteps();
  const scrollView = useRef<ScrollView>(null);
  // Filled by onLayoutItem at the form's index. A ref, since a new height needs no render and is
  // read only when scrolling.
  const formHeights = useRef<number[]>([]);
  // This page stays open below those that follow, also when the airline has the booking.
  useReloadQuestion(useAppSelector(({ booking, payment }) => !booking.final && !payment.payment));

  // Adds up the heights of the forms above the wanted one: with 400, 350 and 300, position 2
  // scrolls to 750 and position 0 to the top.
  const scrollToForm = useCallback(
    (position: number, animated = false) =>
      scrollView.current?.scrollTo({ y: sum(formHeights.current.slice(0, position)), animated }),
    [],
  );

  useEffect(() => {
    if (scrollToIndex === undefined) return;
    // The timer isn't cleared in a cleanup: resetting the parameter below runs this effect again,
    // and a cleanup would cancel the scroll before its 300 ms are over.
    setTimeout(scrollToForm, SCROLL_DELAY_MS, scrollToIndex, true);
    // One scroll is enough: the traveller may scroll on, and come back later for another passenger.
    navigation.setParams({ scrollToIndex: undefined });
  }, [scrollToIndex, navigation, scrollToForm]);

  function submit(passengers: PassengerFormData[], [firstInvalid]: InvalidPassengerReport[]) {
    // Used up by one submission, after which submitsItself is false. This call still holds the old
    // value, so accept can go there even after a question has been answered.
    if (continueTo) navigation.setParams({ continueTo: undefined });
    if (firstInvalid) {
      showInvalidPassenger(firstInvalid);
      return;
    }
    const twice = enteredTwice(passengers);
    if (!twice) {
      accept(passengers);
      return;
    }
    showModal({
      title: translate('info'),
      content: format(translate('traveller_entered_twice'), twice),
      titleBtnLeft: translate('correct_entry'),
      titleBtnRight: translate('continue'),
      // Goes on with the list as submitted; two people can share a name and a birthday, so this is
      // a question and not a refusal.
      actionRight: () => accept(passengers),
    });
  }

  function accept(passengers: PassengerFormData[]) {
    // The free luggage of a fare is given to the stored passengers, so they come first.
    dispatch(setPassengers(passengers));
    dispatch(setPassengersChecked(true));
    // Kept as a function because it runs either at once or only after the notice about the seats
    // is answered.
    const goOn = () =>
      void (continueTo ? openStep(continueTo.name, continueTo.params) : openStepAfter('PassengerInfo'));
    // Comes after the passengers are stored, as it works on the store. An empty result means there
    // is nothing to tell; otherwise its entries become the lines of the notice.
    const closedSeats = giveBackClosedSeats(store);
    if (!closedSeats.length) {
      goOn();
      return;
    }
    showModal({
      title: translate('info'),
      content: closedSeats.join('\n'),
      titleBtnLeft: translate('continue'),
      actionLeft: goOn,
      titleBtnRight: translate('Choose_another_seat'),
      // This way leads to the seat card of the services and leaves continueTo aside.
      actionRight: () => void openStep('ServiceBooking', { key: App.keyCardService.CardSeat }),
    });
  }

  const passengerForms = {
    onLayoutItem: ({ nativeEvent, index }: LayoutChangeEvent & { index: number }) => {
      formHeights.current[index] = nativeEvent.layout.height;
    },
    onSubmit: submit,
    showForm: scrollToForm,
    submitsItself: continueTo !== undefined,
  };

  return (
    <MainPageBooking
      navigation={navigation}
      route={route}
      refScrollView={scrollView}
      moduleProps={{ CustomerInformationBookingSystem: passengerForms }}
    />
  );
}
