import type { PreferenceProfile } from '@/app/core/records/account';
import { withProfile } from '@/features/common/passengerForm/profileValues';

import type { PassengerFormData } from '@/state/booking/types';

/** The form of the only passenger, filled in from a preference profile. */
export function profilePassenger(
  form: PassengerFormData,
  { passengerProfile: person, passport, weight, serviceRequests = [] }: PreferenceProfile,
  journeys: number,
): PassengerFormData {
  const { address, personalContactInformation: contact } = person;
  const known = {
    userTitle: person.title,
    firstName: person.firstName,
    lastName: person.lastName,
    userCountry: address?.location?.country,
    userCity: address?.location?.province,
    addressLine: address?.address1,
    userDistrict: address?.city,
    userZipCode: address?.postalCode,
    email: contact?.email,
    phoneNumber: contact?.phoneNumber,
    userPassport: passport?.number,
    nationalId: passport?.number,
  };
  const index = Array.from({ length: journeys }, (_, position) => ({ index: position + 1 }));
  return {
    ...withProfile(form, known),
    // These aren't the details of the account.
    mapInfo: false,
    gender: person.gender ?? '',
    birthday: person.birthDate ?? null,
    weight: Number(weight?.amount) || undefined,
    passengerServiceRequests: serviceRequests.length
      ? serviceRequests.map((request) => ({ ...request, journeys: index }))
      : undefined,
  };
}
