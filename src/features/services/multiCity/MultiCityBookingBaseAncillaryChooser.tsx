/*
 * Puts the choices that useFlightItems keeps for the current turn into the props of a content
 * page, and adds the tabs and the footer from the same hook, so that all three follow one step.
 */
import { App } from '@/app/core/constants/app';
import { toPascalCase } from '@/app/core/text';
import { MainPageService } from '../frame/MainPageService';
import type { BaseAncillariesProps } from '../items/BaseAncillaries';
import type { ChooserProps } from './chooser';
import { useFlightItems } from './useFlightItems';

/** Bags, priority, pets: whatever is simply taken or counted, for each of many flights. */
export function MultiCityBookingBaseAncillaryChooser(props: ChooserProps) {
  const { item, flow, navigation, format } = props;
  const { flightTabs, footer, offer, isHeld, refuse, chooser } = useFlightItems(props);
  // What is held counts for the service as a whole: one held unit of anybody on the trip is enough
  // to take the refusal away while downgrading is off.
  const isRefusable = App.featureMMBAllowsDowngrading.enabled || !isHeld;
  const items: BaseAncillariesProps = {
    ...chooser,
    category: item.key,
    offer,
    onRefuse: isRefusable ? refuse : undefined,
    format,
  };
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
