/*
 * Lists fares as cards, each with its route on one side and price, kind of trip and a booking
 * button on the other. Only the button reacts to a press; it hands the post to openFare together
 * with the module's onPressUrl. The layout adapts to a zoomed-in page by dropping the icon and
 * letting place names wrap.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import offerIcon from '@/assets/images/ic_special_offer.png';
import type { ModulePost } from '@/core/records/content';
import { toUpperCaseFirst } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { isZoomedIn, percentOfWidth } from '@/core/theme/screen';
import { SectionTitle } from '@/features/content/modules/SectionTitle';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { Button } from '@/ui/buttons/Button';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';
import { openFare } from './openFare';

/** Fares on offer, one below the other. */
export function SpecialOffers({ data, onPressUrl }: ModuleProps) {
  // Without offers the heading disappears as well, so no title stands above an empty space.
  if (!data.length) return null;
  return (
    <View>
      <SectionTitle title={translate('special_offers')} />
      <View style={styles.offers}>
        {data.map((post) => (
          <Offer key={post.articleId} post={post} onBook={() => openFare(post, onPressUrl)} />
        ))}
      </View>
    </View>
  );
}

/**
 * Reads the first language entry only. If there is none, the card is still drawn, with empty
 * places and no amount after the dollar sign. The route type is then undefined and, like anything
 * but 'oneway', is shown as a round trip.
 */
function Offer({ post, onBook }: { post: ModulePost; onBook: () => void }) {
  const [fare] = post.article.articleLanguages;
  // Both names are prepared once, because they appear in the route and again in the label of the
  // button. That label names the route, since several buttons reading "book now" couldn't be told
  // apart by ear.
  const from = toUpperCaseFirst(fare?.articleLanguageDepartureName ?? '');
  const to = toUpperCaseFirst(fare?.articleLanguageDestinationName ?? '');
  return (
    <Card style={styles.offer}>
      <Image source={offerIcon} style={styles.icon} />
      <View style={styles.route}>
        <Place label={`${translate('from')}: `} name={from} />
        <Place label={`${translate('to')}: `} name={to} />
      </View>
      <View style={styles.booking}>
        <AppText numberOfLines={1} isDetail>
          {translate('Price')}
          <Text style={styles.price}>{` $${fare?.articleLanguageMoney ?? ''}`}</Text>
        </AppText>
        <AppText isDetail>
          {translate(fare?.articleLanguageRouteType === 'oneway' ? 'one_way' : 'round_trip')}
        </AppText>
        <Button
          title={translate('book_now')}
          accessibilityLabel={`${translate('book_now')}: ${from} – ${to}`}
          onPress={onBook}
          styleContainer={styles.button}
          textStyle={styles.buttonText}
        />
      </View>
    </Card>
  );
}

/**
 * The name is nested in the text of its label, so both flow as one line and are cut off or wrapped
 * together. A zoomed-in page allows three lines, where a single one would hide much of a long
 * name.
 */
function Place({ label, name }: { label: string; name: string }) {
  return (
    <AppText numberOfLines={isZoomedIn ? 3 : 1} isDetail>
      {label}
      <Text style={styles.name}>{name}</Text>
    </AppText>
  );
}

/**
 * The route takes the width that the booking column leaves over. That column is at least as wide
 * as its button, 26 percent of the screen, so long place names are shortened before the button is.
 */
const styles = StyleSheet.create({
  offers: { rowGap: Dimensions.paddingDefault, marginHorizontal: Dimensions.paddingDefault },
  offer: {
    flexDirection: 'row',
    alignItems: 'center',
    columnGap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
  },
  // On a page that is zoomed in, there is no room for the icon beside the price.
  icon: { display: isZoomedIn ? 'none' : 'flex', width: 35, height: 35 },
  route: { flex: 1, rowGap: percentOfWidth(1) },
  name: { color: Colors.primaryColor, fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textNormal },
  booking: { alignItems: 'flex-end' },
  price: {
    color: Colors.primaryColor,
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textMedium,
  },
  button: {
    width: percentOfWidth(26),
    minHeight: 44,
    marginTop: Dimensions.paddingSmall,
    backgroundColor: Colors.primaryColor,
  },
  buttonText: { fontSize: Dimensions.textNormal },
});
