import { addListener, createListenerMiddleware, isAction, type UnknownAction } from '@reduxjs/toolkit';
import { ToastError } from '@/core/messages';
import { crashReporting } from '@/platform/crashReporting/crashReporting';
import { whileWanted } from './latest';
import type { AppDispatch, RootState } from './rootState';
import { answering, inTrip, stackOf, stateOf } from './trip/openTrips';

export interface EffectApi {
  /** The state as it is now; it already includes the action that started the effect. */
  getState: () => RootState;
  dispatch: AppDispatch;
}

type ActionCreator = { type: string } & ((...args: never[]) => UnknownAction);

export interface Effect {
  startsOn: (action: UnknownAction) => boolean;
  run: (action: never, api: EffectApi) => unknown;
}

/**
 * Describes what follows an action: a request and the action that carries its answer. Every matching
 * action starts a run of its own; none is cancelled by a later one.
 */
export function on<Creator extends ActionCreator>(
  creators: Creator | readonly Creator[],
  run: (action: ReturnType<Creator>, api: EffectApi) => unknown,
): Effect {
  const types = new Set([creators].flat().map(({ type }: ActionCreator) => type));
  return { startsOn: ({ type }) => types.has(type), run };
}

/** Reports an answer that the app can't read. Backends and networks fail, but that is a defect that we have to hear of. */
export function reportDefect(error: unknown): void {
  if (error instanceof TypeError) crashReporting.report(error);
}

const failures = new WeakSet<UnknownAction>();

/** Whether an answer says that its request has failed. */
export const isFailure = (answer: UnknownAction | undefined) => answer !== undefined && failures.has(answer);

/**
 * The usual effect: `load` makes the action that carries the answer, or none when there is nothing to ask
 * for; when it throws, `failed` makes the action.
 */
export function onRequest<Creator extends ActionCreator>(
  creators: Creator | readonly Creator[],
  load: (action: ReturnType<Creator>, api: EffectApi) => Promise<UnknownAction | undefined>,
  failed: (error: unknown, question: ReturnType<Creator>, api: EffectApi) => UnknownAction,
): Effect {
  return on(creators, async (action: ReturnType<Creator>, api) => {
    const outcome = await load(action, api).catch((error: unknown) => {
      reportDefect(error);
      const failure = failed(error, action, api);
      failures.add(failure);
      return failure;
    });
    if (outcome) api.dispatch(outcome);
    return outcome;
  });
}

/** Actions for whose answer nobody waits any more. */
const left = new WeakSet<UnknownAction>();

export const leave = (question: UnknownAction): void => void left.add(question);

/**
 * The effect of a search or a look-up, whose answer takes the place of the trip that is open. A traveller who leaves the question
 * gets no answer: the store doesn't change, and no failure is told.
 */
export const onLookUp: typeof onRequest = (creators, load, failed) =>
  onRequest(
    creators,
    async (question, api) => {
      const answer = await whileWanted(
        () => !left.has(question),
        () => load(question, api),
      );
      return answer && answering(question, answer);
    },
    failed,
  );

/** Ends a request that the traveller waits for: says why it failed, and gives the failure's action. */
export const tellAnd =
  <Outcome>(failed: (error: unknown) => Outcome) =>
  (error: unknown): Outcome => {
    ToastError(error);
    return failed(error);
  };

/** Ends a reading that has failed: says why, but to nobody who has left the question. */
export const tellAskerAnd =
  <Outcome>(failed: (error: unknown) => Outcome) =>
  (error: unknown, question: UnknownAction): Outcome => {
    if (!left.has(question)) ToastError(error);
    return failed(error);
  };

/** The runs that an action has started. */
const runs = new WeakMap<UnknownAction, Promise<unknown>[]>();

/** The action that ended what `action` has started: its success or its failure. */
export async function answerTo(action: UnknownAction): Promise<UnknownAction | undefined> {
  const outcomes = await Promise.all(runs.get(action) ?? []);
  return outcomes.find(isAction);
}

const toListener = ({ startsOn, run }: Effect) => ({
  predicate: startsOn,
  effect: async (action: UnknownAction, api: EffectApi) => {
    // The answer belongs to the trip for which it was asked, whatever the traveller looks at meanwhile.
    const stack = stackOf(action);
    const own: EffectApi = {
      getState: () => stateOf(api.getState(), stack),
      dispatch: (next) => api.dispatch(inTrip(stack, next)),
    };
    const outcome = (async () => run(action as never, own))();
    // Code that waits for the answer learns that there is none; the error is told once, below.
    runs.set(action, [...(runs.get(action) ?? []), outcome.catch(() => undefined)]);
    await outcome;
  },
});

/** The store's only middleware. A run that throws is reported and stops nothing else. */
export function createEffectMiddleware(effects: readonly Effect[]) {
  const listeners = createListenerMiddleware<RootState, AppDispatch>({
    onError: (error) => crashReporting.report(error),
  });
  for (const effect of effects) listeners.startListening(toListener(effect));
  return listeners.middleware;
}

/** Adds the effects of an area to a store. They come in the area's script, with the screens that need them. */
export function addEffects({ dispatch }: { dispatch: AppDispatch }, effects: readonly Effect[]): void {
  for (const effect of effects)
    dispatch(addListener(toListener(effect) as Parameters<typeof addListener>[0]));
}
