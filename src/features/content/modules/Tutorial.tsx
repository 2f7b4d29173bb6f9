/*
 * Lists posts as icon and title links in a wrapping grid on a dark ground, and passes the pressed
 * post to onPressUrl. An empty list leaves an empty grid.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/** How things are done in the app, on dark ground. */
export const Tutorial = ({ data, onPressUrl }: ModuleProps) => (
  <View style={styles.grid}>
    {data.map((post) => (
      <PressableArea
        key={post.articleId}
        accessibilityRole="link"
        onPress={() => onPressUrl(post)}
        style={styles.entry}
      >
        <NetworkImage source={{ uri: post.article.articleIcon }} resizeMode="contain" style={styles.icon} />
        <AppText style={styles.title}>{post.article.articleLanguages[0]?.articleLanguageTitle}</AppText>
      </PressableArea>
    ))}
  </View>
);

/**
 * Two entries of 45 percent fit in a row. The 10 percent left over is split into three equal
 * spaces, before, between and after them. A last entry without a neighbour is centred for the same
 * reason.
 */
const styles = StyleSheet.create({
  grid: {
    flexDirection: 'row',
    flexWrap: 'wrap',
    justifyContent: 'space-evenly',
    backgroundColor: Colors.secondaryColor,
  },
  entry: { flexDirection: 'row', alignItems: 'center', gap: 8, width: percentOfWidth(45), minHeight: 48 },
  icon: { width: percentOfWidth(7), height: percentOfWidth(7) },
  title: { flex: 1, color: Colors.txtMainColorWhite },
});
