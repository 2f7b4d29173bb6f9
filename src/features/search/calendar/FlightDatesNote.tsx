/*
 * Chooses the text about the flight dates and adds a line about fares where those are shown.
 */
import { StyleSheet } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { dateFormat, translate } from '@/app/core/translation';
import { AppText } from '@/ui/AppText';
import type { FlightDates } from './useFlightDates';

interface Props {
  hasPair: boolean;
  isLoading: boolean;
  dates: FlightDates;
  showsFares: boolean;
}

/**
 * The order matters: without both airports there can be no dates, so that is said before their
 * absence is.
 */
function textOf({ hasPair, isLoading, dates }: Props): string {
  if (!hasPair) return translate('calendar_select_airports');
  // While dates are loading the text is empty, so nobody reads too early that there are none.
  // Dates from before stay described during a new load.
  if (!dates.outbound.size) return isLoading ? '' : translate('calendar_available_dates_empty');
  const time = dates.asOf ? dateFormat(new Date(dates.asOf), '%b %d, %H:%M') : '';
  return `${translate('calendar_available_dates_disclaimer')} ${time}`;
}

/** Says where the days with flights come from, or why there are none. */
export function FlightDatesNote(props: Props) {
  // An empty text also leaves out the line about fares.
  const text = textOf(props);
  return (
    <AppText aria-live="polite" style={styles.note}>
      {text && props.showsFares ? `${text}\n${translate('calendar_base_fares_disclaimer')}` : text}
    </AppText>
  );
}

const styles = StyleSheet.create({
  note: {
    // Keeps the months in place when the text arrives.
    minHeight: 36,
    lineHeight: 18,
    textAlign: 'center',
    color: Colors.gray,
    fontSize: Dimensions.textSmall,
  },
});
