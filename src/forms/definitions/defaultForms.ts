import type { FormInputDefinition } from '@/app/core/records/form';
import {
  changedPassword,
  contactInformation,
  forgotPassword,
  newPassword,
  personalInformation,
  registration,
  reservationLookup,
} from './accountForms';
import { paymentCreditCardBillingDetails } from './billingForm';
import { bookingPassengerInformation, checkInAdvancePassengerInformation } from './passengerForms';

/** The forms of the app, until a remote parameter replaces them all at once. */
export const defaultForms: FormInputDefinition = {
  signUp: registration,
  createPassword: newPassword,
  changePassword: newPassword,
  loggedInUserChangePassword: changedPassword,
  forgotPassword,
  personalInformation,
  contactInformation,
  myBooking: reservationLookup,
  checkIn: reservationLookup,
  bookingPassengerInformation,
  checkInAdvancePassengerInformation,
  paymentCreditCardBillingDetails,
};
