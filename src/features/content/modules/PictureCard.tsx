/*
 * Draws a pressable card with a picture on top, a title of up to two lines and an optional note
 * with an arrow. It holds no state and knows nothing of the target: the caller picks the picture,
 * the note and the action, and Destination and SuggestionArticlesSection both use it this way.
 */
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /**
   * Supplies just the title, from its first language entry.
   */
  post: ModulePost;
  /**
   * Passed separately from the post because the callers take it from different fields: Destination
   * from the language entry, SuggestionArticlesSection from articleIcon.
   */
  picture?: string;
  /** The line below the title, which leads on. */
  note?: string;
  onPress: () => void;
  /**
   * Applied after the card's own style, so it wins where both set a property. Callers use it for
   * width and margins, which the card leaves open.
   */
  style?: StyleProp<ViewStyle>;
}

/** A large picture with what it shows, and where it leads. */
export const PictureCard = ({ post, picture, note, onPress, style }: Props) => (
  <PressableArea accessibilityRole="link" onPress={onPress} style={[styles.card, style]}>
    <NetworkImage source={{ uri: picture }} style={styles.picture} />
    <View style={styles.text}>
      <AppText numberOfLines={2} style={styles.title}>
        {post.article.articleLanguages[0]?.articleLanguageTitle}
      </AppText>
      {!!note && (
        <View style={styles.row}>
          <AppText style={styles.note}>{note}</AppText>
          <Icon name="chevron-thin-right" size={8} color={Colors.primaryColor} />
        </View>
      )}
    </View>
  </PressableArea>
);

const styles = StyleSheet.create({
  card: {
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
  picture: { width: '100%', height: percentOfHeight(22.9) },
  text: { gap: 4, padding: Dimensions.paddingDefault },
  title: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
  row: { flexDirection: 'row', alignItems: 'center', gap: 4 },
  note: { flexShrink: 1, color: Colors.primaryColor },
});
