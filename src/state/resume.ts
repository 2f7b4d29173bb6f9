import {
  type NavigationRoute,
  NavigationRouteContext,
  type NavigationState,
  type ParamListBase,
  type PartialState,
} from '@react-navigation/native';
import { delay, difference, identity, isEmptyObject, isEqual, omit, pick, pickBy } from 'es-toolkit';
import {
  createContext,
  useContext,
  useEffect,
  useEffectEvent,
  useLayoutEffect,
  useRef,
  useState,
} from 'react';
import { showAlert } from '@/core/messages';
import { allPages } from '@/core/navigation/allPages';
import { NavigationService, navigationRef } from '@/core/navigation/navigation';
import { pageFacts } from '@/core/navigation/pageFacts';
import { rememberKeys } from '@/core/records/ownKeys';
import {
  anyRecord,
  filledListOf,
  anyFlag as flag,
  like,
  or,
  record,
  type Shape,
  type ShapesOf,
  text,
} from '@/core/shapes';
import { translate } from '@/core/texts/translation';
import { tabStore } from '@/platform/tabStore/tabStore';
import { ownerAwaited } from './auth/actions';
import { selectOwner } from './auth/selectors';
import { setArrival, setCabinClass, setDeparture } from './booking/actions';
import { asListed } from './booking/asListed';
import { inPresentForm } from './earlierVersion';
import { isPaid } from './payment/bookingState';
import { mayBePaid, paymentMoved } from './payment/records';
import { hasReturned, readReturned } from './returned';
import type { RootState } from './rootState';
import { persistor, store } from './store';
import { tripsToKeep } from './trip/keptTrips';
import { openReservation } from './trip/openReservation';
import { isTripStack, openTripsKept } from './trip/openTrips';

// A browser throws tabs away while their users look elsewhere, and a new version of the app needs a fresh start. So what
// is open is kept all the time: its pages, their trips, and what has been entered there. The next start goes on with
// it, unless it is over by then.

type Pages = PartialState<NavigationState>;
type Route = NavigationRoute<ParamListBase, string>;

const searchFields = ['from', 'to', 'isFromSuggested', 'cabinClass', 'isCabinClassChosen'] as const;

interface KeptTab {
  /** Whose session it was. */
  owner: string;
  /** The owner for whom all this waits, whose session had ended otherwise than by logging out. */
  awaited?: string;
  pages: Pages;
  search: Partial<Pick<RootState['booking'], (typeof searchFields)[number]>>;
  openTrips: RootState['openTrips'];
  /** What was entered, by page and name. */
  entries: Record<string, unknown>;
  /** Whether the app itself has begun the restart, for a new version. */
  isRestart: boolean;
  /** Whether a card's bank was asking its holder for a code. */
  isAtBank: boolean;
}

/** An earlier version may have kept a part in another shape, which then counts as none. */
const keptTabShape = record(
  {
    owner: text,
    pages: record({ routes: filledListOf(anyRecord) }),
    search: or(anyRecord, {}),
    openTrips: or(anyRecord, {}),
    entries: or(anyRecord, {}),
    isRestart: or(flag, false),
    isAtBank: or(flag, false),
  } satisfies ShapesOf<KeptTab>,
  { awaited: text },
) as Shape<unknown> as Shape<KeptTab>;

let found: KeptTab | undefined;

/** What pages held before a restart, or until their traveller was logged out unasked: by page and name. */
let entries: KeptTab['entries'] = {};

/** Whether a page waits with what was typed there. */
export const holdsEntries = (page: string) =>
  Object.entries(entries).some(([id, held]) => held !== undefined && id.startsWith(`${page} `));

/**
 * Forgets what was entered on a page that can't be drawn: an earlier version may have kept it in another shape. Says whether
 * there was anything, without which the page can be tried once more.
 */
export function forgetEntries(page: string | undefined): boolean {
  const kept = Object.keys(entries).filter((id) => id.startsWith(`${page} `));
  for (const id of kept) delete entries[id];
  return kept.length > 0;
}

/** What pages hold by themselves, by page and name. */
const readers = new Map<string, () => unknown>();

/** `false` around a sheet, which is closed after a restart: it begins anew with what its page has kept. */
export const KeepingContext = createContext(true);

/**
 * Keeps what a page holds by itself, and gives what it held before a restart. `read` may say nothing as long as it
 * doesn't know. Cards, passwords and codes must not come here.
 */
export function useKept<Value>(name: string, read: () => Value | undefined): Value | undefined {
  const page = useContext(NavigationRouteContext)?.key;
  const id = `${useContext(KeepingContext) && page} ${name}`;
  const [before] = useState(() => entries[id] as Value | undefined);
  const latest = useEffectEvent(() => read() ?? before);
  useEffect(() => {
    // The entry isn't taken while the page is drawn, which React may do more than once before it shows.
    delete entries[id];
    readers.set(id, () => latest());
    return () => void readers.delete(id);
  }, [id]);
  // The end of a layout effect comes while the fields are still there.
  useLayoutEffect(
    () => () => {
      if (store.getState().auth.awaited) entries[id] = latest();
    },
    [id],
  );
  return before;
}

