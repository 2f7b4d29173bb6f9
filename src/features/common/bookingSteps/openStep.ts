import {
  CommonActions,
  type NavigationState,
  type PartialState,
  usePreventRemove,
} from '@react-navigation/native';
import type { Store, UnknownAction } from '@reduxjs/toolkit';
import { isEqual } from 'es-toolkit';
import { covered } from '@/app/core/facade';
import { showAlert } from '@/app/core/messages';
import { type AnyNavigation, NavigationService, navigationRef } from '@/app/core/navigation';
import { BookingType } from '@/app/core/trips';
import { answerTo } from '@/state/effects';
import { useAppStore } from '@/state/hooks';
import type { RootState } from '@/state/rootState';
import { askForPaymentMethods } from '../usePaymentMethods';
import { askForOffers, holdsOffersOfFares } from './serviceOffers';
import { fareKeysOf, findGap, isStepName, positionOf, type Step, type StepName, stepsOf } from './steps';

type TripStore = Pick<Store<RootState>, 'getState' | 'dispatch'>;
type State = NavigationState | PartialState<NavigationState> | undefined;
type OpenPage = { key?: string; name: string; params?: object };

/** A step with what its page is to show first. */
export interface StepRequest {
  name: StepName;
  params?: {
    flightIndex?: number;
    /** Where a look at an earlier step was begun, and where a step back leads again. */
    returnTo?: StepName;
    [parameter: string]: unknown;
  };
}

/** A step back, by whatever means; "Continue" and the summary rebuild the way instead. */
export const isStepBack = ({ type, payload }: { type: string; payload?: object }) =>
  type === 'GO_BACK' || (type === 'POP' && Reflect.get(payload ?? {}, 'count') === 1);

/** The pages of the booking, while it is open. */
function findPages(state: State): State {
  for (const { name, state: inner } of state?.routes ?? []) {
    const found = name === 'Booking' ? inner : findPages(inner);
    if (found) return found;
  }
  return undefined;
}

const bookingPages = () => findPages(navigationRef.isReady() ? navigationRef.getRootState() : undefined);

const isPageOf =
  ({ name, params }: Step) =>
  (page: OpenPage) =>
    page.name === name &&
    (params?.flightIndex === undefined ||
      ((page.params as Step['params'])?.flightIndex ?? 0) === params.flightIndex);

/** The steps up to this one and nothing else; those that are open stay as they are, with their entries. */
function showStep(steps: readonly Step[], position: number, params?: object): void {
  const pages = bookingPages();
  if (!pages) return;
  const open = pages.routes as OpenPage[];
  const before = open.filter(({ name }) => name === 'FlightCheapest');
  const way = steps.slice(0, position + 1).map((step, at): OpenPage => {
    const page = open.find(isPageOf(step)) ?? { name: step.name };
    const { returnTo, ...kept } = (page.params ?? {}) as StepRequest['params'] & object;
    const wanted = { ...kept, ...step.params, ...(at === position && params) };
    return isEqual(wanted, page.params ?? {}) ? page : { ...page, params: wanted };
  });
  const routes = [...before, ...way];
  if (routes.length === open.length && routes.every((page, at) => page === open[at])) return;
  navigationRef.dispatch({
    ...CommonActions.reset({ routes, index: routes.length - 1 } as PartialState<NavigationState>),
    target: pages.key,
  });
}

/**
 * Opens a step of the booking once all before it is done and still fits. If something is missing, the traveller
 * stands where it can be mended and reads why; what the app can do itself, it does, and goes on.
 */
export async function openStep(store: TripStore, { name, params }: StepRequest): Promise<void> {
  const state = store.getState();
  const steps = stepsOf(state);
  const position = positionOf(steps, name, params?.flightIndex);
  const gap = findGap(state, position);
  if (!gap) {
    showStep(steps, position, params);
    return;
  }
  if (gap.missing === 'trip') {
    NavigationService.navigate('Home');
    return;
  }

  const goOn = () => openStep(store, { name, params });
  showStep(steps, gap.position, gap.missing === 'passengers' ? { continueTo: { name, params } } : undefined);
  const here = NavigationService.getCurrentRoute()?.key;
  /** Nothing comes back to a page that was left meanwhile. */
  const ask = async (...requests: UnknownAction[]) => {
    const answers = await covered(() =>
      Promise.all(requests.map((request) => answerTo(store.dispatch(request)))),
    );
    return NavigationService.getCurrentRoute()?.key === here ? answers : [];
  };
  if (gap.text) showAlert(gap.text);
  if (gap.missing === 'paymentMethods') {
    const keys = fareKeysOf(state);
    const [bookingKeyDeparture = '', bookingKeyArrival] = keys;
    const isMultiCity = state.booking.type === BookingType.MultiCity;
    await askForPaymentMethods(ask, isMultiCity ? keys : { bookingKeyDeparture, bookingKeyArrival }, goOn);
  }
  if (gap.missing === 'offers') {
    const answers = await ask(...askForOffers(state));
    if (answers.length && holdsOffersOfFares(store.getState())) await goOn();
  }
}

/** For "Continue": the step after this one. */
function openStepAfter(store: TripStore, name: StepName, flightIndex?: number): Promise<void> {
  const steps = stepsOf(store.getState());
  const next = steps[positionOf(steps, name, flightIndex) + 1];
  return next ? openStep(store, next) : Promise.resolve();
}

/** For a step that was opened in any other way: whether it may stay open, with all before it below it. */
export function checkStep(store: TripStore, page: OpenPage): void {
  if (!isStepName(page.name)) return;
  void openStep(store, { name: page.name, params: page.params as StepRequest['params'] });
}

/** The step that shows, or lies below the summary. */
function stepInView(): StepName | undefined {
  const names = (bookingPages()?.routes ?? []).map(({ name }) => name);
  return names.filter(isStepName).at(-1);
}

/** Whoever has only looked at an earlier choice again goes back to where they were, and not out of the booking. */
export function useReturn({ params }: { params?: object }, navigation: AnyNavigation): void {
  const store = useAppStore();
  const { returnTo } = (params ?? {}) as { returnTo?: StepName };
  usePreventRemove(returnTo !== undefined, ({ data: { action } }) => {
    if (returnTo && isStepBack(action)) void openStep(store, { name: returnTo });
    else navigation.dispatch(action);
  });
}

/** The ways to the steps of the booking to which a page belongs. */
export function useSteps() {
  const store = useAppStore();
  return {
    openStep: (name: StepName, params?: StepRequest['params']) => openStep(store, { name, params }),
    openStepAfter: (name: StepName, flightIndex?: number) => openStepAfter(store, name, flightIndex),
    /** For a look at a flight that is chosen already. */
    lookBackAt: (name: StepName, params?: StepRequest['params']) =>
      openStep(store, { name, params: { ...params, returnTo: stepInView() } }),
  };
}
