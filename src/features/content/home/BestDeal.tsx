/*
 * Turns fares into a carousel of picture cards, each with its route and a price in the chosen
 * currency. The list component works out all prices together, because the longest of them sets one
 * text size for every card. It then hands each card its finished price and a press handler that
 * passes the post to openFare. The card itself only draws. The sizes at the bottom tie card,
 * carousel and price text together, so a change to one of them moves the others.
 */
import { clamp } from 'es-toolkit';
import { LinearGradient } from 'expo-linear-gradient';
import { StyleSheet, View } from 'react-native';
import type { ModulePost } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { ArrowCarousel } from '@/features/content/modules/ArrowCarousel';
import { SectionTitle } from '@/features/content/modules/SectionTitle';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { useAppSelector } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { farePrice } from './farePrice';
import { openFare } from './openFare';

/** The cheapest fares as cards over a picture of where they lead. */
export function BestDeal({ data, onPressUrl }: ModuleProps) {
  // The amounts are converted with these two values from the store, so a new currency choice
  // redraws all prices.
  const currencies = useAppSelector((state) => state.main.currencies);
  const chosen = useAppSelector((state) => state.system.currency);
  // Prices stand in the same order as data, and renderItem finds its own by the position of the
  // item in data. That lookup compares by identity: an item that isn't the same object as in data
  // gets an empty price.
  const prices = data.map(({ article: { articleLanguages } }) => {
    // Only the first language entry of an article is read. Without one, fare is undefined and
    // farePrice is called with undefined for both the amount and its currency.
    const [fare] = articleLanguages;
    return farePrice(fare?.articleLanguageMoney, fare?.articleLanguageCurrentcy, currencies, chosen);
  });
  // The longest price decides, so that all have one size.
  const longest = Math.max(0, ...prices.map(({ length }) => length));
  // The size at which the longest price just fills the card's inner width. With 120 units of room
  // and a longest price of 10 characters, it is 120 / (0.6 × 10) = 20, before the limits apply. If
  // all prices are empty, the division by zero gives Infinity, which the clamp turns into the
  // biggest size.
  const fontSize = clamp(PRICE_ROOM / (LETTER_WIDTH * longest), Dimensions.textSmall, Dimensions.textBig);
  // Stands below the selectors because hooks have to run in the same order on every render, also
  // when there are no fares.
  if (!data.length) return null;
  return (
    <View>
      <SectionTitle title={translate('Best_Fares')} />
      <ArrowCarousel
        data={data}
        numberItems={2}
        showPagination
        arrowColor={Colors.bestDeals.arrowColor}
        snapToInterval={CARD_WIDTH + 2 * CARD_MARGIN}
        containCarousel={styles.carousel}
        listStyle={styles.list}
        renderItem={({ item }) => (
          <FareCard
            post={item}
            price={prices[data.indexOf(item)] ?? ''}
            fontSize={fontSize}
            onPress={() => openFare(item, onPressUrl)}
          />
        )}
      />
    </View>
  );
}

/**
 * The card receives its price ready to show, since size and text depend on the whole list.
 */
interface CardProps {
  post: ModulePost;
  price: string;
  /** The size of the price. */
  fontSize: number;
  onPress: () => void;
}

/**
 * Joins both places and the price into one spoken label, so a screen reader tells the whole fare
 * in one go.
 */
function FareCard({ post, price, fontSize, onPress }: CardProps) {
  const [fare] = post.article.articleLanguages;
  // A missing name leaves just the word and its colon, so the card keeps its layout.
  const from = `${translate('from')}: ${fare?.articleLanguageDepartureName ?? ''}`;
  const to = `${translate('to')}: ${fare?.articleLanguageDestinationName ?? ''}`;

  return (
    <PressableArea
      accessibilityLabel={`${from}, ${to}, ${translate('Price')} ${price}`}
      onPress={onPress}
      style={styles.card}
    >
      <NetworkImage source={{ uri: post.article.articleIcon }} style={styles.picture} />
      <LinearGradient colors={SHADE} style={styles.text}>
        <View>
          <AppText numberOfLines={2} style={styles.place}>
            {from}
          </AppText>
          <AppText numberOfLines={2} style={styles.place}>
            {to}
          </AppText>
        </View>
        <View>
          <AppText style={styles.label}>{translate('Price')}</AppText>
          <AppText numberOfLines={1} style={[styles.price, { fontSize }]}>
            {price}
          </AppText>
        </View>
      </LinearGradient>
    </PressableArea>
  );
}

/** Keeps white letters readable at both ends of a bright picture. */
const SHADE = ['rgba(3, 35, 40, 0.75)', 'rgba(3, 35, 40, 0.3)', 'rgba(3, 35, 40, 0.8)'] as const;

const CARD_WIDTH = percentOfWidth(40);
const CARD_HEIGHT = 196;
/**
 * Stands on both sides of a card, so one card takes about 40 + 2 × 1.3 = 42.6 percent of the
 * width. The snap interval of the carousel adds up the same parts and has to stay equal to that.
 */
const CARD_MARGIN = percentOfWidth(1.3);
/**
 * Added to the height of the list, which would otherwise be exactly as high as the cards and leave
 * nothing for the shadow beneath them.
 */
const ROOM_FOR_SHADOW = 6;
/**
 * Must follow the padding of the text style below: what is left of the card between its left and
 * right padding.
 */
const PRICE_ROOM = CARD_WIDTH - 2 * Dimensions.paddingDefault;
/** How wide a digit is, as a share of the text size; separators are narrower. */
const LETTER_WIDTH = 0.6;

/**
 * Picture and gradient both cover the whole card; the gradient comes later in the card and
 * therefore lies on top.
 */
const fill = { position: 'absolute', top: 0, right: 0, bottom: 0, left: 0 } as const;

const styles = StyleSheet.create({
  carousel: { paddingHorizontal: percentOfWidth(8) },
  list: { height: CARD_HEIGHT + ROOM_FOR_SHADOW },
  card: {
    width: CARD_WIDTH,
    height: CARD_HEIGHT,
    marginHorizontal: CARD_MARGIN,
    borderRadius: percentOfWidth(3),
    backgroundColor: Colors.primaryColorDark,
    ...elevationShadowStyle(3),
  },
  picture: { ...fill, overflow: 'hidden', borderRadius: percentOfWidth(3) },
  text: {
    ...fill,
    justifyContent: 'space-between',
    padding: Dimensions.paddingDefault,
    borderRadius: percentOfWidth(3),
  },
  place: { color: Colors.whiteColor, fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textNormal },
  label: { color: Colors.whiteColor, fontSize: Dimensions.textSmall },
  price: { color: Colors.whiteColor, fontFamily: Fonts.JambonoVN_Medium },
});
