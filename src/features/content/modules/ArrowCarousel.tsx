import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react';
import {
  type ColorValue,
  FlatList,
  Platform,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
  type ViewToken,
} from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfHeight, percentOfWidth } from '@/core/theme/screen';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { useAppSelector } from '@/state/hooks';
import { ArrowButton } from '@/ui/buttons/ArrowButton';
import { firstShown } from './firstShown';

export interface ArrowCarouselHandle {
  next: () => void;
  back: () => void;
}

interface Props<Item> {
  ref?: Ref<ArrowCarouselHandle>;
  data?: readonly Item[];
  renderItem: (info: { item: Item; index: number }) => ReactNode;
  /** Width of one item with the space around it. */
  snapToInterval: number;
  /** How many items fill the visible width. */
  numberItems: number;
  /** The owner shows buttons of its own, so the arrows are left out. */
  showBtn?: boolean;
  /** Dots below the list. */
  showPagination?: boolean;
  arrowColor?: ColorValue;
  container?: StyleProp<ViewStyle>;
  containCarousel?: StyleProp<ViewStyle>;
  listStyle?: StyleProp<ViewStyle>;
  removeClippedSubviews?: boolean;
}

/** A sideways list of cards with an arrow at each end. */
export function ArrowCarousel<Item>({
  ref,
  data = [],
  renderItem,
  snapToInterval,
  numberItems,
  showBtn = false,
  showPagination = false,
  arrowColor = Colors.gray,
  container,
  containCarousel,
  listStyle,
  removeClippedSubviews,
}: Props<Item>) {
  const list = useRef<FlatList<Item>>(null);
  const [index, setIndex] = useState(0);
  // Cards draw translated texts, so another dictionary draws them anew.
  const dictionary = useAppSelector(({ system }) => Object.keys(system.dataLangs)[0] ?? system.language);

  const lastIndex = Math.max(0, data.length - numberItems);

  function goTo(target: number) {
    if (target < 0 || target > lastIndex) return;
    setIndex(target);
    list.current?.scrollToOffset({ offset: target * snapToInterval, animated: !lessMotion.isWished() });
  }
  const back = () => goTo(index - 1);
  const next = () => goTo(index + 1);
  useImperativeHandle(ref, () => ({ back, next }));

  // The list refuses another function later on, so this one stays.
  const follow = useRef(({ changed }: { changed: ViewToken[] }) => {
    const shown = changed.flatMap((item) => (item.isViewable && item.index !== null ? [item.index] : []));
    if (shown.length) setIndex((current) => firstShown(current, Math.min(...shown), numberItems));
  });

  const arrow = (side: 'left' | 'right', disabled: boolean, onPress: () => void) => (
    <ArrowButton
      side={side}
      size={percentOfWidth(6)}
      color={arrowColor}
      disabled={disabled}
      onPress={onPress}
      style={[styles.arrow, { [side]: 0 }]}
    />
  );

  if (!data.length) return null;
  return (
    <View style={container}>
      <View style={containCarousel}>
        <FlatList
          ref={list}
          horizontal
          data={data}
          keyExtractor={(_, position) => `${dictionary}-${position}`}
          renderItem={({ item, index: position }) => <>{renderItem({ item, index: position })}</>}
          getItemLayout={(_, position) => ({
            length: snapToInterval,
            offset: position * snapToInterval,
            index: position,
          })}
          snapToInterval={snapToInterval}
          snapToAlignment="start"
          // A browser doesn't know the interval, but snaps to the items themselves.
          pagingEnabled={Platform.OS === 'web'}
          decelerationRate="fast"
          bounces={false}
          showsHorizontalScrollIndicator={false}
          removeClippedSubviews={removeClippedSubviews}
          viewabilityConfig={VIEWABILITY}
          onViewableItemsChanged={follow.current}
          style={listStyle}
        />
        {!showBtn && lastIndex > 0 && (
          <>
            {arrow('left', index === 0, back)}
            {arrow('right', index >= lastIndex, next)}
          </>
        )}
      </View>
      {showPagination && data.length >= numberItems && <Dots count={lastIndex + 1} active={index} />}
    </View>
  );
}

function Dots({ count, active }: { count: number; active: number }) {
  return (
    <View style={styles.dots}>
      {Array.from({ length: count }, (_, position) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its position
        <View key={position} style={[styles.dot, position === active && styles.activeDot]} />
      ))}
    </View>
  );
}

const VIEWABILITY = { itemVisiblePercentThreshold: 80 };

const styles = StyleSheet.create({
  // The arrow is as wide as the margin beside the cards. If it took presses beyond that, the page would be wider than the screen.
  arrow: { position: 'absolute', top: 0, bottom: 0, width: percentOfWidth(8), overflow: 'hidden' },
  dots: {
    flexDirection: 'row',
    justifyContent: 'center',
    columnGap: percentOfWidth(2.6),
    marginTop: percentOfHeight(2.4),
  },
  dot: {
    width: percentOfWidth(2.6),
    height: percentOfWidth(2.6),
    borderRadius: percentOfWidth(1.3),
    backgroundColor: 'rgba(0, 0, 0, 0.2)',
  },
  activeDot: { backgroundColor: 'rgba(0, 0, 0, 0.5)' },
});
