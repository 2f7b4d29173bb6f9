import {
  createAction,
  isAnyOf,
  type Reducer,
  type Store,
  type UnknownAction,
  weakMapMemoize,
} from '@reduxjs/toolkit';
import { isEqual, pick } from 'es-toolkit';
import { deleteUserAccountOK } from '../auth/actions';
import { selectOwner } from '../auth/selectors';
import {
  airport_ok,
  booking_fail,
  booking_ok,
  clear_choose_flight,
  fetchMultiCityBookingTravelOptions,
  fetchMultiCityBookingTravelOptionsFailed,
  fetchMultiCityBookingTravelOptionsOk,
  setDataBookingCheapest,
} from '../booking/actions';
import {
  check_in_reservation,
  get_boarding_pass_success,
  searchBoardingPassesSuccess,
} from '../checkIn/actions';
import { get_reservation, get_reservation_detail_history } from '../myBooking/actions';
import { updateTotal } from '../payment/actions';
import { isPaid } from '../payment/bookingState';
import { type OpenTrip, type RootState, type TripStack, tripStacks } from '../rootState';
import { getServiceRequestsOk } from '../service/actions';
import { chooseFlight, clear_token, isUnaskedEnd, setCurrency } from '../sharedActions';
import type { followHoldings } from './held';
import { isDone, isPaidBy, readKeptTrips } from './keptTrips';
import type { priceOfTrip } from './price';

// The trip that is being booked, the booking that is being managed and the one at check-in may all be open at once.
// Each stack of pages has its own copy of the slices about a trip, and neither sees nor changes another's. The slices
// of the store itself belong to the search forms; a trip begins with what they hold.
//
// Nobody has to know this but who opens a stack from outside: its pages read `state.booking` or `state.service` and
// dispatch as ever, and so do the effects that they start.

/** Puts the draft in the place of the trip that is open in a stack. Nothing else does: `openTrip` asks its traveller first. */
export const openDraft = createAction<TripStack>('OPEN_DRAFT');

/**
 * Goes on with the trips of before, once the app has begun anew; `isBack` from a page on which one is paid. Of those in the stacks
 * `paid` a page says what was paid.
 */
export const openTripsKept = createAction(
  'OPEN_TRIPS_KEPT',
  (openTrips: RootState['openTrips'], isBack = false, paid: readonly string[] = []) => ({
    payload: openTrips,
    meta: { isBack, paid },
  }),
);

export const openTripsReducer = (openTrips: RootState['openTrips'] = {}) => openTrips;

export const isTripStack = (route: string): route is TripStack =>
  (tripStacks as readonly string[]).includes(route);

const ownSlices = ['booking', 'service', 'payment', 'myBooking', 'checkIn'] as const;
const ownMainFields = ['formatMoney', 'checkInSteps'] as const;

const tripIn = (state: RootState): OpenTrip => ({
  ...pick(state, ownSlices),
  ...pick(state.main, ownMainFields),
});

const initialTrip = (reducer: Reducer<RootState>) => tripIn(reducer(undefined, { type: 'INITIAL_TRIP' }));

const mainOf = weakMapMemoize(
  (
    main: RootState['main'],
    formatMoney: OpenTrip['formatMoney'],
    checkInSteps: OpenTrip['checkInSteps'],
  ): RootState['main'] => ({ ...main, formatMoney, checkInSteps }),
);

const withTrip = (state: RootState, trip: OpenTrip): RootState => ({
  ...state,
  ...pick(trip, ownSlices),
  main: mainOf(state.main, trip.formatMoney, trip.checkInSteps),
});

/** The state as the pages of a stack see it. */
export const stateOf = weakMapMemoize((state: RootState, stack: TripStack | undefined): RootState => {
  const trip = stack && state.openTrips[stack];
  return trip ? withTrip(state, trip) : state;
});

interface TripAction extends UnknownAction {
  meta?: { stack?: TripStack; question?: UnknownAction };
}

/** Sends an action, and whatever follows it, to the trip of a stack; without one it stays where it is sent. */
export function inTrip<Action extends UnknownAction>(stack: TripStack | undefined, action: Action): Action {
  const { meta } = action as TripAction;
  return stack && !meta?.stack ? { ...action, meta: { ...meta, stack } } : action;
}

export const stackOf = (action: UnknownAction) => (action as TripAction).meta?.stack;

/** An answer that brings its question along. */
export const answering = <Action extends UnknownAction>(question: UnknownAction, answer: Action): Action => ({
  ...answer,
  meta: { ...(answer as TripAction).meta, question },
});

/** Whether an action asks for another booking. The one that is open stays as it is, whatever the answer. */
const isLookUp = isAnyOf(get_reservation, get_reservation_detail_history, check_in_reservation);

/** Whether an action belongs to a search, which is none of the trip's, wherever it was started: it may find nothing. */
const isSearch = isAnyOf(
  chooseFlight,
  booking_fail,
  fetchMultiCityBookingTravelOptions,
  fetchMultiCityBookingTravelOptionsFailed,
);

const beginsTrip = isAnyOf(booking_ok, fetchMultiCityBookingTravelOptionsOk);

/** Whether an action concerns all trips: reference data, what can be shown at the gate, and the end of a session. */
const isForAll = isAnyOf(
  airport_ok,
  getServiceRequestsOk,
  get_boarding_pass_success,
  searchBoardingPassesSuccess,
  clear_token,
  deleteUserAccountOK,
);