/** A value as it is after a restart. */
const kept = <Value>(value: Value): Value =>
  value === undefined ? value : JSON.parse(JSON.stringify(value));

/** `useState` for an entry that outlives a restart. `read` is for what a text of JSON doesn't bring back as it was. */
export function useKeptState<Value>(
  name: string,
  initial: () => Value,
  read: (kept: Value) => Value = identity,
) {
  const latest = useRef<Value>(undefined);
  const before = useKept(name, () => ({ value: latest.current }));
  const [value, setValue] = useState(() => {
    const begun = initial();
    // An earlier version may have kept the entry in another shape, which then counts as none.
    const known = before?.value === undefined ? undefined : like(kept(begun))(before.value);
    return known === undefined ? begun : read(known);
  });
  latest.current = value;
  return [value, setValue] as const;
}

/** Marks the view around fields whose entries outlive a restart. */
export const keptEntries = { dataSet: { kept: true } };

/** Whether a page doesn't open again, because it holds cards, passwords or codes, or begins to pay by itself. */
const staysAway = ({ name }: Route) => pageFacts.get(name)?.opensAgain === false;

const saysWhatIsPaid = ({ name }: { name: string }) => name === 'BookingSuccess';

/**
 * The pages of a stack up to the first one that doesn't open again: what lies above that belongs to it. Once it is paid only the
 * page that says so stays, over the one to which "Done" leads: all others would offer the same once more.
 */
function lastingPages(routes: readonly Route[]): readonly Route[] {
  if (routes.some(saysWhatIsPaid)) {
    return routes.filter((route, position) => position === 0 || saysWhatIsPaid(route));
  }
  const end = routes.findIndex(staysAway);
  return end < 0 ? routes : routes.slice(0, end);
}

/** The pages to open again, by name and with what they were opened with. What else the navigation knows may change. */
function pagesIn({ type, index, routes, history }: NavigationState): Pages {
  const isStack = type === 'stack';
  const lasting = isStack ? lastingPages(routes) : routes;
  const front = lasting.findIndex(({ key }) => key === routes[index]?.key);
  return {
    index: front < 0 && isStack ? lasting.length - 1 : Math.max(0, front),
    routes: lasting.map(({ key, name, params, state }) => ({
      key,
      name,
      // The parameters of a stack say what it was to begin with, and it would begin so once more.
      params: state ? omit((params ?? {}) as Record<string, unknown>, ['screen', 'params', 'state']) : params,
      state: state && pagesIn(state as NavigationState),
    })),
    // The tabs to which "Back" leads. The side menu, which is in there, too, is closed by then.
    history: history?.flatMap((entry) => {
      const { type, key } = entry as { type: string; key?: string };
      return type === 'route' ? [{ type, key }] : [];
    }),
  };
}

function openPages(): Pages | undefined {
  const state = allPages();
  const routes =
    state?.routes.filter(({ name }) => name === 'DashBoard' || pageFacts.get(name)?.opensAgain) ?? [];
  const hasStarted = routes.some(({ name }) => name === 'DashBoard');
  return state && hasStarted ? pagesIn({ ...state, routes, index: routes.length - 1 }) : undefined;
}

const routesIn = ({ routes }: Pages): Pages['routes'] =>
  routes.flatMap((route) => [route, ...(route.state ? routesIn(route.state as Pages) : [])]);

/** Whether the page in view would open again after a restart. A card form wouldn't, for one. */
export function opensAgain(): boolean {
  const pages = openPages();
  const shown = NavigationService.getCurrentRoute()?.key;
  return pages !== undefined && routesIn(pages).some(({ key }) => key === shown);
}

let isRestarting = false;

/** Keeps what is open in the tab. Says whether the app can go on with it after a restart; `isRestart` is one for a new version. */
export async function keepTab({ isRestart = false } = {}): Promise<boolean> {
  // A restart for a new version stays one, whatever else is kept until the page ends.
  isRestarting ||= isRestart;
  const pages = openPages();
  if (!pages) return false;
  const state = store.getState();
  const open = routesIn(pages);
  const names = new Set(open.map(({ name }) => name));
  const keys = new Set(open.map(({ key }) => key));
  const held = { ...entries, ...Object.fromEntries([...readers].map(([id, read]) => [id, read()])) };
  const openTrips = tripsToKeep(state, names);
  // After a new trip the search begins empty.
  const isBooked = open.some(({ name, state }) => name === 'Booking' && state?.routes.some(saysWhatIsPaid));
  const present = {
    owner: selectOwner(state),
    awaited: state.auth.awaited,
    pages: withoutStacks(pages, difference(Object.keys(state.openTrips), Object.keys(openTrips))),
    search: isBooked ? {} : pick(state.booking, searchFields),
    openTrips,
    entries: pickBy(
      held,
      (_, id) => keys.has(id.slice(0, id.indexOf(' '))) && !(isBooked && id.includes(' search.')),
    ),
    isRestart: isRestarting,
    isAtBank: NavigationService.isOpen('ThreeDSecureStepUpIFrame'),
  } satisfies KeptTab;
  return tabStore.keep(JSON.stringify(present));
}

