import { App } from '@/core/airline/app';
import { createRegex } from '@/core/patterns';
import type { PreferenceProfile, UserProfile } from '@/core/records/account';
import { isOwnDetail, withProfile } from '@/features/common/passengerForm/profileValues';
import { patterns } from '@/forms/definitions/fields';
import { listFields, tidyValues } from '@/forms/validation/tidyValues';
import type { PassengerFormData } from '@/state/booking/types';

/** The form of the only passenger, filled in from a preference profile as if its traveller had typed it there. */
export function profilePassenger(
  form: PassengerFormData,
  { passengerProfile: person, passport, weight, serviceRequests = [] }: PreferenceProfile,
  user: Partial<UserProfile>,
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
    // Somebody has to get the booking.
    email: contact?.email || user.email,
    phoneNumber: contact?.phoneNumber,
    userPassport: passport?.number,
    nationalId: passport?.number,
  };
  const birthday = person.birthDate ?? null;
  const filled = { ...withProfile(form, known, {}), birthday };
  const isOwner = isOwnDetail(user, filled, 'name');
  const { nationality, userLoyaltyNumber } = user;
  // A father and his son may be called alike but for the middle name: only their birthdays tell them apart.
  const isAsOld = isOwnDetail(user, filled, 'birthday');
  const isNamesake = !isAsOld && birthday && user.birthDate;
  // A travel profile has no field for a middle name, which may stand before the surname there.
  const middleName =
    birthday && isAsOld && isOwnDetail(user, filled, 'surName') ? user.middleName : undefined;
  const { phoneNumber, phoneNumberCode } = withProfile(form, user, {});
  const index = Array.from({ length: journeys }, (_, position) => ({ index: position + 1 }));
  const passenger = {
    // A travel profile has neither nationality nor member number, but the account may know its owner's.
    ...(isOwner ? withProfile(form, { ...known, nationality, userLoyaltyNumber, middleName }, {}) : filled),
    // Whoever has a new number changes it in the account.
    ...(isOwner && !isNamesake && phoneNumber && { phoneNumber, phoneNumberCode }),
    // The form isn't to be filled from the account.
    mapInfo: false,
    gender: person.gender ?? '',
    birthday,
    weight: Number(weight?.amount) || undefined,
    passengerServiceRequests: serviceRequests.length
      ? serviceRequests.map((request) => ({ ...request, journeys: index }))
      : undefined,
  };
  const fields = listFields(App.formInputDefinition.bookingPassengerInformation?.[form.key], true);
  return tidyValues(fields, passenger) as PassengerFormData;
}

/** Whether a traveller's name can stand on a ticket: profiles take names in any letters and signs, and may hold one alone. */
export const hasTicketName = ({ name, middleName, surName }: PassengerFormData) =>
  [name, middleName || name, surName].every((part) => createRegex(patterns.newName)?.test(part));
