import { mapValues, pick } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { Answer, Client } from '@/core/backends/clients';
import { addDays, type Day, dateOf, today } from '@/core/dates';
import { readTravelOptions, type SoldOption } from '@/core/records/flights';
import { contentOf } from '@/core/records/reading';
import { partial } from '@/core/shapes';
import { BookingType, daysFind } from '@/core/trips';
import { call, callForAnswer, getPatiently, patiently } from '../http';
import {
  type BookingSearchRequest,
  type FlightSearchCriteria,
  type MultiCityBookingCityPair,
  type MultiCitySearch,
  type PaxCounts,
  SearchedDirections,
} from './types';

const olderDay = (day: Day) => dateOf(day).format('MM-DD-YYYY');

/** The passenger types that travel, with their counts. */
const travellingTypes = (pax: PaxCounts) =>
  App.passengerTypeCodes.flatMap(({ key, code }) => {
    const count = pax[key] ?? 0;
    return count > 0 ? [{ key, code, count }] : [];
  });

/** Counts by the names that a query uses for them, such as "adultCount". */
export const countsByName = (pax: PaxCounts): Record<string, number> =>
  Object.fromEntries(travellingTypes(pax).map(({ key, count }) => [`${key}Count`, count]));

/** The travellers in a query for flights, in the form that the reservation system is set to. */
export const getPassengerTypeCodesTravelOptionPayload = (pax: PaxCounts): Record<string, string | number> =>
  App.usePassengerTypeCode
    ? {
        passengerCounts: travellingTypes(pax)
          .map(({ code, count }) => `${code}:${count}`)
          .join(),
      }
    : countsByName(pax);

const isEveryClass = (cabinClass: string | null | undefined) => !cabinClass || cabinClass === 'all';

/** The chosen class, else those that the airline has named; an empty text asks for all. */
export const searchedCabins = (cabinClass: string | null | undefined) =>
  isEveryClass(cabinClass) ? App.CabinClass : (cabinClass ?? '');

/** What a search form asks for, as a request that later ones for more days can be made from. */
export function createSearchRequest(criteria: FlightSearchCriteria): BookingSearchRequest {
  const { from, to, currency, promoCode, cabinClass, dateStart, pax } = criteria;
  const isRoundTrip = criteria.type === BookingType.RoundTrip;
  const dateReturn = isRoundTrip ? criteria.dateReturn : undefined;
  return {
    cityPair: `${from.airportID}-${to.airportID}`,
    currencyCode: currency.code,
    promoCode,
    departureTime: olderDay(dateStart),
    returnTime: dateReturn ? olderDay(dateReturn) : null,
    daysBeforeDeparture: daysFind.daysBeforeDeparture,
    daysAfterDeparture: daysFind.daysAfterDeparture,
    daysBeforeReturn: daysFind.daysBeforeReturn,
    daysAfterReturn: daysFind.daysAfterReturn,
    cabinClass: searchedCabins(cabinClass),
    dateStart,
    dateReturn,
    typeData: isRoundTrip ? SearchedDirections.Both : SearchedDirections.Departure,
    pax,
  };
}

export function createLegRequest(
  { departureAirport, arrivalAirport, departureDate = today(), cabinClass }: MultiCityBookingCityPair,
  { currency, promoCode, pax }: MultiCitySearch,
): BookingSearchRequest {
  return {
    cityPair: `${departureAirport?.airportID}-${arrivalAirport?.airportID}`,
    currencyCode: currency.code,
    promoCode,
    daysAfterDeparture: daysFind.daysAfterDeparture,
    // Without a class of its own a leg is asked for in one request, also where the airline names what it sells.
    cabinClass: isEveryClass(cabinClass) ? '' : (cabinClass ?? ''),
    dateStart: departureDate,
    typeData: SearchedDirections.MultiCityLeg,
    pax,
  };
}

/** Which list asks for more days. */
export const FlightListType = { Outbound: 0, Return: 1, MultiCityLeg: 2 } as const;
export type FlightListType = (typeof FlightListType)[keyof typeof FlightListType];

