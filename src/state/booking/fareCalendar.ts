/*
 * Turns the options found by a flight search into calendars with an entry for each day. Options
 * are grouped by departure day, those with the same flights are joined into one, and each day's
 * list is sorted as the airline configures. Days without flights are then filled in: an empty list
 * means loaded with nothing to sell, null means not known yet. A search is split by city pair into
 * outbound and return, while a multi-city leg has one calendar. The last day covered goes into the
 * cached request, so a calendar built from that request ends on the same day.
 */
import { orderBy } from 'es-toolkit';
import { App } from '@/core/airline/app';
import type { TravelOptionsOrderMode } from '@/core/constants/enums';
import { addDays, type Day, dateOf, toDay } from '@/core/dates';
import { getParam } from '@/core/facade';
import type { SoldOption, TravelOption } from '@/core/records/flights';
import { nameOfFlights } from './sameFare';
import { completeFare, createOptionContext, type OptionContext, toTravelOption } from './travelOption';
import {
  type BookingSearchRequest,
  type BookingSearchResult,
  type DirectionCalendar,
  SearchedDirections,
  type TravelOptionCalendar,
} from './types';

const sortKeys: Record<TravelOptionsOrderMode, (option: TravelOption) => number> = {
  numberOfStops: ({ numberOfStops }) => numberOfStops,
  departureLocalScheduledTime: ({ fromMinutes }) => fromMinutes,
  // Journeys between the very airports that were asked for come before those through others.
  originalCityPair: ({ cityPair, originalCityPair }) =>
    cityPair.identifier === originalCityPair?.identifier ? -1 : 1,
};

function sortOptions(options: TravelOption[]): TravelOption[] {
  const { enabled, orderModes = [] } = App.configsTravelOptionsOrder;
  // A configured mode without a sort key is dropped, so orderBy gets only selectors that exist.
  const modes = enabled ? orderModes.filter((mode) => mode.enabled && mode.modeName in sortKeys) : [];
  // The very array that was given comes back here. The caller freezes the result, which is fine
  // because it passes a fresh array.
  if (!modes.length) return options;
  return orderBy(
    options,
    modes.map(({ modeName }) => sortKeys[modeName]),
    modes.map(({ orderType }) => orderType ?? 'asc'),
  );
}

/** Each cabin class is searched by itself, so a flight may come once for each: its fares are put together. */
function groupByDay(options: SoldOption[], context: OptionContext): Map<Day, TravelOption[]> {
  const ticketClasses = getParam('general_ticket_class_list');
  if (!ticketClasses) throw new Error('Which fares are sold is not known');
  const soldFareTypes = new Set(ticketClasses.filter(({ enabled }) => enabled).map(({ key }) => key));
  const days = new Map<Day, Map<string, TravelOption>>();
  for (const option of options) {
    const fares = option.fareOptions.filter(({ fareType }) => soldFareTypes.has(fareType.identifier));
    // Fares are completed before the choice between a new and a known option, so both get
    // completed ones.
    for (const fare of fares) completeFare(fare, context);
    const day = days.get(option.departureDate) ?? new Map<string, TravelOption>();
    const key = nameOfFlights(option);
    const known = day.get(key);
    const found = known ? undefined : toTravelOption(option, fares, context);
    // A second find of the same flights adds only its fares: two in one cabin and one in another
    // give one option with three. Everything else stays as the first find had it.
    known?.fareOptions.push(...fares);
    if (found) day.set(key, found);
    days.set(option.departureDate, day);
  }
  // The lists are frozen here: the store would freeze every record in them, one by one, and passes over what is frozen already.
  return new Map(
    [...days].map(([day, found]) => [day, Object.freeze(sortOptions([...found.values()])) as TravelOption[]]),
  );
}

interface Span {
  cityPair: string;
  start: Day;
  /** Without an end the calendar covers a month. */
  end?: Day;
  /** The last day that the answer stands for, whether it has flights or not. */
  loadedUntil?: Day;
}

