/*
 * Sends the travel documents typed in the form module to the airline and moves on to the
 * confirmation page. The form hands over its valid and invalid entries together; one invalid entry
 * stops the sending. The request is built from the passengers in the check-in state, and only a
 * successful answer leads onwards.
 */
import { ociAdvancePassengerInformationStepTitle } from '@/core/airline/checkInSteps';
import { showAlert } from '@/core/messages';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { format, nameOnTicket } from '@/core/text';
import { translateWithPhone } from '@/features/common/callUs';
import { showInvalidPassenger } from '@/features/common/invalidPassenger';
import type { SubmittedForms } from '@/features/common/passengerForm/handle';
import {
  update_checkin_passenger_advance_info,
  update_checkin_passenger_advance_info_success,
} from '@/state/checkIn/actions';
import { useAppStore } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { MainPageCheckIn } from '../flow/MainPageCheckIn';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { type ApisForm, isOtherName, toApisUpdate } from './apisFormData';

/** The step for passports and other travel documents, where the flight asks for them. */
export function CheckInAdvancePassengerInformation(props: ScreenProps) {
  const reservation = useCheckInReservation();
  const { getState } = useAppStore();
  const ask = useAsk();

  // Takes just the first invalid form, so travellers are led to one mistake at a time.
  async function send({ valid, invalid: [atFault] }: SubmittedForms) {
    if (atFault) return showInvalidPassenger(atFault);
    if (!reservation) return;
    const { key: reservationKey, number: reservationNumber, locator: reservationLocator } = reservation;
    const forms: readonly ApisForm[] = valid;
    // Read from the store at the moment of sending, not when the page was drawn.
    const data = toApisUpdate(getState().checkIn.passengers, forms);
    const [answer] = await ask(
      update_checkin_passenger_advance_info({ reservationKey, reservationNumber, reservationLocator, data }),
    );
    // Without an answer, or with another one than success, the page stays open and the forms can
    // be sent again.
    if (answer && update_checkin_passenger_advance_info_success.match(answer)) {
      NavigationService.navigate('CheckInConfirm', undefined, props.navigation);
      // A name that differs from the booking's doesn't hold up the check-in. Forms are matched to
      // passengers by key, and the notice comes after the navigation, so that it appears with the
      // next page.
      const misspelt = getState().checkIn.passengers.filter((passenger) =>
        forms.some((typed) => typed.passengerKey === passenger.passengerKey && isOtherName(passenger, typed)),
      );
      const names = misspelt.map(({ name, middleName, surName }) => nameOnTicket(name, middleName, surName));
      if (names.length) showAlert(format(translateWithPhone('ticket_keeps_name'), names.join(', ')));
    }
  }

  return (
    <MainPageCheckIn
      {...props}
      step={ociAdvancePassengerInformationStepTitle}
      moduleProps={{
        CheckInAdvancePassengerInformationForm: { onSubmit: (forms: SubmittedForms) => void send(forms) },
      }}
    />
  );
}
