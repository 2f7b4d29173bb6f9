/*
 * Draws the heading of one passenger's form: icon, number with translated kind of passenger, and
 * an arrow for the open state. It holds no state and handles no press, so whoever renders it
 * decides when it opens.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { percentOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import type { PassengerFormData } from '@/state/booking/types';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  passenger: PassengerFormData;
  /** From 1, as messages name a passenger who has no name yet. */
  position: number;
  isOpen: boolean;
}

/**
 * The position is printed as given, with nothing added: an index from 0 has to be raised by one
 * beforehand.
 */
export const PassengerHeader = ({ passenger, position, isOpen }: Props) => (
  <View style={[styles.header, isOpen && styles.open]}>
    <Icon name={passenger.nameIcon} size={percentOfWidth(6)} color={Colors.primaryColor} />
    <AppText style={styles.title}>{`${position}. ${translate(passenger.key)}`}</AppText>
    <Icon name={isOpen ? 'up_coll' : 'down_coll'} size={percentOfWidth(5)} color={Colors.gray} />
  </View>
);

/**
 * `open` stands after `header` in the style array and so overrides its lower corners; the title's
 * flex pushes the arrow to the far edge.
 */
const styles = StyleSheet.create({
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
