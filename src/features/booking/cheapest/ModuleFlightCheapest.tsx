import { compact } from 'es-toolkit';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { type Day, dateOf } from '@/core/dates';
import { showAlert } from '@/core/messages';
import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { unfinished } from '@/features/common/leaving/unfinished';
import { openTrip } from '@/frame/navigation/openTrip';
import { PageAction } from '@/frame/pages/PageAction';
import { booking_ok } from '@/state/booking/actions';
import type { FlightSearchCriteria } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { useKeptState } from '@/state/resume';
import { chooseFlight } from '@/state/sharedActions';
import { useAsk } from '@/state/useAsk';
import { AppText } from '@/ui/text/AppText';
import { LowFareMonthBlock } from './LowFareMonthBlock';
import { listMonths, monthsToCompare } from './months';

interface Props {
  navigation?: AnyNavigation;
  route: { params?: { payload?: FlightSearchCriteria } };
}

/** The page that lets the price decide when to fly; then the flights of the chosen days are looked for. */
export function ModuleFlightCheapest({ navigation, route }: Props) {
  const [criteria] = useState(route.params?.payload);
  return criteria ? <Finder criteria={criteria} navigation={navigation} /> : null;
}

function Finder({ criteria, navigation }: { criteria: FlightSearchCriteria; navigation?: AnyNavigation }) {
  const store = useAppStore();
  const ask = useAsk();
  const { from, to, dateStart, dateReturn } = criteria;
  const [departureDate, setDepartureDate] = useKeptState('departure', () => dateStart);
  const [returnDate, setReturnDate] = useKeptState('return', () => dateReturn);
  const [months] = useState(() => ({
    outbound: listMonths(dateStart, monthsToCompare()),
    back: dateReturn ? listMonths(dateReturn, monthsToCompare()) : [],
  }));
  const [answered, setAnswered] = useState({ outbound: false, back: !dateReturn });

  /** Keeps the chosen days. A return before the departure is told, and the days of before stay. */
  function choose(departure: Day, back: Day | undefined): boolean {
    if (back && departure > back) {
      const isDeparture = departure !== departureDate;
      showAlert(translate(isDeparture ? 'later_return_first' : 'return_date_than_departure_date'));
      return false;
    }
    setDepartureDate(departure);
    setReturnDate(back);
    return true;
  }

  /** Whether the traveller has come back from a half-filled trip, and stays with its days. */
  function isOnTrip(): boolean {
    const state = store.getState();
    const { dateStart: start, dateReturn: end } = state.booking;
    const isSameDay = start === departureDate && (end || undefined) === returnDate;
    return isSameDay && unfinished.booking.isUnfinished(state);
  }

  async function search() {
    if (isOnTrip()) return NavigationService.navigate('Flights', undefined, navigation);
    const [answer] = await ask(
      chooseFlight({ ...criteria, dateStart: departureDate, dateReturn: returnDate }),
    );
    if (!answer || !booking_ok.match(answer)) return;
    openTrip('Booking', store, () => NavigationService.navigate('Flights', undefined, navigation));
  }

  // The lists begin at the cheapest day, which needn't be the chosen one.
  const chosen = compact([departureDate, returnDate])
    .map((day) => dateFormat(dateOf(day).toDate(), '%a, %d %b'))
    .join(' – ');

  return (
    <View>
      <AppText style={styles.note}>{translate('lowest_fare_finder_disclaimer')}</AppText>
      <LowFareMonthBlock
        title={translate('trip')}
        headers={months.outbound}
        from={from}
        to={to}
        payload={criteria}
        dateSelected={departureDate}
        setSelectedDate={(day) => choose(day, returnDate)}
        fits={(day) => !returnDate || day <= returnDate}
        setFetchDataSuccess={() => setAnswered((blocks) => ({ ...blocks, outbound: true }))}
      />
      {dateReturn && returnDate && (
        <LowFareMonthBlock
          title={translate('return_trip')}
          headers={months.back}
          from={to}
          to={from}
          payload={criteria}
          dateSelected={returnDate}
          setSelectedDate={(day) => choose(departureDate, day)}
          fits={(day) => day >= departureDate}
          setFetchDataSuccess={() => setAnswered((blocks) => ({ ...blocks, back: true }))}
        />
      )}
      {answered.outbound && answered.back && <PageAction note={chosen} onPress={search} />}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { padding: Dimensions.paddingDefault, color: Colors.gray, fontSize: Dimensions.textSmall },
});
