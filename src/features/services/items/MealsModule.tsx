import { chunk } from 'es-toolkit';
import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';
import type { AncillaryOption } from '@/core/records/services';
import { translate } from '@/core/texts/translation';
import { Dimensions } from '@/core/theme/dimensions';
import { TooltipPaper } from '@/ui/sheets/TooltipPaper';
import { Heading } from '@/ui/text/Heading';
import type { ItemChooser } from './AncillaryItemCard';
import { InfoNote } from './InfoNote';
import { ItemGrid } from './ItemGrid';
import { placeName } from './itemTexts';
import { countUnits, leastUnits, mostUnits, setUnits } from './itemUnits';
import { MealItemCard } from './MealItemCard';
import { ReservedItemCard } from './ReservedItemCard';

export interface MealsModuleProps extends ItemChooser {
  /** Names whose turn it is: it changes with the traveller who orders, and with the trip. */
  turn: string;
  /** The dishes that the shown trip offers. */
  dishes: readonly AncillaryOption[];
  /** The dishes that the fare includes. */
  included: readonly AncillaryOption[];
  /** Whether the fare includes a meal. */
  isPremora: boolean;
  /** The key of the journey that is being changed; what is ordered for another one doesn't count against the limit. */
  editedJourneyKey?: string;
  format: (amount: number) => string;
}

/** The menu of a trip. */
export function MealsModule(props: MealsModuleProps) {
  const { turn, dishes, included, isPremora, editedJourneyKey, chosen, createUnit, choose, format } = props;
  const [detail, setDetail] = useState<{ turn: string; dish: AncillaryOption }>();
  const described = detail?.turn === turn ? detail.dish : undefined;
  const rows = chunk([...dishes], 2);
  // A dish that is sold out may have no key to buy it by.
  const keyOf = (dish: AncillaryOption) => dish.purchaseKey + dishes.indexOf(dish);

  function drawDish(dish: AncillaryOption) {
    const amount = countUnits(chosen, dish);
    const elsewhere = editedJourneyKey
      ? countUnits(
          { ...chosen, units: chosen.units.filter(({ journey }) => journey.key !== editedJourneyKey) },
          dish,
        )
      : 0;
    return (
      <MealItemCard
        key={keyOf(dish)}
        dish={dish}
        place={dish.ownFlight && placeName(dish)}
        amount={amount}
        least={leastUnits(chosen, dish)}
        most={mostUnits(chosen, dish) + elsewhere}
        onChange={(next) => choose(setUnits(chosen, dish, next, createUnit))}
        onShowDetail={descriptionOf(dish) ? () => setDetail({ turn, dish }) : undefined}
        format={format}
      />
    );
  }

  // While a description is open, a press anywhere only closes it: it hides some of what lies below.
  return (
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={described && (() => setDetail(undefined))}
      style={styles.menu}
    >
      {isPremora && <InfoNote title={translate('choose_meal_premora')} />}
      {included.length > 0 && (
        <ItemGrid items={included}>{(item) => <ReservedItemCard item={item} />}</ItemGrid>
      )}
      <Heading>{translate(isPremora ? 'choose_dish_premora' : 'choose_dish')}</Heading>
      {rows.map((row, position) => {
        const isDescribed = described !== undefined && row.includes(described);
        const isRight = isDescribed && row.indexOf(described) > 0;
        const isLast = position > 0 && position === rows.length - 1;
        return (
          <View key={row[0] && keyOf(row[0])} style={isDescribed && styles.raised}>
            <View pointerEvents={described ? 'none' : 'auto'} style={styles.dishes}>
              {row.map(drawDish)}
              {row.length === 1 && <View style={styles.gap} />}
            </View>
            {isDescribed && (
              <TooltipPaper
                key={keyOf(described)}
                message={descriptionOf(described) ?? ''}
                dismiss={() => setDetail(undefined)}
                containTooltip={[
                  isLast ? styles.tipAbove : styles.tipBelow,
                  isRight ? styles.tipRight : styles.tipLeft,
                ]}
              />
            )}
          </View>
        );
      })}
    </Pressable>
  );
}

const descriptionOf = ({ ancillaryItem }: AncillaryOption) =>
  ancillaryItem.ancillaryPost?.ancillaryPostDetail?.[0]?.ancillaryPostDetailContent;

const styles = StyleSheet.create({
  menu: { cursor: 'auto', gap: 12, padding: Dimensions.paddingDefault },
  dishes: { flexDirection: 'row', gap: 12 },
  gap: { flex: 1 },
  raised: { zIndex: 1 },
  tipBelow: { top: '100%' },
  tipAbove: { top: 'auto', bottom: '100%' },
  // A description reaches from its own dish towards the other one.
  tipLeft: { left: 0, right: '18%' },
  tipRight: { left: '18%', right: 0 },
});
