/*
 * Lays passes out as slides, each a card with the text that explains a code that isn't there. The
 * order is the caller's: the first ticket is the slide shown at the start, and its place also
 * serves as the carousel's key. Whether a pass is cancelled or still awaited is worked out here
 * from the whole list, so that the card only has to show it.
 */
import { StyleSheet, View } from 'react-native';
import type { BoardingPassTicket } from '@/core/records/boardingPasses';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { percentOfWidth } from '@/core/theme/screen';
import { placeOf, stateOf } from '@/state/checkIn/latestPasses';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { Carousel, type PaginationProps } from '@/ui/pictures/Carousel';
import { BoardingPassCard } from './BoardingPassCard';
import { useCancelled } from './useCancelled';

interface Props {
  /**
   * Already in the order in which they are to be shown; nothing is sorted here.
   */
  tickets: readonly BoardingPassTicket[];
  /** Whether codes for the gate may still come within a moment. */
  isWaiting?: boolean;
}

/**
 * The text key for each state that stateOf can give. A ready pass has none, as its code is shown,
 * and `none` shares the text of `atDesk`. A new state needs an entry here, or the lookup below no
 * longer fits the type.
 */
const withoutCode = {
  ready: undefined,
  onItsWay: 'pass_on_its_way',
  atDesk: 'pass_at_desk',
  later: 'pass_later',
  none: 'pass_at_desk',
};

/** Boarding passes side by side. */
export function PassCarousel({ tickets, isWaiting }: Props) {
  // Called once for all slides, since a hook can't be called within renderItem.
  const isCancelled = useCancelled(tickets);
  return (
    <Carousel
      // A new key turns the carousel back to its start when another pass comes first.
      key={tickets[0] && placeOf(tickets[0])}
      data={tickets}
      Pagination={Pagination}
      renderItem={({ item }) => (
        <View style={styles.pass}>
          <BoardingPassCard
            ticket={item}
            withoutCode={withoutCode[stateOf(item, tickets, isWaiting)]}
            isCancelled={isCancelled(item)}
          />
        </View>
      )}
    />
  );
}

/** A dot for each pass, and arrows for whoever can't swipe. */
function Pagination({ activeSlide, length, snapToPrev, snapToNext }: PaginationProps) {
  // Gives `false` for a single pass, which React renders as nothing. Otherwise the arrow stays in
  // place and is only disabled at its end: with three passes, left at slide 0 and right at slide
  // 2.
  const arrow = (side: 'left' | 'right', disabled: boolean, onPress: () => void) =>
    length > 1 && (
      <ArrowButton
        side={side}
        size={Dimensions.iconNormal}
        disabled={disabled}
        onPress={onPress}
        style={styles.arrow}
      />
    );
  // A single pass still gets its dot, and the row's minimum height of 44 equals that of the
  // arrows, so the row is as high without them.
  return (
    <View style={styles.pagination}>
      {arrow('left', activeSlide === 0, snapToPrev)}
      {Array.from({ length }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
        <View key={position} style={[styles.dot, position === activeSlide && styles.activeDot]} />
      ))}
      {arrow('right', activeSlide === length - 1, snapToNext)}
    </View>
  );
}

/**
 * Width and height of a dot; half of it as the radius makes the dot round.
 */
const DOT = percentOfWidth(2);

const styles = StyleSheet.create({
  pass: { padding: Dimensions.paddingDefault, paddingBottom: 0 },
  pagination: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  arrow: { width: 44, height: 44 },
  dot: {
    width: DOT,
    height: DOT,
    marginHorizontal: 4,
    borderRadius: DOT / 2,
    backgroundColor: Colors.inactiveDotColor,
  },
  activeDot: { backgroundColor: Colors.primaryColor },
});
