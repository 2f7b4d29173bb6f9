import { ScrollView, StyleSheet, View } from 'react-native';
import { Colors } from '@/app/core/theme/colors';
import { Dimensions } from '@/app/core/theme/dimensions';
import { percentOfWidth } from '@/app/core/theme/screen';
import type { BoardingPassTicket } from '@/state/checkIn/types';
import { Carousel, type PaginationProps } from '@/ui/pictures/Carousel';
import { BoardingPassCard } from './BoardingPassCard';

interface Props {
  tickets: readonly BoardingPassTicket[];
  /** Each pass scrolls by itself, where the page around it doesn't. */
  scrollEnabled?: boolean;
}

/** Boarding passes side by side. */
export const PassCarousel = ({ tickets, scrollEnabled = false }: Props) => (
  <Carousel
    data={tickets}
    Pagination={Dots}
    style={scrollEnabled && styles.filling}
    renderItem={({ item }) => (
      <ScrollView scrollEnabled={scrollEnabled} contentContainerStyle={styles.pass}>
        <BoardingPassCard ticket={item} />
      </ScrollView>
    )}
  />
);

const Dots = ({ activeSlide, length }: PaginationProps) => (
  <View style={styles.dots}>
    {Array.from({ length }, (_, position) => (
      // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
      <View key={position} style={[styles.dot, position === activeSlide && styles.activeDot]} />
    ))}
  </View>
);

const DOT = percentOfWidth(2);

const styles = StyleSheet.create({
  filling: { flex: 1 },
  pass: { padding: Dimensions.paddingDefault },
  dots: { flexDirection: 'row', justifyContent: 'center', paddingVertical: Dimensions.paddingDefault },
  dot: {
    width: DOT,
    height: DOT,
    marginHorizontal: 4,
    borderRadius: DOT / 2,
    backgroundColor: Colors.inactiveDotColor,
  },
  activeDot: { backgroundColor: Colors.primaryColor },
});
