/*
 * Lists the preference profiles held in the store, and a press on one hands it to the one-press
 * booking. Loading and showing are apart: refresh asks for the profiles, while the list reads what
 * the store has. If the route asks for it, the list is narrowed to the city pair of the search
 * form, and an empty result offers the way to the profiles' management instead.
 */
import { FlatList, StyleSheet, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { ACCOUNT_HOLDS_MS, useFresh } from '@/core/useFresh';
import { PreferenceProfileRow } from '@/features/common/preferences/PreferenceProfileRow';
import { getUserProfilePreferences } from '@/state/auth/actions';
import { useAppSelector } from '@/state/hooks';
import { useLoading } from '@/state/useLoading';
import { ActionBar } from '@/ui/ActionBar';
import { Background } from '@/ui/Background';
import { Card } from '@/ui/Card';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { useOnePressBooking } from './useOnePressBooking';

/** The traveller's profiles, each of which books the trip of the search form with one press. */
export function AccountPreferencesScreen({ route }: ScreenProps<'AccountPreferencesScreen'>) {
  const all = useAppSelector(({ auth }) => auth.userProfilePreferences);
  const from = useAppSelector(({ booking }) => booking.from?.airportID);
  const to = useAppSelector(({ booking }) => booking.to?.airportID);
  const { load, hasFailed } = useLoading();
  const book = useOnePressBooking();

  // Serves both useFresh and the retry button, so a failed load is repeated in the same way as the
  // first.
  const refresh = () => void load(getUserProfilePreferences());
  useFresh(refresh, [], ACCOUNT_HOLDS_MS);

  // Filtering needs both airports. With SGN as origin and no destination yet, this is falsy and
  // all profiles show.
  const isForRoute = route.params?.filterCityPair && from && to;
  // The direction counts: a profile from SGN to HAN doesn't match a search from HAN to SGN. While
  // nothing is loaded the result stays undefined, which differs from an empty list: the empty one
  // reaches the notice below, whose text depends on whether there are profiles for other routes.
  const profiles = isForRoute
    ? all?.filter(
        ({ destination }) =>
          destination?.departureAirport?.code === from && destination.arrivalAirport?.code === to,
      )
    : all;

  return (
    <Background backgroundColor={Colors.defaultBackground}>
      <HeaderBottomSheet
        title={translate('account_preferences')}
        hasCloseButton
        marginTopIOS
        onPress={() => NavigationService.goBack()}
      />
      <Loaded data={profiles} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
        {(profiles) =>
          profiles.length > 0 ? (
            <FlatList
              data={profiles}
              keyExtractor={({ id }, position) => String(id ?? position)}
              contentContainerStyle={styles.list}
              renderItem={({ item }) => (
                <Card style={styles.card}>
                  <PreferenceProfileRow
                    data={item}
                    expandedDetails
                    onPress={(profile) => void book(profile)}
                  />
                </Card>
              )}
            />
          ) : (
            <View style={styles.empty}>
              <Notice icon="user" text={translate(all?.length ? 'no_profile_for_route' : 'no_data')} />
              <ActionBar
                title={translate('manage_preference_profiles')}
                onPress={() => NavigationService.navigate('User')}
              />
            </View>
          )
        }
      </Loaded>
    </Background>
  );
}

const styles = StyleSheet.create({
  list: { gap: Dimensions.paddingDefault, padding: Dimensions.paddingDefault },
  card: { paddingHorizontal: Dimensions.paddingDefault },
  empty: { flex: 1 },
});
