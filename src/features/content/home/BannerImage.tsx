/*
 * Shows either one fixed picture or a looping carousel of posts, where a press hands the post to
 * `onPressUrl`. Both take the same height, which is worked out before choosing between them.
 */
import type { ImageSource } from 'expo-image';
import { StyleSheet } from 'react-native';
import { screen } from '@/core/theme/screen';
import { tallestRatio } from '@/features/content/modules/bannerHeight';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Carousel } from '@/ui/pictures/Carousel';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

interface Props extends ModuleProps {
  /** A picture in place of the posts; the service pages show theirs this way. */
  customBanner?: ImageSource | number;
}

/** Pictures across the page, each a link. */
export function BannerImage({ data, sizeItem = 0, customBanner, onPressUrl }: Props) {
  // `sizeItem` is the least height. On a screen 400 wide, a ratio of 0.5 gives 200, which beats a
  // `sizeItem` of 150; without a ratio the 150 stays.
  const height = Math.max(sizeItem, screen.width * (tallestRatio(data) ?? 0));
  // This picture isn't pressable, and `data` then matters only for the height.
  if (customBanner) return <NetworkImage source={customBanner} style={[styles.picture, { height }]} />;
  return (
    <Carousel
      loop
      data={data}
      style={{ height }}
      renderItem={({ item }) => (
        <PressableArea
          accessibilityRole="link"
          accessibilityLabel={item.article.articleName}
          onPress={() => onPressUrl(item)}
        >
          <NetworkImage
            source={{ uri: item.article.articleLanguages[0]?.articleLanguageImage }}
            style={[styles.picture, { height }]}
          />
        </PressableArea>
      )}
    />
  );
}

const styles = StyleSheet.create({ picture: { width: '100%' } });