function buildCalendar(
  options: SoldOption[],
  { cityPair, start, end, loadedUntil }: Span,
  context: OptionContext,
): TravelOptionCalendar {
  const optionsByDay = groupByDay(options, context);
  // Days are texts like "2026-05-10", so sorting and comparing them as text follows the calendar.
  const daysWithFlights = [...optionsByDay.keys()].sort();
  const [firstDay] = daysWithFlights;
  const lastDay = daysWithFlights.at(-1) ?? '';

  const from = firstDay && firstDay < start ? firstDay : start;
  // The end is included: without one, a calendar from 2026-05-10 runs through 2026-06-10.
  const to = end ?? toDay(dateOf(from).add(1, 'month'));

  const calendar: TravelOptionCalendar = {
    data: Object.fromEntries(optionsByDay),
    keys: [],
    loadedAt: {},
    key: '',
    maxDate: to,
  };
  for (let day = from; day <= to; day = addDays(day, 1)) {
    const found = optionsByDay.get(day);
    calendar.keys.push(day);
    // With flights on 10 and 12 May, an end of 14 May and no loadedUntil, 11 May gets an empty
    // list, and 13 and 14 May get null. A loadedUntil of 13 May would make the 13th an empty list
    // too.
    const isLoaded = day < lastDay || (!!loadedUntil && day <= loadedUntil);
    if (!found) calendar.data[day] = isLoaded ? [] : null;
    // An empty list is truthy, so a loaded day without flights gets its time as well; only null
    // days go without.
    if (calendar.data[day]) calendar.loadedAt[day] = Date.now();
  }
  calendar.key = [cityPair, ...calendar.keys].join();
  return calendar;
}

/** The last day of which a search knows anything: behind its last flight nothing, without any flights all of its days. */
const knownUntil = (options: SoldOption[], day: Day, daysAfter: number) =>
  options.length ? undefined : addDays(day, daysAfter);

function outboundCalendar(options: SoldOption[], request: BookingSearchRequest) {
  const { cityPair, dateStart, dateReturn, maxDateDeparture } = request;
  const { daysBeforeDeparture = 0, daysAfterDeparture } = request;
  // A departure on 10 May with three days before it and a return on 14 May spans 7 to 15 May,
  // unless maxDateDeparture sets another end.
  const span = {
    cityPair,
    start: addDays(dateStart, -daysBeforeDeparture),
    end: maxDateDeparture ?? (dateReturn && addDays(dateReturn, 1)),
    loadedUntil: request.dateCheckEnd ?? knownUntil(options, dateStart, daysAfterDeparture),
  };
  return buildCalendar(options, span, createOptionContext(request.pax));
}

function returnCalendar(options: SoldOption[], request: BookingSearchRequest) {
  const { cityPair, dateStart, dateReturn = dateStart, maxDateReturn } = request;
  const { daysBeforeReturn = 0, daysAfterReturn = 0 } = request;
  // The options are those of this direction only, so a search with outbound flights alone still
  // marks the return days it covered as loaded.
  const span = {
    cityPair,
    start: addDays(dateReturn, -daysBeforeReturn),
    end: maxDateReturn,
    loadedUntil: request.dateCheckEnd ?? knownUntil(options, dateReturn, daysAfterReturn),
  };
  return buildCalendar(options, span, createOptionContext(request.pax));
}

/** The fares of a multi-city leg by day. */
export function mapLegCalendar(options: SoldOption[], request: BookingSearchRequest) {
  const calendar = outboundCalendar(options, request);
  const cachedBookingRequest = { ...request, maxDateDeparture: calendar.maxDate };
  return { ...calendar, cachedBookingRequest };
}

/** The fares of a search by direction and day. */
export function mapDataBooking(options: SoldOption[], request: BookingSearchRequest): BookingSearchResult {
  const { cityPair, typeData } = request;
  // The original pair counts too, so a journey through another airport than the one asked for
  // stays outbound. Whatever matches neither pair is taken as return.
  const isOutbound = (option: SoldOption) =>
    option.cityPair.identifier === cityPair || option.originalCityPair?.identifier === cityPair;
  const isAskedFor = (direction: SearchedDirections) =>
    typeData === direction || typeData === SearchedDirections.Both;

  const travelOptionDeparture: DirectionCalendar = isAskedFor(SearchedDirections.Departure)
    ? outboundCalendar(options.filter(isOutbound), request)
    : {};
  const travelOptionReturn: DirectionCalendar = isAskedFor(SearchedDirections.Return)
    ? returnCalendar(
        options.filter((option) => !isOutbound(option)),
        request,
      )
    : {};
  // A direction that wasn't asked for is an empty object without maxDate, so the request's own
  // limit for it is kept.
  return {
    p: [],
    cache: {
      ...request,
      maxDateDeparture: travelOptionDeparture.maxDate ?? request.maxDateDeparture,
      maxDateReturn: travelOptionReturn.maxDate ?? request.maxDateReturn,
    },
    travelOptionDeparture,
    travelOptionReturn,
  };
}
