/*
 * Lists the travellers who have a name, grouped by kind, in a card that folds up when its bar is
 * pressed. Beside each name a button opens the passenger step, scrolled to that traveller's form.
 * The passengers come from the caller, and the only state here is whether the card is open, which
 * it is at first.
 */
import { groupBy } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { createFullName } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useSteps } from '@/features/common/bookingSteps/openStep';
import type { PassengerFormData } from '@/state/booking/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { ChangeButton } from './ChangeButton';
import { SectionHeader } from './SectionHeader';

/**
 * Used as a filter as well as for display: an empty name counts as a traveller not yet filled in.
 */
const nameOf = ({ name, middleName, surName }: PassengerFormData) =>
  createFullName(name, middleName, surName);

/**
 * Gives a translation key, not a text. A type missing from the airline's list is shown as an
 * adult.
 */
const labelOf = (type: string) => App.passengerTypeCodes.find(({ key }) => key === type)?.label ?? 'adult';

/** The travellers' names, by kind of passenger. */
export function PassengerSummary({ passengers }: { passengers: readonly PassengerFormData[] }) {
  const { openStep } = useSteps();
  const [isOpen, setIsOpen] = useState(true);
  // The travellers' forms exist before anybody has filled them in.
  const known = passengers.filter(nameOf);
  // This return has to stay below the hooks, as React needs them called in the same order at every
  // render, with or without names.
  if (!known.length) return null;

  // Uses the form's own indexScroll and not the position in the list, since the nameless are
  // filtered out: if form 0 is empty, the first name shown belongs to form 1.
  const edit = ({ indexScroll }: PassengerFormData) =>
    void openStep('PassengerInfo', { scrollToIndex: indexScroll });

  // Kinds appear in the order in which their first traveller stands in the booking, and travellers
  // keep their order within a kind.
  return (
    <Card>
      <PressableArea aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
        <SectionHeader title={translate('info_passenger')} isOpen={isOpen} />
      </PressableArea>
      {isOpen &&
        Object.entries(groupBy(known, ({ key }) => key)).map(([type, sameType]) => (
          <View key={type} style={styles.group}>
            <AppText style={styles.type}>{translate(labelOf(type))}</AppText>
            {sameType.map((passenger) => (
              <View key={passenger.indexScroll} style={styles.passenger}>
                <AppText isAsWritten style={styles.name}>
                  {nameOf(passenger)}
                </AppText>
                <ChangeButton of={nameOf(passenger)} onPress={() => edit(passenger)} />
              </View>
            ))}
          </View>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  group: { paddingHorizontal: 10, paddingVertical: 6 },
  type: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textSmall, color: Colors.gray },
  // A long name needs two lines.
  passenger: { flexDirection: 'row', alignItems: 'center', paddingVertical: 4 },
  name: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
