/*
 * Draws a card for each flight of a trip and a button that adds another. The list keeps no copy of
 * the flights: a change, removal or addition builds a new array from `pairs` and hands it to
 * `onChange`, so the owner has to pass it back before it shows. Cards are matched by `key`, while
 * their position decides the title and whether they can be removed.
 */
import { StyleSheet, View } from 'react-native';
import { stillToCome } from '@/core/dates';
import { getParam } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import type { MultiCityBookingCityPair } from '@/state/booking/types';
import { useAppStore } from '@/state/hooks';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { AppText } from '@/ui/text/AppText';
import { createCityPair, nameOfFlight } from './cityPairs';
import { MultiCityBookingCityPairCard } from './MultiCityBookingCityPairCard';

interface Props {
  pairs: MultiCityBookingCityPair[];
  onChange: (pairs: MultiCityBookingCityPair[]) => void;
}

/** The flights of a trip, one below the other, in the order in which they are taken. */
export function MultiCityBookingCityPairList({ pairs, onChange }: Props) {
  const { getState } = useAppStore();
  // Without a configured minimum no flight can be removed, as no position reaches infinity;
  // without a maximum the list never counts as full. With a minimum of 2, positions 0 and 1 get no
  // `onRemove`, and position 2 does.
  const { minNumberOfCityPairs: min = Number.POSITIVE_INFINITY, maxNumberOfCityPairs: max } =
    getParam('feature_multi_city_booking') ?? {};
  const isFull = max !== undefined && pairs.length >= max;

  // `dayBefore` comes from the nearest earlier flight with a date: if the second flight has none,
  // the third card gets the first one's.
  return (
    <View style={styles.list}>
      {pairs.map((pair, position) => (
        <MultiCityBookingCityPairCard
          key={pair.key}
          title={nameOfFlight(position)}
          data={pair}
          dayBefore={stillToCome(
            pairs.slice(0, position).findLast((before) => before.departureDate)?.departureDate,
          )}
          onChange={(changed) => onChange(pairs.map((held) => (held.key === changed.key ? changed : held)))}
          onRemove={position >= min ? (key) => onChange(pairs.filter((held) => held.key !== key)) : undefined}
        />
      ))}
      <PressableArea
        disabled={isFull}
        onPress={() => onChange([...pairs, createCityPair(getState().booking.cabinClass)])}
        style={styles.add}
      >
        <AppText style={[styles.addText, isFull && styles.full]}>{translate('add_city_pair')}</AppText>
      </PressableArea>
    </View>
  );
}

const styles = StyleSheet.create({
  list: { rowGap: Dimensions.paddingSmall },
  add: { alignSelf: 'center', justifyContent: 'center', minHeight: 44, paddingHorizontal: 24 },
  addText: {
    color: Colors.primaryColor,
    fontFamily: Fonts.KoHo_SemiBold,
    fontSize: Dimensions.textNormal,
    textDecorationLine: 'underline',
  },
  full: { color: Colors.gray },
});
