import { groupBy } from 'es-toolkit';
import { extras } from '../services/extras';
import { exitRows } from '../services/seats';

const name = { enabled: true, inputType: 'text', required: true, validationRegex: "/^[a-zA-Z ,.'-]+$/i" };
const time = { enabled: true, inputType: 'timePicker', required: true };

/** By the paths under which a profile keeps its values. */
const form = {
  passengerProfile: {
    enabled: true,
    sectionLabel: 'info_passenger',
    inputs: [
      { title: { enabled: true, inputType: 'title', required: true, placeHolder: 'title' } },
      {
        firstName: { ...name, placeHolder: 'first_name', autoCapitalize: 'words' },
        lastName: { ...name, placeHolder: 'surname', autoCapitalize: 'words' },
      },
      {
        birthDate: {
          enabled: true,
          inputType: 'dob',
          required: true,
          label: 'date_of_birth',
          calendarRestrictions: { max: { years: 12 } },
        },
      },
      {
        address: {
          enabled: true,
          inputs: [
            {
              location: {
                enabled: true,
                inputs: [
                  {
                    country: {
                      enabled: true,
                      inputType: 'countryPicker',
                      required: true,
                      placeHolder: 'nationality',
                    },
                  },
                ],
              },
            },
          ],
        },
      },
      {
        personalContactInformation: {
          enabled: true,
          inputs: [
            { email: { enabled: true, inputType: 'email', required: true, placeHolder: 'email' } },
            {
              phoneNumber: {
                enabled: true,
                inputType: 'phone-pad',
                required: true,
                placeHolder: 'phone_number',
                validationRegex: '/^(\\+\\d{1,4}|0)?\\d{9,11}$/',
              },
            },
          ],
        },
      },
    ],
  },
  destination: {
    enabled: true,
    inputType: 'cityPairPicker',
    required: true,
    sectionLabel: 'preference_trip',
    placeHolder: 'preferences_choose_destination',
    departureInputKey: 'departureAirport',
    arrivalInputKey: 'arrivalAirport',
  },
  travelOptionsTimeRange: {
    enabled: true,
    inputs: [
      { start: { ...time, label: 'preference_earliest' }, end: { ...time, label: 'preference_latest' } },
    ],
  },
  seat: {
    enabled: true,
    inputType: 'seatZoneSelector',
    placeHolder: 'preferences_seat_label',
    lookUpParameter: 'configs_seat_zones',
  },
  ancillaries: {
    enabled: true,
    inputType: 'ancillariesSelector',
    placeHolder: 'preference_extras',
    lookUpParameter: 'configs_preference_ancillaries',
  },
  serviceRequests: {
    enabled: true,
    inputType: 'serviceRequestsPicker',
    placeHolder: 'preference_assistance',
    lookUpParameter: 'configs_preference_service_requests',
  },
};

const textKey = (title: string) => title.toLowerCase().replaceAll(' ', '_');

/** What somebody always wants; a gift, a bus to one airport or what a fare includes isn't. */
const usualExtras = extras.filter(
  ({ category, dollars, airport }) => dollars > 0 && !airport && category !== 'Canopo',
);

export const preferenceParameters: Record<string, unknown> = {
  feature_user_preference_profiles: { enabled: true, formInputsDefinition: form },

  /** Rows in the order in which they are tried. Those of the first zone belong to a dearer cabin. */
  configs_seat_zones: [
    { key: 'premium', keyLanguage: 'seat_zone_premium', rows: [3, 4, 5, 6] },
    { key: 'front', keyLanguage: 'seat_zone_front', rows: [7, 8, 9, 10] },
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
