/*
 * Prepares a booking request out of what the backends offer at that moment: it looks up a fare for
 * each direction, then asks for the seats of the outbound one, and puts both into one body.
 * Nothing is booked here. The caller gets a function that adds payments to that body, so one
 * preparation can serve several requests for the same fares and seat.
 */
import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { dayjs } from '@/core/dates';
import type { PaymentTransaction } from '@/core/records/payments';
import { contentOf, readRecords } from '@/core/records/reading';
import { seatMapAnswer } from '@/core/records/services';
import type { BookingRequest, OrsinaData } from '../booking/types';

/**
 * `totalAmount` is in US dollars, as currency and rate are fixed; left out, it is 0.
 */
export const payWith = (
  paymentMethod: PaymentTransaction['paymentMethod'],
  paymentMethodCriteria: Record<string, unknown>,
  totalAmount = 0,
): PaymentTransaction => ({
  paymentMethod,
  paymentMethodCriteria,
  currencyAmounts: [{ totalAmount, currency: { code: 'USD' }, exchangeRate: 1 }],
  allPassengers: true,
});

/**
 * Counts from today, so the flights stay ahead whenever this runs: on 1 March, 30 gives 31 March.
 */
const flightDay = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

async function findFareKey(cityPair: string, departure: string): Promise<string> {
  const { data } = await backendClients.velaApi.get('/RESTv1/travelOptions', {
    params: { cityPair, departure, promoCode: 'COAST10' },
  });
  // The suffix repeats the promo code of the query: change both together.
  return `${(data as { key: string }[])[0]?.key}.F.USD.COAST10`;
}

/**
 * The type isn't derived from the birth date, so callers have to pass two that fit.
 */
const person = (code: string, firstName: string, birthDate: string) => ({
  passengerTypeCode: { code },
  reservationProfile: {
    firstName,
    lastName: 'Trần',
    birthDate,
    personalContactInformation: { email: 'lan@marenne.example', mobileNumber: '+84901234567' },
  },
});

/** A request for two people there and back, the first with a seat and a bag. */
export async function prepareBooking(paymentType = 'international_debit_card') {
  const there = await findFareKey('DAD-SGN', flightDay(30));
  const back = await findFareKey('SGN-DAD', flightDay(40));
  const answer = await backendClients.sls.get(`/mobile/seatSelectionOptions?bookingKey=${there}`);
  const [map] = readRecords(contentOf(answer), seatMapAnswer);
  // Stays undefined when no seat is available; the returned `seat` is then empty.
  const seat = map?.seatOptions.find(({ selectionValidity }) => selectionValidity.available);
  // Both indexes count from 1, as in `journeys` below: the first passenger on the way there.
  const first = { passenger: { index: 1 }, journey: { index: 1 } };
  // The cast switches off type checking here, so a change to `OrsinaData` raises no error.
  const orsinaData = {
    bookingInformation: {
      contactInformation: { name: 'Trần, Lan', email: 'lan@marenne.example', language: { code: 'en' } },
    },
    typePayment: paymentType,
    passengers: [
      person('ADT', 'Lan', '1990-03-01'),
      person('CHD', 'An', dayjs().subtract(5, 'year').format('YYYY-MM-DD')),
    ],
    journeys: [there, back].map((bookingKey, way) => ({
      index: way + 1,
      passengerJourneyDetails: [1, 2].map((index) => ({ passenger: { index }, bookingKey })),
    })),
    SeatSelections: [{ selectionKey: seat?.selectionKey, ...first }],
    AncillaryPurchases: [{ purchaseKey: `${there}:bag-20:DAD-SGN`, ...first }],
    paymentTransactions: null,
    insurancePolicies: null,
  } as unknown as OrsinaData;
  // Replaces the null above; without arguments the list is empty, not null.
  const withPayments = (...paymentTransactions: PaymentTransaction[]): BookingRequest => ({
    Flag: false,
    typeCall: 'Booking',
    PaymentType: (App.paymentType as Record<string, number>)[paymentType],
    Data: { orsinaData: { ...orsinaData, paymentTransactions } },
  });
  return { withPayments, there, seat: seat?.selectionKey.split(':').at(-1) ?? '' };
}
