/*
 * Draws a collapsible form for each stored passenger and carries what is typed back to the booking
 * state. A submit reports valid and invalid passengers to the parent through onSubmit, while
 * leaving the screen writes the entries to the store itself, checked or not. Both paths share the
 * snapshot in `checked`, which spares the second write when nothing has changed since a faultless
 * submit. The forms also work on each other: an infant's form picks from the adults that the other
 * forms currently hold.
 */
import { compact, isEqual } from 'es-toolkit';
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { type LayoutChangeEvent, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import type { InvalidPassengerReport } from '@/features/common/invalidPassenger';
import { PassengerForm } from '@/features/common/passengerForm/PassengerForm';
import { usePassengerForms } from '@/features/common/passengerForm/usePassengerForms';
import type { AdultChoice } from '@/forms/generator/formField';
import { useHandingOver } from '@/frame/navigation/openTrip';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PageAction } from '@/frame/pages/PageAction';
import { useEndedSessions } from '@/state/auth/useEndedSessions';
import { setPassengers, setPassengersFormEdited } from '@/state/booking/actions';
import type { PassengerFormData } from '@/state/booking/types';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { keptEntries } from '@/state/resume';
import { Accordion } from '@/ui/Accordion';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { chooseAdult } from './infantLinks';

/** What the step hands over, all but the first. */
interface Props extends Pick<ModuleProps, 'navigation'> {
  onLayoutItem?: (event: LayoutChangeEvent & { index: number }) => void;
  /**
   * Runs after failed checks too, so `invalid` has to be looked at before going on with `valid`.
   */
  onSubmit?: (passengers: PassengerFormData[], invalid: InvalidPassengerReport[]) => void;
  /** Brings the form at this position into view. */
  showForm?: (position: number) => void;
  /** Whether a later step waits for these forms: they go on as if "Continue" had been pressed. */
  submitsItself?: boolean;
}

/** A form for everybody who flies. Whoever logs out takes along what they have typed. */
export const PassengerFormList = (props: Props) => <PassengerForms key={useEndedSessions()} {...props} />;

/**
 * Its state and refs live as long as the key given above: a new key mounts it afresh, with no
 * snapshot and an empty adult list.
 */
