import { backendClients } from '@/core/backends/clients';
import { today } from '@/core/dates';
import type { PaymentMethodRecord, PaymentTransaction } from '@/core/records/payments';
import { contentOf } from '@/core/records/reading';
import type { CodedPlace } from '@/core/records/travellers';
import { path, query } from '@/state/http';

// A one-way booking for somebody who doesn't exist, made from what the backends answer first.

export const passenger = {
  firstName: 'TEST',
  lastName: 'TRAVELLER',
  birthDate: '1990-01-01',
  phoneNumber: '+84905550120',
  city: 'DAD',
  address1: '1 Test Street',
  postalCode: '550000',
  /** The city of the billing address. */
  locality: 'da nang',
  email: 'test@marenne.example',
} as const;

export interface TestBooking {
  country: CodedPlace;
  province: CodedPlace;
  currency: { code: string };
  cityPair: { departure: string; arrival: string };
  departureDate: string;
  fareOption: { bookingKey: string; fareType: { description: string } };
  methods: PaymentMethodRecord[];
}

interface FlightStatus {
  legs: { departure: { airport: { code: string } }; arrival: { airport: { code: string } } }[];
}

interface FoundOption {
  departureDate: string;
  fareOptions: TestBooking['fareOption'][];
}

async function ask<Answer>(address: string): Promise<Answer> {
  return contentOf(await backendClients.sls.get(address)) as Answer;
}

/** Gives back what the run can't do without. If it is missing, the run ends with the given words. */
function demand<Value>(value: Value | undefined, problem: string): Value {
  if (!value) throw new Error(problem);
  return value;
}

const first = <Entry>(list: readonly Entry[] | undefined, problem: string) => demand(list?.[0], problem);

/** Makes a booking step by step: each question builds on the answers before it, and every answer is shown as it comes. */
export async function makeTestBooking(onAnswer: (answer: Partial<TestBooking>) => void): Promise<void> {
  const country = first(await ask<CodedPlace[]>('/mobile/countries'), 'Country not found');
  onAnswer({ country });
  const provinces = await ask<CodedPlace[]>(path`/mobile/countries/${country.code}/provinces`);
  onAnswer({ province: first(provinces, 'Province not found') });
  const currencies = await ask<TestBooking['currency'][]>('/mobile/currencies');
  const currency = first(currencies, 'Currency not found');
  onAnswer({ currency });

  const { legs } = first(
    await ask<FlightStatus[]>(`/mobile/flightStatuses${query({ departure: today() })}`),
    'City pair not found',
  );
  const cityPair = {
    departure: legs[0]?.departure.airport.code ?? '',
    arrival: legs.at(-1)?.arrival.airport.code ?? '',
  };
  onAnswer({ cityPair });

  const search = query({
    cityPair: `${cityPair.departure}-${cityPair.arrival}`,
    departure: today(),
    currency: currency.code,
    cabinClasses: 'Y',
    daysAfterDeparture: 5,
    adultCount: 1,
    childCount: 0,
    infantCount: 0,
    promoCode: '',
  });
  const none = 'Travel options not found';
  const options = await ask<FoundOption[]>(`/mobile/travelOptions${search}`);
  // Today's first flight may have left.
  const option = demand(options.find(({ departureDate }) => departureDate > today()) ?? options[0], none);
  const fareOption = first(option.fareOptions, none);
  onAnswer({ departureDate: option.departureDate, fareOption });

  const keys = query({ departureBookingKey: fareOption.bookingKey, returnBookingKey: '' });
  const methods = await ask<PaymentMethodRecord[] | undefined>(`/mobile/paymentMethods${keys}`);
  onAnswer({ methods: demand(methods, 'Get payment method failed') });
}

const confirmed = {
  confirmed: true,
  waitlist: false,
  standby: false,
  cancelled: false,
  open: false,
  finalized: false,
  external: false,
};

function bookingRequest(booking: TestBooking, email: string, paymentTransactions: object[]) {
  const { firstName, lastName, phoneNumber, birthDate, city, address1, postalCode } = passenger;
  const numbers = { phoneNumber, mobileNumber: phoneNumber };
  const contact = { ...numbers, email, language: { code: 'en' } };
  return {
    bookingInformation: {
      contactInformation: { name: `${lastName}, ${firstName}`, ...numbers, email },
    },
    passengers: [
      {
        reservationProfile: {
          firstName,
          lastName,
          title: 'Mr',
          gender: 'MALE',
          address: {
            address1,
            address2: '',
            location: { country: booking.country, province: booking.province },
            city,
            postalCode,
          },
          birthDate,
          personalContactInformation: contact,
          businessContactInformation: contact,
          destinationContactInformation: null,
          loyaltyProgram: null,
          preBoard: false,
          status: { active: true, inactive: false, denied: false },
          reference1: '',
          reference2: '',
        },
        passengerTypeCode: { code: 'ADT' },
        index: 1,
        reservationStatus: confirmed,
        fareApplicability: { adult: true, child: false },
      },
    ],
    journeys: [
      {
        index: 1,
        passengerJourneyDetails: [
          {
            passenger: { index: 1 },
            bookingKey: booking.fareOption.bookingKey,
            reservationStatus: confirmed,
          },
        ],
      },
    ],
    seatSelections: [],
    ancillaryPurchases: [],
    paymentTransactions,
    insurancePolicies: null,
  };
}

const methodOf = ({ key, identifier, description }: PaymentMethodRecord) => ({
  key,
  identifier,
  description,
});

/** What the booking costs when it is paid in this way. */
export async function quote(booking: TestBooking, email: string, method: PaymentMethodRecord) {
  const transaction = {
    paymentMethod: methodOf(method),
    currencyAmounts: [{ currency: booking.currency }],
    allPassengers: true,
  };
  const answer = await backendClients.sls.put(
    '/mobile/quotations?httpMethod=post',
    bookingRequest(booking, email, [transaction]),
  );
  const { paymentTransactions } = contentOf(answer) as { paymentTransactions?: PaymentTransaction[] };
  return demand(paymentTransactions, 'Quotation failed');
}

/** Books and pays. Answers with the code of the booking. */
export async function reserve(
  booking: TestBooking,
  email: string,
  method: PaymentMethodRecord,
  quoted: PaymentTransaction,
  criteria?: object,
): Promise<string> {
  const transaction = {
    paymentMethod: methodOf(method),
    currencyAmounts: quoted.currencyAmounts,
    processingCurrencyAmounts: quoted.processingCurrencyAmounts,
    allPassengers: true,
    ...(criteria && { paymentMethodCriteria: criteria }),
  };
  const answer = await backendClients.sls.post(
    '/mobile/reservations',
    bookingRequest(booking, email, [transaction]),
  );
  return (contentOf(answer) as { locator: string }).locator;
}
