import type { UnknownAction } from '@reduxjs/toolkit';
import { useCallback, useEffect, useState } from 'react';
import { FlatList, StyleSheet } from 'react-native';
import { NavigationService } from '@/app/core/navigation';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfHeight } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';
import type { ModuleProps } from '@/app/pages/moduleProps';
import { clearBoardingPassesData, get_boarding_pass, get_boarding_pass_fail } from '@/state/checkIn/actions';
import { answerTo } from '@/state/effects';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { useAsk } from '@/state/useAsk';
import { Button } from '@/ui/buttons/Button';
import { Notice } from '@/ui/Notice';
import { RefreshControl } from '@/ui/RefreshControl';
import { BoardingPassCard } from './BoardingPassCard';

const outcomeOf = (answer: UnknownAction) => (get_boarding_pass_fail.match(answer) ? 'failed' : 'there');

/** All boarding passes of the signed-in traveller. */
export function ModuleBoardingPass({ navigation }: Pick<ModuleProps, 'navigation'>) {
  const dispatch = useAppDispatch();
  const tickets = useAppSelector(({ checkIn }) => checkIn.ticketsUser);
  const isLoading = useAppSelector(({ checkIn }) => checkIn.boardingPass_load);
  const [outcome, setOutcome] = useState<'there' | 'failed'>();
  const ask = useAsk();

  const load = useCallback(async () => {
    const [answer] = await ask(get_boarding_pass());
    if (answer) setOutcome(outcomeOf(answer));
  }, [ask]);
  /** Without the overlay: the list itself shows that it is on its way. */
  async function refresh() {
    const answer = await answerTo(dispatch(get_boarding_pass()));
    if (answer) setOutcome(outcomeOf(answer));
  }

  useEffect(() => {
    void load();
    return () => {
      dispatch(clearBoardingPassesData());
    };
  }, [load, dispatch]);

  return (
    <FlatList
      data={tickets}
      keyExtractor={({ passengerKey, departureKey }) => passengerKey + departureKey}
      renderItem={({ item }) => <BoardingPassCard ticket={item} />}
      ListEmptyComponent={outcome && <NoPasses hasFailed={outcome === 'failed'} onRetry={load} />}
      ListFooterComponent={
        <Button
          title={translate('go_home')}
          styleContainer={styles.home}
          onPress={() => NavigationService.navigate('Home', undefined, navigation)}
        />
      }
      refreshControl={<RefreshControl refreshing={isLoading} onRefresh={() => void refresh()} />}
      showsVerticalScrollIndicator={false}
      style={tickets.length > 0 && styles.passes}
      contentContainerStyle={styles.content}
    />
  );
}

/** Whoever has a pass must not be told that there is none just because it couldn't be fetched. */
const NoPasses = ({ hasFailed, onRetry }: { hasFailed: boolean; onRetry: () => void }) =>
  hasFailed ? (
    <Notice text={translate('load_data_fail')} action={translate('try')} onPress={onRetry} />
  ) : (
    <Notice icon="up_plane" text={translate('empty_boarding_pass')} />
  );

const styles = StyleSheet.create({
  passes: { backgroundColor: Colors.whiteColor },
  home: { backgroundColor: Colors.whiteColor },
  content: {
    flexGrow: 1,
    gap: Dimensions.paddingMedium,
    padding: Dimensions.paddingDefault,
    paddingBottom: percentOfHeight(8),
  },
});
