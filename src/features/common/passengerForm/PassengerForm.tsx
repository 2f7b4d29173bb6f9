import { type Ref, useImperativeHandle, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { PassengerCategory } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import { trimUnicode } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, textOfWidth } from '@/core/theme/screen';
import { DefinedForm, type FormHandle } from '@/forms/DefinedForm';
import type { AdultChoice } from '@/forms/generator/formField';
import { setReceivePromotion } from '@/state/booking/actions';
import { flightDay } from '@/state/booking/flightTimes';
import type { PassengerFormData } from '@/state/booking/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { journeysOf } from '@/state/trip/journeys';
import { routeTypeOf } from '@/state/trip/routeType';
import { CheckBox } from '@/ui/fields/CheckBox';
import { AppText } from '@/ui/text/AppText';
import { adultChoice, nameOrPosition, type PassengerFormHandle } from './handle';
import { PrimaryPassengerRow } from './PrimaryPassengerRow';
import { useProfileFill } from './useProfileFill';

interface Props {
  ref?: Ref<PassengerFormHandle>;
  /** What is known of the passenger, with which the form begins. */
  dataForm: PassengerFormData;
  /** The form's position among the passengers; the first one is the contact for all. */
  paxIndex: number;
  formInputDef?: 'bookingPassengerInformation' | 'checkInAdvancePassengerInformation';
  // For infants: the adults to travel with, the call that brings this list up to date, and the choice of one.
  adultList?: readonly AdultChoice[];
  getAdultList?: () => void;
  checkInfantFollowAdult?: (adult: number) => void;
}

/** The form for what the airline needs to know of one passenger. */
export function PassengerForm({
  ref,
  dataForm,
  paxIndex,
  formInputDef = App.formInputDefinitionScreens.BookingPassengerInformation,
  ...infantLinks
}: Props) {
  const flights = useAppSelector(journeysOf).map(({ flight }) => flight);
  const checkedIn = useAppSelector(({ checkIn }) => checkIn.journey);
  const serviceRequests = useAppSelector(({ service }) => service.serviceRequests);
  const routeTypeIdentifier = useAppSelector(routeTypeOf);
  const form = useRef<FormHandle>(null);
  const isPrimaryPax = paxIndex === 0;
  // Only a booking has somebody who speaks for all.
  const isBooking = formInputDef === App.formInputDefinitionScreens.BookingPassengerInformation;
  const profile = useProfileFill(form, dataForm, isPrimaryPax);

  const currentValues = () => (form.current?.getValues() ?? profile.startingValues) as PassengerFormData;

  useImperativeHandle(ref, () => ({
    async submitForm(onValid, onInvalid) {
      await profile.bringUpToDate();
      const verdict = await form.current?.submit();
      if (verdict?.isValid) {
        const values = verdict.values as PassengerFormData;
        onValid({ ...values, address: trimUnicode(values.address ?? '') });
      } else if (verdict) {
        const invalidPaxName = nameOrPosition(currentValues(), paxIndex);
        onInvalid({ invalidPaxName, invalidPaxIndex: paxIndex, ...verdict.errors });
      }
    },
    getAdultPassenger: () => adultChoice(currentValues()),
    getInfantFollowAdult() {
      const { category, followAdult } = currentValues();
      return category === PassengerCategory.Infant ? { index: paxIndex, followAdult } : undefined;
    },
    reassignFollowAdultToInfant(adult) {
      if (currentValues().category === PassengerCategory.Infant) form.current?.setValue('followAdult', adult);
    },
    focusField: (field) => form.current?.focus(field),
    getCurrentFormValues: currentValues,
  }));

  return (
    // The fields have the same names in all forms, so a screen reader is told whose form this is.
    <View
      role="group"
      aria-label={`${translate('info_passenger')} ${paxIndex + 1}, ${translate(dataForm.key)}`}
      style={styles.form}
    >
      {isPrimaryPax && isBooking && <PrimaryPassengerRow onToggleProfile={profile.toggle} />}
      <DefinedForm
        ref={form}
        definition={App.formInputDefinition[formInputDef]?.[dataForm.key]}
        initialValues={profile.startingValues}
        onValueChanged={profile.compare}
        isPrimaryPax={isPrimaryPax}
        departureDate={
          isBooking ? flights[0]?.flight.departureDate : checkedIn && flightDay(checkedIn.departure)
        }
        customProcessorData={{ flights, isKnown: profile.isKnown, isBooked: !isBooking }}
        serviceRequests={serviceRequests}
        routeTypeIdentifier={routeTypeIdentifier}
        {...infantLinks}
      />
      {isPrimaryPax && dataForm.category === PassengerCategory.Adult && <PrimaryPassengerNotes />}
    </View>
  );
}

/** What the airline adds to the first adult's form. */
function PrimaryPassengerNotes() {
  const dispatch = useAppDispatch();
  const wantsOffers = useAppSelector(({ booking }) => booking.promotion);
  const [{ hasNote, asksForOffers }] = useState(() => ({
    hasNote: getParam('show_note_passenger_info') === 'true',
    asksForOffers: getParam('show_checkbox_passenger_info') === 'true',
  }));

  return (
    <>
      {hasNote && <AppText style={styles.note}>{translate('note_info_passenger')}</AppText>}
      {asksForOffers && (
        <CheckBox
          label={translate('promotion')}
          isChecked={wantsOffers}
          onCheckedChange={(checked) => dispatch(setReceivePromotion(checked))}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  form: { rowGap: percentOfHeight(1) },
  note: { color: Colors.gray, fontSize: textOfWidth(3.3) },
});
