/*
 * Shows a search field above a list of departure airports and reports the one that is picked.
 * Typed text goes from the field into local state and from there to the list, which gets the
 * sections and the search text separately. A pick in the list runs back through one function that
 * clears the search, shows the airport in the field and tells the parent.
 */
import { useMemo, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { AirportSectionList } from '@/features/common/airports/AirportSectionList';
import { groupAirports } from '@/state/booking/airportSections';
import { useAppSelector } from '@/state/hooks';
import { Airport, type AirportHandle } from '@/ui/Airport';
import { Card } from '@/ui/Card';
import { AppText } from '@/ui/text/AppText';

interface Props {
  /**
   * Read only as the starting value. A later change of this prop doesn't alter the airport shown
   * while the picker stays mounted.
   */
  airport?: AirportRecord | null;
  onAirportSelected: (airport: AirportRecord) => void;
}

/** Chooses where the trip begins: all airports by country, with a search. */
export function DepartureAirportPicker({ airport, onAirportSelected }: Props) {
  const departures = useAppSelector(({ booking }) => booking.departures);
  // Grouping is done again only when the departures in the store change, not at each letter typed
  // into the search.
  const sections = useMemo(() => groupAirports(departures), [departures]);
  const [chosen, setChosen] = useState(airport);
  const [search, setSearch] = useState('');
  const field = useRef<AirportHandle>(null);

  // The field is reset through its handle and the search state separately, because clearing one
  // doesn't clear the other. The parent is told last, after the picker's own state has been set.
  function choose(next: AirportRecord) {
    Keyboard.dismiss();
    field.current?.resetInput();
    setSearch('');
    setChosen(next);
    onAirportSelected(next);
  }

  // The field takes the focus by itself only while no airport is chosen. With one chosen, the
  // traveller sees the list first.
  return (
    <View style={styles.page}>
      <Card style={styles.search}>
        <Airport
          ref={field}
          airport={chosen}
          title={translate('departure')}
          icon="radio_button_checked"
          iconColor={Colors.primaryColor}
          acceptFocus
          autoFocus={!chosen}
          onValueInputChange={setSearch}
        />
      </Card>
      <AppText isDetail>{`${translate('city')} / ${translate('airport_code')}`}</AppText>
      <Card style={styles.list}>
        <AirportSectionList sections={sections} valueSearch={search} chooseAirPort={choose} />
      </Card>
    </View>
  );
}

/**
 * The page and the list card both have flex 1, so the list gets the height left below the search
 * and scrolls inside its card.
 */
const styles = StyleSheet.create({
  page: { flex: 1, gap: Dimensions.paddingDefault, width: '100%', padding: Dimensions.paddingDefault },
  search: { paddingHorizontal: Dimensions.paddingDefault },
  list: { flex: 1, overflow: 'hidden' },
});
