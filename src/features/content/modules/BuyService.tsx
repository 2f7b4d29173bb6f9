/*
 * Lays posts out as a row of priced cards that scrolls through ArrowCarousel, two in view. The
 * page's sizeItem fixes the carousel's height, and ServiceCard derives its own height from the
 * same number, so the two change together. A press goes back to the page through onPressUrl with
 * the post of that card.
 */
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { HtmlText } from '@/ui/text/HtmlText';
import { ArrowCarousel } from './ArrowCarousel';
import { RibbonTitle } from './RibbonTitle';

/**
 * Together with the side margins of 2 in styles.card this makes the snap interval: 43.5 + 2 + 2 =
 * 47.5 percent of the width. Change one of the three without the others and the carousel stops off
 * the card edges.
 */
const CARD_WIDTH = percentOfWidth(43.5);

interface CardProps {
  post: ModulePost;
  /** The height of the carousel. */
  height?: number;
  onPress: () => void;
}

/**
 * The card takes 96 percent of the carousel's height: 250 gives a card of 240, of which the
 * picture's 60 percent is 144. With no height given, both come out as 0.
 */
function ServiceCard({ post, height = 0, onPress }: CardProps) {
  // Takes the first language entry. With an empty list it is undefined, hence the optional
  // chaining below; RibbonTitle then draws nothing and the HTML falls back to an empty string.
  const [language] = post.article.articleLanguages;
  return (
    <PressableArea
      accessibilityRole="link"
      accessibilityLabel={language?.articleLanguageTitle}
      onPress={onPress}
      style={[styles.card, { height: 0.96 * height }]}
    >
      <NetworkImage
        source={{ uri: language?.articleLanguageImage }}
        resizeMode="stretch"
        style={styles.picture}
      />
      <View style={styles.title}>
        <RibbonTitle title={language?.articleLanguageTitle} />
      </View>
      <View style={styles.text}>
        <AppText numberOfLines={1} style={styles.description}>
          {language?.articleLanguageDescription}
        </AppText>
        <HtmlText
          html={language?.articleLanguageContent ?? ''}
          contentWidth={CARD_WIDTH}
          baseStyle={contentStyle}
          bulletColor="#C4C4C4"
          ignoresSizes
        />
      </View>
    </PressableArea>
  );
}

/** Services with their prices, two in view. */
export const BuyService = ({ data, sizeItem, onPressUrl }: ModuleProps) => (
  <ArrowCarousel
    data={data}
    numberItems={2}
    snapToInterval={percentOfWidth(47.5)}
    container={{ height: sizeItem }}
    renderItem={({ item }) => <ServiceCard post={item} height={sizeItem} onPress={() => onPressUrl(item)} />}
  />
);

const contentStyle = { fontFamily: Fonts.KoHo_Regular, fontSize: textOfWidth(2.8) };

const styles = StyleSheet.create({
  card: {
    width: CARD_WIDTH,
    marginHorizontal: percentOfWidth(2),
    overflow: 'hidden',
    borderRadius: Dimensions.borderRadiusCard,
    backgroundColor: Colors.whiteColor,
    ...elevationShadowStyle(5),
  },
  picture: { width: '100%', height: '60%' },
  title: { position: 'absolute', top: percentOfWidth(3), left: 0, right: 0 },
  text: { padding: 8 },
  description: { fontFamily: Fonts.KoHo_Bold },
});
