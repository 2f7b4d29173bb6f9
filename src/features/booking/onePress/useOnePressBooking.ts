import { compact, uniq } from 'es-toolkit';
import { App } from '@/core/airline/app';
import { failureOf } from '@/core/backends/failures';
import { dateOf } from '@/core/dates';
import { getParam } from '@/core/facade';
import { showAlert, ToastError } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { covered } from '@/core/overlay';
import type { PreferenceProfile } from '@/core/records/account';
import { format } from '@/core/text';
import { dateFormat, translate } from '@/core/texts/translation';
import { BookingType } from '@/core/trips';
import { askForOffers } from '@/features/common/bookingSteps/serviceOffers';
import { flightNumbers } from '@/features/common/flights/flightNumbers';
import { findAncillaryServiceDefinition } from '@/features/common/services/serviceDefinitions';
import { askForPaymentMethods } from '@/features/common/usePaymentMethods';
import { openTrip } from '@/frame/navigation/openTrip';
import {
  getUserProfilePreferences,
  getUserProfilePreferencesFail,
  getUserProfilePreferencesOk,
} from '@/state/auth/actions';
import { selectUser } from '@/state/auth/selectors';
import {
  booking_fail,
  booking_ok,
  set_send_booking_code,
  setArrivalFly,
  setDepartureFly,
  setPassengers,
  setPassengersChecked,
  setPassengersFormEdited,
} from '@/state/booking/actions';
import { getDataInsurance } from '@/state/booking/bookingRequest';
import type { FlightSearchCriteria } from '@/state/booking/types';
import { isFilled } from '@/state/emptyRecord';
import { useAppStore } from '@/state/hooks';
import type { RootState } from '@/state/rootState';
import {
  get_ancillary_ok,
  getInsurance,
  getSeat,
  setAncillary,
  setSeatsChoose,
} from '@/state/service/actions';
import { getSeatNames } from '@/state/service/choiceTexts';
import { chooseFlight } from '@/state/sharedActions';
import { isFree } from '@/state/trip/carryOver';
import { journeysOf } from '@/state/trip/journeys';
import { inTrip, storeOf } from '@/state/trip/openTrips';
import { useAsk } from '@/state/useAsk';
import { findFittingTravelOption } from './fittingFlight';
import { hasTicketName, profilePassenger } from './profilePassenger';
import { addExtras, nameOf, pickSeatsInZone, sayOfWays, wishedExtras } from './wishedServices';

/** The search for the trip of the search form, for one adult; or the text key of what it lacks. */
function searchOf({ booking, system }: RootState): FlightSearchCriteria | string {
  const { from, to, dateStart, dateReturn } = booking;
  const isRoundTrip = booking.type === BookingType.RoundTrip;
  if (!from) return 'select_departure';
  if (!to) return 'select_destination';
  if (!dateStart) return 'select_departure_date';
  if (isRoundTrip && !dateReturn) return 'select_return_date';
  if (!isFilled(system.currency)) return 'error_try_again';
  return {
    from,
    to,
    pax: { adult: 1, child: 0, infant: 0 },
    type: isRoundTrip ? BookingType.RoundTrip : BookingType.OneWay,
    dateStart,
    dateReturn: (isRoundTrip && dateReturn) || undefined,
    currency: system.currency,
  };
}

const tripOf = (index: number) => (index === 1 ? 'departure' : 'return');

/** The chosen flights with their fares, seats and paid extras: nobody has seen them before the payment. */
const chosenFlights = (state: RootState): string[] =>
  journeysOf(state).map(({ flight: { flight, fareOption }, seats, extras }) => {
    const { fromDateTime, fromTimeHours, flights } = flight;
    const fare = fareOption.fareType.identifier.toUpperCase();
    const seat = seats.length > 0 && `${translate('seat').trim()} ${getSeatNames(seats)}`;
    const paid = Object.values(extras)
      .flat()
      .filter((extra) => !isFree(extra))
      .map(({ ancillaryItem: { key, ancillaryCategory } }) =>
        nameOf({ ancillaryCategoryIdentifier: ancillaryCategory.name, ancillaryItemKey: key }),
      );
    const facts = [fromDateTime, fromTimeHours, flightNumbers(flights), fare, seat, ...uniq(paid)];
    return compact(facts).join(', ');
  });

