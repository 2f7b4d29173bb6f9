import { App } from '@/core/airline/app';
import { backendClients } from '@/core/backends/clients';
import { addDays } from '@/core/dates';
import { readTravelOptions, type SoldOption } from '@/core/records/flights';
import { mapDataBooking } from '../booking/fareCalendar';
import { NoFlights, tellSearchFailure } from '../booking/searchFailure';
import { getPassengerTypeCodesTravelOptionPayload } from '../booking/searchRequest';
import { SearchedDirections } from '../booking/types';
import { onRequest } from '../effects';
import { getPatiently } from '../http';
import { trackLatest, whileWanted } from '../latest';
import type { RootState } from '../rootState';
import { setMoreFlightsLoadingState } from '../sharedActions';
import { search_flight_edit_success, searchFlightEdit } from './actions';
import { whyNoFlights } from './barriers';
import type { ChangeFlightSearch } from './types';

/** Asks for the flights of each cabin class, all at once. The older API has no such search. */
async function askForFlights(search: ChangeFlightSearch, company: string | undefined) {
  if (!App.serverlessEnabled) return [];
  const answers = await Promise.all(
    search.cabinClass.split(',').map((cabinClass) =>
      getPatiently('/RESTv1/travelOptions', {
        reservation: search.reservationKey,
        journey: search.journeyKey,
        cityPair: search.cityPair,
        departure: search.dateStart,
        daysAfterDeparture: search.daysAfterDeparture,
        cabinClass: cabinClass || undefined,
        company: company || undefined,
        ...getPassengerTypeCodesTravelOptionPayload(search.pax),
        daysBeforeDeparture: search.daysBeforeDeparture || undefined,
      })(backendClients.velaApi),
    ),
  );
  return answers.flatMap(({ data }) => readTravelOptions(data));
}

/**
 * The flights without those fares that can be booked, but that nobody may change to. Where fare families are named, they are
 * all that counts.
 */
function withoutBlacklisted(options: SoldOption[]): SoldOption[] {
  const { enabled, blacklistedFareFamilies = [], blacklistedFareOptions = [] } = App.featureMmbBlacklistFares;
  if (!enabled) return options;
  return options
    .map((option) => ({
      ...option,
      fareOptions: option.fareOptions.filter(({ fareType, fareClass }) =>
        blacklistedFareFamilies.length
          ? !blacklistedFareFamilies.includes(fareType.identifier)
          : !blacklistedFareOptions.includes(fareClass?.code ?? ''),
      ),
    }))
    .filter(({ fareOptions }) => fareOptions.length);
}

function toAnswer(found: SoldOption[], search: ChangeFlightSearch, { payment, myBooking }: RootState) {
  if (!found.length) {
    const why = whyNoFlights(myBooking, search.dateStart);
    const problem = new NoFlights(why);
    if (!search.loadMore) throw problem;
    // The days stand in the list already, and say from now on that they have no flights, and why where that is known.
    if (!why) tellSearchFailure(problem);
  }
  const { travelOptionDeparture, cache } = mapDataBooking(found, {
    ...search,
    currencyCode: payment.currency?.code ?? '',
    // Further days are asked for a few at once, and the days of this search not again: there may be no flight on the last ones.
    dateCheckEnd: search.loadMore ? addDays(search.dateStart, search.daysAfterDeparture) : undefined,
    typeData: SearchedDirections.Departure,
  });
  return search_flight_edit_success({ travelOptionDeparture, cache: { ...search, ...cache } });
}

const beginSearch = trackLatest();
/** Whether the search that further days are asked for is still the one whose flights are listed. */
let isListed = beginSearch();

/** The flights that a journey can be moved to. */
export const findReplacementFlights = onRequest(
  searchFlightEdit,
  async ({ payload: search }, { getState }) => {
    if (!search.loadMore) isListed = beginSearch();
    const found = await whileWanted(isListed, () => askForFlights(search, getState().main.bookingCompanyKey));
    return found && toAnswer(withoutBlacklisted(found), search, getState());
  },
  (error) => {
    tellSearchFailure(error);
    return setMoreFlightsLoadingState(false);
  },
);
