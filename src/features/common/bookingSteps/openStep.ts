import {
  CommonActions,
  type NavigationState,
  type PartialState,
  usePreventRemove,
} from '@react-navigation/native';
import type { Store, UnknownAction } from '@reduxjs/toolkit';
import { compact, isEqual, omit } from 'es-toolkit';
import { showAlert } from '@/core/messages';
import {
  type AnyNavigation,
  isStepBack,
  NavigationService,
  navigationRef,
} from '@/core/navigation/navigation';
import { BookingType } from '@/core/trips';
import { useAppStore } from '@/state/hooks';
import type { RootState } from '@/state/rootState';
import { servicesOf } from '@/state/trip/journeys';
import { askUntilLeft } from '@/state/useAsk';
import { askForPresentFares, chosenPrices, ensureSamePrices } from '../flights/presentFares';
import { tellLeftBehind } from '../services/givenUp';
import { askForPaymentMethods } from '../usePaymentMethods';
import { askForInsurance } from './insuranceQuote';
import { askForOffers, holdsOffersOfFares } from './serviceOffers';
import {
  fareKeysOf,
  findGap,
  type Gap,
  isStepName,
  positionOf,
  type Step,
  type StepName,
  stepsOf,
} from './steps';
import { takeAlong } from './takeAlong';

type TripStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;
type State = NavigationState | PartialState<NavigationState> | undefined;
type OpenPage = { key?: string; name: string; params?: object };

interface StepParams {
  flightIndex?: number;
  /** The step that the traveller had come to, while an earlier one is only looked at: a step back leads there. */
  returnTo?: Step;
  [parameter: string]: unknown;
}

/** A step with what its page is to show first. */
export interface StepRequest {
  name: StepName;
  params?: StepParams;
}

/** The pages of the booking, while it is open. */
function findPages(state: State): State {
  for (const { name, state: inner } of state?.routes ?? []) {
    const found = name === 'Booking' ? inner : findPages(inner);
    if (found) return found;
  }
  return undefined;
}

const bookingPages = () => findPages(navigationRef.isReady() ? navigationRef.getRootState() : undefined);

const paramsOf = ({ params }: OpenPage) => (params ?? {}) as StepParams;

/** The position of a page among the steps; -1 for one that is no step. */
const positionOfPage = (steps: readonly Step[], page: OpenPage) =>
  isStepName(page.name) ? positionOf(steps, page.name, paramsOf(page).flightIndex) : -1;

/** How far the traveller has come: to the latest step that is open, or to which an open one returns. */
function findReached(steps: readonly Step[], returnTo?: Step): number {
  const pages = (bookingPages()?.routes ?? []) as OpenPage[];
  const reached = compact([...pages, ...pages.map((page) => paramsOf(page).returnTo), returnTo]);
  return Math.max(-1, ...reached.map((page) => positionOfPage(steps, page)));
}

/** Opens the steps up to this one and nothing else; those that are open stay as they are, with their entries. */
function showStep(steps: readonly Step[], position: number, params: StepParams): void {
  const pages = bookingPages();
  if (!pages) return;
  const open = pages.routes as OpenPage[];
  const before = open.filter(({ name }) => name === 'FlightCheapest');
  const way = steps.slice(0, position + 1).flatMap((step, at): OpenPage[] => {
    if (step.isLeftOut && at < position) return [];
    const isOpen = (page: OpenPage) => page.name === step.name && positionOfPage(steps, page) === at;
    const page = open.find(isOpen) ?? { name: step.name };
    const kept = omit(paramsOf(page), ['returnTo']);
    const wanted = { ...kept, ...step.params, ...(at === position && params) };
    return [isEqual(wanted, page.params ?? {}) ? page : { ...page, params: wanted }];
  });
  const routes = [...before, ...way];
  if (routes.length === open.length && routes.every((page, at) => page === open[at])) return;
  navigationRef.dispatch({
    ...CommonActions.reset({ routes, index: routes.length - 1 } as PartialState<NavigationState>),
    target: pages.key,
  });
}

/** The functions that end the questions under way. */
const ends: (() => void)[] = [];

/** Gives what asks the questions on the way to a step. Whoever wishes for another step meanwhile has left them. */
function beginAsking({ dispatch }: TripStore) {
  for (const end of ends.splice(0)) end();
  const onceLeft = (end: () => void) => {
    ends.push(end);
    NavigationService.onceLeft(end);
  };
  return (...requests: UnknownAction[]) => askUntilLeft(onceLeft, dispatch, requests);
}

