/*
 * Draws a row for each post and, on a press, opens the detail page with the post's children and
 * title as parameters. The position of the row pressed last is kept in local state and affects
 * only how that row looks.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Card } from '@/ui/Card';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/** What travellers ask about. The topic that was read last is marked. */
export function FAQ({ data, onPressUrl }: ModuleProps) {
  // Undefined until the first press, so no row is marked at the start. It holds a position in
  // `data`, not an article id, and is gone once the component unmounts.
  const [read, setRead] = useState<number>();
  return (
    <Card style={styles.card}>
      {data.map((post, position) => {
        // Only the first language entry is read. Without one the title is undefined: the row shows
        // no text but can still be pressed.
        const title = post.article.articleLanguages[0]?.articleLanguageTitle;
        const isRead = position === read;
        return (
          <PressableArea
            key={post.articleId}
            accessibilityRole="link"
            onPress={() => {
              // The names `content` and `headerTitle` have to match `FaqDetailParams`, from which
              // the detail page reads its questions and heading.
              onPressUrl(post, 'FAQDetail', { content: post.modulePostChild, headerTitle: title });
              setRead(position);
            }}
            style={[styles.row, position > 0 && styles.line]}
          >
            {isRead && <View style={styles.mark} />}
            <NetworkImage
              source={{ uri: post.article.articleIcon }}
              resizeMode="contain"
              style={styles.icon}
            />
            <AppText style={[styles.title, isRead && styles.readTitle]}>{title}</AppText>
            <Icon name="cheveron-right" size={Dimensions.iconSmall} color={Colors.primaryColor} />
          </PressableArea>
        );
      })}
    </Card>
  );
}

/**
 * The mark is positioned absolutely, so it appears at the left edge without pushing icon and title
 * aside, and the card's hidden overflow clips it to the card's shape. The separator belongs to the
 * top of a row and is left out for the first one.
 */
const styles = StyleSheet.create({
  card: { margin: Dimensions.paddingDefault, overflow: 'hidden' },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    minHeight: percentOfHeight(8),
    paddingHorizontal: Dimensions.paddingDefault,
  },
  line: { borderTopWidth: 1, borderTopColor: Colors.separator },
  mark: { position: 'absolute', left: 0, top: 0, bottom: 0, width: 4, backgroundColor: Colors.primaryColor },
  icon: { width: percentOfWidth(8), height: percentOfWidth(8) },
  title: { flex: 1, fontFamily: Fonts.KoHo_SemiBold },
  readTitle: { color: Colors.primaryColor },
});
