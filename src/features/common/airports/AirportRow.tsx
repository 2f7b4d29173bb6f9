/*
 * Draws one airport as a pressable row, with its name, a description if it has one, and its code
 * at the end. A press hands the whole record to the caller; the row keeps no state.
 */
import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { AirportRecord } from '@/app/core/records/reference';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';

interface Props {
  item: AirportRecord;
  chooseAirPort: (airport: AirportRecord) => void;
}

/**
 * The props are compared by reference, so a parent that passes a new function at each render makes
 * the rows draw again in spite of `memo`.
 */
export const AirportRow = memo(function AirportRow({ item, chooseAirPort }: Props) {
  // Only the first language entry counts. Without entries, or with a description of blanks alone,
  // the second line is left out.
  const description = item.airportLanguages[0]?.airportLanguageDescription?.trim();
  return (
    <PressableArea onPress={() => chooseAirPort(item)} style={styles.row}>
      <View style={styles.names}>
        <AppText numberOfLines={1} style={styles.name}>
          {item.airportName.trim()}
        </AppText>
        {!!description && (
          <AppText numberOfLines={1} isDetail>
            {description}
          </AppText>
        )}
      </View>
      <AppText style={styles.code}>{item.airportID}</AppText>
    </PressableArea>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Dimensions.paddingDefault,
    minHeight: 56,
    paddingHorizontal: Dimensions.paddingDefault,
    borderBottomWidth: StyleSheet.hairlineWidth,
    borderBottomColor: Colors.grayLight,
    backgroundColor: Colors.whiteColor,
  },
  names: { flex: 1 },
  name: { fontFamily: Fonts.KoHo_Medium, fontSize: Dimensions.textMedium },
  code: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textMedium },
});
