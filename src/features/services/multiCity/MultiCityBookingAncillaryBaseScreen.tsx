/*
 * Shows the page on which one service is chosen for the flights of a multi-city trip. The route's
 * parameters say which service, flow and passengers it is about, and the service's key picks one
 * of three choosers. All of them get the same props. The two defined here pass these through
 * useFlightItems, which supplies the flight tabs, the footer and the offer, and then hand the
 * result to MainPageService as the props of a single module.
 */
import { App } from '@/core/airline/app';
import { TYPE_CALL, type TypeCall } from '@/core/constants/enums';
import { NavigationService, type ScreenProps } from '@/core/navigation/navigation';
import { toPascalCase } from '@/core/text';
import { rawTranslate, translate } from '@/core/texts/translation';
import { includedItems, type ServicePassenger } from '@/features/common/services/serviceRow';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';
import { HeaderBottomSheet } from '@/ui/sheets/HeaderBottomSheet';
import { MainPageService } from '../frame/MainPageService';
import type { BaseAncillariesProps } from '../items/BaseAncillaries';
import type { MealsModuleProps } from '../items/MealsModule';
import type { ChooserProps } from './chooser';
import { MultiCityBookingSeatChooser } from './MultiCityBookingSeatChooser';
import type { MultiCityServiceRow } from './serviceRows';
import { useServicedTrip } from './tripFlights';
import { useFlightItems } from './useFlightItems';

export interface MultiCityServiceScreenParams {
  item: MultiCityServiceRow;
  /**
   * False or a missing value stands for the booking flow.
   */
  typeCall?: TypeCall | false;
  /** The translation key of the page's title. */
  headerTitle?: string;
  /** The passengers of a reservation who can still choose. */
  passengers?: readonly ServicePassenger[];
  /** The position of the flight with which the service begins. */
  firstFlight?: number;
}

/**
 * Returns the component itself, not an element. The choosers are declared at module level, so a
 * key yields the same component at each drawing and the chooser keeps its state.
 */
function chooserOf(key: string) {
  if (key === App.keyCardService.CardSeat) return MultiCityBookingSeatChooser;
  // Whatever is neither seat nor meal ends up with the general chooser, including services added
  // later.
  return key === App.keyCardService.Meal ? MultiCityBookingMealChooser : MultiCityBookingBaseAncillaryChooser;
}

/** The page of one service for all flights of a trip. */
export function MultiCityBookingAncillaryBaseScreen({
  route,
  navigation,
}: ScreenProps<'MultiCityBookingAncillaryBaseScreen'>) {
  const { item, typeCall, headerTitle, passengers, firstFlight } = route.params;
  // The position counts from zero. It is undefined when the traveller simply pressed a service in
  // the list.
  const trip = { ...useServicedTrip(passengers), firstFlight };
  const format = useAppSelector(({ main }) => main.formatMoney?.func) ?? String;
  const close = () => NavigationService.goBack(navigation);
  const Chooser = chooserOf(item.key);
  // The flow is filled in with || rather than ??, because typeCall may be false, which ?? would
  // let through.
  const chooser: ChooserProps = {
    item,
    trip,
    flow: typeCall || TYPE_CALL.MULTI_CITY_BOOKING,
    navigation,
    format,
    close,
  };
  return (
    <Background>
      <HeaderBottomSheet
        title={headerTitle ? translate(headerTitle) : rawTranslate('choose_ancillary_service_title')}
        hasCloseButton
        marginTopIOS
        onPress={close}
      />
      <Chooser {...chooser} />
    </Background>
  );
}

/** The chooser of dishes for everybody on each of many flights. */
function MultiCityBookingMealChooser(props: ChooserProps) {
  const { item, flow, navigation } = props;
  const { flightTabs, footer, turn, offer, chooser } = useFlightItems(props);
  // The shared props come first, so the fields named after them win. A flight without an offer for
  // the service gets an empty menu.
  const menu: MealsModuleProps = {
    ...chooser,
    turn,
    dishes: offer?.categories[item.key] ?? [],
    included: includedItems(offer, item.key),
    isPremora: false,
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

/** The chooser of bags, priority, pets: of whatever is simply taken or counted, for each of many flights. */
function MultiCityBookingBaseAncillaryChooser(props: ChooserProps) {
  const { item, flow, navigation } = props;
  const { flightTabs, footer, offer, isHeld, refuse, chooser } = useFlightItems(props);
  // Refusing is possible while the reservation holds none of the service, or where downgrading is
  // enabled. Otherwise onRefuse is left undefined.
  const isRefusable = App.featureMMBAllowsDowngrading.enabled || !isHeld;
  const items: BaseAncillariesProps = {
    ...chooser,
    category: item.key,
    offer,
    onRefuse: isRefusable ? refuse : undefined,
  };
  // The page name is put together from the service's key and the flow, so changing either leads to
  // another page name.
  return (
    <MainPageService
      pageName={`Ancillary${toPascalCase(item.key)}${flow}`}
      navigation={navigation}
      flightTabs={flightTabs}
      moduleProps={{ MultiCityBookingBaseAncillaries: items }}
      footerTab={footer}
    />
  );
}
