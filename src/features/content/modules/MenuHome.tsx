/*
 * Lays posts out as a wrapping grid of picture cards under a translated heading. The posts are
 * drawn in the order given, and a press hands the post to onPressUrl.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { SectionTitle } from './SectionTitle';

/** What the airline does beside flying, two pictures a row. */
export function MenuHome({ data, onPressUrl }: ModuleProps) {
  // There is no check for an empty list: the heading then stands alone. An odd number of posts
  // leaves the last card by itself at the left of its row.
  return (
    <View>
      <SectionTitle title={translate('services_module_title')} />
      <View style={styles.grid}>
        {data.map((post) => (
          <PressableArea
            key={post.articleId}
            accessibilityRole="link"
            onPress={() => onPressUrl(post)}
            style={styles.card}
          >
            <NetworkImage source={{ uri: post.article.articleIcon }} style={styles.picture} />
            <View style={styles.row}>
              <AppText numberOfLines={2} style={styles.title}>
                {post.article.articleLanguages[0]?.articleLanguageTitle}
              </AppText>
              <Icon name="cheveron-right" size={Dimensions.iconSmall} color={Colors.primaryColor} />
            </View>
          </PressableArea>
        ))}
      </View>
    </View>
  );
}

/**
 * One value serves as the space between cards, the grid's side padding and the padding of the
 * title row; the card width is computed from it.
 */
const GAP = Dimensions.paddingDefault;

/**
 * Two cards and three gaps fill the width exactly. With a width of 360 and a GAP of 16, a card is
 * (360 - 48) / 2 = 156, and 16 + 156 + 16 + 156 + 16 = 360. A wider card would push the second one
 * onto the next row.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', gap: GAP, paddingHorizontal: GAP },
  card: {
    width: (percentOfWidth(100) - 3 * GAP) / 2,
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
  picture: { width: '100%', height: percentOfHeight(17) },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8, minHeight: 56, paddingHorizontal: GAP },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
});
