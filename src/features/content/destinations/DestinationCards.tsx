/*
 * Draws a suggested place as a card in two forms, a brief one and one with the facts of the
 * journey. Both leave the picture, the heart and the presses to DestinationPicture and add the
 * price and, where it matters, the day of the lowest fare. The asked day is read from the query in
 * the store, so a card follows a new search without a prop for it.
 */
import { StyleSheet, View } from 'react-native';
import { parseDay } from '@/core/dates';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { dateFormat, getCurrentLocale, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useAppSelector } from '@/state/hooks';
import { AppText } from '@/ui/text/AppText';
import { DestinationFacts } from './DestinationFacts';
import { DestinationPicture } from './DestinationPicture';
import { tripLabel } from './destination';
import { useShownPrice } from './useShownPrice';

/**
 * The owner of the list holds the favourite state. A card only shows it and reports the presses.
 */
export interface DestinationCardProps {
  destination: DestinationSuggestion;
  isFavorite: boolean;
  onToggleFavorite: () => void;
  onPress: () => void;
}

/** The day of the lowest fare, shown only when it isn't the one that was asked for. */
function AvailableOn({
  destination: { departureLowestFareDate: day },
}: Pick<DestinationCardProps, 'destination'>) {
  const asked = useAppSelector(({ destination }) => destination.queries.departureDate);
  // A day that is missing or can't be read shows no note. The comparison goes by calendar day, so
  // a differing time of day doesn't count as another date.
  const date = parseDay(day);
  if (!date || date.isSame(parseDay(asked), 'day')) return null;
  // English puts the month before the day and the other languages the day before the month. The
  // test takes the start of the locale, so regional forms of English are covered too.
  const named = dateFormat(date.toDate(), getCurrentLocale().startsWith('en') ? '%b %d' : '%d %b');
  return <AppText style={styles.note}>{`${translate('available_on')} ${named}`}</AppText>;
}

export function SuggestionCard(props: DestinationCardProps) {
  const { destination } = props;
  // Without a price the line is left out altogether, so no empty text takes up a gap on the
  // picture.
  const price = useShownPrice(destination, 'from');
  return (
    <DestinationPicture
      {...props}
      title={destination.articleLanguage?.articleLanguageTitle ?? ''}
      picture={destination.articleLanguage?.articleLanguageImage}
    >
      {price && <AppText style={styles.price}>{price}</AppText>}
      <AvailableOn destination={destination} />
    </DestinationPicture>
  );
}

export function FavoriteCard(props: DestinationCardProps) {
  const { destination } = props;
  // Price and trip label are joined only where they exist. With both, a bar stands between them;
  // with one, it stands alone without a stray bar.
  const price = useShownPrice(destination, 'just_from');

  return (
    <DestinationPicture
      {...props}
      title={(destination.articleLanguage?.articleLanguageTitle ?? '').toLocaleUpperCase()}
      picture={destination.articleLanguage?.articleLanguageImage}
      details={
        <View style={styles.details}>
          <DestinationFacts destination={destination} />
        </View>
      }
    >
      <AppText style={styles.price}>{[price, tripLabel(destination)].filter(Boolean).join(' | ')}</AppText>
      <AvailableOn destination={destination} />
    </DestinationPicture>
  );
}

/**
 * The price and the note lie on the shaded picture, hence the light text colour. The details sit
 * below it on the card and need only padding.
 */
const styles = StyleSheet.create({
  price: { color: Colors.textOnPrimary, fontFamily: Fonts.KoHo_SemiBold },
  note: { color: Colors.textOnPrimary, fontSize: Dimensions.textSmall },
  details: { padding: 16 },
});
