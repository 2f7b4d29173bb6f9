/*
 * Lets each passenger order dishes per flight, passing the offer and the chosen units from
 * `useItemChoice` to the menu module. Each change goes through the local `choose`, which notes
 * whether dishes were added or taken off before it passes the units on. Those notes decide later,
 * through `offersCopy`, whether the order may be offered for the way back too.
 */
import { useRef } from 'react';
import { pageOf } from '@/core/constants/pages';
import { translate } from '@/core/texts/translation';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { serviceTitle } from '@/features/common/services/serviceDefinitions';
import { includedItems } from '@/features/common/services/serviceRow';
import type { AncillaryChoice } from '@/state/service/types';
import { MainPageService } from '../frame/MainPageService';
import { countByName, priceOfUnits } from './itemTexts';
import type { MealsModuleProps } from './MealsModule';
import { useItemChoice } from './useItemChoice';

/** The card of dishes for everybody, flight by flight. */
export function CardDish(card: ServiceCardProps) {
  const { item, passengers, typeCall, navigation, noFooter, format } = card;
  // A ref, because noting an edit needs no new render and `offersCopy` has to read the latest
  // notes when it is called. Both flags stay set once raised, for as long as the card is mounted.
  const edits = useRef({ add: false, remove: false });
  // With nothing ordered for the way back, the copy is offered. Otherwise it takes edits that only
  // added: going from 2 dishes to 3 allows it, going on from 3 to 2 rules it out.
  const choice = useItemChoice(card, {
    // Whoever has ordered for the way back and takes dishes off again means the one flight only.
    offersCopy: ({ return: forReturn }) => !forReturn.length || (edits.current.add && !edits.current.remove),
  });
  if (!choice.hasOffers) return null;

  const { chosen, offer, walk } = choice;
  // The two flights can have different fares, so `isPremora` is read anew for the trip being
  // shown.
  const fare = walk.step.trip === 'departure' ? item.departureFlightFare : item.arrivalFlightFare;
  const price = priceOfUnits(chosen.units);

  function choose(units: AncillaryChoice[]) {
    // Compares lengths only, so swapping one dish for another counts as a removal and also
    // prevents the copy over an existing return order.
    edits.current[units.length > chosen.units.length ? 'add' : 'remove'] = true;
    choice.choose(units);
  }

  // `turn` reads "departure 0" for the first passenger on the way out; it changes with the trip or
  // passenger, which lets the menu tell one turn from the next.
  const menu: MealsModuleProps = {
    turn: `${walk.step.trip} ${walk.step.passenger}`,
    dishes: offer?.categories[item.key] ?? [],
    included: includedItems(offer, item.key),
    isPremora: fare.isPremora === true,
    editedJourneyKey: choice.editedJourneyKey,
    chosen,
    createUnit: choice.createUnit,
    choose,
    format,
  };

  return (
    <MainPageService
      pageName={pageOf('CardDish', typeCall)}
      navigation={navigation}
      tabService={{
        ...choice.tabService,
        extraData: passengers.map((_, position) =>
          countByName(choice.unitsOf(position)).map(({ name, place, count }) => `${name}${place} x ${count}`),
        ),
      }}
      moduleProps={{ MealListBookingSystem: menu }}
      noFooter={noFooter}
      footerTab={{
        titleFooter: serviceTitle(item),
        imgLogo: item.uri,
        price: price ? format(price) : undefined,
        titleBtn: chosen.units.length || choice.confirmed.length ? undefined : translate('no_thanks'),
        onPressConfirm: () => choice.confirm(),
      }}
    />
  );
}
