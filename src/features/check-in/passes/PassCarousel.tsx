import { StyleSheet, View } from 'react-native';
import type { BoardingPassTicket } from '@/app/core/records/boardingPasses';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfWidth } from '@/app/core/theme/screen';
import { translate } from '@/app/core/translation';

import { ButtonIcon } from '@/ui/buttons/ButtonIcon';
import { Carousel, type PaginationProps } from '@/ui/pictures/Carousel';
import { BoardingPassCard } from './BoardingPassCard';
import { passId } from './latestPasses';

interface Props {
  tickets: readonly BoardingPassTicket[];
  /** Codes for the gate may still come. */
  isWaiting?: boolean;
}

/** Boarding passes side by side. */
export const PassCarousel = ({ tickets, isWaiting }: Props) => (
  <Carousel
    // When another one comes first, that is the one to be seen.
    key={tickets[0] && passId(tickets[0])}
    data={tickets}
    Pagination={Pagination}
    renderItem={({ item }) => (
      <View style={styles.pass}>
        <BoardingPassCard ticket={item} isWaiting={isWaiting} />
      </View>
    )}
  />
);

/** A dot for each pass, and arrows for whoever can't swipe. */
function Pagination({ activeSlide, length, snapToPrev, snapToNext }: PaginationProps) {
  const isAlone = length < 2;
  return (
    <View style={styles.pagination}>
      {!isAlone && <Arrow direction="left" disabled={activeSlide === 0} onPress={snapToPrev} />}
      {Array.from({ length }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
        <View key={position} style={[styles.dot, position === activeSlide && styles.activeDot]} />
      ))}
      {!isAlone && <Arrow direction="right" disabled={activeSlide === length - 1} onPress={snapToNext} />}
    </View>
  );
}

interface ArrowProps {
  direction: 'left' | 'right';
  disabled: boolean;
  onPress: () => void;
}

const Arrow = ({ direction, disabled, onPress }: ArrowProps) => (
  <ButtonIcon
    accessibilityLabel={translate(direction === 'left' ? 'label_previous' : 'label_next')}
    icon={{ name: `cheveron-${direction}`, size: Dimensions.iconNormal, color: Colors.primaryColor }}
    disabled={disabled}
    repeats
    onPress={onPress}
    style={[styles.arrow, disabled && styles.disabled]}
  />
);

const DOT = percentOfWidth(2);

const styles = StyleSheet.create({
  pass: { padding: Dimensions.paddingDefault, paddingBottom: 0 },
  pagination: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', minHeight: 44 },
  arrow: { width: 44, height: 44 },
  disabled: { opacity: 0.25 },
  dot: {
    width: DOT,
    height: DOT,
    marginHorizontal: 4,
    borderRadius: DOT / 2,
    backgroundColor: Colors.inactiveDotColor,
  },
  activeDot: { backgroundColor: Colors.primaryColor },
});
