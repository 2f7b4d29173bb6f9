import { App } from '../constants/app';
import { parseDate, parseDay } from '../dates';
import { anyText, day, or, partial, record, type Shape } from '../shapes';
import { gender, title } from './people';

export interface TravelDocument {
  travelDocumentType: { key: string; value: string; label?: string };
  firstName?: string;
  middleName?: string;
  lastName?: string;
  /** "DD/MM/YYYY", as all dates of forms. */
  birthDate: string | null;
  nationCountry: CodedPlace | null;
  number: string;
  expiryDate: string | null;
  issuingCountry: CodedPlace | null;
  issuingCity: string;
  issuingDate?: string | null;
  /** Set for documents that the reservation system has stored. */
  key?: string;
  timestamp?: string;
}

export interface CodedPlace {
  code: string;
  name?: string;
}

export interface AdvancePassengerInformation {
  knownPassengerNumber?: string;
  redressNumber?: string;
  documents?: TravelDocument[];
  nationCountry?: CodedPlace;
  residentCountry?: CodedPlace;
  destinationAddress?: DestinationAddress;
}

export interface DestinationAddress {
  address1?: string;
  city?: string;
  postalCode?: string;
  location?: { country?: CodedPlace; province?: CodedPlace };
}

export interface ContactInformation {
  name?: string;
  email?: string;
  phoneNumber?: string;
  mobileNumber?: string;
  language?: { code: string };
}

export interface PassengerServiceRequest {
  serviceRequest: { key?: string; code: string; description?: string };
  notes?: string;
  /** From 1; without it, for the whole trip. */
  journeys?: { index: number }[];
}

export interface ReservationProfile {
  title?: string;
  gender?: string;
  firstName: string;
  middleName?: string;
  lastName: string;
  birthDate?: string;
  address?: {
    address1?: string;
    address2?: string;
    city?: string;
    postalCode?: string;
    location?: { country?: CodedPlace; province?: CodedPlace };
  };
  nationCountry?: CodedPlace;
  personalContactInformation?: ContactInformation;
  passport?: { number: string } | null;
  loyaltyProgram?: { number: string } | null;
  reference1?: string;
}

const place: Shape<CodedPlace> = record({ code: anyText }, { name: anyText });
const numbered = record({ number: anyText });

export const contactInformation: Shape<ContactInformation> = partial({
  name: anyText,
  email: anyText,
  phoneNumber: anyText,
  mobileNumber: anyText,
  language: record({ code: anyText }),
});

const address: Shape<NonNullable<ReservationProfile['address']>> = partial({
  address1: anyText,
  address2: anyText,
  city: anyText,
  postalCode: anyText,
  location: partial({ country: place, province: place }),
});

export const reservationProfile: Shape<ReservationProfile> = record(
  { firstName: or(anyText, ''), lastName: or(anyText, '') },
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

/** Backends write days as such, forms in their own way; the older API has them as the forms do. */
const formDate: Shape<string> = (received) => {
  const said = anyText(received);
  return (parseDay(said) ?? parseDate(said, App.defaultDateFormat))?.format(App.defaultDateFormat);
};

const documentAsInForms = record(
  {
    travelDocumentType: record({ key: anyText, value: or(anyText, '') }, { label: anyText }),
    birthDate: or<string | null>(formDate, null),
    expiryDate: or<string | null>(formDate, null),
    nationCountry: or<CodedPlace | null>(place, null),
    issuingCountry: or<CodedPlace | null>(place, null),
    number: or(anyText, ''),
    issuingCity: or(anyText, ''),
  },
  { firstName: anyText, middleName: anyText, lastName: anyText, issuingDate: anyText, key: anyText },
);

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
