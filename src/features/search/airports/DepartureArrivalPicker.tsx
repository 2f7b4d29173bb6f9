import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import type { AirportRecord } from '@/core/records/reference';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { useAppDispatch, useAppSelector } from '@/state/hooks';
import { ActionBar } from '@/ui/ActionBar';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { useKeyboardShown } from '@/ui/useKeyboardShown';
import { changedTrip, searchedTrip } from './pickedTrip';
import { TripAirports, type TripEnd } from './TripAirports';

export interface AirportPickerParams {
  /** The picker opens for the origin unless this is false. */
  departure?: boolean;
  /** Whether an end can't be changed; counts only where a booked flight is changed. */
  disableOriginAirport?: boolean;
  disableDestinationAirport?: boolean;
  payload?: unknown;
}

function fixedEndsOf({ disableOriginAirport, disableDestinationAirport }: AirportPickerParams): TripEnd[] {
  return [
    ...(disableOriginAirport ? (['origin'] as const) : []),
    ...(disableDestinationAirport ? (['destination'] as const) : []),
  ];
}

/** The end that was asked for, unless only the other one can be changed or has to come first. */
function firstEndOf(
  { departure = true }: AirportPickerParams,
  fixedEnds: TripEnd[],
  hasOrigin: boolean,
): TripEnd {
  const wanted = departure || !hasOrigin ? 'origin' : 'destination';
  const other = wanted === 'origin' ? 'destination' : 'origin';
  return fixedEnds.includes(wanted) ? other : wanted;
}

/** Chooses where from and where to, for a new search or for the change of a booked flight. */
export function DepartureArrivalPicker({ route, navigation }: ScreenProps<'FormDepartureArrivalBooking'>) {
  const parameters = route.params ?? {};
  const isChange = route.name === 'FormDepartureArrivalMyBooking';
  const trip = isChange ? changedTrip : searchedTrip;
  const fixedEnds = isChange ? fixedEndsOf(parameters) : [];

  const dispatch = useAppDispatch();
  const from = useAppSelector((state) => trip.ends(state).from) ?? undefined;
  const to = useAppSelector((state) => trip.ends(state).to) ?? undefined;
  const isTyping = useKeyboardShown();
  const isTripChosen = useRef(false);

  /** Takes the payload out of the route, since it no longer describes the trip. */
  function forgetPayload() {
    if (parameters.payload) navigation.setParams({ payload: undefined });
  }

  function chooseOrigin(airport: AirportRecord) {
    forgetPayload();
    // The old destination may be out of reach from the new origin.
    if (!fixedEnds.includes('destination')) dispatch(trip.setDestination(null));
    dispatch(trip.setOrigin(airport));
  }

  function chooseDestination(airport: AirportRecord) {
    forgetPayload();
    dispatch(trip.setDestination(airport));
    isTripChosen.current = true;
  }

  /** Focuses the button once the trip is chosen: the way on is then one key away. The button is back once nobody types. */
  function takeFocus(button: View | null) {
    if (!button || !isTripChosen.current) return;
    isTripChosen.current = false;
    button.focus();
  }

  const close = () => NavigationService.pop(navigation);

  return (
    <View style={styles.screen}>
      <HeaderBottomSheet
        title={`${translate('departure')} / ${translate('arrival')}`}
        hasCloseButton
        marginTopIOS
        onPress={close}
      />
      <TripAirports
        from={from}
        to={to}
        initialEnd={firstEndOf(parameters, fixedEnds, !!from)}
        fixedEnds={fixedEnds}
        hasRecent
        destinationTitle={translate('to')}
        onChooseOrigin={chooseOrigin}
        onChooseDestination={chooseDestination}
        onSwap={() => trip.swap(from, to).forEach(dispatch)}
      />
      {!isTyping && <ActionBar ref={takeFocus} onPress={close} />}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, backgroundColor: Colors.defaultBackground },
});
