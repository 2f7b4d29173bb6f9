/*
 * Builds the reservation request from passenger forms, chosen journeys, seats, extras, payments
 * and insurance. `toOrsina` turns the forms into passenger records first and then refers to those
 * by `index` on each journey, so only those with a record of their own are put on a flight. Parts
 * that a caller leaves out become an empty list or null. `getDataInsurance` uses this to send
 * passengers and flights alone.
 */
import { App } from '@/core/airline/app';
import type { PaymentTransaction } from '@/core/records/payments';
import type { RootState } from '../rootState';
import type { Services } from '../service/types';
import { type ChosenJourney, journeysOf } from '../trip/journeys';
import { listExtras } from '../trip/servicesChange';
import { contactOf, NEW_STATUS, toPassengers } from './passengerRequest';
import type { BookingRequest, PassengerFormData } from './types';

export interface BookingToRequest {
  /**
   * Seats and extras are optional, because an insurance quote passes only `index` and `flight`.
   */
  journeys?: readonly (Pick<ChosenJourney, 'index' | 'flight'> & Partial<Services>)[];
  passengers: readonly PassengerFormData[];
  paymentTransactions?: PaymentTransaction[] | null;
  insurancePolicies?: { purchaseKey: string }[] | null;
  /** A key of `App.paymentType`. */
  paymentType?: keyof typeof App.paymentType;
  languageCode?: string;
}

/** The request by which a booking is priced, and then made. */
export function toOrsina(booking: BookingToRequest): BookingRequest {
  const { journeys = [], paymentType, languageCode = 'en' } = booking;
  const passengers = toPassengers(booking.passengers, languageCode);
  // The first passenger is the contact for the whole booking; without passengers only the language
  // is sent.
  const [owner] = booking.passengers;

  // Each journey lists all passenger records with the same `bookingKey`: 2 journeys and 3 records
  // make 6 details. Without a payment type `PaymentType` stays undefined, while `typePayment`
  // becomes an empty text.
  return {
    Flag: false,
    PaymentType: paymentType && App.paymentType[paymentType],
    Data: {
      orsinaData: {
        bookingInformation: {
          contactInformation: owner
            ? { name: `${owner.surName}, ${owner.name}`, ...contactOf(owner, languageCode) }
            : { language: { code: languageCode } },
        },
        typePayment: paymentType ?? '',
        passengers,
        journeys: journeys.map(({ index, flight }) => ({
          index,
          passengerJourneyDetails: passengers.map((passenger) => ({
            passenger: { index: passenger.index },
            bookingKey: flight.key,
            reservationStatus: NEW_STATUS,
          })),
        })),
        SeatSelections: journeys.flatMap(({ seats = [] }) => seats),
        AncillaryPurchases: journeys.flatMap(listExtras),
        paymentTransactions: booking.paymentTransactions ?? null,
        insurancePolicies: booking.insurancePolicies ?? null,
      },
    },
  };
}

/** The request for an insurance quote, which depends on who flies where and on nothing else. */
export const getDataInsurance = (state: Pick<RootState, 'booking' | 'service'>) =>
  toOrsina({
    passengers: state.booking.passengers,
    journeys: journeysOf(state).map(({ index, flight }) => ({ index, flight })),
  });
