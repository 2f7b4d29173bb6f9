/*
 * Connects the choice state of `useItemChoice` with the page that `MainPageService` draws. The
 * hook supplies the shown trip's offer, the units of the passenger whose turn it is and the
 * callbacks; the page's modules call `choose` or `refuse`, and the footer's button calls
 * `confirm`. Tab labels, footer text and price all derive from the same `chosen.units`, so they
 * can't drift apart.
 */
import { App } from '@/core/airline/app';
import type { BaseAncillaryImage } from '@/core/airline/parameters';
import { Fonts } from '@/core/theme/fonts';
import { percentOfWidth } from '@/core/theme/screen';
import type { ServiceCardProps } from '@/features/common/services/serviceCard';
import { serviceTitle } from '@/features/common/services/serviceDefinitions';
import { getXNumber } from '@/state/service/choiceTexts';
import { MainPageService } from '../frame/MainPageService';
import { ChosenItemLabel } from './ChosenItemLabel';
import { countByName, itemName, priceOfUnits } from './itemTexts';
import type { LuggagesModuleProps } from './LuggagesModule';
import { useItemChoice } from './useItemChoice';

/** How the shuttle's page sets the words of the editors. */
const shuttleText = { fontFamily: Fonts.KoHo_Italic, marginHorizontal: percentOfWidth(2) };

/** The card of baggage, priority, the shuttle, pets: of every service whose items are simply taken or counted. */
export function CardBaseAncillary(card: ServiceCardProps) {
  const { item, pageName, typeCall, navigation, noFooter, format, departureFlight, arrivalFlight } = card;
  const choice = useItemChoice(card);
  // Has to stay below `useItemChoice`: React needs the same hooks in each render, also when
  // nothing is drawn.
  if (!choice.hasOffers) return null;

  // While `isPending` holds, the footer keeps the service's title even if there are units.
  const { chosen, isPending, walk } = choice;
  // Equal units are merged into one entry with a count. The labels use name plus place as their
  // React key, so each such pair may occur only once.
  const items = countByName(chosen.units);
  const price = priceOfUnits(chosen.units);
  // A passenger who already holds units can refuse only where downgrading is enabled. Otherwise
  // `onRefuse` is left undefined and the module shows no refusal box.
  const isRefusable = App.featureMMBAllowsDowngrading.enabled || !choice.isHeld;

  // Follows the walk, so the fare identifier below changes with the trip. It is undefined if that
  // flight is missing.
  const flight = walk.step.trip === 'departure' ? departureFlight : arrivalFlight;
  // One object serves four module names below, so whichever of them the page contains works on the
  // same choice.
  const module: LuggagesModuleProps = {
    category: item.key,
    offer: choice.offer,
    chosen,
    createUnit: choice.createUnit,
    choose: choice.choose,
    confirmed: choice.confirmed,
    fareIdentifier: flight?.fareOption.fareType.identifier,
    onRefuse: isRefusable ? choice.refuse : undefined,
    format,
  };
  // The cast only satisfies the type checker; a key without an image gives an undefined banner.
  const customBanner = App.baseAncillaryItemImages[item.customBannerKey as BaseAncillaryImage];

  return (
    <MainPageService
      pageName={`${pageName}${typeCall || 'Booking'}`}
      navigation={navigation}
      tabService={{
        ...choice.tabService,
        extraData: {
          [walk.step.passenger]: items.map((same) => (
            <ChosenItemLabel key={same.name + same.place} service={item.key} {...same} />
          )),
        },
      }}
      moduleProps={{
        BaseAncillarySystem: module,
        ChooseLuggageSystem: module,
        CheckInPriorityContentSystem: module,
        LuggagesModule: module,
        AirportShuttleText: shuttleText,
        BannerImage: { customBanner },
      }}
      noFooter={noFooter}
      footerTab={{
        titleFooter:
          isPending || !items.length
            ? serviceTitle(item)
            : items.map((same) => itemName(same) + same.place + getXNumber(same.count)).join('\n'),
        imgLogo: item.uri,
        price: price ? format(price) : undefined,
        // Wrapped so that the press event doesn't arrive as an argument: `confirm` can be given a
        // list of units to store instead of the current ones.
        onPressConfirm: () => choice.confirm(),
      }}
    />
  );
}
