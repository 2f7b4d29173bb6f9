import { ScrollView, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import type { Routes } from '@/core/navigation/routes';
import { type BoardingPassTicket, isMissing } from '@/core/records/boardingPasses';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { useFresh } from '@/core/useFresh';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { get_boarding_pass, searchBoardingPasses } from '@/state/checkIn/actions';
import { withComing } from '@/state/checkIn/latestPasses';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useLoading } from '@/state/useLoading';
import { Loaded } from '@/ui/Loaded';
import { Notice } from '@/ui/Notice';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { useCheckInReservation } from '../flow/useCheckInReservation';
import { PassCarousel } from './PassCarousel';
import { inTurn } from './passTurns';
import { useComingCodes } from './useLatestPasses';

/** The boarding passes of those who are already checked in. */
export function BoardingPassViewer({ route }: { route: { params: Routes['BoardingPassViewer'] } }) {
  const { reservationLocator, passengerLastName, passengerFirstName, passengerKey, journeyKey } =
    route.params;
  const found = useAppSelector(({ checkIn }) => checkIn.searchedBoardingPasses);
  const { load, hasLoaded, hasFailed } = useLoading();
  const dispatch = useAppDispatch();
  const request = searchBoardingPasses({ reservationLocator, passengerLastName, passengerFirstName });
  const search = () => void load(request);
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useFresh(() => {
    search();
    // "Boarding passes" in the menu has them at the gate, too, where there may be no line.
    if (isSignedIn) dispatch(get_boarding_pass());
  }, [reservationLocator, passengerLastName, passengerFirstName]);
  const isOfBooking = (pass: BoardingPassTicket) => pass.reservationLocator === reservationLocator;
  const listed = useAppSelector(({ checkIn }) => checkIn.ticketsUser);
  // Without a line at the gate, the account's list may have what nobody has searched for yet.
  const ofBooking = (hasLoaded || found.some(isOfBooking) ? found : listed).filter(isOfBooking);
  const there = passengerKey ? ofBooking.filter(({ key }) => key === passengerKey) : ofBooking;
  const reservation = useCheckInReservation();
  // Travellers who change planes may still be waiting for the passes of later flights.
  const ways = passengerKey ? [{ key: passengerKey, journeyKey }, ...there] : there;
  const own =
    reservation?.locator === reservationLocator && (there.length || hasLoaded)
      ? withComing(there, ways, reservation)
      : there;
  // Whoever comes from their booking may be here before the airline has made a pass.
  const coming = hasLoaded && !own.length ? [{ BCBP: '' }] : own.filter(isMissing);
  const isWaiting = useComingCodes(coming, () => void dispatch(request));

  return (
    <View style={styles.page}>
      <HeaderBottomSheet
        title={translate('titleBoardingPass')}
        hasCloseButton
        marginTopIOS
        onPress={() => NavigationService.pop()}
        style={styles.header}
      />
      <Loaded
        data={own.length || hasLoaded ? own : undefined}
        problem={hasFailed && translate('load_data_fail')}
        onRetry={search}
      >
        {(passes) =>
          passes.length ? (
            <ScrollView>
              <PassCarousel tickets={inTurn(passes, journeyKey)} isWaiting={isWaiting} />
            </ScrollView>
          ) : (
            <Notice text={translate(isWaiting ? 'pass_on_its_way' : 'pass_at_desk')} />
          )
        }
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.whiteColor },
  header: { width: '100%', backgroundColor: Colors.headerBarColors[0] },
});
