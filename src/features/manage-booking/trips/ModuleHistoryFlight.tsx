import { useMemo, useState } from 'react';
import { SectionList, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { TYPE_CALL } from '@/core/constants/enums';
import { getParam } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import type { Trip } from '@/core/records/trips';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useFresh } from '@/core/useFresh';
import { useNow } from '@/frame/hooks/useTimely';
import { openTrip } from '@/frame/navigation/openTrip';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { getHistoryFlight } from '@/state/auth/actions';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { get_reservation_detail_history, get_reservation_success } from '@/state/myBooking/actions';
import { inTrip } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import { useLoading } from '@/state/useLoading';
import { Button } from '@/ui/buttons/Button';
import { InputCustom } from '@/ui/fields/InputCustom';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { RefreshControl } from '@/ui/RefreshControl';
import { roomForKeyboard } from '@/ui/roomForKeyboard';
import { FlightSections, findTrips, listSections, usualSort } from './sections';
import { TripCard } from './TripCard';
import { TripSectionHeader } from './TripSectionHeader';

/**
 * Whether the list leads to the look-up, too: a booking of somebody else, or one made without signing in, is found by its code.
 */
const offersLookup = () =>
  getParam('configs_access_flight_history_from_my_booking') === 'true' &&
  App.featureExtraBottomTabs.enabled &&
  Boolean(App.featureExtraBottomTabs.tabs?.MyBooking);

/** The traveller's trips. Each look at the list brings it up to date: one may have been booked or changed elsewhere. */
function useTrips() {
  const known = useAppSelector(({ auth }) => auth.historyFlight);
  const { load, isLoading, hasLoaded, hasFailed } = useLoading();
  const refresh = () => void load(getHistoryFlight());
  useFresh(refresh);
  // Before an answer has come, no trips doesn't mean that there are none.
  return { trips: known.length || hasLoaded ? known : undefined, isLoading, hasFailed, refresh };
}

/** The signed-in traveller's trips: under way, to come, and over. */
export function ModuleHistoryFlight({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const { trips, isLoading, hasFailed, refresh } = useTrips();
  const [filter, setFilter] = useState('');
  const [sorts, setSorts] = useState<Parameters<typeof listSections>[1]>({});
  const now = useNow();
  const sections = useMemo(
    () => listSections(findTrips(trips ?? [], filter), sorts, now),
    [trips, filter, sorts, now],
  );
  const store = useAppStore();
  const ask = useAsk();

  async function open({ reservationLocator }: Trip) {
    const [answer] = await ask(
      inTrip(
        'InfoTripHistory',
        get_reservation_detail_history({
          reservation: reservationLocator,
          typeCall: TYPE_CALL.HISTORY_FLIGHT,
        }),
      ),
    );
    if (!answer || !get_reservation_success.match(answer)) return;
    const { typeCall } = answer.payload;
    const detail = { screen: 'InfoTripHistoryScreen', params: { typeCall } } as const;
    openTrip('InfoTripHistory', store, () =>
      NavigationService.navigate('InfoTripHistory', detail, navigation),
    );
  }

  function lookUp() {
    const code = filter.trim();
    const form = { screen: 'From', params: code ? { code } : undefined } as const;
    NavigationService.navigate('MyFlight', form, navigation);
  }

  return (
    <View style={styles.module}>
      <View style={styles.search}>
        <InputCustom
          placeholder={translate('find_your_trip')}
          accessibilityLabel={translate('find_your_trip')}
          icon={{ name: 'search', size: 16, color: Colors.gray }}
          autoCapitalize="characters"
          defaultValue={filter}
          onChangeText={setFilter}
          typeInput="line"
          style={styles.filter}
        />
        {offersLookup() && (
          <Button title={translate('use_pnr')} onPress={lookUp} styleContainer={styles.lookup} />
        )}
      </View>
      <Loaded data={trips} problem={hasFailed && translate('not_loaded')} onRetry={refresh}>
        {() => (
          <SectionList
            sections={sections}
            keyExtractor={({ reservationLocator }, position) => `${reservationLocator}${position}`}
            renderSectionHeader={({ section: { key } }) => (
              <TripSectionHeader
                section={key}
                sort={sorts[key] ?? usualSort}
                onSortOptionChanged={(section, sort) => setSorts({ ...sorts, [section]: sort })}
              />
            )}
            renderItem={({ item, section }) => (
              <TripCard
                trip={item}
                isCurrentTrip={section.key === FlightSections.CURRENT_TRIPS}
                onPress={(trip) => void open(trip)}
              />
            )}
            ListEmptyComponent={
              isLoading ? null : (
                <Notice
                  icon="up_plane"
                  text={translate(filter.trim() ? 'code_not_listed' : 'empty_historyFlight')}
                  action={filter.trim() && offersLookup() ? translate('use_pnr') : undefined}
                  onPress={lookUp}
                />
              )
            }
            refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
            stickySectionHeadersEnabled
            contentContainerStyle={styles.list}
            showsVerticalScrollIndicator={false}
            {...roomForKeyboard}
          />
        )}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  module: { flex: 1 },
  search: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: Dimensions.paddingDefault,
    padding: Dimensions.paddingDefault,
  },
  filter: { flex: 1 },
  lookup: { width: 'auto', paddingHorizontal: Dimensions.paddingMedium, backgroundColor: Colors.whiteColor },
  list: { flexGrow: 1 },
});
