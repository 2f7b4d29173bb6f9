import { useCallback, useMemo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Day } from '@/core/dates';
import { tell } from '@/core/facade';
import { getMoneyByCode, type MoneyFormatter } from '@/core/money';
import type { TravelOption } from '@/core/records/flights';
import { format } from '@/core/text';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { useWhileSeen } from '@/core/useWhileSeen';
import { shownPrice } from '@/state/booking/buyableFares';
import { mapHeaderData } from '@/state/booking/dateTabs';
import { isFilled } from '@/state/emptyRecord';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { InlineAlert } from '@/ui/InlineAlert';
import { keepsSwipes } from '@/ui/swipes';
import { AppText } from '@/ui/text/AppText';
import { DayFlightList } from './DayFlightList';
import { leadingFare } from './fares';
import type { FlightDirection } from './flightDirection';
import { HeaderBar } from './HeaderBar';
import { useDaySwipe } from './useDaySwipe';

interface Props {
  direction: FlightDirection;
  /** The day to begin with, unless a flight is chosen. */
  firstDay?: Day | '';
  /** The last day that can be chosen. */
  maxDate?: Day | '';
  /** Whether only the first day is there to choose from. */
  disabled?: boolean;
}

const warnAboutReturn = () => tell(translate('warning_choose_depart_flight'));

/** The flights of one direction, day by day. */
export function DateTabNavigator({ direction, firstDay, maxDate, disabled }: Props) {
  const { getState } = useAppStore();
  const calendar = useAppSelector(direction.calendarOf);
  const money = useFareMoney(direction);
  const title = useAppSelector((state) => direction.titleOf?.(state));
  const isLoading = useAppSelector((state) => state.main.getMoreFlightsLoading);
  const unusedCode = useUnusedCode(direction);
  const previous = useAppSelector((state) => direction.previousOf?.(state));
  const whyNot = useCallback(
    (option: TravelOption) => direction.whyNot?.(option, previous),
    [direction, previous],
  );
  const booked = useAppSelector((state) => direction.bookedOf?.(state));
  const tabs = useMemo(
    () =>
      money
        ? mapHeaderData(
            calendar,
            money,
            (option) => !whyNot(option),
            (fare) => booked?.dueFor(fare) ?? shownPrice(fare),
            (options) => leadingFare(options, booked).fare,
          )
        : [],
    [calendar, money, whyNot, booked],
  );
  // Counts the looks at a day. Each starts its list anew: it shows the chosen flight, and asks again for what is missing.
  const [{ tab, visit }, setShown] = useKeptState('day', () => ({
    tab:
      direction.chosenOf(getState())?.indexTab ??
      Math.max(0, isFilled(calendar) && firstDay ? calendar.keys.indexOf(firstDay) : 0),
    visit: 0,
  }));
  const show = (next: number) => setShown((was) => ({ tab: next, visit: was.visit + 1 }));

  // Whoever comes back to the list, after a look at other days, finds the flight that they chose. On its own day the list
  // stays as they left it.
  useWhileSeen(() => {
    const { indexTab } = direction.chosenOf(getState()) ?? {};
    if (indexTab !== undefined && indexTab !== tab) show(indexTab);
  }, [direction]);

  function changeTab(next: number) {
    const day = isFilled(calendar) && calendar.keys[next];
    if (!day || disabled) return;
    if (maxDate && day > maxDate) warnAboutReturn();
    else show(next);
  }
  const swipe = useDaySwipe((step) => changeTab(tab + step));

  const day = isFilled(calendar) && calendar.keys[tab];
  if (!day || !money) return null;
  return (
    <View style={styles.list}>
      <View style={[styles.heading, booked && styles.wrapped]}>
        <AppText accessibilityRole="header" style={styles.title}>
          {title ?? [translate(direction.title), direction.number].filter(Boolean).join(' ')}
        </AppText>
        <AppText isDetail>{translate(booked?.aboutPrices ?? 'calculator_time_local')}</AppText>
      </View>
      {unusedCode && <InlineAlert type="warning" text={format(translate('promo_code_unused'), unusedCode)} />}
      <View style={[styles.days, keepsSwipes]} {...swipe}>
        <HeaderBar
          data={tabs}
          money={money}
          nothingDue={booked?.aboutPrices === 'prices_beyond_paid' ? translate('same_price') : undefined}
          tab={tab}
          onChangeTab={changeTab}
          getMoreFlightsLoading={isLoading}
          disabled={disabled}
        />
        <View style={styles.day}>
          <DayFlightList
            key={visit}
            direction={direction}
            calendar={calendar}
            day={day}
            money={money}
            whyNot={whyNot}
          />
        </View>
      </View>
    </View>
  );
}

/** The promotion code that was searched with, if no fare goes by it. */
function useUnusedCode({ searchOf, calendarOf }: FlightDirection): string | undefined {
  const code = useAppSelector((state) => searchOf?.(state)?.promoCode);
  const calendar = useAppSelector(calendarOf);
  return useMemo(() => {
    const days = code && isFilled(calendar) ? Object.values(calendar.data) : [];
    const fares = days.flatMap((options) => options ?? []).flatMap(({ fareOptions }) => fareOptions);
    return fares.length && !fares.some(({ promoCodeApplied }) => promoCodeApplied) ? code?.trim() : undefined;
  }, [code, calendar]);
}

/**
 * Gives what writes fares in the currency in which they were searched. The app's own currency can change below an open list,
 * when the currencies of the route arrive late.
 */
function useFareMoney({ currencyOf }: FlightDirection): MoneyFormatter | undefined {
  const code = useAppSelector(currencyOf);
  const format = useAppSelector(
    ({ main }) => main.currencies.find((currency) => currency.code === code)?.format,
  );
  return useMemo(() => getMoneyByCode(code, format), [code, format]);
}

const styles = StyleSheet.create({
  list: { flex: 1 },
  heading: {
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    paddingHorizontal: Dimensions.paddingDefault,
    paddingVertical: Dimensions.paddingTiny,
    backgroundColor: Colors.whiteColor,
  },
  wrapped: { flexWrap: 'wrap' },
  title: { fontFamily: Fonts.KoHo_Bold, fontSize: Dimensions.textBig },
  days: { flex: 1 },
  // The list begins behind the days.
  day: { flex: 1, overflow: 'hidden' },
});