/** The trips that an action reaches beside the one for which it was sent; `undefined` is that of the search forms. */
function othersReachedBy(
  action: UnknownAction,
  openTrips: RootState['openTrips'],
): (TripStack | undefined)[] {
  if (isForAll(action)) return [undefined, ...tripStacks.filter((stack) => openTrips[stack])];
  // After a booking the search form starts empty.
  return clear_choose_flight.match(action) ? [undefined] : [];
}

interface TripRules {
  followHoldings: typeof followHoldings;
  priceOfTrip: typeof priceOfTrip;
}

/** Rules that come with the pages of a trip. Before those, nothing can be chosen for one. */
let rules: TripRules | undefined;

export function bindTripRules(given: TripRules): void {
  rules = given;
}

/**
 * Which trip an action changes:
 *
 * | action                                    | trip                                                                    |
 * | ----------------------------------------- | ----------------------------------------------------------------------- |
 * | a search for flights                      | the search forms alone: it may find nothing                             |
 * | a question for another booking            | none, until its answer                                                  |
 * | flights or a booking that were found      | a new one in `Draft`, beside those that are open                        |
 * | `openDraft`                               | that one takes the place of the trip in its stack                       |
 * | what concerns all trips, such as a logout | each of them, and the search forms                                      |
 * | a session's end that nobody has asked for | none: its traveller goes on                                             |
 * | any other                                 | that of the stack from which it was sent; without one, the search forms |
 */
export function withOpenTrips(reducer: Reducer<RootState>): Reducer<RootState> {
  /** Puts a trip in its place, and leaves all else as it is in `state`. */
  const keep = (state: RootState, stack: TripStack | undefined, trip: OpenTrip): RootState =>
    stack ? { ...state, openTrips: { ...state.openTrips, [stack]: trip } } : withTrip(state, trip);

  /** What is chosen follows whatever is held by now, and the amount to pay follows both. */
  function withPrice(reduced: RootState): RootState {
    if (!rules) return reduced;
    const state = rules.followHoldings(reduced);
    const { payment } = state;
    const price = rules.priceOfTrip(state);
    if (payment.totalPrice === price.total && isEqual(payment.priceObject, price.priceObject)) return state;
    // A trip that is paid has had its price.
    if (payment.payment && isPaid(payment.payment)) {
      return { ...state, payment: { ...payment, totalPrice: price.total, priceObject: price.priceObject } };
    }
    return reducer(state, updateTotal(price));
  }

  /** Gives the state after an action: what all pages share changes for everybody, the trip for this stack alone. */
  function reduceFor(stack: TripStack | undefined, state: RootState, action: UnknownAction): RootState {
    const before = stateOf(state, stack);
    const after = reducer(before, action);
    if (!stack) return after;
    if (after === before) return state;
    return keep(withTrip(after, tripIn(state)), stack, tripIn(withPrice(after)));
  }

  /**
   * Gives the state after a question for another booking, or its answer. The question counts from its answer on; what was found
   * begins as any other trip.
   */
  function readBooking(
    { openTrips: { Draft, ...openTrips }, ...state }: RootState,
    question: UnknownAction,
    answer: UnknownAction,
  ): RootState {
    const stack = stackOf(answer) && 'Draft';
    return reduceFor(stack, reduceFor(stack, { ...state, openTrips }, question), answer);
  }

  function beginTrip(state: RootState, action: UnknownAction): RootState {
    const { currency } = state.booking;
    // Home may have changed the currency since the search began.
    const searched = currency ? reducer(state, setCurrency({ currency })) : state;
    const found = reducer(searched, action);
    const { booking, final } = found.booking;
    const form = { ...tripIn(state), booking: { ...state.booking, booking, final } };
    return keep(withTrip(reducer(state, action), form), 'Draft', tripIn(withPrice(found)));
  }

  return function reduce(state, action): RootState {
    if (!state) return reducer(state, action);
    if (openTripsKept.match(action)) {
      // Who is back from paying goes on with the trip that it was for.
      const payments = action.meta.isBack ? undefined : state.paymentRecords;
      const isOver = (trip: OpenTrip, stack: string) =>
        action.meta.paid.includes(stack) ? !isPaidBy(selectOwner(state), trip) : isDone(trip, payments);
      return { ...state, openTrips: readKeptTrips(action.payload, initialTrip(reducer), isOver) };
    }
    if (isLookUp(action)) return state;
    const { question } = (action as TripAction).meta ?? {};
    if (question && isLookUp(question)) return readBooking(state, question, action);
    if (beginsTrip(action)) return beginTrip(state, action);
    if (isUnaskedEnd(action)) return reducer(state, action);
    const stack = isSearch(action) ? undefined : stackOf(action);
    if (openDraft.match(action)) {
      const { Draft, ...openTrips } = state.openTrips;
      return { ...state, openTrips: { ...openTrips, [action.payload]: Draft } };
    }
    if (setDataBookingCheapest.match(action)) {
      // The finder is the first step of the next trip, of which nothing is known yet.
      const { Draft, ...openTrips } = state.openTrips;
      return { ...reducer(state, action), openTrips };
    }
    return othersReachedBy(action, state.openTrips)
      .filter((other) => other !== stack)
      .reduce(
        (reduced, other) => keep(reduced, other, tripIn(reducer(stateOf(state, other), action))),
        reduceFor(stack, state, action),
      );
  };
}

/** The store as the pages of a stack have it. */
export const storeOf = weakMapMemoize(
  (store: Store<RootState>, stack: TripStack): Store<RootState> => ({
    ...store,
    getState: () => stateOf(store.getState(), stack),
    dispatch: (action) => store.dispatch(inTrip(stack, action)),
  }),
);
