/*
 * Lists the buses that the passenger can take as radio rows, with an optional box to refuse them
 * all. A press hands `choose` a list of exactly one new unit, so a second bus replaces the first
 * instead of joining it. Ticking the box calls `onRefuse`; unticking it does nothing, since only a
 * bus can take its place.
 */
import { StyleSheet, View } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { useAppSelector } from '@/state/hooks';
import { mapDataBusList } from '@/state/service/choiceTexts';
import { CheckBox } from '@/ui/fields/CheckBox';
import { RadioButtonFrom } from '@/ui/fields/RadioButtonFrom';
import type { BaseAncillariesProps } from './BaseAncillaries';
import { placeName } from './itemTexts';
import { countUnits, mostUnits } from './itemUnits';

export interface BusModuleProps extends BaseAncillariesProps {
  /** Whether the passenger has said that they want none. */
  isRefused: boolean;
}

/** Shuttle buses with their ways into town, one of which a passenger can take. */
export function BusModule(props: BusModuleProps) {
  // `isRefused` comes from outside because an empty `chosen` alone can't tell a refusal from a
  // question not yet answered.
  const { category, offer, chosen, createUnit, choose, isRefused, onRefuse } = props;
  const money = useAppSelector(({ main }) => main.formatMoney);
  // Buses with no unit left to take are dropped before the rows are built. The preselected row is
  // an index into this list, so the entries made from it must keep its order; with no bus chosen
  // the index is -1.
  const buses = (offer?.categories[category] ?? []).filter((bus) => mostUnits(chosen, bus) > 0);
  // Until the store holds a money formatter there are no rows, as their texts need prices.
  const entries = money ? mapDataBusList(buses, money) : [];
  return (
    <View style={styles.list}>
      <RadioButtonFrom
        type="vertical"
        renderPackage
        data={entries.map((entry) => ({
          ...entry,
          // Each airport has a bus of the same name.
          label: [entry.label, placeName(entry.itemBus)].filter(Boolean).join(', '),
        }))}
        initSelect={buses.findIndex((bus) => countUnits(chosen, bus) > 0)}
        onPress={({ itemBus }) => choose([createUnit(itemBus)])}
      />
      {onRefuse && (
        <CheckBox
          isCircleDot
          label={translate('no_thanks')}
          isChecked={isRefused}
          onCheckedChange={(isTicked) => isTicked && onRefuse()}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ list: { gap: 12, padding: Dimensions.paddingDefault } });
