/*
 * Names the flight whose seats are shown and offers arrows to its neighbours. It keeps no state:
 * an arrow reports the new position, and the parent passes it back as currentSegment.
 */
import { StyleSheet, View } from 'react-native';
import type { SeatMapGrid } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Fonts } from '@/core/theme/fonts';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { AppText } from '@/ui/text/AppText';

export interface SeatMapTabProps {
  segments: readonly SeatMapGrid['flightSegment'][];
  /**
   * Counts from 0 in segments; a position outside the list shows nothing.
   */
  currentSegment: number;
  isReturn: boolean;
  onChangeSegment: (position: number) => void;
}

/** A flight in words: "DAD - SGN (MQ112)". */
function describeSegment({ legs, flight }: SeatMapGrid['flightSegment']): string {
  // A flight with stops is named by its ends: legs DAD to HAN and HAN to SGN read "DAD - SGN".
  // Without legs both codes are empty.
  const from = legs[0]?.departure.airport.code ?? '';
  const to = legs.at(-1)?.arrival.airport.code ?? '';
  return `${from} - ${to} (${flight.airlineCode.code}${flight.flightNumber})`;
}

/** Leads through the flights of a trip whose seats are only looked at. */
export function SeatMapTab({ segments, currentSegment, isReturn, onChangeSegment }: SeatMapTabProps) {
  const segment = segments[currentSegment];
  // The map below shows that it loads, or says why there is none.
  if (!segment) return null;

  // Where there is no neighbour, a blank of the arrow's size keeps the flight's name in the
  // middle. With two flights at position 0, the left asks for -1 and gets the blank, the right
  // gets an arrow to 1.
  const step = (position: number, side: 'left' | 'right') =>
    segments[position] ? (
      <ArrowButton side={side} size={18} onPress={() => onChangeSegment(position)} style={styles.arrow} />
    ) : (
      <View style={styles.arrow} />
    );

  return (
    <View style={styles.tab}>
      <AppText style={styles.title}>{translate(isReturn ? 'return_trip' : 'trip')}</AppText>
      <View style={styles.box}>
        {step(currentSegment - 1, 'left')}
        <AppText style={styles.segment}>{describeSegment(segment)}</AppText>
        {step(currentSegment + 1, 'right')}
      </View>
    </View>
  );
}

/**
 * The arrow style also sizes the blank, so a change to it moves both sides alike.
 */
const styles = StyleSheet.create({
  tab: { paddingHorizontal: 16, paddingTop: 12 },
  title: { textAlign: 'center', fontFamily: Fonts.KoHo_SemiBold, fontSize: 17 },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    marginTop: 8,
    paddingVertical: 6,
    borderRadius: 10,
    backgroundColor: Colors.whiteColor,
  },
  arrow: { width: 44, height: 32 },
  segment: { fontFamily: Fonts.KoHo_SemiBold, fontSize: 16 },
});
