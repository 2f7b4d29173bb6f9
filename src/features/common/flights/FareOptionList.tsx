import { StyleSheet, View } from 'react-native';
import type { MoneyFormatter } from '@/app/core/money';
import type { FareOption } from '@/app/core/records/flights';
import { Dimensions } from '@/app/core/theme/dimensions';

import { FareOptionCard } from './FareOptionCard';
import { offeredFares } from './fares';

export interface FareOptionListProps {
  data: readonly FareOption[];
  /** Booking key of the chosen fare. */
  chosenKey?: string;
  money: MoneyFormatter;
  isReturn: boolean;
  /** Leaves out fare families that are sold out. */
  filterFare?: boolean;
  onChoose: (fare: FareOption) => void;
}

/** The fare families of one flight, of which one is chosen. */
export const FareOptionList = ({ data, chosenKey, filterFare, ...card }: FareOptionListProps) => (
  <View style={styles.list} accessibilityRole="radiogroup">
    {offeredFares(data, filterFare).map(({ family, fare }) => (
      <FareOptionCard
        key={family.key}
        family={family}
        fare={fare}
        isChosen={fare !== undefined && fare.bookingKey === chosenKey}
        {...card}
      />
    ))}
  </View>
);

const styles = StyleSheet.create({
  list: { gap: Dimensions.paddingSmall, padding: Dimensions.paddingSmall },
});