/** The request for the days from `day` on, which a flight list doesn't hold yet. */
export function getPayloadBooking(
  listType: FlightListType,
  request: BookingSearchRequest,
  day: Day,
): BookingSearchRequest {
  const start = { dateStart: day, departureTime: olderDay(day) };
  const end = { dateReturn: day, returnTime: olderDay(day) };
  const { daysAfterDepartureMore, daysAfterReturnMore } = daysFind;
  const window = (days: number) => ({
    daysBeforeDeparture: undefined,
    daysBeforeReturn: undefined,
    dateCheckStart: day,
    dateCheckEnd: addDays(day, days - 1),
  });

  if (listType === FlightListType.Return) {
    return {
      ...request,
      ...window(daysAfterReturnMore),
      ...end,
      ...(request.dateStart > day && start),
      typeData: SearchedDirections.Return,
      daysAfterDeparture: 1,
      daysAfterReturn: daysAfterReturnMore,
    };
  }

  const outbound = {
    ...request,
    ...window(daysAfterDepartureMore - 1),
    ...start,
    daysAfterDeparture: daysAfterDepartureMore,
  };
  if (listType === FlightListType.MultiCityLeg) return outbound;
  // Whoever leaves later than they meant to return needs flights back from that day on, too.
  return request.dateReturn && request.dateReturn < day
    ? { ...outbound, ...end, typeData: SearchedDirections.Both, daysAfterReturn: daysAfterReturnMore }
    : { ...outbound, typeData: SearchedDirections.Departure, daysAfterReturn: 1 };
}

/** One request for each cabin class, all at once. */
export async function searchReservationSystem(
  request: BookingSearchRequest,
  company: string | undefined,
): Promise<SoldOption[]> {
  const { dateReturn } = request;
  const answers = await Promise.all(
    request.cabinClass.split(',').map((cabinClass) => {
      const velaApi = getPatiently('/RESTv1/travelOptions', {
        cityPair: request.cityPair,
        departure: request.dateStart,
        currency: request.currencyCode,
        promoCode: request.promoCode,
        daysBeforeDeparture: request.daysBeforeDeparture,
        daysAfterDeparture: request.daysAfterDeparture,
        cabinClass,
        company: company || undefined,
        ...getPassengerTypeCodesTravelOptionPayload(request.pax),
        ...(dateReturn && {
          return: dateReturn,
          daysBeforeReturn: request.daysBeforeReturn,
          daysAfterReturn: request.daysAfterReturn,
        }),
      });
      // Each answer is read while the others are still on their way.
      return callForAnswer({ velaApi, read: readTravelOptions });
    }),
  );
  return answers.flat();
}

const olderAnswer = partial({ travelOptionData: (found) => found });

/** Flights from the older API: the list stands alone in its envelope, or under its name there, or in place of the envelope. */
function readOlderOptions(answer: Answer): SoldOption[] {
  const content = contentOf(answer);
  if (Array.isArray(content)) return readTravelOptions(content);
  return readTravelOptions((olderAnswer(content) ?? olderAnswer(answer.data))?.travelOptionData);
}

/** Members that the older API wants as moments, by the device's clock, in place of days. */
const momentsOfOlderApi = ['dateStart', 'dateReturn', 'maxDateDeparture', 'maxDateReturn'] as const;

async function searchOlderApi({ pax, ...search }: BookingSearchRequest): Promise<SoldOption[]> {
  const moments = mapValues(pick(search, momentsOfOlderApi), (day) => day && dateOf(day).valueOf());
  const counts = Object.fromEntries(travellingTypes(pax).map(({ key, count }) => [key, count]));
  const request = { ...search, ...moments, ...counts };
  const api = (client: Client) => patiently((options) => client.post('/api/travelOption', request, options));
  return readOlderOptions(await call({ api }));
}

export const searchTravelOptions = (request: BookingSearchRequest, company: string | undefined) =>
  App.serverlessEnabled ? searchReservationSystem(request, company) : searchOlderApi(request);
