import type { NavigationState, PartialState } from '@react-navigation/native';
import { identity, pick } from 'es-toolkit';
import { useEffect, useState } from 'react';
import { NavigationService, navigationRef } from '@/app/core/navigation';
import { laterScripts } from '@/platform/laterScripts/laterScripts';
import { setArrival, setCabinClass, setDeparture } from './booking/actions';
import type { RootState } from './rootState';
import { persistor, store } from './store';
import { openTripsKept } from './trip/openTrips';

// A browser's tab stays open for days, and meanwhile a new version may take the place of the one that runs there. The
// scripts that it hasn't fetched yet are then gone: it has to begin anew, and goes on where the traveller was.

/** To be raised when what is kept changes its shape: an older version's then counts as none. */
const SHAPE = 1;

type Pages = PartialState<NavigationState>;

const searchFields = ['from', 'to', 'isFromSuggested', 'cabinClass', 'isCabinClassChosen'] as const;

interface Kept {
  shape: number;
  pages: Pages;
  search: Pick<RootState['booking'], (typeof searchFields)[number]>;
  openTrips: RootState['openTrips'];
  entries: Record<string, unknown>;
}

let kept: Kept | undefined;

/** What forms hold by themselves, by their names. */
const entries = new Map<string, unknown>();

/** `useState` for an entry that a new version takes over. `read` is for what a text of JSON doesn't bring back as it was. */
export function useKeptState<Value>(
  name: string,
  initial: () => Value,
  read: (taken: Value) => Value = identity,
) {
  const [value, setValue] = useState(() => {
    const taken = kept?.entries[name] as Value | undefined;
    return taken === undefined ? initial() : read(taken);
  });
  // Not while it is drawn, which React may do more than once before the page shows.
  useEffect(() => void delete kept?.entries[name], [name]);
  useEffect(() => {
    entries.set(name, value);
    return () => void entries.delete(name);
  }, [name, value]);
  return [value, setValue] as const;
}

/** For the view around fields whose entries a new version takes over. */
export const keptEntries = { dataSet: { kept: true } };

const closings = new Set<() => void>();

/** Calls when this version ends, for what a page tells the store only when it closes. Returns what ends that. */
export function onVersionEnd(close: () => void): () => void {
  closings.add(close);
  return () => void closings.delete(close);
}

/** A restart within this time after another one didn't bring the scripts: the traveller decides. */
const RESTART_PAUSE_MS = 60_000;
const startedAt = Date.now();
let wasRestarted = false;

/** Whether nothing would be lost by it: what is typed into most forms is theirs alone, and who is paying stays there. */
function losesNothing(): boolean {
  const { main, modal, payments, openTrips } = store.getState();
  const isRepeated = wasRestarted && Date.now() - startedAt < RESTART_PAUSE_MS;
  const isBusy = main.loading || modal.modal.status;
  const isHome = NavigationService.getCurrentRoute()?.name === 'Home';
  const isPaying =
    payments.length > 0 || (!isHome && Object.values(openTrips).some((trip) => trip?.payment.payment));
  return !isRepeated && !isBusy && !isPaying && !laterScripts.holdEntries();
}

/** Their names and what they were opened with: the new version may have others. */
const pagesIn = ({ index, routes }: NavigationState): Pages => ({
  index,
  routes: routes.map(({ key, name, params, state }) => ({
    key,
    name,
    params,
    state: state && pagesIn(state as NavigationState),
  })),
});

/** Its entries belong to the field that has opened it. */
const PICKER = 'FullScreenModal';

function openPages(): Pages | undefined {
  const state = navigationRef.isReady() ? navigationRef.getRootState() : undefined;
  const routes = state?.routes.filter(({ name }) => name !== PICKER) ?? [];
  const hasStarted = routes.some(({ name }) => name === 'DashBoard');
  return state && hasStarted ? pagesIn({ ...state, routes, index: routes.length - 1 }) : undefined;
}

/** The page that is open now, with the trips and searches of before. */
function keep(): Promise<boolean> {
  for (const close of closings) close();
  const { booking, openTrips } = store.getState();
  const pages = openPages();
  const state = pages && {
    shape: SHAPE,
    pages,
    search: pick(booking, searchFields),
    openTrips,
    entries: Object.fromEntries(entries),
  };
  return laterScripts.keep(JSON.stringify((state ?? {}) satisfies Partial<Kept>));
}

async function restart(): Promise<void> {
  await persistor.written();
  laterScripts.restart();
}

export async function startNewVersion(): Promise<void> {
  await keep();
  await restart();
}

let starting: Promise<boolean> | undefined;

/** Starts it by itself, if nothing is lost. Says whether it does. */
export async function startNewVersionUnasked(): Promise<boolean> {
  if (!laterScripts.areReplaced() || !losesNothing()) return false;
  starting ??= keep();
  const isKept = await starting;
  if (isKept) await restart();
  return isKept;
}

/** Reads what the version before has kept, for the pages that open later. */
export async function readKept(): Promise<void> {
  const text = await laterScripts.takeKept();
  if (!text) return;
  wasRestarted = true;
  const found: Kept = JSON.parse(text);
  if (found.shape === SHAPE) kept = found;
}

/** Opens the pages of before, if there were any. */
export function goOnAsBefore(): boolean {
  if (!kept) return false;
  const { pages, openTrips, search } = kept;
  store.dispatch(openTripsKept(openTrips));
  const { from, to, isFromSuggested, cabinClass, isCabinClassChosen } = search;
  if (isCabinClassChosen) store.dispatch(setCabinClass(cabinClass));
  if (from) store.dispatch(setDeparture({ from, isSuggested: isFromSuggested }));
  if (to) store.dispatch(setArrival({ to }));
  navigationRef.resetRoot(pages);
  return true;
}
