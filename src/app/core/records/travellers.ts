import { anyText, coded, day, partial, type Read, record, words } from '../shapes';
import { gender, title } from './people';

export const place = record({ code: anyText }, { name: anyText });
export type CodedPlace = Read<typeof place>;

const numbered = record({ number: anyText });

export const address = partial({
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

export interface PassengerServiceRequest {
  serviceRequest: { key?: string; code: string; description?: string };
  notes?: string;
  /** From 1; without it, for the whole trip. */
  journeys?: { index: number }[];
}
