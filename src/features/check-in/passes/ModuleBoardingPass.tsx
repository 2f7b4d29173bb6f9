/*
 * Lists the account's passes as cards and loads them anew on entry, on pulling down and on
 * retrying after a failure. The cards come from the store, so passes that are already there can be
 * shown while the request is still running. Travellers whose pass isn't in the account are led to
 * the check-in tab, provided that it can be opened.
 */
import { FlatList, StyleSheet } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfHeight } from '@/core/theme/screen';
import { useFresh } from '@/core/useFresh';
import type { ModuleProps } from '@/frame/pages/moduleProps';
import { get_boarding_pass } from '@/state/checkIn/actions';
import { useLoading } from '@/state/useLoading';
import { Button } from '@/ui/buttons/Button';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { RefreshControl } from '@/ui/RefreshControl';
import { Link } from '@/ui/text/Link';
import { BoardingPassCard } from './BoardingPassCard';
import { inTurn } from './passTurns';
import { useCancelled } from './useCancelled';
import { useLatestPasses } from './useLatestPasses';

/** All boarding passes of the signed-in traveller, read again each time the page comes into view. */
export function ModuleBoardingPass({ navigation }: Pick<ModuleProps, 'navigation'>) {
  // Takes the account's list, `ticketsUser`, where the pages at the end of the check-in call the
  // hook without a name.
  const tickets = useLatestPasses('ticketsUser');
  // Gets the whole list once and gives back a function that each row asks about its own ticket.
  const isCancelled = useCancelled(tickets);
  // `hasLoaded` tells an empty answer from none so far, and `isLoading` turns the spinner of the
  // list.
  const { load, isLoading, hasLoaded, hasFailed } = useLoading();
  // Returns nothing, so it can serve as the handler for entry, pull and retry alike.
  const refresh = () => void load(get_boarding_pass());
  useFresh(refresh);
  // Decides on both ways to the search, the one in the empty notice and the link below the cards.
  // Without the tab neither is shown, and the notice has no action.
  const canLookUp = NavigationService.canOpen('CheckInTab');
  const lookUp = () => NavigationService.open('CheckInTab', { screen: 'CheckInScreen' }, navigation);

  // Inside, `tickets` is the list that Loaded hands on, and it hides the outer one. A row's key
  // joins passenger and departure, because one passenger has a pass for each flight and one flight
  // has several passengers. The notice and the link never appear together: one needs an empty
  // list, the other at least one pass.
  return (
    <Loaded
      // Before the first answer an empty list doesn't mean that the traveller has no passes.
      data={tickets.length || hasLoaded ? tickets : undefined}
      problem={hasFailed && translate('load_data_fail')}
      onRetry={refresh}
    >
      {(tickets) => (
        <FlatList
          data={inTurn(tickets)}
          keyExtractor={({ passengerKey, departureKey }) => passengerKey + departureKey}
          renderItem={({ item }) => <BoardingPassCard ticket={item} isCancelled={isCancelled(item)} />}
          ListEmptyComponent={
            canLookUp ? (
              <Notice
                icon="up_plane"
                text={`${translate('empty_boarding_pass')}\n${translate('pass_by_code')}`}
                action={translate('titleHeader_CheckIn')}
                onPress={lookUp}
              />
            ) : (
              <Notice icon="up_plane" text={translate('empty_boarding_pass')} />
            )
          }
          ListFooterComponent={
            <>
              {/* Somebody else may have booked for them. */}
              {tickets.length > 0 && canLookUp && (
                <Link text={translate('pass_by_code')} onPress={lookUp} style={styles.other} />
              )}
              <Button
                title={translate('go_home')}
                styleContainer={styles.home}
                onPress={() => NavigationService.navigate('Home', undefined, navigation)}
              />
            </>
          }
          refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
          showsVerticalScrollIndicator={false}
          style={tickets.length > 0 && styles.passes}
          contentContainerStyle={styles.content}
        />
      )}
    </Loaded>
  );
}

/**
 * `passes` is applied only when there are cards, so the empty page keeps the background behind it.
 * `flexGrow` lets the content fill the height even when it is short, which gives the notice the
 * whole page.
 */
const styles = StyleSheet.create({
  passes: { backgroundColor: Colors.whiteColor },
  other: { paddingBottom: Dimensions.paddingMedium },
  home: { backgroundColor: Colors.whiteColor },
  content: {
    flexGrow: 1,
    gap: Dimensions.paddingMedium,
    padding: Dimensions.paddingDefault,
    paddingBottom: percentOfHeight(8),
  },
});
