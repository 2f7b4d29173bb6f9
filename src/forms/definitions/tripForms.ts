import type { FormInputDefinition } from '@/core/records/form';
import { paymentCreditCardBillingDetails } from './billingForm';
import { reservationLookup } from './lookupForm';
import { bookingPassengerInformation, checkInAdvancePassengerInformation } from './passengerForms';

/** The forms with which the app begins. The forms of an account come with its pages. */
export const tripForms: FormInputDefinition = {
  myBooking: reservationLookup,
  checkIn: reservationLookup,
  bookingPassengerInformation,
  checkInAdvancePassengerInformation,
  paymentCreditCardBillingDetails,
};
