/*
 * Shows the top of a place's page and starts a flight search for it. Airport codes of the
 * destination are resolved to records, and together they form the route whose currencies are
 * fetched ahead of the press. Pressing the button gathers origin, days, party and currency from
 * the destination, the query and the store, each with a fallback, and hands them to the shared
 * flight search. It needs an origin, an arrival and a currency, and stops without any one of them.
 */
import { StyleSheet, View } from 'react-native';
import { today } from '@/core/dates';
import { main } from '@/core/device';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import { BookingType } from '@/core/trips';
import { useFlightSearch } from '@/features/common/useFlightSearch';
import { useFetched } from '@/frame/hooks/useFetched';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { fetchRouteCurrencies, prepareCurrencies } from '@/state/main/currencies';
import { Button } from '@/ui/buttons/Button';
import { NetworkImage } from '@/ui/pictures/NetworkImage';
import { AppText } from '@/ui/text/AppText';
import { explain } from '../explain';
import { DestinationFacts } from './DestinationFacts';
import { daysOf, departureCodeOf, tripLabel } from './destination';
import { ONE_ADULT, partyOf } from './party';
import { useAirport } from './useAirport';
import { useLentRoute } from './useLentRoute';
import { useShownPrice } from './useShownPrice';

interface Props extends Pick<ModuleProps, 'navigation'> {
  destination?: DestinationSuggestion;
}

/**
 * The check sits in a component of its own because hooks can't be called conditionally. Details
 * can therefore run all its hooks knowing that there is a destination.
 */
export const DestinationDetailsHeader = ({ destination, navigation }: Props) =>
  destination ? <Details destination={destination} navigation={navigation} /> : null;

/** A place with its lowest fare, and the way to the flights for it. */
function Details({ destination, navigation }: Props & { destination: DestinationSuggestion }) {
  const { getState } = useAppStore();
  const searchFlights = useFlightSearch(navigation);
  const price = useShownPrice(destination, 'just_from');
  const lendRoute = useLentRoute();
  const asked = useAppSelector((state) => state.destination.queries);
  const { articleLanguage } = destination;
  const departure = useAirport(departureCodeOf(destination));
  // Only the first arrival airport is used, both for the currencies and for the search. An empty
  // or missing list leaves the arrival unresolved.
  const arrival = useAirport(destination.arrivalAirports?.[0]);

  // Home may have the currencies of another route.
  const route = departure && arrival && ([departure.airportID, arrival.airportID] as const);
  // The route is a new array at each render, so a joined text such as AAA-BBB serves as the key,
  // which stays equal as long as the airports do. It is undefined until both airports are known.
  const { data: sold } = useFetched(route?.join('-'), async () =>
    route ? prepareCurrencies(await fetchRouteCurrencies(...route)) : [],
  );

  // The store is read at the press, so the party and the currencies are those of that moment and
  // not of the last render.
  function search() {
    const { booking, main: reference, system } = getState();
    const from = departure ?? booking.from;
    if (!from || !arrival) return explain('check_arrival');
    // The order sets the preference: the currency in which the fare was given, then the app's
    // default.
    const wanted = [destination.currencyCode, main.defaultCurrencyCode];
    // The currencies of this route win if there are any. While they are still loading, or when
    // none came back, the list in the store is used.
    const currencies = sold?.length ? sold : reference.currencies;
    // Looks up each wanted code in turn and takes the first hit. If EUR and then USD are wanted
    // and the list has only USD, the lookups give undefined and USD, so USD is chosen.
    const known = wanted.map((code) => currencies.find((one) => one.code === code)).find(Boolean);
    // When neither wanted code is listed, the route's first currency is taken, then the one set in
    // the app, provided that it is a filled record. With none of these no search starts.
    const currency = known ?? sold?.[0] ?? (isFilled(system.currency) ? system.currency : undefined);
    // A missing departure day becomes today. A missing return day stays undefined and makes the
    // search a one-way trip below.
    const [dateStart = today(), dateReturn] = daysOf(destination, asked);
    if (!currency) return;
    const { adult, children, infant } = partyOf(booking.pax);
    // A party of 0 + 0 + 0 can't be searched for, so it becomes one adult. The flight search calls
    // the count child where the party calls it children.
    const hasParty = adult + children + infant > 0;
    const pax = hasParty
      ? { adult, child: children, infant }
      : { adult: ONE_ADULT.adult, child: 0, infant: 0 };
    lendRoute({ from, to: arrival });
    void searchFlights({
      from,
      to: arrival,
      pax,
      type: dateReturn ? BookingType.RoundTrip : BookingType.OneWay,
      dateStart,
      dateReturn,
      currency,
      promoCode: '',
    });
  }

  // The picture is left out when there is no address for it, so the texts move up. Price and trip
  // label are joined with a bar only when both exist.
  return (
    <View>
      {!!articleLanguage?.articleLanguageImage && (
        <NetworkImage
          source={{ uri: articleLanguage.articleLanguageImage }}
          resizeMode="cover"
          style={styles.picture}
        />
      )}
      <View style={styles.texts}>
        <AppText accessibilityRole="header" style={styles.title}>
          {articleLanguage?.articleLanguageTitle?.toLocaleUpperCase()}
        </AppText>
        <DestinationFacts destination={destination} />
        <AppText style={styles.price}>
          {[price, tripLabel(destination, asked.tripType)].filter(Boolean).join('  |  ')}
        </AppText>
        <Button title={translate('labelFooter_booking_flight')} onPress={search} />
      </View>
    </View>
  );
}

/**
 * The picture's height follows the width of the screen, so its proportions stay much the same on
 * every device.
 */
const styles = StyleSheet.create({
  picture: { width: '100%', height: percentOfWidth(56) },
  texts: { gap: 12, padding: Dimensions.paddingDefault },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textHeader },
  price: { fontFamily: Fonts.KoHo_SemiBold, fontSize: Dimensions.textMedium },
});
