import { partition } from 'es-toolkit';
import { useEffect, useState } from 'react';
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
import { Loaded } from '@/ui/Loaded';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { PassCarousel } from './PassCarousel';

/** The boarding passes of one passenger who is already checked in. */
export function BoardingPassViewer({ route }: { route: { params: Routes['BoardingPassViewer'] } }) {
  const { reservationLocator, passengerLastName, passengerFirstName, passengerKey, journeyKey } =
    route.params;
  const dispatch = useAppDispatch();
  const found = useAppSelector(({ checkIn }) => checkIn.searchedBoardingPasses);
  const ask = useAsk();
  const [hasFailed, setFailed] = useState(false);

  async function search() {
    setFailed(false);
    const names = { reservationLocator, passengerLastName, passengerFirstName };
    const [answer] = await ask(searchBoardingPasses(names));
    const isAnswered = answer !== undefined && !isFailure(answer);
    setFailed(!isAnswered);
    return isAnswered;
  }

  useOnceSeen(search, [reservationLocator, passengerLastName, passengerFirstName]);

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
      <Loaded
        data={hasFailed ? undefined : found}
        problem={hasFailed && translate('load_data_fail')}
        onRetry={() => void search()}
      >
        {(passes) => {
          const own = passes.filter(({ key }) => key === passengerKey);
          return (
            <ScrollView>
              <PassCarousel tickets={partition(own, (pass) => pass.journeyKey === journeyKey).flat()} />
            </ScrollView>
          );
        }}
      </Loaded>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: Colors.whiteColor },
  header: { width: '100%', backgroundColor: Colors.headerBarColors[0] },
});
