/*
 * Collects a flight number and a day and turns them into a query by number. The number is kept
 * here, while the day belongs to the parent and comes in as a prop. The button and the keyboard's
 * search key both run the same `search`, so they share its check.
 */
import { StyleSheet, View } from 'react-native';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { useKeptState } from '@/state/resume';
import { InputCustom } from '@/ui/fields/InputCustom';
import { explain } from '../explain';
import { SearchCard } from './SearchCard';
import { SelectDateFlightStatus } from './SelectDateFlightStatus';
import type { TabProps } from './tabProps';

/** The length of an airline code and three digits. */
const SHORTEST_NUMBER = 5;

/** Looks for one flight by the number on the ticket. */
export function TabFlightNumber({ departureDate, onChangeDepartureDate, onSearch }: TabProps) {
  const [flightNumber, setFlightNumber] = useKeptState('number', () => '');
  const prefix = getParam('airline_flight_number_input_prefix') ?? '';

  /** The whole number may be copied from a ticket. */
  function withoutPrefix(typed: string): string {
    // Blanks go first so that they can't hide the prefix. With the prefix "XY", "xy 1234" becomes
    // "xy1234", matches regardless of case and leaves "1234"; a number without the prefix loses
    // only its blanks.
    const number = typed.replace(/\s/g, '');
    return number.toUpperCase().startsWith(prefix.toUpperCase()) ? number.slice(prefix.length) : number;
  }

  function search() {
    // Length is all that is checked here: five characters pass, while four end in an explanation
    // and send no query.
    if (flightNumber.length < SHORTEST_NUMBER) return explain('check_flight_number');
    // Upper case is applied to the query alone; the kept text stays as it was entered.
    onSearch({
      FlightCode: flightNumber.toUpperCase(),
      Departure: departureDate,
      Origin: '',
      Destination: '',
    });
  }

  return (
    <SearchCard title={translate('quickly_easily_flight')} onSearch={search}>
      <View style={styles.number}>
        <InputCustom
          icon={{ name: 'planes_gray', size: Dimensions.iconNormal, color: Colors.primaryColor }}
          placeholder={translate('flight_number')}
          prefix={prefix}
          format={withoutPrefix}
          autoCapitalize="characters"
          returnKeyType="search"
          defaultValue={flightNumber}
          onChangeText={setFlightNumber}
          onSubmitEditing={search}
        />
      </View>
      <SelectDateFlightStatus
        titleSheet={translate('select_date')}
        dateStart={departureDate}
        onDateChange={onChangeDepartureDate}
      />
    </SearchCard>
  );
}

const styles = StyleSheet.create({
  number: { justifyContent: 'center', minHeight: 56, borderBottomWidth: 1, borderColor: Colors.separator },
});
