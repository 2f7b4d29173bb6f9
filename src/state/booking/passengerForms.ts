import { App } from '@/core/airline/app';
import { PassengerCategory } from '@/core/constants/enums';
import { InputType } from '@/core/constants/inputType';
import type { TravelDocument } from '@/core/records/travelDocuments';
import type { PassengerFormData, PaxCounts } from './types';

/** What the forms of all travellers start from. */
const initPassenger = {
  title: '',
  gender: '',
  name: '',
  surName: '',
  birthday: null,
  address: '',
  address2: '',
  email: '',
  phoneNumber: '',
  phoneNumberCode: '',
  mobileNumber: '',
  mobileNumberCode: '',
  codeMember: '',
  keyFollow: -1,
  followAdult: -1,
  mapInfo: false,
  documents: [],
} satisfies Partial<PassengerFormData>;

export const getInitTravelData = (): TravelDocument => ({
  travelDocumentType: { key: '', value: '', ...App.travelDocumentTypes[0] },
  firstName: '',
  middleName: '',
  lastName: '',
  birthDate: null,
  nationCountry: null,
  number: '',
  expiryDate: null,
  issuingCountry: null,
  issuingCity: '',
  issuingDate: null,
});

/** Whether a traveller's form begins with a document: a blank one wants to be filled in, so only where it is needed. */
function needsTravelDocument(typeKey: string): boolean {
  const rows = App.formInputDefinition.bookingPassengerInformation?.[typeKey] ?? [];
  return rows
    .flatMap((row) => Object.values(row))
    .some((field) => field.enabled && field.required && field.inputType === InputType.TravelDocuments);
}

const firstTitles = {
  [PassengerCategory.Adult]: () => App.titles[0]?.value ?? '',
  [PassengerCategory.Child]: () => App.childTitles[0]?.value ?? '',
  [PassengerCategory.Infant]: () => '',
};

export const firstTitleOf = ({ category }: Pick<PassengerFormData, 'category'>) => firstTitles[category]();

/** A blank form for every traveller of a search, in the order of the passenger types. */
export function initDataPassengers(pax: PaxCounts | undefined): PassengerFormData[] {
  if (!pax) return [];
  return App.passengerTypeCodes
    .flatMap((type) => Array.from({ length: pax[type.key] ?? 0 }, () => type))
    .map(({ key, iconName, category }, position) => ({
      ...initPassenger,
      key,
      nameIcon: iconName,
      indexScroll: position,
      inValids: {},
      category,
      title: firstTitleOf({ category }),
      keyFollow: category === PassengerCategory.Adult ? position : -1,
      documents: needsTravelDocument(key) ? [getInitTravelData()] : [],
    }));
}