function PassengerForms({ navigation, onLayoutItem, onSubmit, showForm, submitsItself }: Props) {
  const dispatch = useAppDispatch();
  const passengers = useAppSelector(({ booking }) => booking.passengers);
  const hasInfants = useAppSelector(({ booking }) => Boolean(booking.pax?.infant));
  const [adultList, setAdultList] = useState<AdultChoice[]>([]);
  /** What the forms held when they were last found in order. */
  const checked = useRef<PassengerFormData[]>(undefined);
  const { forms, entries, before, submit, accordion, refOf } = usePassengerForms(
    'passengers',
    passengers.length,
    ({ valid, invalid }) => {
      // Entries with faults leave the older snapshot in place, so they still differ from it and
      // are stored on leaving.
      if (!invalid.length) checked.current = entries();
      onSubmit?.(valid, invalid);
    },
    showForm,
  );

  // Stores the entries unless they equal the last faultless snapshot or what the store already
  // holds. The comparison is by content, as a fresh array would never be identical.
  function handOver() {
    const entered = entries();
    const isHandedOver = [checked.current, passengers].some((known) => isEqual(known, entered));
    // With three passengers stored and only two entries read, a dispatch would drop the third, so
    // nothing is written.
    if (isHandedOver || entered.length < passengers.length) return;
    // The snapshot is outdated once other entries are stored. If A was checked and B stored after
    // it, going back to A must count as a change; with A still remembered, the store would keep B.
    checked.current = undefined;
    dispatch(setPassengers(entered));
  }
  // Effect events see the entries and passengers of the latest render, so the listeners below
  // needn't be registered again at each change.
  const keepEntries = useEffectEvent(handOver);
  useHandingOver(handOver);
  // Entries go first and the flag second, so the forms are marked as edited even where handOver
  // found nothing to write.
  const closeForms = useEffectEvent(() => {
    keepEntries();
    dispatch(setPassengersFormEdited(true));
  });
  // addListener gives back its own unsubscribe function, which the effect returns as its cleanup.
  // Without a navigation there is nothing to listen to.
  useEffect(() => navigation?.addListener('blur', () => keepEntries()), [navigation]);
  useEffect(() => navigation?.addListener('beforeRemove', () => closeForms()), [navigation]);

  // Collects the adults anew from the forms rather than from the store, which doesn't know yet
  // what is being typed. Forms that yield no adult are dropped.
  function getAdultList() {
    if (!hasInfants) return;
    const adults = compact(forms().map((form) => form.getAdultPassenger()));
    // Keeping the old array when the content is equal lets React skip a render.
    setAdultList((known) => (isEqual(known, adults) ? known : adults));
  }

  const submitUnasked = useEffectEvent(() => void submit());
  // Submits once after mounting if the flag is set, and again only when it turns from false to
  // true, not at each render.
  useEffect(() => {
    if (submitsItself) submitUnasked();
  }, [submitsItself]);

  // A text of nothing but blanks becomes empty here and takes up no room on the page.
  const disclaimer = translate('passenger_form_disclaimer').trim();
  return (
    <View style={styles.list} {...keptEntries}>
      {!!disclaimer && <AppText style={styles.disclaimer}>{disclaimer}</AppText>}
      <Accordion
        sections={passengers}
        {...accordion}
        onLayoutItem={onLayoutItem}
        sectionContainerStyle={styles.section}
        renderHeader={(passenger, index, isOpen) => (
          <PassengerHeader passenger={passenger} position={index + 1} isOpen={isOpen} />
        )}
        renderContent={(passenger, index) => (
          <View style={styles.form}>
            <PassengerForm
              ref={refOf(index)}
              dataForm={before?.[index] ?? passenger}
              paxIndex={index}
              adultList={adultList}
              getAdultList={getAdultList}
              checkInfantFollowAdult={(adult) => chooseAdult(forms(), index, adult)}
            />
          </View>
        )}
      />
      <PageAction onPress={submit} />
    </View>
  );
}

interface PassengerHeaderProps {
  passenger: PassengerFormData;
  /** The passenger's number from 1, by which messages name who has no name yet. */
  position: number;
  isOpen: boolean;
}

/**
 * Counts from 1 while the accordion counts from 0: the form at index 0 is headed "1.".
 */
const PassengerHeader = ({ passenger, position, isOpen }: PassengerHeaderProps) => (
  <View style={[styles.header, isOpen && styles.open]}>
    <Icon name={passenger.nameIcon} size={percentOfWidth(6)} color={Colors.primaryColor} />
    <AppText style={styles.title}>{`${position}. ${translate(passenger.key)}`}</AppText>
    <Icon name={isOpen ? 'up_coll' : 'down_coll'} size={percentOfWidth(5)} color={Colors.gray} />
  </View>
);

/**
 * An open header loses its lower corners and the form below has only those, so together they look
 * like one card.
 */
const styles = StyleSheet.create({
  list: { padding: percentOfWidth(3), rowGap: Dimensions.paddingMedium },
  disclaimer: { color: Colors.booking.passengerForm.disclaimerColor, fontSize: textOfWidth(3.5) },
  // The space below belongs to the section, so that the heights of all add up to the way down to one.
  section: { paddingBottom: Dimensions.paddingMedium },
  form: {
    padding: percentOfWidth(3),
    borderBottomLeftRadius: Dimensions.borderRadiusCard,
    borderBottomRightRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
  },
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: percentOfWidth(2),
    minHeight: 48,
    paddingHorizontal: percentOfWidth(3),
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
  },
  open: { borderBottomLeftRadius: 0, borderBottomRightRadius: 0 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
