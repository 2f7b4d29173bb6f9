/*
 * Lists the departure, the arrival and the cheapest days of a journey as three labelled facts.
 * Airport codes are looked up as records so that names can be shown, and the plain code stands in
 * while a record isn't found.
 */
import { StyleSheet, View } from 'react-native';
import { nameWithCode } from '@/core/airportName';
import { writtenDay } from '@/core/dates';
import type { DestinationSuggestion } from '@/core/records/destinations';
import { translate } from '@/core/texts/translation';
import { Fact } from '@/ui/text/Fact';
import { departureCodeOf } from './destination';
import { useAirport } from './useAirport';

/** Where a journey to a place leaves and lands, and on which days it costs the least. */
export function DestinationFacts({ destination }: { destination: DestinationSuggestion }) {
  const { arrivalAirports, departureLowestFareDate, returnLowestFareDate } = destination;
  const departureCode = departureCodeOf(destination);
  // A place may have several arrival airports; the first one stands for all of them here.
  const arrivalCode = arrivalAirports?.[0];
  const departure = useAirport(departureCode);
  const arrival = useAirport(arrivalCode);
  // Days that are missing are dropped before joining. Two days are written with a dash between
  // them, a one-way trip shows its single day, and no days give an empty text.
  const days = [departureLowestFareDate, returnLowestFareDate].flatMap((day) => (day ? writtenDay(day) : []));

  return (
    <View style={styles.facts}>
      <Fact
        icon="aircraft-take-off"
        label={translate('from')}
        value={departure ? nameWithCode(departure) : departureCode}
      />
      <Fact
        icon="aircraft-landing"
        label={translate('to')}
        value={arrival ? nameWithCode(arrival) : arrivalCode}
      />
      <Fact icon="Calendar-1" label={translate('departure_date')} value={days.join('  -  ')} />
    </View>
  );
}

const styles = StyleSheet.create({ facts: { gap: 12 } });
