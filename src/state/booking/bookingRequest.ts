import { App } from '@/app/core/constants/app';
import { filterFlattenAndEmptyData } from '@/app/core/values';
import type { ChosenAncillaries, SeatChoice } from '../service/types';
import { contactOf, NEW_STATUS, toPassengers } from './passengerRequest';
import type { BookingRequest, PassengerFormData, PaymentTransaction, SelectedFlight } from './types';

export interface BookingToRequest {
  departureFlight?: SelectedFlight | null;
  arrivalFlight?: SelectedFlight | null;
  /** Takes the place of both. */
  multiCityFlights?: readonly SelectedFlight[];
  passengers: readonly PassengerFormData[];
  seats?: Record<string, readonly SeatChoice[]>;
  ancillaries?: ChosenAncillaries;
  paymentTransactions?: PaymentTransaction[] | null;
  insurancePolicies?: { purchaseKey: string }[] | null;
  /** A key of `App.paymentType`. */
  paymentType?: keyof typeof App.paymentType;
  languageCode?: string;
}

/** What prices a booking, and then makes it. */
export function toOrsina(booking: BookingToRequest): BookingRequest {
  const { departureFlight, arrivalFlight, multiCityFlights, paymentType, languageCode = 'en' } = booking;
  const passengers = toPassengers(booking.passengers, languageCode);
  const flights = multiCityFlights?.length ? multiCityFlights : [departureFlight, arrivalFlight];
  const [owner] = booking.passengers;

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
        journeys: flights.flatMap((flight, position) =>
          flight
            ? [
                {
                  index: position + 1,
                  passengerJourneyDetails: passengers.map(({ index }) => ({
                    passenger: { index },
                    bookingKey: flight.key,
                    reservationStatus: NEW_STATUS,
                  })),
                },
              ]
            : [],
        ),
        SeatSelections: filterFlattenAndEmptyData(booking.seats),
        AncillaryPurchases: filterFlattenAndEmptyData(booking.ancillaries).map((choice) => ({
          ...choice,
          ancillaryItem: { key: choice.ancillaryItem.key },
        })),
        paymentTransactions: booking.paymentTransactions ?? null,
        insurancePolicies: booking.insurancePolicies ?? null,
      },
    },
  };
}

type ChosenFlights = Pick<BookingToRequest, 'passengers' | 'departureFlight' | 'arrivalFlight'>;

/** For the insurance quote, which depends on who flies where and on nothing else. */
export const getDataInsurance = ({ passengers, departureFlight, arrivalFlight }: ChosenFlights) =>
  toOrsina({ passengers, departureFlight, arrivalFlight });
