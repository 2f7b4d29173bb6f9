import { Children, type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';
import { screen } from '@/app/core/theme/screen';
import { PASSENGER_CARD_WIDTH } from './PassengerCard';

const GAP = 14;

/** Browsers round the places where a list comes to rest. */
const NEARLY = 2;

interface Props {
  /** Position of the card in the middle. */
  current: number;
  /** The traveller has moved another card to the middle. */
  onShow: (position: number) => void;
  /** Of each card. */
  width?: number;
  children: ReactNode;
}

/** Cards side by side, one of them in the middle. */
export function PassengerCarousel({ current, onShow, width = PASSENGER_CARD_WIDTH, children }: Props) {
  const interval = width + GAP;
  const list = useRef<ScrollView>(null);
  // Phones go to a new place at once, which would stop the finger that has just moved the list.
  const [start] = useState({ x: current * interval, y: 0 });
  const offset = useRef(0);
  const isDrawn = useRef(false);
  /** Where the carousel goes by itself: the cards that it passes on its way don't count. */
  const target = useRef<number | undefined>(undefined);

  useLayoutEffect(() => {
    const x = current * interval;
    if (Math.abs(offset.current - x) > NEARLY) {
      target.current = current;
      list.current?.scrollTo({ x, animated: isDrawn.current });
    }
    isDrawn.current = true;
  }, [current, interval]);

  function follow(x: number) {
    offset.current = x;
    const position = Math.round(x / interval);
    if (Math.abs(x - position * interval) > NEARLY) return;
    if (target.current === undefined && position !== current) onShow(position);
    if (target.current === position) target.current = undefined;
  }

  return (
    <ScrollView
      ref={list}
      horizontal
      showsHorizontalScrollIndicator={false}
      decelerationRate="fast"
      snapToInterval={interval}
      disableIntervalMomentum
      contentOffset={start}
      scrollEventThrottle={16}
      onScroll={({ nativeEvent }) => follow(nativeEvent.contentOffset.x)}
      onTouchStart={() => {
        target.current = undefined;
      }}
      style={[styles.list, snapInBrowser]}
      // Centres the first and the last card.
      contentContainerStyle={[styles.content, { paddingHorizontal: (screen.width - width) / 2 }]}
    >
      {Children.map(children, (card) => (
        <View style={snapCentre}>{card}</View>
      ))}
    </ScrollView>
  );
}

// React Native knows intervals, browsers know points to snap to.
const snapInBrowser = { scrollSnapType: 'x mandatory' } as object;
const snapCentre = { scrollSnapAlign: 'center' } as object;

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { gap: GAP, paddingVertical: 10 },
});
