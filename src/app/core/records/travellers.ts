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