/** Tells in words the days that aren't those of the search form. */
function otherDays(state: RootState): string[] {
  const { dateStart, dateReturn } = state.booking;
  return journeysOf(state).flatMap(({ index, flight: { flight } }) => {
    const wanted = index === 1 ? dateStart : dateReturn;
    if (!wanted || wanted === flight.departureDate) return [];
    const text = translate(index === 1 ? 'wish_other_day' : 'wish_other_day_back');
    // Whoever hadn't chosen a day was given one, so it is named.
    const days = [flight.departureDate, wanted].map((day) =>
      dateFormat(dateOf(day).toDate(), '%a, %d %b %Y'),
    );
    return [format(text, days)];
  });
}

/**
 * Books the trip of the search form as a profile has it: each step waits for the one before. It ends at the
 * payment, or in a sentence that says why not; a wish that can't be met is told and left out. Until then a trip that is
 * open stays as it is.
 */
export function useOnePressBooking() {
  const form = useAppStore();
  const { dispatch, getState } = storeOf(form, 'Draft');
  const askOutside = useAsk();
  const ask: typeof askOutside = (...requests) =>
    askOutside(...requests.map((request) => inTrip('Draft', request)));
  const tellNoFlight = () => showAlert(translate('no_travel_option_fit_preference_profile'));

  async function findFlights(criteria: FlightSearchCriteria): Promise<boolean> {
    const answers = ask(chooseFlight(criteria));
    form.dispatch(set_send_booking_code({ key: 'email', value: true }));
    const [answer] = await answers;
    // When the backend can't be reached, nobody knows whether there are flights, and the search has said so.
    if (answer && booking_fail.match(answer) && ['refused', 'unread'].includes(failureOf(answer.payload))) {
      tellNoFlight();
    }
    return answer !== undefined && booking_ok.match(answer);
  }

  async function chooseFlights(
    { travelOptionsTimeRange: hours }: PreferenceProfile,
    { dateStart, dateReturn }: FlightSearchCriteria,
  ): Promise<boolean> {
    const { travelOptionDeparture } = getState().booking;
    const outbound = findFittingTravelOption(travelOptionDeparture, { hours, day: dateStart });
    // The answer to the way out marks the fares of the way back that can't be combined with it.
    if (outbound && !(await ask(setDepartureFly(outbound))).length) return false;
    const { type, travelOptionReturn } = getState().booking;
    const isRoundTrip = type === BookingType.RoundTrip;
    const back =
      outbound && findFittingTravelOption(travelOptionReturn, { hours, day: dateReturn }, outbound.flight);
    if (isRoundTrip && back) dispatch(setArrivalFly(back));
    const isFound = Boolean(isRoundTrip ? back : outbound);
    if (!isFound) tellNoFlight();
    return isFound;
  }

  /** Chooses the extras and seats, and gives back the wishes that couldn't be met; nothing when the traveller has left. */
  async function chooseServices({
    ancillaries = [],
    seat,
  }: PreferenceProfile): Promise<string[] | undefined> {
    const zone = getParam('configs_seat_zones')?.find(({ key }) => key === seat?.parameterKey);
    const rows = (findAncillaryServiceDefinition(App.keyCardService.CardSeat) && zone?.rows) || [];
    function questions() {
      const { seats } = getState().service;
      // Seat maps of a way are forgotten once its extras are asked for.
      const unseen = journeysOf(getState()).filter(({ index, offers }) => !offers || !seats[tripOf(index)]);
      const seatMaps = unseen.map(({ index, flight: { key, fareOption } }) =>
        getSeat({ key, keyFlight: tripOf(index), fareType: fareOption.fareType.identifier }),
      );
      return [...askForOffers(getState(), { isQuiet: true }), ...(rows.length ? seatMaps : [])];
    }
    if (!(await ask(...questions())).length) return undefined;
    // Phones lose a request every day: nobody goes without a bag for that.
    const lost = questions();
    if (lost.length && !(await ask(...lost)).length) return undefined;

    const { service } = getState();
    const journeys = journeysOf(getState());
    const extras = wishedExtras(ancillaries, journeys);
    if (extras.choices.length) {
      dispatch(setAncillary({ chooseAncillary: addExtras(service.chooseAncillary, extras.choices) }));
    }
    const [departure = [], back = []] = journeys.map((journey) =>
      pickSeatsInZone(journey, service.seats[tripOf(journey.index)], rows),
    );
    dispatch(setSeatsChoose({ seatsChoose: { departure: compact(departure), return: compact(back) } }));
    for (const { index, offers, flight } of journeys) {
      if (offers) continue;
      const missing = {
        categories: {},
        bookingKey: [flight.fareOption.bookingKey],
        defaultChooseBaggage: [],
        isMissing: true,
      };
      const ancillary = { [index === 1 ? 'departureFlight' : 'arrivalFlight']: missing };
      dispatch(get_ancillary_ok({ ancillary, journeyIndex: index }));
    }

    const isSeatMissing = seat && [...departure, ...back].includes(undefined);
    const lacksMap = rows.length > 0 && journeys.some(({ index }) => !service.seats[tripOf(index)]);
    return [
      ...sayOfWays(
        ['extras_missing', 'extras_missing_out', 'extras_missing_back'],
        journeys.filter(({ offers }) => !offers),
        journeys.length,
      ),
      ...(lacksMap ? [translate('seat_map_missing')] : []),
      ...(isSeatMissing ? [format(translate('wish_no_seat'), translate(zone?.keyLanguage))] : []),
      ...extras.missing,
    ];
  }

  /** Reads the profile again: a name or a wish may have been changed elsewhere since the list was read. */
  async function asItIsNow({ id }: PreferenceProfile): Promise<PreferenceProfile | undefined> {
    const [answer] = await askOutside(getUserProfilePreferences());
    if (answer && getUserProfilePreferencesFail.match(answer)) ToastError(answer.payload);
    if (!answer || !getUserProfilePreferencesOk.match(answer)) return undefined;
    const profile = answer.payload.find((one) => one.id === id);
    if (!profile) showAlert(translate('travel_profile_gone'));
    return profile;
  }

  async function book(chosen: PreferenceProfile): Promise<void> {
    const criteria = searchOf(form.getState());
    if (typeof criteria === 'string') {
      showAlert(translate(criteria));
      return;
    }
    const profile = await asItIsNow(chosen);
    if (!profile) return;
    if (!(await findFlights(criteria)) || !(await chooseFlights(profile, criteria))) return;

    // The free luggage of a fare is given to the stored passengers, so they come first.
    const { passengers, departureFlight, arrivalFlight } = getState().booking;
    const journeys = arrivalFlight ? 2 : 1;
    const user = selectUser(getState());
    const travellers = passengers.map((form) => profilePassenger(form, profile, user, journeys));
    dispatch(setPassengers(travellers));
    // Otherwise the form would take the details of the account.
    dispatch(setPassengersFormEdited(true));
    // Where a name can't stand on a ticket, the travellers' step opens first, and says what is to be mended.
    dispatch(setPassengersChecked(travellers.every(hasTicketName)));

    const insurance = ask(getInsurance(getDataInsurance(getState())));
    const missing = await chooseServices(profile);
    // Where the airline chooses an insurance for everybody, it belongs to the price.
    if (App.insuranceOptIn.enabled) await insurance;
    if (!missing || !departureFlight) return;
    const keys = { bookingKeyDeparture: departureFlight.key, bookingKeyArrival: arrivalFlight?.key };
    await askForPaymentMethods(ask, keys, () => {
      const chosen = [translate('chosen_for_you'), ...chosenFlights(getState())].join('\n');
      const message = [chosen, ...otherDays(getState()), ...missing, translate('wish_way_back')];
      openTrip('Booking', form, () => {
        NavigationService.goBack();
        // The stack of the payment lays all steps before it below, so that the way back leads through them.
        NavigationService.navigate('Booking', { screen: 'Payment' });
        showAlert(message.join('\n\n'));
      });
    });
  }

  return (profile: PreferenceProfile) => covered(() => book(profile));
}