/** Asks for what the app doesn't know yet, and goes on once it does. */
async function askForMissing(store: TripStore, missing: Gap['missing'], goOn: () => unknown): Promise<void> {
  const state = store.getState();
  const ask = beginAsking(store);
  if (missing === 'paymentMethods') {
    const keys = fareKeysOf(state);
    const [bookingKeyDeparture = '', bookingKeyArrival] = keys;
    const isMultiCity = state.booking.type === BookingType.MultiCity;
    await askForPaymentMethods(ask, isMultiCity ? keys : { bookingKeyDeparture, bookingKeyArrival }, goOn);
  }
  if (missing === 'offers') {
    const answers = await ask(...askForOffers(state));
    // The extras of one way may have come alone, also to somebody who has stepped back since.
    takeAlong(store, servicesOf(state));
    if (bookingPages()) tellLeftBehind(servicesOf(state), servicesOf(store.getState()));
    if (answers.length && holdsOffersOfFares(store.getState())) await goOn();
  }
  if (missing === 'insurance' && (await askForInsurance(ask, store.getState))) await goOn();
}

/**
 * Opens a step of the booking once all before it is done and still fits. If something is missing, the traveller
 * stands where it can be mended and reads why; what the app can do itself, it does, and goes on. An earlier step than
 * the traveller had come to returns there.
 */
export async function openStep(store: TripStore, { name, params = {} }: StepRequest): Promise<void> {
  const state = store.getState();
  const steps = stepsOf(state);
  const position = positionOf(steps, name, params.flightIndex);
  const gap = findGap(state, position);
  if (gap?.missing === 'trip') {
    NavigationService.navigate('Home');
    return;
  }

  const reached = findReached(steps, params.returnTo);
  const paramsAt = (at: number, own?: StepParams): StepParams => ({
    ...omit(own ?? {}, ['returnTo']),
    ...(reached > at && { returnTo: steps[reached] }),
  });
  if (!gap) {
    showStep(steps, position, paramsAt(position, params));
    return;
  }

  const continueTo: StepRequest = { name, params: paramsAt(position, params) };
  showStep(steps, gap.position, gap.missing === 'passengers' ? { continueTo } : paramsAt(gap.position));
  if (gap.text) showAlert(gap.text);
  await askForMissing(store, gap.missing, () => openStep(store, { name, params }));
}

/** Opens the step after this one, for "Continue". Whoever took their time first learns what the fares cost by now. */
export async function openStepAfter(store: TripStore, name: StepName, flightIndex?: number): Promise<void> {
  const prices = chosenPrices(store.getState());
  const questions = askForPresentFares(store.getState());
  if (questions.length) {
    const answers = await beginAsking(store)(...questions);
    if (!answers.length) return;
  }
  if (!ensureSamePrices(store, prices)) return;
  const steps = stepsOf(store.getState());
  const next = steps.slice(positionOf(steps, name, flightIndex) + 1).find(({ isLeftOut }) => !isLeftOut);
  if (next) await openStep(store, next);
}

/** Checks a step that was opened in any other way: whether it may stay open, with all before it below it. */
export function checkStep(store: TripStore, page: OpenPage): void {
  if (!isStepName(page.name)) return;
  void openStep(store, { name: page.name, params: paramsOf(page) });
}

/** Leads back to where the traveller was. Where something has to be mended first, it leads to the page before. */
export function returnFrom(store: TripStore, page: OpenPage): boolean {
  const { returnTo } = paramsOf(page);
  if (!returnTo) return false;
  const state = store.getState();
  const steps = stepsOf(state);
  const gap = findGap(state, positionOfPage(steps, returnTo));
  if (gap?.text && gap.position === positionOfPage(steps, page)) return false;
  void openStep(store, returnTo);
  return true;
}

/** Leads back from a second look at an earlier choice to where the traveller was, and not out of the booking. */
export function useLookBack(page: OpenPage, navigation: AnyNavigation): void {
  const store = useAppStore();
  usePreventRemove(paramsOf(page).returnTo !== undefined, ({ data: { action } }) => {
    if (!isStepBack(action) || !returnFrom(store, page)) navigation.dispatch(action);
  });
}

/** The ways to the steps of the booking to which a page belongs. */
export function useSteps() {
  const store = useAppStore();
  return {
    openStep: (name: StepName, params?: StepParams) => openStep(store, { name, params }),
    openStepAfter: (name: StepName, flightIndex?: number) => openStepAfter(store, name, flightIndex),
  };
}
