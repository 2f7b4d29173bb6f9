import { anyText, coded, day, partial, type Read, record, type Shape, words } from '../shapes';
import { gender, title } from './people';

export const place = record({ code: anyText }, { name: anyText });
export type CodedPlace = Read<typeof place>;

/** A country or province in an account, which may know it by its name alone; one that was taken away is empty. */
export const placeOfAccount = partial({ code: anyText, name: anyText });

const numbered = record({ number: anyText });

const addressWith = <Place>(place: Shape<Place>) =>
  partial({
    address1: anyText,
    address2: anyText,
    city: anyText,
    postalCode: anyText,
    location: partial({ country: place, province: place }),
  });
export const address = addressWith(place);
export const addressOfAccount = addressWith(placeOfAccount);
export type DestinationAddress = Read<typeof address>;

export const contactInformation = partial({
  name: anyText,
  email: anyText,
  phoneNumber: anyText,
  mobileNumber: anyText,
  language: coded,
});
export type ContactInformation = Read<typeof contactInformation>;

const profileWith = <Place>(place: Shape<Place>) =>
  record(
    { firstName: words, lastName: words },
    {
      title,
      gender,
      middleName: anyText,
      birthDate: day,
      address: addressWith(place),
      nationCountry: place,
      personalContactInformation: contactInformation,
      passport: numbered,
      loyaltyProgram: numbered,
      reference1: anyText,
    },
  );
export const reservationProfile = profileWith(place);
export const profileOfAccount = profileWith(placeOfAccount);
export type ReservationProfile = Read<typeof reservationProfile>;

export interface PassengerServiceRequest {
  serviceRequest: { key?: string; code: string; description?: string };
  notes?: string;
  /** The journeys it is for, counted from 1; without them it is for the whole trip. */
  journeys?: { index: number }[];
}
