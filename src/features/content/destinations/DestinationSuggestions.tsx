/*
 * Lists places to fly to under two tabs: suggestions for the query in the store, and the
 * traveller's favourites. On opening, a query is put into the store, either the kept one or a
 * default, and the component is marked as started; both loads wait for that mark and for a filled
 * query. From then on a change of the query or of the token sets off the loads again, so other
 * components steer this one through the store. A press on "Search" arrives as a raised count,
 * which the next finished load answers.
 */
import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { today } from '@/core/dates';
import { NavigationService } from '@/core/navigation/navigation';
import { signInFirst } from '@/core/navigation/signInFirst';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ACCOUNT_HOLDS_MS, useFresh } from '@/core/useFresh';
import { useOnceSeen } from '@/core/useWhileSeen';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { screenReader } from '@/platform/screenReader/screenReader';
import {
  fetch_destination_request,
  fetch_favorite_destination_request,
  set_favorite_destination_request,
  set_queries,
  unfavoriteDestinationRequest,
} from '@/state/destination/actions';
import { isFilled } from '@/state/emptyRecord';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useKept } from '@/state/resume';
import { useLoading } from '@/state/useLoading';
import { Loaded } from '@/ui/Loaded';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import { FavoriteCard, SuggestionCard } from './DestinationCards';
import { DESTINATION_TABS, DestinationFilter, type DestinationTab } from './DestinationFilter';
import { defaultDepartureCode, defaultQuery, passengerCountsOf } from './destination';
import { ONE_ADULT } from './party';

interface Props extends Pick<ModuleProps, 'navigation'> {
  /** How often somebody has pressed "Search" in the form. */
  searches?: number;
  /** Called once the places that such a search has found are there. */
  onFound?: () => void;
}

/** Places that fit the traveller's wishes, with the lowest fare to each, and those kept for later. */
export function DestinationSuggestions({ navigation, searches = 0, onFound }: Props) {
  const dispatch = useAppDispatch();
  const { data, favoriteDestinations, queries } = useAppSelector(({ destination }) => destination);
  const token = useAppSelector(({ auth }) => auth.token);
  const departure = useAppSelector(({ booking }) => booking.from?.airportID) ?? defaultDepartureCode();
  const currencyCode = useAppSelector(({ system }) => system.currency?.code);
  const suggestions = useLoading();
  const favorites = useLoading();
  const [isStarted, setStarted] = useState(false);
  const [tab, setTab] = useState<DestinationTab>(DESTINATION_TABS.suggestions);

  // Yields nothing until the page has started, so that a query which the store still holds from
  // elsewhere isn't kept as one that was asked here.
  const before = useKept('asked', () => (isStarted ? queries : undefined));
  // The question from before a restart goes into the store, since the page of a place, which may lie above, reads it there.
  useEffect(() => void (before && dispatch(set_queries(before))), [before, dispatch]);
  // The page opens with a question of its own.
  useOnceSeen(() => {
    // A kept query takes precedence; the default would otherwise overwrite what the traveller had
    // asked for.
    if (!before) dispatch(set_queries(defaultQuery(departure, currencyCode)));
    // Until this is set neither list is requested, even if the store already holds a filled query.
    setStarted(true);
  });

  const isAsked = isStarted && isFilled(queries);

  function loadSuggestions() {
    // The guard is needed here too, because the retry button calls this function directly.
    if (isAsked) void suggestions.load(fetch_destination_request(queries));
  }
  // The token isn't passed to the request, but it is listed so that the same query is asked again
  // after signing in or out.
  useOnceSeen(loadSuggestions, [isStarted, queries, token]);

  // Only the dates and the trip type come from the query. The fares of favourites are asked for
  // one adult, from the departure of the booking or else the default one, whatever party and
  // airport the query names. Without a token nothing is requested.
  function loadFavorites() {
    if (!isAsked || !token) return;
    void favorites.load(
      fetch_favorite_destination_request({
        departureAirport: departure,
        departureDate: queries.departureDate ?? today(),
        returnDate: queries.returnDate,
        currencyCode,
        ...passengerCountsOf(ONE_ADULT),
        tripType: queries.tripType,
      }),
    );
  }
  useFresh(loadFavorites, [isStarted, queries, token], ACCOUNT_HOLDS_MS);

  // Starts with the count found on mounting, so that the first load, which nobody pressed for,
  // isn't reported as the answer to a search.
  const answered = useRef(searches);
  // An effect event sees the newest count, data and callback without making them dependencies of
  // the effect below. With `searches` at 2 and `answered` at 1, the next finished load reports and
  // sets `answered` to 2; a reload after that finds both equal and stays silent.
  const showFound = useEffectEvent(() => {
    if (answered.current === searches) return;
    answered.current = searches;
    setTab(DESTINATION_TABS.suggestions);
    onFound?.();
    // A failed load also switches the tab and calls back, so that its problem comes into view, but
    // there is no number to announce.
    if (suggestions.hasLoaded) screenReader.say(`${translate('titleDestination')}: ${data.length}`);
  });
  // Runs when one of the flags changes and not when the count rises, so a press alone doesn't
  // announce the old list.
  useEffect(() => {
    if (suggestions.hasLoaded || suggestions.hasFailed) showFound();
  }, [suggestions.hasLoaded, suggestions.hasFailed]);

  // Compares ids, since suggestions and favourites come from separate requests and needn't be the
  // same objects.
  const isFavorite = ({ id }: DestinationSuggestion) =>
    favoriteDestinations.some((favorite) => favorite.id === id);

  // The request is chosen from the favourites known at the press, and is sent only if
  // `signInFirst` resolves to a truthy value.
  async function toggle(destination: DestinationSuggestion) {
    const change = isFavorite(destination) ? unfavoriteDestinationRequest : set_favorite_destination_request;
    if (await signInFirst(navigation)) dispatch(change(destination.id));
  }

  // Without an article language a press on the card does nothing.
  function open(destination: DestinationSuggestion) {
    if (destination.articleLanguage) {
      NavigationService.navigate('DestinationDetails', { destination }, navigation);
    }
  }

  // List, load state, card and retry all have to follow the same tab, or one tab would show the
  // other's problem.
  const showsFavorites = tab === DESTINATION_TABS.favorites;
  const places = showsFavorites ? favoriteDestinations : data;
  const { hasLoaded, hasFailed } = showsFavorites ? favorites : suggestions;
  const Card = showsFavorites ? FavoriteCard : SuggestionCard;

  // `Loaded` gets undefined only while the list is empty and hasn't loaded. Places already in the
  // store are therefore passed on during a reload, and an empty list that has loaded shows its own
  // text.
  return (
    <View style={styles.page}>
      <Heading>{translate('suggested_destinations_for_you')}</Heading>
      <DestinationFilter
        suggestions={data.length}
        favorites={favoriteDestinations.length}
        selected={tab}
        onSelect={setTab}
      />
      <Loaded
        data={places.length || hasLoaded ? places : undefined}
        problem={hasFailed && translate('not_loaded')}
        onRetry={showsFavorites ? loadFavorites : loadSuggestions}
      >
        {(places) =>
          places.length ? (
            places.map((destination) => (
              <Card
                key={destination.id}
                destination={destination}
                isFavorite={isFavorite(destination)}
                onToggleFavorite={() => void toggle(destination)}
                onPress={() => open(destination)}
              />
            ))
          ) : (
            <AppText style={styles.empty}>
              {translate(showsFavorites ? 'no_favorite_destinations' : 'no_destinations_available')}
            </AppText>
          )
        }
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  empty: { padding: 24, textAlign: 'center', color: Colors.gray },
});
