/*
 * Shows posts as tiles with a picture and a title in a carousel. The number of posts decides the
 * tile width, and that width sets both the tiles and the snap interval.
 */
import { StyleSheet } from 'react-native';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { ArrowCarousel } from './ArrowCarousel';

/**
 * Stands on both sides of a tile, so a tile takes its width plus 3 percent.
 */
const MARGIN = percentOfWidth(1.5);

/** How wide each of so many tiles is: fewer tiles are wider, so that they fill the line. */
const tileWidth = (count: number) => percentOfWidth(count >= 3 ? 29 : count === 2 ? 45 : 100);

/** Prizes and partners, three in view. */
export function Reward({ data, sizeItem, onPressUrl }: ModuleProps) {
  // Computed once so that tile and snap interval agree. Three tiles give 3 × (29 + 3) = 96 percent
  // of the width, two give 2 × (45 + 3) = 96. More than three keep the 29 and scroll.
  const width = tileWidth(data.length);
  return (
    <ArrowCarousel
      data={data}
      numberItems={3}
      snapToInterval={width + 2 * MARGIN}
      container={{ height: sizeItem }}
      renderItem={({ item }) => (
        <PressableArea
          accessibilityRole="link"
          onPress={() => onPressUrl(item)}
          style={[styles.tile, { width }]}
        >
          <NetworkImage
            source={{ uri: item.article.articleLanguages[0]?.articleLanguageImage }}
            resizeMode="contain"
            style={styles.picture}
          />
          <AppText numberOfLines={2} style={styles.title}>
            {item.article.articleLanguages[0]?.articleLanguageTitle}
          </AppText>
        </PressableArea>
      )}
    />
  );
}

const styles = StyleSheet.create({
  tile: { alignItems: 'center', gap: 8, marginHorizontal: MARGIN },
  picture: { width: percentOfWidth(17), height: percentOfWidth(17) },
  title: { textAlign: 'center', fontFamily: Fonts.KoHo_SemiBold },
});
