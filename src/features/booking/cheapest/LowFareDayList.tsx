import { sortBy } from 'es-toolkit';
import { useEffect, useEffectEvent, useRef } from 'react';
import { FlatList, StyleSheet, View } from 'react-native';
import type { Day } from '@/core/dates';
import type { MoneyFormatter } from '@/core/money';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { CheapestFare, type LowFareDay } from '@/state/booking/lowestFares';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { DAY_CARD_WIDTH, LowFareDayCard } from './LowFareDayCard';

interface Props {
  /** The days of the month on show; nothing until they are loaded. */
  data?: LowFareDay[] | null;
  cheapest?: number;
  formatMoney: MoneyFormatter;
  selectedDate?: Day;
  setSelectedDate: (day: Day) => void;
  /** The day to which the list scrolls; else it begins at the cheapest that fits. */
  dateChooseCalendar?: Day;
  /** Whether a day goes with the one that is chosen for the other way. */
  fits: (day: Day) => boolean;
  tryAgainTab: () => void;
}

const GAP = 8;
const STEP = DAY_CARD_WIDTH + GAP;
const UNTIL_LAID_OUT_MS = 500;

/** The days of a month beside each other, each with its lowest fare. */
export function LowFareDayList(props: Props) {
  const { data, cheapest, formatMoney, selectedDate, setSelectedDate } = props;
  const { dateChooseCalendar, fits, tryAgainTab } = props;
  const list = useRef<FlatList<LowFareDay>>(null);
  const findCheapest = useEffectEvent(
    (days: LowFareDay[]) =>
      sortBy(days, [({ departureDate }) => Number(!fits(departureDate)), 'totalAmount'])[0],
  );

  useEffect(() => {
    if (!data?.length) return undefined;
    const chosen = data.find(({ departureDate }) => departureDate === dateChooseCalendar);
    const first = chosen ?? findCheapest(data);
    const offset = first ? data.indexOf(first) * STEP : 0;
    const timer = setTimeout(
      () => list.current?.scrollToOffset({ offset, animated: true }),
      UNTIL_LAID_OUT_MS,
    );
    return () => clearTimeout(timer);
  }, [data, dateChooseCalendar]);

  if (!data) {
    return (
      <View style={styles.state}>
        {cheapest === CheapestFare.Failed ? (
          <>
            <AppText>{translate('error_try_again')}</AppText>
            <Button title={translate('try')} onPress={tryAgainTab} />
          </>
        ) : (
          <ActivityIndicator backgroundColor="transparent" scale={0.6} />
        )}
      </View>
    );
  }
  if (!data.length) {
    return (
      <View style={styles.state}>
        <AppText>{translate('no_fight')}</AppText>
      </View>
    );
  }
  return (
    <FlatList
      ref={list}
      horizontal
      data={data}
      keyExtractor={({ departureDate }) => departureDate}
      getItemLayout={(_, index) => ({ length: STEP, offset: STEP * index, index })}
      showsHorizontalScrollIndicator={false}
      accessibilityRole="radiogroup"
      contentContainerStyle={styles.days}
      renderItem={({ item }) => (
        <LowFareDayCard
          item={item}
          formatMoney={formatMoney}
          cheapestFareOption={cheapest}
          maskDate={selectedDate}
          chooseItem={setSelectedDate}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  state: {
    alignItems: 'center',
    justifyContent: 'center',
    gap: 12,
    minHeight: 128,
    padding: Dimensions.paddingDefault,
  },
  days: { gap: GAP, padding: Dimensions.paddingDefault },
});
