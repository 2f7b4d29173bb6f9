/*
 * Offers one bus per passenger and trip, with the choice state from `useItemChoice` and the rows
 * from the bus module. A press on a row or on the refusal goes straight to the choice; the
 * footer's button then confirms the turn. That button normally confirms the current units, but
 * passes an empty list when the choice is pending and a confirmed bus exists, which takes that bus
 * off.
 */
import { pageOf } from '@/core/constants/pages';
import { translate } from '@/core/texts/translation';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { serviceTitle } from '@/features/common/services/serviceDefinitions';
import { MainPageService } from '../frame/MainPageService';
import type { BusModuleProps } from './BusModule';
import { priceOfUnits } from './itemTexts';
import { useItemChoice } from './useItemChoice';

/** The card of a shuttle bus for each passenger and way. */
export function CardShuttleBus(card: ServiceCardProps) {
  const { item, passengers, typeCall, navigation, noFooter, format } = card;
  const choice = useItemChoice(card);
  if (!choice.hasOffers) return null;

  const { chosen } = choice;
  // A sum of 0 hides the footer's price instead of showing a zero amount.
  const price = priceOfUnits(chosen.units);
  // `isRefused` needs a finished turn as well as no units; otherwise the refusal would look ticked
  // before the passenger has answered.
  const module: BusModuleProps = {
    category: item.key,
    offer: choice.offer,
    chosen,
    createUnit: choice.createUnit,
    choose: choice.choose,
    isRefused: choice.isDone && !chosen.units.length,
    onRefuse: choice.refuse,
    format,
  };

  return (
    <MainPageService
      pageName={pageOf('CardShuttleBus', typeCall)}
      navigation={navigation}
      tabService={{
        ...choice.tabService,
        extraData: passengers.map((_, position) =>
          choice.unitsOf(position).map(() => translate('shuttle_bus')),
        ),
      }}
      moduleProps={{ AirportShuttleServiceContent: module }}
      noFooter={noFooter}
      footerTab={{
        titleFooter: serviceTitle(item),
        imgLogo: item.uri,
        price: price ? format(price) : undefined,
        // Whoever has a bus and presses one again gives it back.
        onPressConfirm: () => choice.confirm(choice.isPending && choice.confirmed.length ? [] : undefined),
      }}
    />
  );
}
