import { ScrollView, StyleSheet, View } from 'react-native';
import { hasScheme } from '@/core/navigation/links';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import type { ModuleProps } from '../pages/moduleProps';
import { fromClosedMenu } from './fromClosedMenu';
import { openEntry } from './openEntry';

const linkOf = ({ article }: ModulePost) => article.articleLanguages[0]?.articleLanguageLink ?? '';

/** Ways to reach the airline elsewhere, one icon each. */
export function LinkingSocial({ data, sizeItem, ...menu }: ModuleProps) {
  /** A call, a mail or a website of others takes nobody away from the page behind the menu. */
  const open = (post: ModulePost) =>
    hasScheme(linkOf(post))
      ? fromClosedMenu(menu.navigation, () => menu.onPressUrl(post))
      : openEntry(post, menu);

  return (
    <ScrollView style={[styles.block, { height: sizeItem }]}>
      {data.map(({ articleId, article, modulePostChild = [] }) => (
        <View key={articleId}>
          <AppText style={styles.title}>{article.articleLanguages[0]?.articleLanguageTitle}</AppText>
          <View style={styles.icons}>
            {modulePostChild.map((child) => (
              <Contact key={child.articleId} {...child} onPress={() => open(child)} />
            ))}
          </View>
        </View>
      ))}
    </ScrollView>
  );
}

function Contact({ article, onPress }: ModulePost & { onPress: () => void }) {
  const { articleLanguageTitle: title, articleLanguageLink: link = '' } = article.articleLanguages[0] ?? {};
  // Most laptops can't call.
  const number = link.startsWith('tel:') && link.slice('tel:'.length);
  const name = number ? `${title} ${number}` : title;
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={name}
      onPress={onPress}
      style={[styles.button, !!number && styles.row]}
    >
      <NetworkImage source={{ uri: article.articleIcon }} resizeMode="contain" style={styles.icon} />
      {number && <AppText style={styles.number}>{name}</AppText>}
    </PressableArea>
  );
}

const { textColor } = Colors.drawerMenu;

const styles = StyleSheet.create({
  block: {
    flexGrow: 0,
    marginHorizontal: Dimensions.paddingMedium,
    paddingTop: Dimensions.paddingDefault,
    borderTopWidth: StyleSheet.hairlineWidth,
    borderTopColor: textColor,
  },
  title: { color: textColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  icons: { flexDirection: 'row', flexWrap: 'wrap', marginLeft: -10 },
  button: { flexDirection: 'row', alignItems: 'center', minWidth: 48, height: 48, paddingHorizontal: 10 },
  row: { width: '100%' },
  icon: { width: 28, height: 28 },
  number: { marginLeft: Dimensions.paddingSmall, color: textColor },
});
