import { App } from '@/core/airline/app';
import { checkInSteps, ociMoreAncillariesStepTitle } from '@/core/airline/checkInSteps';
import { configured, replacements } from '@/core/airline/configured';
import type { RemoteParameters } from '@/core/airline/parameters';
import { setCardTypes, setPaymentMethods } from '@/core/airline/paymentMethods';
import { setAncillaryServicesDefinition } from '@/core/airline/serviceDefinitions';
import { socialLogin } from '@/core/airline/signIn';
import { tickedClass } from '@/core/airline/ticketClasses';
import { getParam } from '@/core/facade';
import { setAt } from '@/core/paths';
import { anyNumber } from '@/core/shapes';
import { Colors } from '@/core/theme/colors';
import { getFlightTypes, setFlightTypes } from '@/core/trips';
import { imageCache } from '@/platform/imageCache/imageCache';
import { networkInspector } from '@/platform/networkInspector/networkInspector';
import { support } from '@/platform/support/support';
import { applySeatLegends } from './seatLegends';

const MULTI_CITY = 2;

const LONGEST_IN_SECONDS = 60;

/** A pause in milliseconds. Some editors write seconds: no picture is seen in so few milliseconds. */
function milliseconds(pause: number | undefined): number | undefined {
  if (!pause || pause < 0) return undefined;
  return pause <= LONGEST_IN_SECONDS ? pause * 1000 : pause;
}

type Key = keyof RemoteParameters;

const wholeNumbers = {
  maxTotalPassengers: 'maxTotalPassengers',
  configs_calendar_displayed_months_range: 'calendarDisplayedMonthsRange',
} as const;

/** The logo's width: a percentage stays a text, a number of points becomes a whole one, anything else is ignored. */
function readLogoWidth(value: string): typeof App.headerLogoWidth | undefined {
  if (/^\d+(\.\d+)?%$/.test(value)) return value as `${number}%`;
  const points = anyNumber(value);
  return points === undefined ? undefined : Math.trunc(points);
}

/** What each of these parameters changes beyond its own member of `App`. */
const appliers: { [K in Key]?: (value: NonNullable<RemoteParameters[K]>) => void } = {
  general_ticket_class_list: (classes) => {
    const offered = classes.filter(({ enabled }) => enabled);
    tickedClass.splice(
      0,
      tickedClass.length,
      ...offered.map(({ param_key_link_detail: keyParam, ...fare }) => ({ ...fare, keyParam })),
    );
  },
  configs_payment_methods: setPaymentMethods,
  configs_payment_method_identifiers_card_brands_mapping: setCardTypes,
  feature_authentication_biometrics: ({ enabled }) => {
    if (enabled) App.biometricsAuthEnabled = true;
  },
  ancillary_services_definition: (definitions) => {
    setAncillaryServicesDefinition(definitions);
    const meal = definitions.find(({ displayType }) => displayType === 'meal');
    if (!meal) return;
    App.keyCardService.Meal = meal.key;
    App.keyNameAncillary.Meal = meal.key;
  },
  configs_seat_cell_text_color: (colors) => {
    for (const [path, color] of Object.entries(colors)) setAt(Colors.seatCellTextColor, path, color);
  },
  icon_luggage: ({ basicLuggage, overLuggage }) => {
    if (basicLuggage) App.luggageImages.basicLuggage = { uri: basicLuggage };
    if (overLuggage) App.luggageImages.overLuggage = { uri: overLuggage };
  },
  base_ancillary_item_images: (images) => {
    for (const [name, uri] of Object.entries(images)) {
      if (uri) App.baseAncillaryItemImages[name as keyof typeof images] = { uri };
    }
  },
  payment_method_identifiers: ({ PayOnHold, Voucher }) => {
    App.keyPayOnHold = PayOnHold || App.keyPayOnHold;
    App.keyVoucher = Voucher || App.keyVoucher;
  },
  layout_header_logo_width: (value) => {
    App.headerLogoWidth = readLogoWidth(value) || App.headerLogoWidth;
  },
  feature_home_slider_autorun: ({ enabled, interval }) => {
    App.homeBannerSlider = {
      enabled,
      interval: milliseconds(interval) ?? App.homeBannerSlider.interval,
    };
  },
  feature_homescreen_launch_popup: ({ enabled, image }) => {
    if (enabled && image) imageCache.prefetch(image);
  },
  configs_available_cabin_classes: (codes) => {
    App.CabinClass = codes.join();
  },
  feature_serverless: ({ enabled }) => {
    App.serverlessEnabled = enabled;
  },
  feature_zendesk: ({ enabled, android, ios }) => {
    if (enabled) support.start({ android: android?.channelKey, ios: ios?.channelKey });
  },
  feature_unaccompanied_minors: (rule) => {
    if (rule.enabled) App.featureUnaccompaniedMinors = rule;
  },
  feature_authentication: (settings) => {
    if (!settings.enabled) return;
    const { email, ffid } = configured.featureAuthentication.configs ?? {};
    const { configs } = settings;
    App.featureAuthentication = settings.authenticationMode
      ? {
          ...settings,
          configs: { email: { ...email, ...configs?.email }, ffid: { ...ffid, ...configs?.ffid } },
        }
      : { ...App.featureAuthentication, enabled: true };
  },
  configs_debugger: ({ networkLogger }) => {
    if (networkLogger?.enabled && networkLogger.customizedOptions?.enabled) networkInspector.start();
  },
};

function apply<K extends Key>(key: K): void {
  const value = getParam(key);
  if (value) appliers[key]?.(value);
}

function removeWhere<Item>(list: Item[], isGone: (item: Item) => boolean): void {
  list.splice(0, list.length, ...list.filter((item) => !isGone(item)));
}

/** Removes what a missing parameter switches off, for the rest of the run. */
function removeWhatIsNotOffered(): void {
  const socials = getParam('feature_authentication_socials');
  removeWhere(socialLogin, ({ key }) => !socials?.enabled || !socials.providers?.[key]?.enabled);
  if (!getParam('feature_multi_city_booking')?.enabled) {
    setFlightTypes(getFlightTypes().filter(({ value }) => value !== MULTI_CITY));
  }
  if (!App.featureOCIBuyAncillaries.enabled) {
    removeWhere(checkInSteps, ({ translate }) => translate === ociMoreAncillariesStepTitle);
  }
}

/**
 * Copies the remote parameters into `App` and the tables beside it, which hold a value of the app's own until then. A parameter that
 * is missing leaves the earlier value, never the default. Parameters without such a value are read by `getParam` where they are
 * needed.
 */
export function applyParameters(): void {
  for (const [key, member] of Object.entries(replacements)) {
    const value = getParam(key as Key);
    if (value) Object.assign(App, { [member]: value });
  }
  for (const [key, member] of Object.entries(wholeNumbers)) {
    const value = getParam(key as keyof typeof wholeNumbers);
    if (value) App[member as 'maxTotalPassengers'] = Math.trunc(value);
  }
  for (const key of Object.keys(appliers)) apply(key as Key);
  applySeatLegends();
  removeWhatIsNotOffered();
}
