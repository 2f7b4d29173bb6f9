import { useEffect, useEffectEvent } from 'react';
import { showModal } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import type { AppDispatch, TripStack as Stack } from '@/state/rootState';
import { openDraft } from '@/state/trip/openTrips';
import { type Guarded, leaveQuestion } from '../hooks/useGuard';
import { stackInView } from './stackInView';

type TripStack = Exclude<Stack, 'Draft'>;

/** The trips whose pages are open. */
const open = new Set<Guarded & { stack: string }>();

/** Guards the trip of a stack while its pages are open: nothing takes its place unasked. */
export function useOpenTrip(stack: string, { question, wouldLose }: Guarded): void {
  const isAtStake = useEffectEvent(wouldLose);
  useEffect(() => {
    const trip = { stack, question, wouldLose: () => isAtStake() };
    open.add(trip);
    return () => void open.delete(trip);
  }, [stack, question]);
}

/** Functions by which open forms hand over the entries that their trips don't know yet. */
const forms = new Set<() => void>();

/** Registers a form that keeps its entries until its page is left. */
export function useHandingOver(handOver: () => void): void {
  const latest = useEffectEvent(handOver);
  useEffect(() => {
    const form = () => latest();
    forms.add(form);
    return () => void forms.delete(form);
  }, []);
}

/** Whether something is unfinished in any trip, also where its pages lie below others or in another tab of the bar. */
export function isTripUnfinished(): boolean {
  for (const handOver of forms) handOver();
  return [...open].some((trip) => trip.wouldLose());
}

/** Closes the trip that is open in a stack, if its traveller agrees, and goes on with what takes its place. */
export function endTrip(stack: TripStack, goOn: () => void): void {
  const end = () => {
    // The page in view may be a step before the trip, such as the form that has found another one.
    if (!NavigationService.isInView(stack)) NavigationService.closeAll(new Set([stack]));
    goOn();
  };
  const atStake = [...open].find((trip) => trip.stack === stack && trip.wouldLose());
  if (atStake) showModal(leaveQuestion(atStake, end));
  else end();
}

/**
 * Opens the trip that was found last, in place of the one that is open in a stack. Without a stack it is that of the page
 * in view, which has looked for it.
 */
export function openTrip(
  stack: Stack | undefined = stackInView(),
  { dispatch }: { dispatch: AppDispatch },
  showPages: () => void,
): void {
  if (!stack || stack === 'Draft') return;
  endTrip(stack, () => {
    dispatch(openDraft(stack));
    showPages();
  });
}
