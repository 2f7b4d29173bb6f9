import { partition } from 'es-toolkit';
import { StyleSheet, View } from 'react-native';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { includedItems } from '@/features/common/services/serviceRow';
import { isOversize } from '@/state/service/purchaseRules';
import type { AncillaryGroups } from '@/state/service/types';
import { CheckBox } from '@/ui/fields/CheckBox';
import { InlineAlert } from '@/ui/InlineAlert';
import { Heading } from '@/ui/text/Heading';
import { AncillaryItemCard, type ItemChooser } from './AncillaryItemCard';
import { InfoNote } from './InfoNote';
import { ItemGrid } from './ItemGrid';
import { mustKeepPaid, type PassengerUnits } from './itemUnits';
import { ReservedItemCard } from './ReservedItemCard';

export interface BaseAncillariesProps extends ItemChooser {
  /** The service's key, under which a trip lists its items. */
  category: string;
  /** What the shown trip offers. */
  offer?: AncillaryGroups;
  /** Refuses the service; absent where it can't be refused any more. */
  onRefuse?: () => void;
  format: (amount: number) => string;
}

/** What is chosen on a page without a trip, where an editor may still show the module. */
const nobodysUnits: PassengerUnits = { units: [], held: [], isManaged: false };

/** What a trip offers of a service, and what its fare includes of it. */
export function BaseAncillaries({
  category,
  offer,
  onRefuse,
  chosen = nobodysUnits,
  ...choosing
}: BaseAncillariesProps) {
  const chooser = { chosen, ...choosing };
  const offered = offer?.categories[category] ?? [];
  const [oversize, regular] = partition(offered, ({ ancillaryItem }) => isOversize(ancillaryItem.name));
  const included = includedItems(offer, category);
  const isIncludedOnly = included.length > 0 && offered.length === 0;
  const drawItem = (item: AncillaryOption) => <AncillaryItemCard item={item} {...chooser} />;

  return (
    <View style={styles.list}>
      {!included.length && !offered.length && (
        <InlineAlert type="warning" text={translate('ancillary_selection_not_available')} />
      )}
      {mustKeepPaid(chosen) && <InfoNote title={translate('paid_extras_stay')} />}
      {included.length > 0 && (
        <ItemGrid items={included}>{(item) => <ReservedItemCard item={item} />}</ItemGrid>
      )}
      {regular.length > 0 && <ItemGrid items={regular}>{drawItem}</ItemGrid>}
      {oversize.length > 0 && (
        <>
          <Heading>{translate('oversized_luggage')}</Heading>
          <ItemGrid items={oversize}>{drawItem}</ItemGrid>
        </>
      )}
      {onRefuse && !isIncludedOnly && (
        <CheckBox
          isCircleDot
          label={translate('no_thanks')}
          isChecked={chosen.units.length === 0}
          onCheckedChange={(isRefused) => isRefused && onRefuse()}
          styleContainer={styles.refusal}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  list: { gap: 12, padding: Dimensions.paddingDefault },
  refusal: { minHeight: 44 },
});
