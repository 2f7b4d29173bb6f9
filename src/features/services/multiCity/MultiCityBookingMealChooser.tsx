/*
 * Hands the dishes offered on the shown flight to a content page, with choices, tabs and footer
 * all taken from one useFlightItems call.
 */
import { includedItems } from '@/features/common/services/serviceRow';
import { MainPageService } from '../frame/MainPageService';
import type { MealsModuleProps } from '../items/MealsModule';
import type { ChooserProps } from './chooser';
import { useFlightItems } from './useFlightItems';

/** Dishes for everybody on each of many flights. */
export function MultiCityBookingMealChooser(props: ChooserProps) {
  const { item, flow, navigation, format } = props;
  const { flightTabs, footer, turn, offer, chooser } = useFlightItems(props);
  // Until an offer for the shown flight is found, the list of dishes is empty. The turn changes
  // with both flight and passenger.
  const menu: MealsModuleProps = {
    ...chooser,
    turn,
    dishes: offer?.categories[item.key] ?? [],
    included: includedItems(offer, item.key),
    isPremora: false,
    format,
  };
  return (
    <MainPageService
      pageName={`ChooseMeal${flow}`}
      navigation={navigation}
      flightTabs={flightTabs}
      moduleProps={{ MultiCityBookingMeals: menu }}
      footerTab={footer}
    />
  );
}
