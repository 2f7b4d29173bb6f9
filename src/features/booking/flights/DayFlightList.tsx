/*
 * Shows one day's flights as cards and decides whether a flight may be opened or chosen. The
 * options come from the calendar by day, and useMissingDay asks for them if the day has no entry
 * yet. Opening a card changes only local state, while choosing a fare dispatches the direction's
 * own action to the store. Both pass through the same check, which on the way back compares the
 * option with the chosen departure flight.
 */
import { useCallback, useEffect, useMemo, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { getParam, showModal } from '@/app/core/facade';
import type { MoneyFormatter } from '@/app/core/money';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { translate } from '@/app/core/translation';
import type { FareOption, TravelOption, TravelOptionCalendar } from '@/state/booking/types';
import { useAppSelector, useAppStore } from '@/state/hooks';
import { ActivityIndicator } from '@/ui/ActivityIndicator';
import { Button } from '@/ui/buttons/Button';
import { AppText } from '@/ui/text/AppText';
import { CardFlight } from './CardFlight';
import { bestDealOf } from './fares';
import { type FlightDirection, wayBack } from './flightDirection';
import { leavesTooEarly } from './selectionRules';
import { keyOf, TravelOptionList } from './TravelOptionList';
import { useFlightEvents } from './useFlightEvents';
import { useMissingDay } from './useMissingDay';

interface Props {
  direction: FlightDirection;
  calendar: TravelOptionCalendar;
  /** "YYYY-MM-DD" */
  day: string;
  money: MoneyFormatter;
}

export const showTooEarly = () =>
  showModal({
    status: true,
    title: translate('title_alert'),
    content: translate('alert_time_chooseFlight'),
    isShowBtnRight: false,
  });

/** The flights of one day with their fares, and the rules for choosing one. */
export function DayFlightList({ direction, calendar, day, money }: Props) {
  const { getState, dispatch } = useAppStore();
  // Undefined means that the day isn't loaded, an empty array that it is loaded and has no
  // flights. The difference decides between loading and the message that there are none.
  const options = calendar.data[day];
  const { hasFailed, askAgain } = useMissingDay(direction.type, day, !options);
  const chosen = useAppSelector(direction.chosenOf);
  const events = useFlightEvents(direction);
  // Compared by identity: a copy of wayBack with equal fields would count as the way out and skip
  // the check on early departures.
  const isReturn = direction === wayBack;
  const bestDeal = useMemo(() => bestDealOf(options ?? []), [options]);

  // Worked out on the first render only. A flight already chosen comes before the setting that
  // opens the first one; with neither, no card starts open.
  const [openKey, setOpenKey] = useState(() => {
    if (chosen) return keyOf(chosen.flight);
    const opensFirst = getParam('feature_show_first_fare_families_default')?.enabled;
    return opensFirst && options?.[0] ? keyOf(options[0]) : undefined;
  });

  // An empty or missing day isn't reported. A new options array or a new events object reports the
  // list again.
  useEffect(() => {
    if (options?.length) events.seen(options);
  }, [options, events]);

  const isRefused = useCallback(
    (option: TravelOption) => {
      // The departure flight is read at the moment of the press, so the callback needs no
      // subscription to it and still sees the latest choice.
      const isTooEarly = isReturn && leavesTooEarly(option, getState().booking.departureFlight);
      if (isTooEarly) showTooEarly();
      return isTooEarly;
    },
    [isReturn, getState],
  );

  const open = useCallback(
    (option: TravelOption) => {
      // Reported before the check, so a refused press counts as opened too. A choice is reported
      // only after it has passed.
      events.opened(option);
      if (!isRefused(option)) setOpenKey(keyOf(option));
    },
    [events, isRefused],
  );

  const choose = useCallback(
    (option: TravelOption, fare: FareOption) => {
      // An option can stand open without having been pressed, so the rule holds here too.
      if (isRefused(option)) return;
      events.chosen(option, fare);
      // The position of the day among the calendar's keys, stored with the choice: with the 21st,
      // 22nd and 23rd as keys, the 22nd gives 1. A day that isn't among them gives -1.
      const indexTab = calendar.keys.indexOf(day);
      dispatch(direction.choose({ key: fare.bookingKey, flight: option, fareOption: fare, indexTab }));
    },
    [events, isRefused, calendar.keys, day, dispatch, direction],
  );

  if (!options && !hasFailed) return <ActivityIndicator backgroundColor="#0000001a" />;
  // Reached by a failed day, which gets a button to ask again, and by a loaded day without
  // flights, which gets the message alone.
  if (!options?.length) {
    return (
      <View style={styles.empty}>
        <AppText style={styles.message}>{translate(hasFailed ? 'error_try_again' : 'no_fight')}</AppText>
        {hasFailed && <Button title={translate('try')} onPress={askAgain} />}
      </View>
    );
  }
  return (
    <TravelOptionList
      options={options}
      openKey={openKey}
      renderOption={(option) => (
        <CardFlight
          option={option}
          isOpen={keyOf(option) === openKey}
          chosenKey={chosen?.key}
          bestDeal={bestDeal}
          money={money}
          isReturn={isReturn}
          onOpen={open}
          onChoose={choose}
        />
      )}
    />
  );
}

const styles = StyleSheet.create({
  empty: { alignItems: 'center', gap: Dimensions.paddingMedium, padding: Dimensions.paddingMedium * 2 },
  message: { textAlign: 'center', fontSize: Dimensions.textMedium, color: Colors.gray },
});
