import { useEffect } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { Colors } from '@/app/core/theme/colors';
import { translate } from '@/app/core/translation';
import { useOnceSeen } from '@/app/core/useWhileSeen';
import { clearBoardingPassesData, searchBoardingPasses } from '@/state/checkIn/actions';
import { isFailure } from '@/state/effects';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { PassCarousel } from './PassCarousel';

/** The boarding passes of one passenger who is already checked in. */
export function BoardingPassViewer({ route }: { route: { params: Routes['BoardingPassViewer'] } }) {
  const { reservationLocator, passengerLastName, passengerFirstName, passengerKey } = route.params;
  const dispatch = useAppDispatch();
  const found = useAppSelector(({ checkIn }) => checkIn.searchedBoardingPasses);
  const ask = useAsk();

  useOnceSeen(async () => {
    const search = { reservationLocator, passengerLastName, passengerFirstName };
    const [answer] = await ask(searchBoardingPasses(search));
    return answer !== undefined && !isFailure(answer);
  }, [reservationLocator, passengerLastName, passengerFirstName]);

  useEffect(
    () => () => {
      dispatch(clearBoardingPassesData());
    },
    [dispatch],
  );

  return (
    <View style={styles.page}>
      <HeaderBottomSheet
        title={translate('titleBoardingPass')}
        hasCloseButton
        marginTopIOS
        onPress={() => NavigationService.pop()}
        style={styles.header}
      />
      <ScrollView>
        <PassCarousel tickets={found.filter(({ key }) => key === passengerKey)} />
      </ScrollView>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.whiteColor },
  header: { width: '100%', backgroundColor: Colors.headerBarColors[0] },
});
