/*
 * Draws groups of round icon links on a wrapping grid as high as sizeItem. Each group is a post
 * whose children are the links, and its place counted from the end decides its layout and icon
 * size. Presses on the icons go to onPressUrl with the child; the group's title is plain text.
 */
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

interface GroupProps {
  group: ModulePost;
  /** The group's position, counted from the end: the last one, 0, stands in one line, the one before it has large icons. */
  fromEnd: number;
  onPressUrl: (post: ModulePost) => void;
}

/**
 * With three groups, fromEnd runs 2, 1, 0: the first has small icons below its title, the second
 * large centred ones, and the third small ones beside its title. A single group counts as the
 * last.
 */
function Group({ group, fromEnd, onPressUrl }: GroupProps) {
  // Half of this size is the corner radius, which makes the icons round.
  const size = percentOfWidth(fromEnd === 1 ? 13 : 7);
  return (
    <View style={fromEnd ? styles.group : styles.lastGroup}>
      <AppText numberOfLines={2} style={styles.title}>
        {group.article.articleLanguages[0]?.articleLanguageTitle}
      </AppText>
      <View style={[styles.icons, fromEnd === 1 && styles.centred]}>
        {group.modulePostChild.map((child) => (
          <PressableArea
            key={child.articleId}
            accessibilityRole="link"
            accessibilityLabel={child.article.articleLanguages[0]?.articleLanguageTitle}
            onPress={() => onPressUrl(child)}
            style={styles.button}
          >
            <NetworkImage
              source={{ uri: child.article.articleIcon }}
              resizeMode="contain"
              style={{ width: size, height: size, borderRadius: size / 2 }}
            />
          </PressableArea>
        ))}
      </View>
    </View>
  );
}

/** Links to the airline's pages elsewhere, in groups of icons on dark ground. */
export const SocialHomePage = ({ data, sizeItem, onPressUrl }: ModuleProps) => (
  <View style={[styles.grid, { height: sizeItem }]}>
    {data.map((group, position) => (
      <Group
        key={group.articleId}
        group={group}
        fromEnd={data.length - 1 - position}
        onPressUrl={onPressUrl}
      />
    ))}
  </View>
);

/**
 * Two groups of 50 percent fill a row, so in a set of three the last wraps below them. The
 * buttons' minimum of 44 keeps small icons easy to hit: at a width of 360 a small one is about 25,
 * while a large one, about 47, stretches its button.
 */
const styles = StyleSheet.create({
  grid: { flexDirection: 'row', flexWrap: 'wrap', backgroundColor: Colors.secondaryColor },
  group: { width: percentOfWidth(50), padding: percentOfWidth(2) },
  lastGroup: { flexDirection: 'row', alignItems: 'center', width: percentOfWidth(42) },
  title: { flexShrink: 1, color: Colors.txtMainColorWhite },
  icons: { flexDirection: 'row', flexWrap: 'wrap' },
  centred: { justifyContent: 'center' },
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
});
