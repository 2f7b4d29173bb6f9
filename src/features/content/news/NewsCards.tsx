/*
 * Draws one article post in three shapes: a wide picture with the title below, a row with the
 * picture at the side, and a bordered tile for a sideways list. The three take the same props and
 * read picture and title from the article's first language entry. None of them knows where a press
 * leads; they just call the handler that the caller passes in.
 */
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * Shared by the three cards, so a caller can swap one shape for another without changing what it
 * passes.
 */
interface Props {
  post: ModulePost;
  /**
   * Called without arguments, so the caller has to bind the post in its own closure.
   */
  onPress: () => void;
}

/** The article that leads a group. */
export function LeadNews({ post, onPress }: Props) {
  // An article with an empty language list gives undefined here. The optional chaining below then
  // leaves picture and title empty instead of throwing.
  const [language] = post.article.articleLanguages;
  return (
    <PressableArea accessibilityRole="link" onPress={onPress}>
      <NetworkImage source={{ uri: language?.articleLanguageImage }} style={styles.lead} />
      {/* The padding isn't the text's own: a text that is cut to two lines would show the third one in it. */}
      <View style={styles.leadText}>
        <AppText numberOfLines={2} isStrong style={styles.leadTitle}>
          {language?.articleLanguageTitle}
        </AppText>
      </View>
    </PressableArea>
  );
}

/** An article of a group below the lead, beside its picture. */
export function NewsRow({ post, onPress }: Props) {
  const [language] = post.article.articleLanguages;
  return (
    <PressableArea accessibilityRole="link" onPress={onPress} style={styles.row}>
      <NetworkImage source={{ uri: language?.articleLanguageImage }} style={styles.rowPicture} />
      <AppText numberOfLines={4} isStrong style={styles.rowTitle}>
        {language?.articleLanguageTitle}
      </AppText>
    </PressableArea>
  );
}

/** An article of a group below the lead, in a row to scroll through. */
export function NewsTile({ post, onPress }: Props) {
  const [language] = post.article.articleLanguages;
  return (
    <PressableArea accessibilityRole="link" onPress={onPress} style={styles.tile}>
      <NetworkImage source={{ uri: language?.articleLanguageImage }} style={styles.tilePicture} />
      <View style={styles.tileText}>
        <AppText numberOfLines={2} isStrong>
          {language?.articleLanguageTitle}
        </AppText>
      </View>
    </PressableArea>
  );
}

/**
 * The lead's height follows the width of the screen to keep its proportions: on a screen 375 wide
 * it is about 175 high. In a row the picture takes 46% and the title the rest after the gap. The
 * tile's minimum of 56 includes 8 of padding above and below, which leaves 40 for the text, so a
 * short title doesn't shrink its tile below that.
 */
const styles = StyleSheet.create({
  lead: { width: '100%', height: percentOfWidth(46.66) },
  leadText: { padding: Dimensions.paddingDefault },
  leadTitle: { fontSize: Dimensions.textMedium },
  row: {
    flexDirection: 'row',
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
    borderTopWidth: 1,
    borderTopColor: Colors.separator,
  },
  rowPicture: {
    width: '46%',
    height: percentOfHeight(12.5),
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadius,
  },
  rowTitle: { flex: 1, alignSelf: 'flex-start' },
  tile: {
    width: percentOfWidth(46),
    overflow: 'hidden',
    borderWidth: 1,
    borderColor: Colors.separator,
    borderRadius: Dimensions.borderRadius,
  },
  tilePicture: { width: '100%', height: percentOfHeight(11.5) },
  tileText: { minHeight: 56, padding: 8 },
});
