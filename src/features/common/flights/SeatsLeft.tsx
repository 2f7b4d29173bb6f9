/*
 * Prints the number of seats a fare has left, in bold once it falls to the threshold.
 */
import { type ColorValue, StyleSheet } from 'react-native';
import type { FareOption } from '@/core/records/flights';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { AppText } from '@/ui/text/AppText';
import { seatsLeftText } from './fares';

/** So few seats that a traveller should know before thinking it over. */
const FEW = 3;

interface Props {
  fare: FareOption;
  color?: ColorValue;
}

/**
 * An unknown availability counts as FEW + 1 = 4, just above the threshold, so it isn't set in
 * bold; its text is empty anyway. A fare with 3 seats is bold, one with 4 isn't.
 */
export const SeatsLeft = ({ fare, color = Colors.gray }: Props) => (
  <AppText style={[styles.seats, { color }, (fare.availability ?? FEW + 1) <= FEW && styles.few]}>
    {seatsLeftText(fare)}
  </AppText>
);

const styles = StyleSheet.create({
  seats: { textAlign: 'center', fontSize: Dimensions.textSmall },
  few: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textSmall },
});
