import { groupBy } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { App } from '@/app/core/constants/app';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { translate } from '@/app/core/translation';
import { createFullName } from '@/app/core/values';
import type { PassengerFormData } from '@/state/booking/types';
import { AppText } from '@/ui/AppText';
import { Card } from '@/ui/Card';
import { PressableArea } from '@/ui/PressableArea';
import { EditButton } from './EditButton';
import { SectionHeader } from './SectionHeader';

interface Props {
  passengers: readonly PassengerFormData[];
  navigation: AnyNavigation;
}

const labelOf = (type: string) => App.passengerTypeCodes.find(({ key }) => key === type)?.label ?? 'adult';

/** Who travels, by kind of passenger. */
export function PassengerSummary({ passengers, navigation }: Props) {
  const [isOpen, setIsOpen] = useState(true);
  if (!passengers.length) {
    return (
      <Card style={styles.card}>
        <AppText style={styles.title}>{translate('info_passenger')}</AppText>
      </Card>
    );
  }

  return (
    <Card>
      <PressableArea aria-expanded={isOpen} onPress={() => setIsOpen(!isOpen)}>
        <SectionHeader title={translate('info_passenger')} isOpen={isOpen} />
      </PressableArea>
      {isOpen &&
        Object.entries(groupBy(passengers, ({ key }) => key)).map(([type, sameType]) => (
          <View key={type} style={styles.group}>
            <AppText style={styles.type}>{translate(labelOf(type))}</AppText>
            {sameType.map(({ indexScroll, name, middleName, surName }) => {
              const fullName = createFullName(name, middleName, surName);
              return (
                <View key={indexScroll} style={styles.passenger}>
                  <AppText style={styles.name}>{fullName}</AppText>
                  <EditButton
                    of={fullName}
                    onPress={() =>
                      NavigationService.navigate('PassengerInfo', { scrollToIndex: indexScroll }, navigation)
                    }
                  />
                </View>
              );
            })}
          </View>
        ))}
    </Card>
  );
}

const styles = StyleSheet.create({
  card: { padding: 10, backgroundColor: Colors.grayLight },
  title: { fontFamily: Fonts.KoHo_SemiBold },
  group: { paddingHorizontal: 10, paddingVertical: 6 },
  type: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textSmall, color: Colors.gray },
  passenger: { flexDirection: 'row', alignItems: 'center' },
  name: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
