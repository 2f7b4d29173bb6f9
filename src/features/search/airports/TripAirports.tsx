/*
 * Shows a field for each end of a trip and, below them, one list with the airports for the active
 * end. What is typed in either field becomes the one search text, which filters the list and
 * decides what Enter chooses. A chosen origin moves the traveller on to the destination, unless
 * that is fixed; a chosen destination closes the keyboard. The airports themselves belong to the
 * parent: they are reported through the callbacks and come back as `from` and `to`, while only the
 * active end and the search text are kept here.
 */
import { useMemo, useRef, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { AirportSectionList } from '@/features/common/airports/AirportSectionList';
import { namesOf, searchAirports } from '@/features/common/airports/airportLists';
import { Airport, type AirportHandle } from '@/ui/Airport';
import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { Notice } from '@/ui/Notice';
import { AppText } from '@/ui/text/AppText';
import { useHasOpened } from '@/ui/useHasOpened';
import { useArrivals } from './useArrivals';
import { usePickerSections } from './usePickerSections';

export type TripEnd = 'origin' | 'destination';

interface Props {
  from?: AirportRecord;
  to?: AirportRecord;
  /** The end that is chosen first. */
  initialEnd: TripEnd;
  /** The ends that can't be changed. */
  fixedEnds?: TripEnd[];
  /** Offers the places that the traveller has flown to before all others. */
  hasRecent?: boolean;
  destinationTitle: string;
  onChooseOrigin: (airport: AirportRecord) => void;
  onChooseDestination: (airport: AirportRecord) => void;
  /**
   * Without this callback there is no swap button.
   */
  onSwap?: () => void;
}

/** The two ends of a trip, and below them the airports for the one that is being chosen. */
export function TripAirports({
  from,
  to,
  initialEnd,
  fixedEnds = [],
  hasRecent = false,
  destinationTitle,
  onChooseOrigin,
  onChooseDestination,
  onSwap,
}: Props) {
  // `initialEnd` counts for the first render only. A parent may work it out anew each time without
  // moving the traveller to the other end.
  const [end, setEnd] = useState(initialEnd);
  const [search, setSearch] = useState('');
  const originField = useRef<AirportHandle>(null);
  const destinationField = useRef<AirportHandle>(null);
  // Until this is true the fields are there but the list is not yet mounted.
  const hasOpened = useHasOpened();

  const picksOrigin = end === 'origin';
  // Asked for by origin whichever end is active, so the destinations may be there by the time
  // their turn comes.
  const arrivals = useArrivals(from?.airportID);
  // Any fixed end counts as the other one. Should the active end be the fixed one, `choose`
  // refuses every airport anyway.
  const { recent, countries } = usePickerSections({
    from: from?.airportID,
    to: to?.airportID,
    picksOrigin,
    isOtherEndFixed: fixedEnds.length > 0,
    arrivals: arrivals.groups,
  });

  // The list stays the same one while nothing has changed: another one would open all countries again.
  const sections = useMemo(
    () => (hasRecent ? [recent, ...countries] : countries),
    [hasRecent, recent, countries],
  );
  // `every` is true for an empty array, so having no countries at all counts as well. The test for
  // loading keeps the notice away until the answer is there.
  const hasNowhereToGo = !arrivals.isLoading && countries.every(({ list }) => list.length === 0);

  function choose(airport: AirportRecord) {
    // The list can still be pressed when the active end is fixed, so the choice has to be refused
    // here.
    if (fixedEnds.includes(end)) return;
    setSearch('');
    if (picksOrigin) {
      // The field keeps its typed text itself, as `search` isn't passed down to it. Clearing only
      // the state would leave the old text standing in the field.
      originField.current?.resetInput();
      onChooseOrigin(airport);
      // With a fixed destination the origin stays the active end and can be chosen again.
      if (fixedEnds.includes('destination')) return;
      setEnd('destination');
      // The field of the destination takes the cursor only once it knows the origin.
      requestAnimationFrame(() => destinationField.current?.focus());
    } else {
      // The active end stays the destination, so another airport can be chosen right after this
      // one.
      destinationField.current?.resetInput();
      Keyboard.dismiss();
      onChooseDestination(airport);
    }
  }

  /** Enter chooses the airport whose code was typed, unless only other cities begin so, or the only one that is left. */
  function chooseFound() {
    // Only the countries are searched. With the recent places added, an airport found in both
    // would count twice and could never be the only one left.
    const found = searchAirports(
      countries.flatMap(({ list }) => list),
      search,
    );
    const typed = search.trim();
    // With "han" typed, the airport with the code HAN is taken if no name begins with "han" or if
    // its own does. If only other names begin so, it is passed over, because the traveller is
    // probably still typing one of those.
    const named = found.find(({ airportID }) => airportID === typed.toUpperCase());
    const begun = found.filter((airport) => namesOf(airport).startsWith(typed.toLowerCase()));
    const isMeant = named && (begun.length === 0 || begun.includes(named));
    const airport = isMeant ? named : found.length === 1 && found[0];
    // Enter with nothing typed chooses nothing, even if a single airport is offered.
    if (search && airport) choose(airport);
  }

  // What both fields have in common. Only the active end takes the cursor by itself, and only
  // while it has no airport, so a trip that is already chosen opens without the keyboard. The
  // country is named only where the list has more than one.
  const field = (own: TripEnd) => ({
    iconColor: Colors.primaryColor,
    autoFocus: end === own && !(own === 'origin' ? from : to),
    disabled: fixedEnds.includes(own),
    showAirportCountryName: countries.length > 1,
    // Where the trip can go is only known once it has an origin.
    onPress: () => (own === 'origin' || from) && setEnd(own),
    onValueInputChange: setSearch,
    onSubmit: chooseFound,
    containerStyle: [styles.field, fixedEnds.includes(own) && styles.fixed],
  });

  return (
    <View style={styles.area}>
      <View style={styles.fields}>
        <Airport
          {...field('origin')}
          ref={originField}
          airport={from}
          icon="radio_button_checked"
          title={translate('departure')}
          acceptFocus={!fixedEnds.includes('origin')}
        />
        <Airport
          {...field('destination')}
          ref={destinationField}
          airport={to}
          icon="location"
          title={destinationTitle}
          acceptFocus={!!from && !fixedEnds.includes('destination')}
        />
        {onSwap && (
          <ButtonIcon
            accessibilityLabel={translate('label_swap_airports')}
            icon={{ name: 'directional', size: percentOfWidth(4), color: Colors.primaryColor }}
            disabled={fixedEnds.length > 0}
            onPress={onSwap}
            style={styles.swap}
          />
        )}
      </View>
      <AppText style={styles.hint}>{[translate('city'), translate('airport_code')].join('/')}</AppText>
      {!picksOrigin && (arrivals.hasFailed || hasNowhereToGo) ? (
        <Notice
          text={translate(arrivals.hasFailed ? 'load_data_fail' : 'no_destinations')}
          action={translate('try')}
          onPress={arrivals.load}
        />
      ) : (
        hasOpened && (
          <AirportSectionList
            // The airports for the other end are another list, which begins at its top.
            key={end}
            sections={sections}
            chooseAirPort={choose}
            valueSearch={search}
            refreshing={!picksOrigin && arrivals.isLoading}
          />
        )
      )}
    </View>
  );
}

/**
 * Sets the width and height of the button and all that depends on them: a radius of 22 makes it
 * round, a top margin of -22 centres it on the 50% line, and the fields keep 44 points more free
 * on the right so that no name runs beneath it.
 */
const SWAP_SIZE = 44;

const styles = StyleSheet.create({
  area: { flex: 1, width: '100%' },
  fields: { margin: Dimensions.paddingDefault, rowGap: Dimensions.paddingSmall },
  field: {
    minHeight: 60,
    paddingLeft: Dimensions.paddingDefault,
    paddingRight: SWAP_SIZE + Dimensions.paddingDefault,
    borderRadius: Dimensions.borderRadius,
    backgroundColor: Colors.whiteColor,
  },
  fixed: { backgroundColor: '#F6F6F6', opacity: 0.5 },
  swap: {
    position: 'absolute',
    top: '50%',
    right: Dimensions.paddingDefault,
    width: SWAP_SIZE,
    height: SWAP_SIZE,
    marginTop: -SWAP_SIZE / 2,
    borderRadius: SWAP_SIZE / 2,
    backgroundColor: Colors.ltGray,
  },
  hint: {
    marginHorizontal: Dimensions.paddingDefault,
    marginBottom: Dimensions.paddingSmall,
    color: Colors.gray,
    fontSize: Dimensions.textSmall,
  },
});
