/*
 * Draws an info icon and a text side by side in the same colour, with no state or press of its
 * own.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

/** A line that explains what stands below it. */
export const InfoNote = ({ title }: { title: string }) => (
  <View style={styles.note}>
    <Icon name="info" size={18} color={Colors.secondaryColor} />
    <AppText style={styles.title}>{title}</AppText>
  </View>
);

/**
 * `flex: 1` gives the text the width left beside the icon, so a long title wraps within the row.
 */
const styles = StyleSheet.create({
  note: { flexDirection: 'row', gap: 8 },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold, color: Colors.secondaryColor },
});
