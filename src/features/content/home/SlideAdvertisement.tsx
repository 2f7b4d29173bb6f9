/*
 * Shows advertising pictures in an endless carousel, each with a ribbon for its title. Arrows at
 * both sides turn the pictures through the carousel's handle, and a press on a picture passes its
 * post to onPressUrl. The height comes from the module's sizeItem and applies to the frame and to
 * each slide alike.
 */
import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { RibbonTitle } from '@/features/content/modules/RibbonTitle';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Carousel, type CarouselHandle } from '@/ui/pictures/Carousel';
import { NetworkImage } from '@/ui/pictures/NetworkImage';

/** Pictures that advertise, with a title on a ribbon. The traveller turns them over. */
export function SlideAdvertisement({ data, sizeItem, onPressUrl }: ModuleProps) {
  // The arrows stand beside the carousel, not inside it, and reach it through this handle. Until
  // it is set, a press on them does nothing. With a single picture they are left out.
  const carousel = useRef<CarouselHandle>(null);
  return (
    <View style={[styles.slides, { height: sizeItem }]}>
      <Carousel
        ref={carousel}
        loop
        data={data}
        renderItem={({ item }) => <Slide post={item} height={sizeItem} onPress={() => onPressUrl(item)} />}
      />
      {data.length > 1 && (
        <>
          {arrow('left', () => carousel.current?.snapToPrev())}
          {arrow('right', () => carousel.current?.snapToNext())}
        </>
      )}
    </View>
  );
}

/**
 * The picture is stretched to the slide, so its proportions follow the given height and not the
 * file.
 */
function Slide({ post, height, onPress }: { post: ModulePost; height?: number; onPress: () => void }) {
  // Without a language entry both values are undefined. The spoken label then falls back to the
  // article's name, as it does for an empty title; the ribbon gets the title without that
  // fallback.
  const { articleLanguageImage, articleLanguageTitle } = post.article.articleLanguages[0] ?? {};
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={articleLanguageTitle || post.article.articleName}
      onPress={onPress}
      style={{ height }}
    >
      <NetworkImage source={{ uri: articleLanguageImage }} resizeMode="stretch" style={styles.picture} />
      <View style={styles.ribbon}>
        <RibbonTitle title={articleLanguageTitle} />
      </View>
    </PressableArea>
  );
}

/**
 * A plain function that returns an element, not a component. The side also serves as the style
 * key: "left" yields a left offset of 2 percent of the width, "right" a right one.
 */
const arrow = (side: 'left' | 'right', onPress: () => void) => (
  <ArrowButton
    side={side}
    size={percentOfWidth(6)}
    color={Colors.gray}
    onPress={onPress}
    style={[styles.arrow, { [side]: percentOfWidth(2) }]}
  />
);

/**
 * Width and height of the round button. Half of it is the radius, and half is taken off as top
 * margin, because top: '50%' places the upper edge in the middle: at 36 units, a margin of -18
 * centres it.
 */
const ARROW = percentOfWidth(9);

const styles = StyleSheet.create({
  slides: { marginTop: percentOfWidth(8), marginBottom: percentOfHeight(3) },
  picture: { width: '100%', height: '100%' },
  ribbon: { position: 'absolute', top: percentOfWidth(4), left: percentOfWidth(3), maxWidth: '80%' },
  arrow: {
    position: 'absolute',
    top: '50%',
    width: ARROW,
    height: ARROW,
    marginTop: -ARROW / 2,
    borderRadius: ARROW / 2,
    backgroundColor: 'rgba(255, 255, 255, 0.8)',
  },
});
