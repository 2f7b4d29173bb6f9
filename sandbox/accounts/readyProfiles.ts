/** A traveller's usual trip, kept as the app writes it. */
export interface PreferenceProfile {
  id: string;
  /**
   * The profile function sets this to false, and readyProfiles overrides it for the morning
   * profile, so there is exactly one default.
   */
  isDefault: boolean;
  /**
   * Everything else is unknown to the compiler, so code that reads a detail has to check or cast
   * it first.
   */
  [detail: string]: unknown;
}

/**
 * The keys are the only values that a route accepts, so a route to an airport that isn't listed
 * here doesn't compile.
 */
const airports = {
  DAD: { code: 'DAD', airportName: 'Da Nang' },
  HAN: { code: 'HAN', airportName: 'Hanoi' },
  SGN: { code: 'SGN', airportName: 'Ho Chi Minh City' },
};

/**
 * What differs between the profiles; the rest is the same for all of them and is filled in by the
 * profile function.
 */
interface Wish {
  firstName: string;
  route: [from: keyof typeof airports, to: keyof typeof airports];
  /** Earliest and latest departure. */
  hours: [start: string, end: string];
  /**
   * Left out, it becomes null in the profile.
   */
  seat?: string;
  /** Category and key. */
  extras?: [category: string, key: string][];
  /**
   * Left out, it becomes an empty list of service requests.
   */
  assistance?: { key: string; code: string };
}

/**
 * Turns the short form into the nested one. The pair Baggage and bag-20, for example, becomes an
 * ancillary with Baggage as its category identifier and bag-20 as its item key; without extras the
 * list is empty.
 */
const profile = (
  id: string,
  { firstName, route: [from, to], hours: [start, end], seat, extras = [], assistance }: Wish,
): PreferenceProfile => ({
  id,
  isDefault: false,
  passengerProfile: {
    title: firstName === 'Minh' ? 'Mr' : 'Ms',
    firstName,
    lastName: 'Tran',
    gender: firstName === 'Minh' ? 'Male' : 'Female',
    birthDate: '12/04/1990',
    address: {
      address1: '12 Bach Dang',
      city: 'Hai Chau',
      postalCode: '550000',
      location: { country: { code: 'VNM', name: 'Vietnam' } },
    },
    personalContactInformation: {
      phoneNumber: '0905550123',
      email: `${firstName.toLowerCase()}@marenne.example`,
    },
  },
  passport: { number: '' },
  weight: {},
  destination: { departureAirport: airports[from], arrivalAirport: airports[to] },
  travelOptionsTimeRange: { start, end },
  seat: seat ? { parameterKey: seat } : null,
  ancillaries: extras.map(([ancillaryCategoryIdentifier, ancillaryItemKey]) => ({
    ancillaryCategoryIdentifier,
    ancillaryItemKey,
  })),
  serviceRequests: assistance ? [{ serviceRequest: assistance }] : [],
});

/** Four profiles: one that can be met whole, one with wishes that can't, one for hours without a flight, and another route. */
export const readyProfiles = (): PreferenceProfile[] => [
  {
    ...profile('morning', {
      firstName: 'Lan',
      route: ['DAD', 'SGN'],
      hours: ['06:00', '11:00'],
      seat: 'front',
      extras: [['Baggage', 'bag-20']],
    }),
    isDefault: true,
  },
  profile('wishful', {
    firstName: 'Minh',
    route: ['DAD', 'SGN'],
    hours: ['13:00', '18:00'],
    seat: 'premium',
    extras: [
      ['Baggage', 'bag-30'],
      ['Sports Equipment', 'skis'],
    ],
  }),
  profile('night', { firstName: 'Hoa', route: ['DAD', 'SGN'], hours: ['01:00', '04:00'], seat: 'rear' }),
  profile('capital', {
    firstName: 'Mai',
    route: ['DAD', 'HAN'],
    hours: ['17:00', '21:00'],
    seat: 'middle',
    assistance: { key: 'ssr-wchr', code: 'WCHR' },
  }),
];
