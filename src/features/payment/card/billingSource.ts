/*
 * Fills the billing form from a traveller and the user's profile. A reservation's passenger can
 * first be renamed into the booking form's fields, so that billingFrom reads both kinds of
 * traveller alike. Each field is then settled on its own, so one bill may mix both sources.
 */
import { compact } from 'es-toolkit';
import type { UserProfile } from '@/core/records/account';
import type { PassengerFormData } from '@/state/booking/types';
import type { ReservationPassengerView } from '@/state/myBooking/types';

/**
 * An empty text counts as missing, which ?? alone would let through: '' followed by 'Hue' gives
 * 'Hue'. With nothing filled the result is undefined.
 */
const firstFilled = <Value>(...values: (Value | undefined | null | '')[]) =>
  compact(values)[0] as Value | undefined;

/**
 * A place without a code is dropped even if it has a name, so that the next candidate gets its
 * turn.
 */
const placeOf = (place: { code?: string; name?: string } | undefined) =>
  place?.code ? { code: place.code, name: place.name } : undefined;

/** A passenger of a reservation as the booking's own forms name the same things. */
export const billedPassenger = ({
  nationality,
  province,
  addressLine = '',
  cityAddress,
  postalCode,
  phoneNumber = '',
  mobileNumber = '',
  email = '',
}: ReservationPassengerView): Partial<PassengerFormData> => ({
  country: nationality,
  city: province,
  address: addressLine,
  cityAddress,
  postalCode,
  phoneNumber,
  mobileNumber,
  email,
});

/** The first traveller's address and numbers, completed from the profile, for the billing form. */
export function billingFrom(passenger: Partial<PassengerFormData> = {}, user: Partial<UserProfile> = {}) {
  // Texts fall back to '', whereas nationality and province stay undefined when no source has
  // them.
  return {
    nationality: firstFilled(passenger.country, placeOf(user.userCountry), passenger.nationality),
    province: firstFilled(passenger.city, placeOf(user.userCity)),
    address: firstFilled(passenger.address, user.addressLine) ?? '',
    city: firstFilled(passenger.cityAddress, user.userDistrict) ?? '',
    postalCode: firstFilled(passenger.postalCode, user.userZipCode) ?? '',
    phoneNumberCode: firstFilled(passenger.phoneNumberCode, user.phoneNumberCode) ?? '',
    phoneNumber: firstFilled(passenger.phoneNumber, user.phoneNumber) ?? '',
    mobileNumberCode: firstFilled(passenger.mobileNumberCode, user.mobileNumberCode) ?? '',
    mobileNumber: firstFilled(passenger.mobileNumber, user.mobileNumber) ?? '',
    email: firstFilled(passenger.email, user.email) ?? '',
  };
}
