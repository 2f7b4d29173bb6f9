/*
 * Shows the picture of the first post as one pressable area and ignores further posts. The area is
 * as high as sizeItem, while the picture has its own size taken from the screen and is centred in
 * it.
 */
import { StyleSheet } from 'react-native';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

/** The airline's motto as a picture. */
export function ModuleSlogan({ data: [post], sizeItem, onPressUrl }: ModuleProps) {
  // An empty list leaves no post to read, so nothing is drawn.
  if (!post) return null;
  const [language] = post.article.articleLanguages;
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={language?.articleLanguageTitle}
      onPress={() => onPressUrl(post)}
      style={[styles.area, { height: sizeItem }]}
    >
      <NetworkImage
        source={{ uri: language?.articleLanguageImage }}
        resizeMode="contain"
        style={styles.picture}
      />
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  area: { alignItems: 'center', justifyContent: 'center' },
  picture: { width: percentOfWidth(50), height: percentOfHeight(14) },
});
