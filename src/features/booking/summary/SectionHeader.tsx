/*
 * Draws the bar above a foldable part, with a title, an amount if there is one, and an arrow. It
 * holds no state and handles no press itself: the caller wraps it in something pressable and
 * passes in whether the part is open.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  /**
   * Already formatted as money by the caller.
   */
  amount?: string;
  /** Whether what stands below is in view; absent where nothing does. */
  isOpen?: boolean;
}

/** The grey bar that opens and closes what stands below it. */
export const SectionHeader = ({ title, amount, isOpen }: Props) => (
  <View style={styles.header}>
    <AppText style={styles.title}>{title}</AppText>
    <AppText isStrong>{amount}</AppText>
    <View style={styles.arrow}>
      {isOpen !== undefined && (
        <Icon
          name={isOpen ? 'arrow_drop_down' : 'arrow_drop_up'}
          size={Dimensions.iconNormal}
          color={Colors.gray}
        />
      )}
    </View>
  </View>
);

/**
 * The arrow's box keeps its width even when empty, so the amounts of bars with and without an
 * arrow line up.
 */
const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: 10,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.grayLight,
  },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  arrow: { width: Dimensions.iconNormal },
});
