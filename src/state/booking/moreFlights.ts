import type { SoldOption } from '@/core/records/flights';
import { BookingType } from '@/core/trips';
import { on } from '../effects';
import type { RootState } from '../rootState';
import { setMoreFlightsLoadingState } from '../sharedActions';
import { add_more_data, fetchMoreMultiCityBookingTravelOptionsOk, load_more } from './actions';
import { mapDataBooking, mapLegCalendar } from './fareCalendar';
import { hasNonCombinableFares, markNonCombinableFares } from './nonCombinableFares';
import { searchTravelOptions } from './searchRequest';
import { type BookingSearchRequest, type DirectionKey, SearchedDirections, SearchStatus } from './types';

const directionsOf: Record<SearchedDirections, DirectionKey[]> = {
  [SearchedDirections.Departure]: ['travelOptionDeparture'],
  [SearchedDirections.Return]: ['travelOptionReturn'],
  [SearchedDirections.Both]: ['travelOptionDeparture', 'travelOptionReturn'],
  [SearchedDirections.MultiCityLeg]: [],
};

/** The finished search whose days the flight lists show; nothing while the next one runs. */
function shownSearch({ booking }: RootState, { type, flightIndex }: BookingSearchRequest) {
  if (booking.booking !== SearchStatus.HasResults) return undefined;
  if (type !== BookingType.MultiCity) return booking.cache_booking;
  const leg = booking.multiCityBooking.travelOptions.find(
    ({ cityPairIndex }) => cityPairIndex === flightIndex,
  );
  return leg?.cachedBookingRequest;
}

function toMoreData(options: SoldOption[], request: BookingSearchRequest, { booking }: RootState) {
  if (request.type === BookingType.MultiCity) {
    const { flightIndex: cityPairIndex = 0 } = request;
    return fetchMoreMultiCityBookingTravelOptionsOk({ ...mapLegCalendar(options, request), cityPairIndex });
  }
  const found = mapDataBooking(options, request);
  const { nonCombinableFares } = booking;
  const hasMarks = nonCombinableFares.length > 0 && hasNonCombinableFares();
  return add_more_data({
    ...found,
    p: directionsOf[request.typeData],
    travelOptionReturn: hasMarks
      ? markNonCombinableFares(found.travelOptionReturn, nonCombinableFares)
      : found.travelOptionReturn,
  });
}

/**
 * Days that a flight list was asked for and doesn't hold yet. An answer that a new search has overtaken is
 * dropped: it holds another route's flights or another currency's prices.
 */
export const loadMoreFlights = on(load_more, async ({ payload: request }, { getState, dispatch }) => {
  const search = shownSearch(getState(), request);
  const isOvertaken = () => search !== shownSearch(getState(), request);
  try {
    if (!search) throw new Error('There is no search to add days to');
    const options = await searchTravelOptions(request, getState().main.bookingCompanyKey);
    if (!isOvertaken()) dispatch(toMoreData(options, request, getState()));
  } catch {
    // No message: the days stay without data, and the list offers to try again.
    if (!isOvertaken()) dispatch(setMoreFlightsLoadingState(false));
  }
});
