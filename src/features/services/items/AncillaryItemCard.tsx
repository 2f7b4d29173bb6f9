/*
 * Shows one offered item as a tile that can be pressed and, once a countable item is taken, as a
 * tile with a counter below it. Count, limits and state are worked out from `chosen` on each
 * render, so the card keeps no state of its own. A press or a counter step builds a new list of
 * units through `setUnits` or `toggleUnit` and hands it to `choose`; the card changes when the
 * parent passes the new `chosen` back.
 */
import { StyleSheet, View } from 'react-native';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { hasQuantity } from '@/state/service/purchaseRules';
import type { AncillaryChoice } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { NumberPicker } from '@/ui/fields/NumberPicker';
import { AppText } from '@/ui/text/AppText';
import { ItemBadge } from './ItemBadge';
import { ItemTile } from './ItemTile';
import { itemName, placeName, priceOfCharge } from './itemTexts';
import {
  countUnits,
  isDowngrade,
  leastUnits,
  mostUnits,
  type PassengerUnits,
  setUnits,
  toggleUnit,
} from './itemUnits';

/** How the cards of items report a press: with all units that the passenger then has. */
export interface ItemChooser {
  /**
   * The units that count, limits and downgrade check are measured against; the card reads them and
   * reports changes through `choose` alone.
   */
  chosen: PassengerUnits;
  createUnit: (item: AncillaryOption) => AncillaryChoice;
  /**
   * Takes the whole new list, not the difference: whoever passes only the added unit drops the
   * others.
   */
  choose: (units: AncillaryChoice[]) => void;
}

interface Props extends ItemChooser {
  item: AncillaryOption;
  format: (amount: number) => string;
}

/** One item on offer. A press takes it; where several can be had, a counter follows. */
export function AncillaryItemCard({ item, chosen, createUnit, choose, format }: Props) {
  // Names both the checkbox and the counter for screen readers. An item without a place is
  // filtered out of the join, so its name doesn't end in a comma.
  const name = [itemName(item.ancillaryItem), placeName(item)].filter(Boolean).join(', ');
  const count = countUnits(chosen, item);
  // Upper limit of the counter, and at 0 also the sign that the item is sold out.
  const most = mostUnits(chosen, item);
  const isGone = most === 0;
  // An item with several charges shows each price, joined by commas. The sold-out text takes the
  // same place, so it is read out with the name as well.
  const price = isGone
    ? translate('sold_out')
    : item.ancillaryCharges.map((charge) => format(priceOfCharge(charge))).join(', ');
  // From the first unit on, the counter takes over and the tile can't be pressed: a press sets the
  // count to 1, which would cut three units down to one.
  const isCounted = hasQuantity(item) && count > 0;
  // Fades the card and blocks the press, while the item stays visible in the grid.
  const isBarred = isDowngrade(chosen, item);

  function press() {
    // Countable items start at one unit; the others go on and off with each press.
    choose(hasQuantity(item) ? setUnits(chosen, item, 1, createUnit) : toggleUnit(chosen, item, createUnit));
  }

  return (
    <View style={[styles.card, isBarred && styles.barred]}>
      <PressableArea
        accessibilityRole="checkbox"
        accessibilityLabel={`${name}, ${price}`}
        aria-checked={count > 0}
        disabled={isCounted || isBarred || isGone}
        onPress={press}
        style={styles.card}
      >
        <ItemTile item={item}>
          <AppText style={styles.price}>{price}</AppText>
          {!isCounted && <View style={styles.badge}>{!isGone && <ItemBadge isChosen={count > 0} />}</View>}
        </ItemTile>
        {isCounted && (
          <View style={styles.corner}>
            <ItemBadge isChosen />
          </View>
        )}
      </PressableArea>
      {isCounted && (
        <NumberPicker
          label={name}
          value={count}
          minValue={leastUnits(chosen, item)}
          maxValue={most}
          onChange={(next) => choose(setUnits(chosen, item, next, createUnit))}
          style={styles.picker}
        />
      )}
    </View>
  );
}

/** The height of the counter, which takes the place of the badge, so that the item keeps its size. */
const PICKER_HEIGHT = 46;
/**
 * Used twice so that both states are equally high: the badge's box is 46 + 4 = 50, the room for a
 * counter of 46 with its margin of 4.
 */
const PICKER_GAP = 4;

const styles = StyleSheet.create({
  card: { flexGrow: 1 },
  barred: { opacity: 0.3 },
  price: {
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textNormal,
    color: Colors.ancillaryItem.amountColor,
  },
  badge: { justifyContent: 'center', height: PICKER_HEIGHT + PICKER_GAP },
  picker: {
    marginTop: PICKER_GAP,
    borderWidth: 1,
    borderColor: Colors.primaryColor,
    borderRadius: PICKER_HEIGHT / 2,
  },
  corner: { position: 'absolute', top: 4, right: 4 },
});
