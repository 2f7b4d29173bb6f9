/*
 * Asks each passenger a yes-or-no question about one item and turns the answer into units.
 * `useItemChoice` holds the answers and the walk, `PriorityChoice` shows the question, and the
 * footer's button confirms the turn. No state is kept here: the answer shown is read back from the
 * units.
 */
import { pageOf } from '@/core/constants/pages';
import { translate } from '@/core/texts/translation';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { MainPageService } from '../frame/MainPageService';
import { priceOfUnits } from './itemTexts';
import type { PriorityModuleProps } from './PriorityModule';
import { useItemChoice } from './useItemChoice';

/** The card of priority at the airport, for each passenger and way. */
export function CardCheckIn(card: ServiceCardProps) {
  const { item, passengers, typeCall, navigation, noFooter, format } = card;
  const choice = useItemChoice(card);
  if (!choice.hasOffers) return null;

  const { chosen, offer } = choice;
  // Only the first item of the category is offered; without one, `priority` is undefined.
  const [priority] = offer?.categories[item.key] ?? [];
  const price = priceOfUnits(chosen.units);
  // Separates "no" from "not asked yet", as both have zero units. A fresh turn gives `isWanted`
  // undefined, so neither answer is marked; after an empty turn is confirmed it gives false.
  const hasAnswered = choice.isPending || choice.isDone || chosen.units.length > 0;
  const module: PriorityModuleProps = {
    isWanted: hasAnswered ? chosen.units.length > 0 : undefined,
    // Yes stores a list of one unit, so pressing it twice doesn't add a second. No, or a yes with
    // nothing on offer, stores an empty list.
    onChange: (isWanted) => choice.choose(isWanted && priority ? [choice.createUnit(priority)] : []),
  };

  return (
    <MainPageService
      pageName={pageOf('CardCheckIn', typeCall)}
      navigation={navigation}
      tabService={{
        ...choice.tabService,
        extraData: passengers.map((_, position) => choice.unitsOf(position).map(() => translate('Priority'))),
      }}
      moduleProps={{ PriorityChoice: module }}
      noFooter={noFooter}
      footerTab={{
        titleFooter: translate('choose_ancillary_service_title'),
        imgLogo: item.uri,
        price: price ? format(price) : undefined,
        onPressConfirm: () => choice.confirm(),
      }}
    />
  );
}
