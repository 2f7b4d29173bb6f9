/*
 * Lists titled posts as rows in a card, divided by thin lines, under a translated heading. Posts
 * are filtered first and drawn from the filtered list, so the positions used for the lines match
 * what is on screen.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { AppText } from '@/ui/text/AppText';
import { SectionTitle } from './SectionTitle';

/** Pages that answer what travellers ask most. */
export function UsefulLinks({ data, onPressUrl }: ModuleProps) {
  // Filters and maps in one pass, which also lets the type of title narrow to a plain string. Of
  // three posts with the second untitled, two links remain, at positions 0 and 1. The line goes
  // above position 1 alone, and no first row gets one. If no link is left, the card is dropped and
  // the heading stays.
  const links = data.flatMap((post) => {
    const title = post.article.articleLanguages[0]?.articleLanguageTitle;
    return title ? [{ post, title }] : [];
  });
  return (
    <View>
      <SectionTitle title={translate('useful_links')} />
      {links.length > 0 && (
        <Card style={styles.card}>
          {links.map(({ post, title }, position) => (
            <PressableArea
              key={post.articleId}
              accessibilityRole="link"
              onPress={() => onPressUrl(post)}
              style={[styles.row, position > 0 && styles.line]}
            >
              <AppText style={styles.title}>{title}</AppText>
              <Icon name="chevron-thin-right" size={12} color={Colors.primaryColor} />
            </PressableArea>
          ))}
        </Card>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { marginHorizontal: Dimensions.paddingDefault, paddingHorizontal: Dimensions.paddingDefault },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56 },
  line: { borderTopWidth: 1, borderTopColor: Colors.separator },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
