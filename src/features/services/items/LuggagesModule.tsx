import { partition } from 'es-toolkit';
import { Image, StyleSheet, View } from 'react-native';
import { App } from '@/core/airline/app';
import { getParam } from '@/core/facade';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { Dimensions } from '@/core/theme/dimensions';
import { Fonts } from '@/core/theme/fonts';
import { percentOfHeight } from '@/core/theme/screen';
import { amountOf } from '@/state/booking/prices';
import { isOversize } from '@/state/service/purchaseRules';
import type { AncillaryChoice } from '@/state/service/types';
import { PressableArea } from '@/ui/buttons/PressableArea';
import { CheckBox } from '@/ui/fields/CheckBox';
import { AppText } from '@/ui/text/AppText';
import { Heading } from '@/ui/text/Heading';
import type { BaseAncillariesProps } from './BaseAncillaries';
import { InfoNote } from './InfoNote';
import { ItemBadge } from './ItemBadge';
import { ItemGrid } from './ItemGrid';
import { ItemTile } from './ItemTile';
import { itemName, placeName, priceOfCharge } from './itemTexts';
import { countUnits, toggleUnit } from './itemUnits';

export interface LuggagesModuleProps extends BaseAncillariesProps {
  /** The fare family of the shown trip. */
  fareIdentifier?: string;
  /** What the passenger had on the trip when their turn began. */
  confirmed: readonly AncillaryChoice[];
}

const basePrice = (item: AncillaryOption) => amountOf(item.ancillaryCharges[0], 'baseAmount');

/** The price below which no bag is offered: a chosen one can be exchanged for a dearer one only, if there is any. */
function findLowestPrice(items: readonly AncillaryOption[], [held]: readonly AncillaryChoice[]): number {
  const price = amountOf(held?.ancillaryCharge, 'baseAmount');
  const hasDearer = items.some(
    (item) => item.purchaseApplicability?.available === true && basePrice(item) >= price,
  );
  return held && hasDearer ? price : 0;
}

/** Bags by their size, with a word on what the fare includes. */
export function LuggagesModule(props: LuggagesModuleProps) {
  const { offer, fareIdentifier = '', confirmed, chosen, createUnit, choose, onRefuse, format } = props;
  const items = offer?.categories[App.keyNameAncillary.Baggage] ?? [];
  const [oversize, basic] = partition(items, ({ ancillaryItem }) => isOversize(ancillaryItem.name));
  const lowestPrice = findLowestPrice(items, confirmed);
  const fareNote = App.descriptionLuggageFare[fareIdentifier];

  const drawGroup = (title: string, group: AncillaryOption[], picture: keyof typeof App.luggageImages) => (
    <>
      <Heading>{translate(title)}</Heading>
      <ItemGrid items={group}>
        {(item) => {
          const isChosen = countUnits(chosen, item) > 0;
          const isBarred = basePrice(item) < lowestPrice;
          const price = item.ancillaryCharges.map((charge) => format(priceOfCharge(charge))).join(', ');
          return (
            <PressableArea
              accessibilityRole="checkbox"
              accessibilityLabel={[itemName(item.ancillaryItem), placeName(item), price]
                .filter(Boolean)
                .join(', ')}
              aria-checked={isChosen}
              disabled={isBarred}
              onPress={() => choose(toggleUnit({ ...chosen, isManaged: false }, item, createUnit))}
              style={isBarred && styles.barred}
            >
              <ItemTile
                item={item}
                picture={
                  <Image source={App.luggageImages[picture]} resizeMode="contain" style={styles.picture} />
                }
              >
                <AppText style={styles.price}>{price}</AppText>
                <ItemBadge isChosen={isChosen} />
              </ItemTile>
            </PressableArea>
          );
        }}
      </ItemGrid>
    </>
  );

  return (
    <View style={styles.list}>
      {getParam('should_show_package_item_note') === 'true' && fareNote && (
        <InfoNote title={translate(fareNote)} />
      )}
      {drawGroup('basic_luggage', basic, 'basicLuggage')}
      {oversize.length > 0 && drawGroup('oversized_luggage', oversize, 'overLuggage')}
      <CheckBox
        isCircleDot
        label={translate('no_thanks')}
        isChecked={chosen.units.length === 0}
        onCheckedChange={(isRefused) => isRefused && onRefuse?.()}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, padding: Dimensions.paddingDefault },
  barred: { opacity: 0.6 },
  picture: { width: '100%', height: percentOfHeight(8), tintColor: Colors.accentColor },
  price: {
    marginBottom: 6,
    fontFamily: Fonts.JambonoVN_Medium,
    fontSize: Dimensions.textNormal,
    color: Colors.ancillaryItem.amountColor,
  },
});
