/*
 * Turns news posts into a looping carousel that moves on every three seconds, with dots for the
 * position and a cloud picture over the lower edge. One height is worked out from all posts and
 * given to the carousel and to each slide, so the slider doesn't change size as it turns. A press
 * hands the post of that slide to onPressUrl.
 */
import { Image, StyleSheet, View } from 'react-native';
import cloud from '@/assets/images/bg_cloud.png';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight, percentOfWidth, screen } from '@/core/theme/screen';
import { tallestRatio } from '@/features/content/modules/bannerHeight';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Carousel } from '@/ui/pictures/Carousel';
import { Gradient } from '@/ui/pictures/Gradient';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * The active style comes last in the array, so its colour wins over the white of a plain dot. For
 * the other dots the entry is false, which React Native ignores.
 */
const Dots = ({ activeSlide, length }: { activeSlide: number; length: number }) => (
  <View style={styles.dots} aria-hidden>
    {Array.from({ length }, (_, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
      <View key={position} style={[styles.dot, position === activeSlide && styles.active]} />
    ))}
  </View>
);

/** The latest news as pictures that turn by themselves. */
export function PostSlider({ data, sizeItem, onPressUrl }: ModuleProps) {
  if (!data.length) return null;
  const ratio = tallestRatio(data);
  // The ratio is height to width: 0.5 on a screen 400 wide gives 200. When no ratio is known,
  // sizeItem serves as the height itself, not as a number of posts.
  const height = ratio ? screen.width * ratio : sizeItem;
  return (
    <View>
      <Carousel
        loop
        autoplay
        autoplayInterval={3000}
        data={data}
        Pagination={Dots}
        style={{ height }}
        renderItem={({ item }) => {
          const [language] = item.article.articleLanguages;
          return (
            <PressableArea accessibilityRole="link" onPress={() => onPressUrl(item)} style={{ height }}>
              <NetworkImage
                source={{ uri: language?.articleLanguageImage }}
                style={StyleSheet.absoluteFill}
              />
              <Gradient colors={['transparent', 'rgba(3, 35, 40, 0.75)']} angle={180} style={styles.shade}>
                <AppText numberOfLines={2} style={styles.title}>
                  {language?.articleLanguageTitle}
                </AppText>
              </Gradient>
            </PressableArea>
          );
        }}
      />
      <Image source={cloud} resizeMode="stretch" style={styles.cloud} />
    </View>
  );
}

const DOT = percentOfWidth(2.5);
/**
 * Used for both the height and the offset of the cloud. At 48 it sits 24 below the slider's edge,
 * so half of it covers the pictures and half hangs over what follows.
 */
const CLOUD_HEIGHT = percentOfHeight(6);

/**
 * The shade's bottom padding of 56 lifts the title above the dots, which start 32 from the bottom.
 * Dots and cloud lie over the slides, so they let touches through; otherwise a press on them
 * wouldn't reach the article.
 */
const styles = StyleSheet.create({
  shade: { flex: 1, justifyContent: 'flex-end', padding: Dimensions.paddingMedium, paddingBottom: 56 },
  title: {
    maxWidth: '80%',
    color: Colors.whiteColor,
    fontFamily: Fonts.KoHo_Bold,
    fontSize: Dimensions.textHeader,
  },
  dots: {
    position: 'absolute',
    bottom: 32,
    alignSelf: 'center',
    flexDirection: 'row',
    gap: 8,
    pointerEvents: 'none',
  },
  dot: { width: DOT, height: DOT, borderRadius: DOT / 2, backgroundColor: Colors.whiteColor },
  active: { backgroundColor: Colors.primaryColor },
  cloud: {
    position: 'absolute',
    bottom: -CLOUD_HEIGHT / 2,
    width: '100%',
    height: CLOUD_HEIGHT,
    pointerEvents: 'none',
  },
});
