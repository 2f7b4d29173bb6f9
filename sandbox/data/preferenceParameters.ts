/*
 * Describes the form for a travel profile and supplies the choices it offers. Small helpers build
 * the form as nested plain objects, and its selectors name the parameters that hold their choices,
 * which are exported next to the form. The extras on offer are derived from the catalogue of
 * services, filtered and grouped by category. Everything is computed once, as the module loads, so
 * the helpers have to stand above the form that calls them.
 */
import { groupBy } from 'es-toolkit';
import { extras } from '../services/extras';
import { exitRows } from '../services/seats';

/**
 * The extra settings are spread last, so a field can override the defaults, for instance with
 * required: false.
 */
const input = (inputType: string, more: object) => ({ enabled: true, inputType, required: true, ...more });
/**
 * Takes one object per field, each with a single key, so that the fields form a list with a fixed
 * order.
 */
const group = (...inputs: object[]) => ({ enabled: true, inputs });
/**
 * The last argument must be the exact key of a parameter exported below, such as
 * 'configs_seat_zones'. Unlike an input, a choice isn't marked as required.
 */
const choice = (inputType: string, placeHolder: string, lookUpParameter: string) => ({
  enabled: true,
  inputType,
  placeHolder,
  lookUpParameter,
});
/**
 * The pattern is a string with its slashes and flag, not a RegExp, since parameters are plain
 * data. It asks for at least one character and takes unaccented letters, spaces, commas, full
 * stops, apostrophes and hyphens.
 */
const name = { validationRegex: "/^[a-zA-Z ,.'-]+$/i", autoCapitalize: 'words' };

/** The form of a travel profile; its keys are the paths under which a profile keeps the values. */
const form = {
  passengerProfile: {
    sectionLabel: 'info_passenger',
    ...group(
      { title: input('title', { placeHolder: 'title' }) },
      { firstName: input('text', { ...name, placeHolder: 'first_name' }) },
      { lastName: input('text', { ...name, placeHolder: 'surname' }) },
      { birthDate: input('dob', { label: 'date_of_birth', calendarRestrictions: { max: { years: 12 } } }) },
      {
        address: group({
          location: group({ country: input('countryPicker', { placeHolder: 'nationality' }) }),
        }),
      },
      {
        personalContactInformation: group(
          { email: input('email', { placeHolder: 'email' }) },
          {
            phoneNumber: input('phone-pad', {
              placeHolder: 'phone_number',
              validationRegex: '/^(\\+\\d{1,4}|0)?\\d{9,11}$/',
            }),
          },
        ),
      },
    ),
  },
  destination: input('cityPairPicker', {
    sectionLabel: 'preference_trip',
    placeHolder: 'preferences_choose_destination',
    departureInputKey: 'departureAirport',
    arrivalInputKey: 'arrivalAirport',
  }),
  travelOptionsTimeRange: group(
    { start: input('timePicker', { label: 'preference_earliest' }) },
    { end: input('timePicker', { label: 'preference_latest' }) },
  ),
  seat: choice('seatZoneSelector', 'preferences_seat_label', 'configs_seat_zones'),
  ancillaries: choice('ancillariesSelector', 'preference_extras', 'configs_preference_ancillaries'),
  serviceRequests: choice(
    'serviceRequestsPicker',
    'preference_assistance',
    'configs_preference_service_requests',
  ),
};

/**
 * Turns a title into a translation key: 'Pet in Cabin' becomes 'pet_in_cabin'. A renamed extra or
 * category therefore needs a text under its new key.
 */
const textKey = (title: string) => title.toLowerCase().replaceAll(' ', '_');

/** Extras that somebody may want on every trip; a gift, the bus of one airport and what a fare includes aren't offered. */
const usualExtras = extras.filter(
  ({ category, dollars, airport }) => dollars > 0 && !airport && category !== 'Canopo',
);

/**
 * Grouping keeps the extras in catalogue order within their category, and a category whose extras
 * were all filtered out gets no entry. The exit rows are imported, so that this zone agrees with
 * the seats.
 */
export const preferenceParameters: Record<string, unknown> = {
  feature_user_preference_profiles: { enabled: true, formInputsDefinition: form },

  /** Zones of seats, with their rows in the order in which they are tried: a dear one last. The first zone belongs to a dearer cabin. */
  configs_seat_zones: [
    { key: 'premium', keyLanguage: 'seat_zone_premium', rows: [3, 4, 5, 6] },
    { key: 'front', keyLanguage: 'seat_zone_front', rows: [8, 9, 10, 7] },
    { key: 'exit', keyLanguage: 'seat_zone_exit', rows: exitRows },
    { key: 'middle', keyLanguage: 'seat_zone_middle', rows: [16, 17, 18, 19, 20] },
    { key: 'rear', keyLanguage: 'seat_zone_rear', rows: [33, 32, 31, 30] },
  ],
  configs_preference_ancillaries: Object.fromEntries(
    Object.entries(groupBy(usualExtras, ({ category }) => category)).map(([category, items]) => [
      category,
      {
        name: `ancillary_item_card_title_${textKey(category)}`,
        items: items.map(({ key, name: title }) => ({ ancillaryItemKey: key, name: textKey(title) })),
      },
    ]),
  ),
  configs_preference_service_requests: ['WCHR', 'WCHS', 'WCHC', 'BLND', 'DEAF'],
};
