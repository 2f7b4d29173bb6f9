import { App } from '@/core/airline/app';
import { InputType } from '@/core/constants/inputType';
import { parseDate, parseDay } from '@/core/dates';
import type { CodedPlace } from '@/core/records/travellers';
import { trimUnicode } from '@/core/text';
import { activeRows, isRequired } from '@/forms/definition';
import { getInitTravelData } from '@/state/booking/passengerForms';
import { asChosen } from '@/state/booking/passengerRequest';
import { NO_DATE, toWireDate } from '@/state/booking/travelDocuments';
import type { PassengerFormData } from '@/state/booking/types';
import type { AdvancePassengerInfoUpdate } from '@/state/checkIn/types';
import type { ReservationPassengerView } from '@/state/myBooking/types';

/** Travel details that were given before. Some of their members have other names than in the form. */
type Stored = Partial<PassengerFormData> & {
  passengerKey?: string;
  nationCountry?: CodedPlace;
  dataKey?: string;
  timestamp?: string;
  firstName?: string;
  lastName?: string;
  birthDate?: string;
};

export type ApisForm = PassengerFormData & { passengerKey?: string };

type Names = Pick<ReservationPassengerView, 'name' | 'middleName' | 'surName'>;

/** Reservations write "FEMALE" where forms write "Female". */
const genderOf = (gender = '') =>
  App.genders.find(({ value }) => value.toLowerCase() === gender.toLowerCase())?.value ?? '';

/** Whether this passenger has to give a document. For others the form begins without one: it would have to be filled in. */
const needsDocument = (type: string, isFirst: boolean) =>
  activeRows(App.formInputDefinition.checkInAdvancePassengerInformation?.[type], isFirst)
    .flat()
    .some(({ field }) => field.inputType === InputType.TravelDocuments && isRequired(field, isFirst));

const asInForms = (day?: string) => parseDay(day)?.format(App.defaultDateFormat) ?? null;

/** A stored date, or `null` for the day that stands for "no date" in requests and so comes back in their answers. */
const ifGiven = (date: string | null) => (toWireDate(date) === NO_DATE ? null : date);

/** What a passenger's form begins with: the travel details given before, else what the booking knows. */
export function toApisFormData(passenger: ReservationPassengerView, position: number): PassengerFormData {
  const { key, passengerKey, reservationProfile } = passenger;
  const stored: Stored = passenger.advancePassengerInformation ?? {};
  const { dataKey, timestamp, knownPassengerNumber, redressNumber, residentCountry } = stored;
  const surName = stored.lastName ?? stored.surName ?? passenger.surName;
  const name = stored.firstName ?? stored.name ?? passenger.name;
  const middleName = stored.middleName ?? passenger.middleName;
  // In the booking itself that day can be a real birthday.
  const birthday =
    ifGiven(asInForms(stored.birthDate)) ??
    ifGiven(asInForms(stored.birthday ?? '')) ??
    asInForms(passenger.birthday);
  const nationCountry = stored.nationCountry ?? reservationProfile.nationCountry;
  const newDocument = {
    ...getInitTravelData(),
    firstName: name,
    middleName,
    lastName: surName,
    birthDate: birthday,
    nationCountry: nationCountry ?? null,
  };
  const form: Partial<PassengerFormData> & Stored = {
    key,
    category: App.passengerTypeCodes.find((type) => type.key === key)?.category,
    passengerKey,
    dataKey,
    timestamp,
    title: stored.title ?? passenger.title ?? '',
    gender: genderOf(stored.gender ?? passenger.gender),
    surName,
    name,
    middleName,
    birthday,
    knownPassengerNumber,
    redressNumber,
    nationCountry,
    residentCountry,
    destinationAddress: stored.destinationAddress,
    documents: stored.documents?.length
      ? stored.documents.map((document) => ({
          ...document,
          birthDate: ifGiven(document.birthDate) ?? birthday,
          expiryDate: ifGiven(document.expiryDate),
        }))
      : needsDocument(key, position === 0)
        ? [newDocument]
        : [],
  };
  return form as PassengerFormData;
}

const plainName = (...names: (string | undefined)[]) =>
  trimUnicode(names.join(''))
    .toUpperCase()
    .replace(/[^\p{L}]/gu, '');

/** Whether the ticket has another name. Some tickets leave out middle names, or have them among the first names. */
export const isOtherName = (ticket: Names, typed: Names) =>
  plainName(ticket.name, ticket.surName) !== plainName(typed.name, typed.surName) &&
  plainName(ticket.name, ticket.middleName, ticket.surName) !==
    plainName(typed.name, typed.middleName, typed.surName);

/** The entries as the reservation system keeps them, in the order of the passengers who check in. */
export const toApisUpdate = (
  passengers: readonly { passengerKey: string }[],
  entries: readonly ApisForm[],
): AdvancePassengerInfoUpdate['data'] =>
  passengers.flatMap(({ passengerKey }) =>
    entries
      .filter((entry) => entry.passengerKey === passengerKey)
      .map((entry) => ({
        ...asChosen(entry),
        passengerKey,
        birthday: parseDate(entry.birthday, App.defaultDateFormat)?.format(App.yearMonthDateFormat),
      })),
  );
