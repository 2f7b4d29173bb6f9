import { StyleSheet } from 'react-native';
import { dateFormat, translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { AppText } from '@/ui/text/AppText';
import type { DayDirection } from './dayRules';
import type { FlightDates } from './useFlightDates';

interface Props {
  dates: FlightDates;
  showsFares: boolean;
  /** The way whose days and fares the months show; none for a trip in one direction. */
  direction?: DayDirection;
}

const directionNames = { outbound: 'flight_departure', return: 'flight_return' };

function linesOf({ dates, showsFares, direction }: Props): string[] {
  const { pair, days, asOf, isLoading, hasFailed } = dates;
  if (!pair) return [translate('calendar_select_airports')];
  if (days.outbound.size === 0) {
    return isLoading || hasFailed ? [] : [translate('calendar_available_dates_empty')];
  }
  const way = direction ? `${translate(directionNames[direction])}: ` : '';
  // The time stays in one piece: on a small phone the month would stand on a line of its own.
  const time = asOf ? dateFormat(asOf, '%H:%M, %d %b').replaceAll(' ', '\u00a0') : '';
  const source = `${way}${translate('calendar_available_dates_disclaimer')} ${time}`;
  return showsFares ? [source, translate('calendar_base_fares_disclaimer')] : [source];
}

/** Says where the days with flights come from, or why there are none. */
export function FlightDatesNote(props: Props) {
  return (
    <AppText aria-live="polite" style={styles.note}>
      {linesOf(props).join('\n')}
    </AppText>
  );
}

const styles = StyleSheet.create({
  note: {
    // This height keeps the months in place when the text arrives.
    minHeight: 36,
    lineHeight: 18,
    textAlign: 'center',
    color: Colors.gray,
    fontSize: Dimensions.textSmall,
  },
});
