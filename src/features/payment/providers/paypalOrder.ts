/*
 * Prepares a PayPal payment and reads its outcome from an address. State becomes an order with
 * amount, payer and flights, the order is posted, and the answer gives the page to open. The
 * return addresses sent with the order are the ones against which later addresses are compared, so
 * both must come from the same constants.
 */
import { backendClients } from '@/core/backends/clients';
import { countriesToIos2 } from '@/core/constants/countries';
import type { TypeCall } from '@/core/constants/enums';
import { paypalReturns } from '@/core/constants/partnerPages';
import { dayjs, formatBirthdate, ISO_DAY } from '@/core/dates';
import type { TravelOptionFlight } from '@/core/records/flights';
import { anyText, partial, record } from '@/core/shapes';
import { nameOnTicket } from '@/core/text';
import { path } from '@/state/http';
import type { LegView } from '@/state/myBooking/types';
import type { RootState } from '@/state/rootState';
import { journeysOf } from '@/state/trip/journeys';
import { reservationInPlay, selectAmountDue, selectCurrency } from '../flow/paymentRequest';
import { readAddress } from './readAddress';

/** The traveller in whose name the order stands. */
export function payerOf(state: RootState, typeCall: TypeCall) {
  // The first passenger of the reservation in play comes first; without one, the first passenger
  // of the booking still being made is taken.
  const [booked] = reservationInPlay(state, typeCall)?.passengers ?? [];
  const [payer] = booked ? [booked] : state.booking.passengers;
  const country = payer?.nationality?.code ?? (payer && 'country' in payer ? payer.country?.code : undefined);
  return { payer, country };
}

type Leg = Pick<
  TravelOptionFlight | LegView,
  'flightNumber' | 'airlineCode' | 'departure' | 'arrival' | 'stopOverTime'
>;
interface Fare {
  cabin?: string;
  fareClass?: string;
}

function toLegDetails(leg: Leg, { cabin, fareClass }: Fare) {
  const departure = dayjs(leg.departure.scheduledTime);
  return {
    flight_number: leg.flightNumber,
    carrier_code: leg.airlineCode.code,
    service_class: cabin,
    departure_date: departure.format(ISO_DAY),
    departure_time: departure.format('HH:mm'),
    departure_airport: leg.departure.airport.code,
    arrival_airport: leg.arrival.airport.code,
    stopover_code: leg.stopOverTime ? 'O' : 'X',
    fare_basis_code: fareClass,
  };
}

function legsOf(state: RootState, typeCall: TypeCall) {
  const reservation = reservationInPlay(state, typeCall);
  if (!reservation) {
    // Nothing is reserved yet, so the flights come from the chosen journeys. A journey's fare is
    // repeated on all its legs.
    return journeysOf(state).flatMap(({ flight: { flight, fareOption } }) => {
      const fare = { cabin: fareOption.cabinClass?.code, fareClass: fareOption.fareClass?.code };
      return flight.flights.map((leg) => toLegDetails(leg, fare));
    });
  }
  // Only the first passenger's details supply cabin and class; if the list is empty, both stay
  // undefined.
  return reservation.journeys.flatMap(({ flights, passengerJourneyDetails: [details] }) => {
    const fare = { cabin: details?.cabinClass?.code, fareClass: details?.fareClass?.code };
    return flights.map((leg) => toLegDetails(leg, fare));
  });
}

/** What PayPal wants to know of a purchase, with the flights by which it judges the risk. */
export function toPaypalOrder(state: RootState, typeCall: TypeCall) {
  const { payer, country = '' } = payerOf(state, typeCall);
  // The loaded list of countries is asked first, and the fixed table fills in where it has no
  // two-letter code.
  const known = state.main.countries.find(({ code }) => code === country)?.iso2CountryCode;
  return {
    currencyCode: selectCurrency(state, typeCall)?.code,
    totalAmount: selectAmountDue(state, typeCall),
    ...paypalReturns,
    supplementaryData: {
      airline: [
        {
          passenger: {
            name: { full_name: payer && nameOnTicket(payer.name, payer.middleName, payer.surName) },
            date_of_birth: formatBirthdate(payer?.birthday),
            country_code: known ?? countriesToIos2[country],
          },
          flight_leg_details: legsOf(state, typeCall),
        },
      ],
    },
  };
}

const openedOrder = record({ approveUrl: anyText });

const countryCodes = partial({ isoInformation: partial({ alpha2Code: anyText }) });

/** Answers with the address of the page on which the traveller agrees to the payment. */
export async function openPaypalOrder(order: ReturnType<typeof toPaypalOrder>): Promise<string> {
  // An answer without the address, or with an empty one, ends in the error below, so callers get a
  // page or a rejection.
  const { data } = await backendClients.velaApi.post('/paypal/orders', order);
  const { approveUrl } = openedOrder(data) ?? {};
  if (!approveUrl) throw new Error('PayPal has opened no page');
  return approveUrl;
}

export async function findAlpha2Code(country: string): Promise<string | undefined> {
  const { data } = await backendClients.velaApi.get(path`/RESTv1/countries/${country}`);
  return countryCodes(data)?.isoInformation?.alpha2Code;
}

/** How PayPal sends the traveller back: with a token for the payment, or without one after a change of mind. */
export function readReturn(address: string): { token: string } | 'cancelled' | undefined {
  // Compares what stands before the first ? or #, so parameters don't matter but a trailing slash
  // would. The cancel address is tested first: a token on it is ignored. At the return address a
  // missing token gives undefined, as does any other address.
  const isAt = (back: string) => address.split(/[?#]/)[0] === back;
  if (isAt(paypalReturns.cancelUrl)) return 'cancelled';
  const token = readAddress(address).parameters?.get('token');
  return isAt(paypalReturns.returnUrl) && token ? { token } : undefined;
}
