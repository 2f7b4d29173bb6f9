/*
 * Shows one folding form of travel documents for each passenger who is checking in, and passes the
 * entries to the page on submit. Passengers, starting forms, form refs and typed entries belong
 * together by their position in the list, so that list is fixed when the module opens. On leaving,
 * the entries go to the store under each passenger's key, from where a later visit picks them up.
 */
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { NavigationService } from '@/core/navigation/navigation';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import type { SubmittedForms } from '@/features/common/passengerForm/handle';
import { PassengerForm } from '@/features/common/passengerForm/PassengerForm';
import { usePassengerForms } from '@/features/common/passengerForm/usePassengerForms';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import type { PassengerFormData } from '@/state/booking/types';
import { keepTravelDocuments } from '@/state/checkIn/actions';
import { useAppStore } from '@/state/hooks';
import { keptEntries } from '@/state/resume';
import type { RootState } from '@/state/rootState';
import { reservationAtCheckIn } from '@/state/trip/openReservation';
import { Accordion } from '@/ui/Accordion';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { toApisFormData } from './apisFormData';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /**
   * Gets valid and invalid forms alike; what happens with either is up to the page.
   */
  onSubmit: (forms: SubmittedForms) => void;
}

/** Passengers who check in, as the booking knows them. */
const passengersOf = (state: RootState) =>
  reservationAtCheckIn(state)?.passengers.filter(({ passengerKey }) =>
    state.checkIn.passengers.some((chosen) => chosen.passengerKey === passengerKey),
  ) ?? [];

/** The forms for what the country of arrival wants to know of everybody who checks in. */
export function CheckInAdvancePassengerInformationForm({ navigation, onSubmit }: Props) {
  const { getState, dispatch } = useAppStore();
  // Kept from the first render on. If the list changed while the page is open, an index would
  // point to another passenger's form.
  const [passengers] = useState(() => passengersOf(getState()));
  const { entries, before, submit, accordion, refOf } = usePassengerForms(
    'documents',
    passengers.length,
    onSubmit,
  );
  // The starting data of each form, from the first source that has any: the entries
  // `usePassengerForms` kept for this position, then the documents stored under the passenger's
  // key, then a form made from the booking. A passenger added on a second visit has no stored
  // documents and so starts from the booking, while the others see what they typed.
  const [forms] = useState(() => {
    const { documents } = getState().checkIn.entries;
    return passengers.map(
      (passenger, index) =>
        before?.[index] ?? documents[passenger.passengerKey] ?? toApisFormData(passenger, index),
    );
  });
  // Travellers who go back, to check in somebody else as well, find their entries again afterwards.
  const keepEntries = useEffectEvent(() => {
    // Turns positions into keys: entries [a, b] of passengers P1 and P2 become { P1: a, P2: b }.
    // The group may be a different one next time, and then positions would no longer fit.
    const typed = entries().map((entered, index) => [passengers[index]?.passengerKey, entered]);
    dispatch(keepTravelDocuments(Object.fromEntries(typed)));
  });
  // `beforeRemove` fires while the form is still mounted, so its fields can still be read.
  // `addListener` returns the function that unsubscribes, which the effect passes on as its
  // cleanup. As an effect event, `keepEntries` sees the latest render without being a dependency.
  useEffect(() => navigation?.addListener('beforeRemove', () => keepEntries()), [navigation]);

  return (
    <View style={styles.module} {...keptEntries}>
      <Heading>{translate('advancePassengerInformationHeader')}</Heading>
      <Accordion
        sections={forms}
        {...accordion}
        sectionContainerStyle={styles.section}
        renderHeader={(form, _, isOpen) => <SectionHeader form={form} isOpen={isOpen} />}
        renderContent={(form, index) => (
          <Card style={styles.form}>
            <PassengerForm
              ref={refOf(index)}
              dataForm={form}
              paxIndex={index}
              formInputDef={App.formInputDefinitionScreens.CheckInAdvancePassengerInformation}
            />
          </Card>
        )}
      />
      <PageAction
        onPress={() => void submit()}
        second={{ title: translate('back'), onPress: () => NavigationService.goBack(navigation) }}
      />
    </View>
  );
}

/**
 * The name comes from the form's starting data, not from its fields. `form.key` serves as a
 * translation key for the line below it.
 */
const SectionHeader = ({ form, isOpen }: { form: PassengerFormData; isOpen: boolean }) => (
  <View style={styles.header}>
    <View style={styles.title}>
      <AppText isAsWritten isStrong>
        {createFullName(form.name, form.middleName, form.surName)}
      </AppText>
      <AppText isDetail>{translate(form.key)}</AppText>
    </View>
    <Icon name={isOpen ? 'up_coll' : 'down_coll'} size={Dimensions.iconSmall} color={Colors.gray} />
  </View>
);

const styles = StyleSheet.create({
  module: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  section: { paddingBottom: Dimensions.paddingDefault },
  header: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 48, paddingHorizontal: 4 },
  title: { flex: 1 },
  form: { padding: Dimensions.paddingDefault },
});
