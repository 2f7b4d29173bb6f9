import {
  Children,
  type FocusEvent,
  type ReactNode,
  useCallback,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  type NativeScrollEvent,
  type NativeSyntheticEvent,
  Platform,
  ScrollView,
  StyleSheet,
  View,
} from 'react-native';
import { screen } from '@/core/theme/screen';
import type { ServicePassenger } from '@/features/common/services/serviceRow';
import { PASSENGER_CARD_WIDTH } from './PassengerCard';

const GAP = 14;

/** How far off counts as there: browsers round the places where a list comes to rest. */
const NEARLY = 2;

interface Props {
  /** Position of the card in the middle. */
  current: number;
  /** Called when the traveller has moved another card to the middle. */
  onShow: (position: number) => void;
  /** The width of each card. */
  width?: number;
  children: ReactNode;
}

/** Cards side by side, one of them in the middle. */
export function PassengerCarousel({ current, onShow, width = PASSENGER_CARD_WIDTH, children }: Props) {
  const interval = width + GAP;
  const list = useRef<ScrollView>(null);
  // Where the list begins, which never changes: phones go to a new place at once, which would stop the finger that has just
  // moved the list.
  const [start] = useState({ x: current * interval, y: 0 });
  const isDrawn = useRef(false);
  /** Whether a finger moves the list, rather than the list itself or the focus of a keyboard or a screen reader. */
  const isSwiped = useRef(false);
  const swipedTo = useRef<number | undefined>(undefined);

  const show = useCallback(
    (position: number, animated: boolean) => {
      isSwiped.current = false;
      list.current?.scrollTo({ x: position * interval, animated });
    },
    [interval],
  );
  useLayoutEffect(() => {
    // After a swipe the card is there already, and the finger may go on to the next one.
    if (swipedTo.current !== current) show(current, isDrawn.current);
    swipedTo.current = undefined;
    isDrawn.current = true;
  }, [current, show]);

  function follow({ nativeEvent }: NativeSyntheticEvent<NativeScrollEvent>) {
    const { x } = nativeEvent.contentOffset;
    const position = Math.round(x / interval);
    if (!isSwiped.current || position === current || Math.abs(x - position * interval) > NEARLY) return;
    swipedTo.current = position;
    onShow(position);
  }

  const begin = () => {
    isSwiped.current = true;
  };
  const end = () => {
    isSwiped.current = false;
  };
  // Browsers don't say what moves a list. Once the focus has left, it shows whose turn it is again.
  const inBrowser = Platform.select<object>({
    web: {
      onPointerDown: begin,
      onWheel: begin,
      onFocus: end,
      onBlur: ({ currentTarget, relatedTarget }: FocusEvent) => {
        if (!currentTarget.contains(relatedTarget)) show(current, true);
      },
    },
  });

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
      onScroll={follow}
      onScrollBeginDrag={begin}
      onMomentumScrollEnd={(event) => {
        follow(event);
        end();
      }}
      {...inBrowser}
      style={[styles.list, snapInBrowser]}
      // This padding centres the first and the last card.
      contentContainerStyle={[styles.content, { paddingHorizontal: (screen.width - width) / 2 }]}
    >
      {Children.map(children, (card) => (
        <View style={snapCentre}>{card}</View>
      ))}
    </ScrollView>
  );
}

interface InTurn {
  passengers: readonly ServicePassenger[];
  walk: {
    step: { passenger: number };
    positions: readonly number[];
    showPassenger: (position: number) => void;
  };
  children: (passenger: ServicePassenger, position: number) => ReactNode;
}

/** The cards of those who fly, with whose turn it is in the middle. */
export const PassengersInTurn = ({ passengers, walk, children }: InTurn) => (
  <PassengerCarousel
    current={walk.positions.indexOf(walk.step.passenger)}
    onShow={(place) => walk.showPassenger(walk.positions[place] ?? 0)}
  >
    {walk.positions.map((position) => {
      const passenger = passengers[position];
      return passenger && children(passenger, position);
    })}
  </PassengerCarousel>
);

// React Native knows intervals, browsers know points to snap to.
const snapInBrowser = { scrollSnapType: 'x mandatory' } as object;
const snapCentre = { scrollSnapAlign: 'center', scrollSnapStop: 'always' } as object;

const styles = StyleSheet.create({
  list: { flexGrow: 0 },
  content: { gap: GAP, paddingVertical: 10 },
});
