import {
  type ComponentType,
  type ReactNode,
  type Ref,
  useEffect,
  useImperativeHandle,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import {
  Platform,
  ScrollView,
  type StyleProp,
  StyleSheet,
  View,
  type ViewProps,
  type ViewStyle,
} from 'react-native';
import { translate } from '@/core/texts/translation';
import { screen } from '@/core/theme/screen';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { PressableArea } from '../buttons/PressableArea';
import { drawnItems, drawnPosition, itemAfter, itemAt, shownPosition } from './carouselPages';

export interface CarouselHandle {
  snapToPrev: () => void;
  snapToNext: () => void;
}

export interface PaginationProps extends CarouselHandle {
  /** Position of the item on show. */
  activeSlide: number;
  length: number;
}

interface Props<Item> {
  ref?: Ref<CarouselHandle>;
  data?: readonly Item[];
  /** Receives the item's position in the drawn list, which in an endless carousel begins with a copy. */
  renderItem: (info: { item: Item; index: number }) => ReactNode;
  /** Endless in both directions. */
  loop?: boolean;
  autoplay?: boolean;
  autoplayInterval?: number;
  Pagination?: ComponentType<PaginationProps>;
  style?: StyleProp<ViewStyle>;
  testID?: string;
}

const PAGE = screen.width;

/** Pages sideways, one screen width at a time. */
export function Carousel<Item>({
  ref,
  data = [],
  renderItem,
  loop = false,
  autoplay = false,
  autoplayInterval = 5000,
  Pagination,
  style,
  testID,
}: Props<Item>) {
  const list = useRef<ScrollView>(null);
  const [active, setActive] = useState(0);
  const [isTouched, setIsTouched] = useState(false);
  const [hasFocus, setHasFocus] = useState(false);
  const [isStopped, setIsStopped] = useState(lessMotion.isWished);
  /** Where the carousel is going by itself: the pages that it passes on its way don't count. */
  const target = useRef<number | undefined>(undefined);

  const count = data.length;
  const activeSlide = Math.min(active, Math.max(0, count - 1));

  const scrollTo = (position: number, animated: boolean) =>
    list.current?.scrollTo({ x: position * PAGE, animated: animated && !lessMotion.isWished() });

  function follow(offset: number) {
    const position = shownPosition(offset, PAGE);
    if (position === undefined || count === 0) return;
    if (target.current !== undefined && target.current !== position) return;

    const item = itemAt(position, count, loop);
    if (item !== activeSlide) setActive(item);
    const hasArrived = Math.abs(offset - position * PAGE) < 1;
    if (!hasArrived) return;
    target.current = undefined;
    if (position !== drawnPosition(item, loop)) scrollTo(drawnPosition(item, loop), false);
  }

  const handle: CarouselHandle = {
    snapToPrev: () => scrollTo(Math.max(0, drawnPosition(activeSlide, loop) - 1), true),
    snapToNext: () => scrollTo(drawnPosition(activeSlide, loop) + 1, true),
  };
  useImperativeHandle(ref, () => handle);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the drawn list begins anew
  useLayoutEffect(() => scrollTo(drawnPosition(activeSlide, loop), false), [loop, count]);

  useEffect(() => {
    if (!autoplay || isTouched || hasFocus || isStopped || count < 2) return undefined;
    const timer = setTimeout(() => {
      const next = itemAfter(activeSlide, count, loop);
      target.current = drawnPosition(next, loop);
      setActive(next);
      list.current?.scrollTo({ x: target.current * PAGE, animated: !lessMotion.isWished() });
    }, autoplayInterval);
    return () => clearTimeout(timer);
  }, [autoplay, autoplayInterval, isTouched, hasFocus, isStopped, activeSlide, count, loop]);

  // Only browsers report where the focus is, so the type doesn't know it.
  const focus = { onFocus: () => setHasFocus(true), onBlur: () => setHasFocus(false) } as ViewProps;

  return (
    <View style={style} testID={testID} {...focus}>
      <ScrollView
        ref={list}
        horizontal
        pagingEnabled
        decelerationRate="fast"
        showsHorizontalScrollIndicator={false}
        contentOffset={{ x: drawnPosition(0, loop) * PAGE, y: 0 }}
        scrollEventThrottle={16}
        onScroll={(event) => follow(event.nativeEvent.contentOffset.x)}
        onMomentumScrollEnd={(event) => follow(event.nativeEvent.contentOffset.x)}
        // While another page covers this one, scrolling has no effect.
        onLayout={() => scrollTo(drawnPosition(activeSlide, loop), false)}
        onTouchStart={() => {
          target.current = undefined;
          setIsTouched(true);
        }}
        onTouchEnd={() => setIsTouched(false)}
        onTouchCancel={() => setIsTouched(false)}
        style={styles.list}
      >
        {drawnItems(data, loop).map((item, index) => (
          <View
            // biome-ignore lint/suspicious/noArrayIndexKey: an endless list holds the same item twice
            key={index}
            ref={drawnPosition(itemAt(index, count, loop), loop) === index ? undefined : keepOutOfReach}
            aria-hidden={drawnPosition(itemAt(index, count, loop), loop) !== index}
            style={styles.page}
          >
            {renderItem({ item, index })}
          </View>
        ))}
      </ScrollView>
      {Pagination && <Pagination {...handle} activeSlide={activeSlide} length={count} />}
      {autoplay && count > 1 && (
        <PressableArea
          accessibilityLabel={translate(isStopped ? 'pictures_go_on' : 'pictures_rest')}
          onPress={() => setIsStopped(!isStopped)}
          style={styles.stop}
        />
      )}
    </View>
  );
}

/** The copies at the ends of an endless list are there for the eye only. */
function keepOutOfReach(copy: View | null): void {
  if (Platform.OS === 'web' && copy) (copy as unknown as HTMLElement).inert = true;
}

const styles = StyleSheet.create({
  list: { width: PAGE },
  page: { width: PAGE },
  // The button to stop lies over the dots.
  stop: { position: 'absolute', bottom: 0, alignSelf: 'center', width: 72, height: 44 },
});
