import { App } from '../constants/app';
import { parseDate, parseDay } from '../dates';
import { anyText, coded, day, givenKey, or, partial, type Read, record, type Shape, words } from '../shapes';
import { gender, title } from './people';

const place = record({ code: anyText }, { name: anyText });
export type CodedPlace = Read<typeof place>;

const numbered = record({ number: anyText });

const address = partial({
  address1: anyText,
  address2: anyText,
  city: anyText,
  postalCode: anyText,
  location: partial({ country: place, province: place }),
});
export type DestinationAddress = Read<typeof address>;

export const contactInformation = partial({
  name: anyText,
  email: anyText,
  phoneNumber: anyText,
  mobileNumber: anyText,
  language: coded,
});
export type ContactInformation = Read<typeof contactInformation>;

export const reservationProfile = record(
  { firstName: words, lastName: words },
  {
    title,
    gender,
    middleName: anyText,
    birthDate: day,
    address,
    nationCountry: place,
    personalContactInformation: contactInformation,
    passport: numbered,
    loyaltyProgram: numbered,
    reference1: anyText,
  },
);
export type ReservationProfile = Read<typeof reservationProfile>;

/** Backends write days as such, forms in their own way; the older API has them as the forms do. */
const formDate: Shape<string> = (received) => {
  const said = anyText(received);
  return (parseDay(said) ?? parseDate(said, App.defaultDateFormat))?.format(App.defaultDateFormat);
};

const documentAsInForms = record(
  {
    travelDocumentType: record({ key: anyText, value: words }, { label: anyText }),
    /** "DD/MM/YYYY", as all dates of forms. */
    birthDate: or<string | null>(formDate, null),
    expiryDate: or<string | null>(formDate, null),
    nationCountry: or<CodedPlace | null>(place, null),
    issuingCountry: or<CodedPlace | null>(place, null),
    number: words,
    issuingCity: words,
  },
  {
    firstName: anyText,
    middleName: anyText,
    lastName: anyText,
    issuingDate: anyText as Shape<string | null>,
    /** Set for documents that the reservation system has stored. */
    key: givenKey,
    timestamp: anyText,
  },
);
export type TravelDocument = Read<typeof documentAsInForms>;

const documentAsStored = record({ documentType: record({ code: anyText }, { name: anyText }) });

export const travelDocument: Shape<TravelDocument> = (received) => {
  const stored = documentAsStored(received);
  if (!stored) return documentAsInForms(received);
  const { documentType, documentInformation, ...rest } = stored as typeof stored & {
    documentInformation?: object;
  };
  const travelDocumentType = { key: documentType.code, value: documentType.name };
  return documentAsInForms({ travelDocumentType, ...documentInformation, ...rest });
};

export interface AdvancePassengerInformation {
  knownPassengerNumber?: string;
  redressNumber?: string;
  documents?: TravelDocument[];
  nationCountry?: CodedPlace;
  residentCountry?: CodedPlace;
  destinationAddress?: DestinationAddress;
}

export interface PassengerServiceRequest {
  serviceRequest: { key?: string; code: string; description?: string };
  notes?: string;
  /** From 1; without it, for the whole trip. */
  journeys?: { index: number }[];
}