/** Forgets what was kept once a session ends or a payment moves: it is over, and mustn't come back for a moment. */
function forgetWhatIsOver(): void {
  let known = store.getState();
  store.subscribe(() => {
    const before = known;
    known = store.getState();
    const hasEnded = before.auth.endedSessions !== known.auth.endedSessions;
    if (!hasEnded && isEqual(before.paymentRecords, known.paymentRecords)) return;
    if (hasEnded) {
      entries = {};
      tabStore.forgetAll();
      return;
    }
    tabStore.forget();
    // The page of a payment may take the whole tab with the first press, and the way back leads here.
    const hasOpened = known.paymentRecords.some(
      (payment) => payment.stage === 'open' && !before.paymentRecords.includes(payment),
    );
    if (hasOpened) void keepTab();
  });
}

/** Whether the status of a flight is in view: whoever loads that anew wants to know whether it is later by now. */
function showsFlightStatus({ index = 0, routes }: Pages): boolean {
  const { name = '', state } = routes[index] ?? {};
  return state
    ? showsFlightStatus(state as Pages)
    : ['FlightStatusResult', 'FlightStatusDetail'].includes(name);
}

/** Reads what was kept, for the pages that open later. */
export async function readKeptTab(): Promise<void> {
  await readReturned();
  const kept = await tabStore.find(hasReturned());
  if (!kept) return;
  const tab = keptTabShape(JSON.parse(kept.text, inPresentForm));
  if (!tab) return;
  const present = selectOwner(store.getState());
  const whose = tab.owner || (present && tab.awaited);
  const isTheirs = !whose || whose === present;
  if (tab.awaited && !present) store.dispatch(ownerAwaited(tab.awaited));
  // Whoever loads the page anew wants it new, but wouldn't lose a trip by it.
  const isWanted =
    tab.isRestart || !kept.wasReloaded || !isEmptyObject(tab.openTrips) || showsFlightStatus(tab.pages);
  if (!isTheirs || !isWanted) return;
  found = tab;
  entries = tab.entries;
}

/** Whether the app goes on where the traveller was. */
export const hasResumed = () => found !== undefined;

/** Whether the app has restarted by itself, for a new version. */
export const wasRestarted = () => found?.isRestart === true;

/** The pages without the stacks of trips that are over. A stack that shows the cheapest days had no trip yet, and stays. */
function withoutStacks({ index = 0, routes, history }: Pages, areOver: readonly string[]): Pages {
  const left = routes.filter(({ name }) => !areOver.includes(name));
  const front = routes[index];
  return {
    index: Math.max(0, front ? left.indexOf(front) : 0),
    routes: left.map((route) =>
      route.state ? { ...route, state: withoutStacks(route.state as Pages, areOver) } : route,
    ),
    history,
  };
}

/** How long the device may take to keep what is open: one that can't keeps nobody from paying. */
const LONGEST_KEEPING_MS = 5000;

/** Settles once the app would go on where it is now, for pages that take the traveller elsewhere and back. */
export const untilKept = () =>
  Promise.race([Promise.all([keepTab(), persistor.written()]), delay(LONGEST_KEEPING_MS)]);

function goOnWith({ pages, openTrips, search, isAtBank }: KeptTab): void {
  for (const trip of Object.values(openTrips)) {
    const booking = trip && openReservation(trip);
    if (booking?.keys) rememberKeys(booking.keys);
  }
  const paid = routesIn(pages).filter(({ state }) => state?.routes.some(saysWhatIsPaid));
  store.dispatch(
    openTripsKept(
      openTrips,
      hasReturned(),
      paid.map(({ name }) => name),
    ),
  );
  // Home needn't tell what the page says that opens again.
  for (const stack of paid.map(({ name }) => name).filter(isTripStack)) {
    const shown = store.getState().openTrips[stack]?.payment.payment;
    if (shown?.record && isPaid(shown)) store.dispatch(paymentMoved({ ...shown.record, stage: 'paid' }));
  }
  const { from, to, isFromSuggested, cabinClass, isCabinClassChosen } = search;
  if (isCabinClassChosen) store.dispatch(setCabinClass(cabinClass ?? null));
  // Another tab may have changed the language meanwhile.
  const named = asListed(store.getState().booking.departures);
  if (from) store.dispatch(setDeparture({ from: named(from), isSuggested: isFromSuggested }));
  if (to) store.dispatch(setArrival({ to: named(to) }));
  const goOn = Object.keys(store.getState().openTrips);
  navigationRef.resetRoot(withoutStacks(pages, difference(Object.keys(openTrips), goOn)));
  // The card is charged only after its bank has agreed. An earlier payment may have gone through all the same.
  if (isAtBank && !store.getState().paymentRecords.some(mayBePaid)) showAlert(translate('bank_left'));
}

/** Opens the pages of before, if there were any. From now on, what is open is kept. */
export function resume(): boolean {
  if (found) goOnWith(found);
  forgetWhatIsOver();
  tabStore.onNews(store.subscribe, () => void keepTab());
  tabStore.onHidden(() => void keepTab());
  return found !== undefined;
}
