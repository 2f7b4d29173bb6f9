import { isEqual, mapValues } from 'es-toolkit';
import { omit } from 'es-toolkit/compat';
import { everywhere, type Fields, isRecord } from './members';

/** What a record may do without, by a member that it always has, and how that is written when it says nothing. */
const optional: Record<string, Fields> = {
  contactInformation: { hold: {}, cancellation: {}, lock: {}, agency: {} },
  baseAmount: { discountAmount: 0, taxAmount: 0 },
  passengerTypeCode: { advancePassengerInformation: {} },
  personalContactInformation: {
    middleName: '',
    nationCountry: {},
    loyaltyProgram: {},
    passport: {},
    reference1: '',
  },
  country: { province: {} },
  reservationJourney: { seatSelection: {}, ancillaryPurchases: [] },
  itinerary: { refunds: { totalAmount: 0 } },
  userLogonName: { loyaltyAccount: {} },
};

/** What an airline may leave unsaid because it is known from elsewhere, by the list that it stands in or beside. */
const repeated: Record<string, string[]> = {
  ancillaryPurchases: ['requirementLocation', 'ancillaryCharges'],
  availableDates: ['baseFares', 'cacheTimestamp'],
  fareCharges: ['fareClass.description'],
};

/** Even an empty one says something here: that there is insurance, and that a payment is still to be made. */
const telling = new Set(['insurancePolicies', 'key']);

const saysNothing = (value: unknown, empty: unknown = []) =>
  value === undefined || value === null || value === '' || isEqual(value, empty);

/** What has nothing to say is left out, or written as `null`, or as an empty one of its kind. */
export function withNothing(answer: unknown, form: 'absent' | 'null' | 'empty'): unknown {
  const written = (empty: unknown) => ({ absent: undefined, null: null, empty })[form];
  return everywhere(answer, (value, name) => {
    if (telling.has(name)) return value;
    if (!isRecord(value)) return saysNothing(value) ? written(value) : value;
    const about = <T>(table: Record<string, T>): T[] =>
      Object.keys(table).flatMap((mark) =>
        mark in value || mark === name ? (table[mark] ?? []) : [],
      ) as T[];
    const empties: Fields = Object.assign({}, ...about(optional));
    return omit(
      {
        ...value,
        ...mapValues(empties, (empty, member) =>
          saysNothing(value[member], empty) ? written(empty) : value[member],
        ),
      },
      about(repeated).flat(),
    );
  });
}
