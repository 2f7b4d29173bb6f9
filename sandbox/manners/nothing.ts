import { isEqual, mapValues } from 'es-toolkit';
import { omit } from 'es-toolkit/compat';
import { everywhere, type Fields, isOthers, isRecord } from './members';

/** Members that a record may do without, with their empty values; found by another member, which the record always has. */
const optional: Record<string, Fields> = {
  baseAmount: { discountAmount: 0, taxAmount: 0 },
  cancellationToken: { hasRestrictedBookingStatus: false },
  contactInformation: { hold: {}, cancellation: {}, lock: {}, agency: {} },
  country: { province: {} },
  fareCharges: { cheapestFareOption: false, promoCodeApplied: false },
  isSystemModule: { minAppVersion: '', maxAppVersion: '', sampleImageUrl: '' },
  itinerary: { refunds: { totalAmount: 0 } },
  passengerTypeCode: { advancePassengerInformation: {}, infants: [] },
  personalContactInformation: {
    middleName: '',
    nationCountry: {},
    loyaltyProgram: {},
    passport: {},
    reference1: '',
  },
  read: { scheduledTime: '', bigPictureUrl: '' },
  reservationJourney: { seatSelection: {}, ancillaryPurchases: [] },
  selectionValidity: { seatQualifiers: {} },
  userLogonName: { loyaltyAccount: {} },
};

/** Members that an airline needn't send, by the name under which their record stands, if it has one. */
const unsaid: Record<string, string[]> = {
  '': ['userLogonName'],
  ancillaryPurchases: [
    'purchaseKey',
    'requirementLocation',
    'ancillaryCharges',
    'ancillaryItem.description',
    'ancillaryItem.purchaseConditions',
    'ancillaryItem.ancillaryOptionType',
  ],
  data: ['baseFares', 'cacheTimestamp'],
  fareOptions: ['fareClass.description'],
  journeys: ['index', 'reservationStatus.confirmed'],
  legs: ['flight.flightNumber', 'flight.aircraftModel'],
  seatSelections: ['seatCharges'],
};

/** Members that say something also when empty: that there is insurance, and that a payment is still to be made. */
const telling = new Set(['insurancePolicies', 'key']);

const isNothing = (value: unknown) =>
  value === undefined ||
  value === null ||
  value === '' ||
  (typeof value === 'object' && Object.keys(value).length === 0);

/** Leaves out members that have nothing to say, or writes them as `null`, an empty text, or an empty value of their kind. */
export function withNothing(answer: unknown, form: 'absent' | 'null' | 'empty' | 'text'): unknown {
  const written = (empty: unknown) => ({ absent: undefined, null: null, empty, text: '' })[form];
  const retold = (value: unknown, name: string) => {
    if (telling.has(name)) return value === null && form === 'text' ? '' : value;
    if (isNothing(value)) return written(value);
    if (!isRecord(value)) return value;
    const empties: Fields = Object.assign({}, ...Object.keys(value).map((member) => optional[member]));
    const told = mapValues(empties, (empty, member) =>
      isNothing(value[member]) || isEqual(value[member], empty) ? written(empty) : value[member],
    );
    return omit({ ...value, ...told }, unsaid[name] ?? []);
  };
  // Unlike with other manners, travellers' profiles are rewritten, too: the backend writes their empty parts in the same way.
  return everywhere(answer, retold, '', isOthers);
}
