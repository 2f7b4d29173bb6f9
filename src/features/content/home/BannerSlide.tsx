/*
 * Runs the home page's carousel of posts, with a title over each picture and dots below. One
 * height is worked out from all the posts and given to the carousel and every slide, so the page
 * doesn't jump as slides change. Timing and the look of titles come from the `App` settings, and a
 * press hands the slide's post to `onPressUrl`.
 */
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { getStatusBarHeight, percentOfWidth, screen } from '@/core/theme/screen';
import { ThemeVariants } from '@/core/theme/variants';
import { steepestRatio } from '@/features/content/modules/bannerHeight';
import type { MeasuredPost, ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { Carousel, type PaginationProps } from '@/ui/pictures/Carousel';
import { Icon } from '@/ui/pictures/Icon';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';

/**
 * Height as a share of the screen's width, used when the posts yield no ratio: 128 on a screen 400
 * wide.
 */
const RATIO_WITHOUT_PICTURE = 0.32;

function heightFor(posts: readonly MeasuredPost[]): number {
  const height = screen.width * (steepestRatio(posts) ?? RATIO_WITHOUT_PICTURE);
  // In the 'absolute' variant the banner must be at least as tall as the header and status bar
  // together. If these take 100 and 44, a picture height of 128 is raised to 144.
  const isUnderHeader = ThemeVariants.home.bannerSlider === 'absolute';
  return isUnderHeader ? Math.max(height, Dimensions.heightHeaderHome + getStatusBarHeight) : height;
}

/** The large pictures at the top of the home page, which change by themselves. */
export function BannerSlide({ data, onPressUrl }: ModuleProps) {
  const height = heightFor(data);
  return (
    <Carousel
      testID="home.content.carousel"
      loop
      data={data}
      autoplay={App.homeBannerSlider.enabled}
      autoplayInterval={App.homeBannerSlider.interval}
      Pagination={BannerSlidePagination}
      style={{ height }}
      renderItem={({ item }) => <Slide post={item} height={height} onPress={() => onPressUrl(item)} />}
    />
  );
}

function Slide({ post, height, onPress }: { post: MeasuredPost; height: number; onPress: () => void }) {
  // Only the first language entry is used. A post without entries still gives a slide: it has no
  // title, and its label falls back on the article's name.
  const { articleLanguageImage, articleLanguageTitle } = post.article.articleLanguages[0] ?? {};
  // A title may hold a backslash and an "n" as two characters, which become a real line break
  // here. The accessibility label turns such breaks into blanks, so it reads as one line.
  const title = articleLanguageTitle?.replaceAll('\\n', '\n');
  // `enabled` decides only whether the configured `resizeMode` replaces 'cover'; the styles and
  // the arrow apply either way.
  const { enabled, resizeMode, bannerStyles, showArrow } = App.configsHomeBanner;

  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={title?.replaceAll('\n', ' ') || post.article.articleName}
      onPress={onPress}
      style={{ height }}
    >
      <NetworkImage
        source={{ uri: articleLanguageImage }}
        resizeMode={enabled ? resizeMode : 'cover'}
        style={styles.picture}
      />
      {!!title && (
        <>
          <LinearGradient colors={SHADE} style={styles.shade} />
          <View style={bannerStyles?.container}>
            <AppText style={[styles.title, bannerStyles?.text]}>
              {title}
              {showArrow && (
                <>
                  {/* This blank keeps the arrow from standing alone on a line. */}
                  {'\u00a0'}
                  <Icon name="chevron-thin-right" size={20} color={Colors.whiteColor} style={styles.arrow} />
                </>
              )}
            </AppText>
          </View>
        </>
      )}
    </PressableArea>
  );
}

/**
 * Lies over the pictures, with `pointerEvents` set to 'none' so that a touch on the dots still
 * reaches the slide below.
 */
function BannerSlidePagination({ activeSlide, length }: PaginationProps) {
  // A single slide has nothing to page through, so it gets no dots.
  if (length < 2) return null;
  return (
    <View style={styles.dots}>
      {Array.from({ length }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
        <View key={position} style={position === activeSlide ? styles.activeDot : styles.dot} />
      ))}
    </View>
  );
}

/** Keeps white letters readable on a bright picture. */
const SHADE = ['transparent', 'rgba(3, 35, 40, 0.5)', 'rgba(3, 35, 40, 0.75)'] as const;

/**
 * A radius of half the diameter makes the square a circle. The margin depends on the screen's
 * width, so the spacing grows with it.
 */
const dot = (diameter: number, backgroundColor: string) => ({
  width: diameter,
  height: diameter,
  borderRadius: diameter / 2,
  marginHorizontal: percentOfWidth(0.8),
  backgroundColor,
});

/**
 * With 'content-box' the active dot's ring is added outside its width. On a screen 400 wide it
 * measures 10 plus twice 1.5, so 13, against 12 for a plain dot; without that setting the ring
 * would eat into the coloured middle.
 */
const styles = StyleSheet.create({
  picture: { width: '100%', height: '100%' },
  shade: { position: 'absolute', left: 0, right: 0, bottom: 0, height: '85%' },
  title: { color: Colors.whiteColor, fontFamily: Fonts.PromotionText_SemiBold, fontSize: 32 },
  // Android wants to know the size of what stands within a text.
  arrow: { width: 20, height: 20 },
  dots: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: percentOfWidth(3),
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  // The ring of the active dot keeps it apart from a dark picture.
  activeDot: {
    ...dot(percentOfWidth(2.5), Colors.accentColor),
    boxSizing: 'content-box',
    borderWidth: 1.5,
    borderColor: Colors.whiteColor,
  },
  dot: dot(percentOfWidth(3), Colors.whiteColor),
});
