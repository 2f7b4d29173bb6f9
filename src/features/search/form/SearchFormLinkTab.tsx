/*
 * Draws one coloured tab that acts as a link: the outer area takes the press, the gradient inside
 * it paints the background, and the title stands centred in white on a single line.
 */
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';
import { Dimensions } from '@/app/core/theme/dimensions';
import { Fonts } from '@/app/core/theme/fonts';
import { textOfWidth } from '@/app/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Gradient } from '@/ui/pictures/Gradient';
import { AppText } from '@/ui/text/AppText';

interface Props {
  title: string;
  colors: readonly string[];
  onPress: () => void;
  /**
   * Goes to the pressable area, not to the gradient, because that area is what the surrounding row
   * lays out. A flex share has to land there to set the tab's width.
   */
  style?: StyleProp<ViewStyle>;
}

/** Leads from the search form to another service of the airline. */
export function SearchFormLinkTab({ title, colors, onPress, style }: Props) {
  return (
    <PressableArea accessibilityRole="link" onPress={onPress} style={style}>
      <Gradient colors={colors} style={styles.tab}>
        <AppText numberOfLines={1} style={styles.title}>
          {title}
        </AppText>
      </Gradient>
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  tab: {
    alignItems: 'center',
    justifyContent: 'center',
    minHeight: 44,
    paddingHorizontal: Dimensions.paddingSmall,
    borderRadius: Dimensions.borderRadius,
  },
  title: { color: '#ffffff', fontFamily: Fonts.KoHo_SemiBold, fontSize: textOfWidth(3.8) },
});
