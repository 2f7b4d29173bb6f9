/*
 * Draws a dialog with a table of travellers and flights for which choosing a seat failed. It keeps
 * no state of its own: the caller decides through `visible` whether it is open, and has to turn
 * that off when `onRequestClose` is called. The button at the bottom and the modal itself both
 * report through that one callback.
 */
import { ScrollView, StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { Button } from '@/ui/buttons/Button';
import { Icon } from '@/ui/pictures/Icon';
import { Modal } from '@/ui/sheets/Modal';
import { AppText } from '@/ui/text/AppText';

/**
 * One row of the table. The name, airline code and flight number together also make the row's
 * React key, so they should differ from row to row.
 */
export interface SeatFailure {
  passengerName: string;
  airlineCode: string;
  /**
   * Text or number, as it is only printed straight behind the airline code: "XX" and 12 show as
   * "XX12".
   */
  flightNumber: string | number;
}

interface Props {
  visible: boolean;
  /**
   * When left out, it counts as an empty list: the dialog then has its message and the table's
   * head, but no rows.
   */
  data?: readonly SeatFailure[];
  onRequestClose: () => void;
}

/** Tells whose seat could not be chosen, and on which flight. */
export function ModalErrCustom({ visible, data = [], onRequestClose }: Props) {
  return (
    <Modal
      name={translate('title_alert')}
      isOpen={visible}
      position="center"
      pressOutSideClose
      onRequestClose={onRequestClose}
    >
      <ScrollView style={styles.panel} contentContainerStyle={styles.content}>
        <View style={styles.header}>
          <Icon name="exclamation-solid" size={percentOfWidth(5)} color={Colors.thirdGradientColor} />
          <AppText accessibilityRole="header" style={styles.title}>
            {translate('title_alert')}
          </AppText>
        </View>
        <AppText style={styles.message}>{translate('err_seat_choose')}</AppText>
        <View style={styles.table}>
          <View style={[styles.row, styles.headRow]}>
            <AppText style={[styles.cell, styles.headCell]}>{translate('passenger_name')}</AppText>
            <AppText style={[styles.cell, styles.headCell]}>{translate('flight_number')}</AppText>
          </View>
          {data.map(({ passengerName, airlineCode, flightNumber }, index) => (
            <View key={`${passengerName} ${airlineCode}${flightNumber}`}>
              {index > 0 && <View style={styles.line} />}
              <View style={styles.row}>
                <AppText style={styles.cell}>{passengerName}</AppText>
                <AppText style={styles.cell}>
                  {airlineCode}
                  {flightNumber}
                </AppText>
              </View>
            </View>
          ))}
        </View>
        <Button title={translate('close')} onPress={onRequestClose} />
      </ScrollView>
    </Modal>
  );
}

/**
 * `flexGrow: 0` lets the panel be as low as its content; past 90 percent of the screen's height it
 * scrolls instead. Both cells of a row have `flex: 1`, which gives two equal columns and keeps the
 * headings above their values. `overflow: 'hidden'` cuts the grey head row to the table's rounded
 * corners.
 */
const styles = StyleSheet.create({
  panel: {
    flexGrow: 0,
    width: percentOfWidth(90),
    maxHeight: percentOfHeight(90),
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  content: { alignItems: 'center', rowGap: percentOfHeight(2), padding: Dimensions.paddingMedium },
  header: { flexDirection: 'row', alignItems: 'center', columnGap: Dimensions.paddingSmall },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: textOfWidth(4.5) },
  message: { textAlign: 'center' },
  table: {
    alignSelf: 'stretch',
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.grayMedium,
    borderRadius: Dimensions.borderRadius,
  },
  row: { flexDirection: 'row', paddingVertical: 10 },
  headRow: { backgroundColor: Colors.grayMedium },
  cell: { flex: 1, paddingHorizontal: Dimensions.paddingTiny, textAlign: 'center' },
  headCell: { fontFamily: Fonts.KoHo_SemiBold },
  line: { alignSelf: 'center', width: '85%', height: 1, backgroundColor: Colors.separator },
});
