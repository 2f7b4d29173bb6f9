import {
  CommonActions,
  createNavigationContainerRef,
  DrawerActions,
  type NavigationAction,
  type NavigationProp,
  type NavigationState,
  type ParamListBase,
  type PartialState,
  StackActions,
} from '@react-navigation/native';
import { pageFacts } from './pageFacts';
import type { PlainRouteName, RouteArguments, RouteName, Routes } from './routes';

export type AnyNavigation = NavigationProp<ParamListBase>;

/** What the screen of a route is drawn with. */
export interface ScreenProps<Name extends RouteName = RouteName> {
  route: { name: string; params: Routes[Name] };
  navigation: AnyNavigation;
}

type Params = object | undefined;
type NestedState = NavigationState | ReturnType<AnyNavigation['getState']> | undefined;

export const navigationRef = createNavigationContainerRef<ParamListBase>();

const STORY_CATALOGUE = 'StoryBook';

/** While the story catalogue shows, moves are reported to it and not made. */
let reportToStoryCatalogue: (operation: string, request?: object) => void = () => undefined;

export function bindStoryCatalogueLog(log: typeof reportToStoryCatalogue): void {
  reportToStoryCatalogue = log;
}

/** The navigator that has a route of this name. */
function findNavigator(state: NestedState, name: string): NestedState {
  if (!state || state.routeNames?.includes(name)) return state;
  for (const { state: inner } of state.routes) {
    const found = findNavigator(inner as NestedState, name);
    if (found) return found;
  }
  return undefined;
}

/** The navigators in which a page of this name is open, also below others. */
function findOpen(state: NestedState, name: string): NavigationState[] {
  const { routes = [] } = (state ?? {}) as Partial<NavigationState>;
  const inside = routes.flatMap((route) => findOpen(route.state as NestedState, name));
  return routes.some((route) => route.name === name) ? [state as NavigationState, ...inside] : inside;
}

const isMounted = (state: NestedState, name: string) => findNavigator(state, name) !== undefined;

/**
 * Every caller names a route by its bare name, wherever it hangs in the tree. An open copy is returned
 * to, with the new parameters laid over its own; a route under a navigator that hasn't been shown yet
 * is reached through its parents.
 */
function navigateAction(name: string, given: Params): NavigationAction {
  // A route that the parameters name is returned to by the same rule.
  const params = given && 'screen' in given ? { pop: true, ...given } : given;
  const around = isMounted(navigationRef.getRootState(), name) ? undefined : pageFacts.get(name)?.around;
  const [outermost, ...inner] = [...(around ?? []), name];
  const nested = inner.reduceRight<Params>((below, screen) => ({ screen, params: below }), params);
  // The innermost name carries the parameters; each navigator around it names the one below.
  return CommonActions.navigate(outermost ?? name, nested, { merge: true, pop: true });
}

let isOver = false;

/**
 * Closes pages without the question that guards what was typed or chosen in them: for what is over, and for what its
 * traveller has agreed to lose.
 */
export function unasked(close: () => void): void {
  const before = isOver;
  isOver = true;
  try {
    close();
  } finally {
    isOver = before;
  }
}

/** Whether the guards of pages are to let them close without a question. */
export const isClosedUnasked = () => isOver;

/** A step back, by whatever means; every other way closes as many pages as it takes. */
export const isStepBack = ({ type, payload }: { type: string; payload?: object }) =>
  type === 'GO_BACK' || (type === 'POP' && Reflect.get(payload ?? {}, 'count') === 1);

type Operation = (navigation: AnyNavigation | undefined) => void;

function move(operation: string, run: Operation, navigation?: AnyNavigation, request?: object): void {
  if (NavigationService.getCurrentRoute()?.name === STORY_CATALOGUE) {
    reportToStoryCatalogue(operation, request);
  } else if (navigation || navigationRef.isReady()) {
    run(navigation);
  }
}

const send = (action: NavigationAction, navigation?: AnyNavigation) =>
  (navigation ?? navigationRef).dispatch(action);

/** A header of an outer stack steps back through the stack inside its route before leaving it. */
function stepBackInside(navigation?: AnyNavigation): boolean {
  const state = navigation ? navigation.getState() : navigationRef.getRootState();
  const inner = state?.routes.at(-1)?.state;
  if (inner?.type !== 'stack' || inner.routes.length < 2) return false;
  send({ ...StackActions.pop(), target: inner.key }, navigation);
  return true;
}

export const NavigationService = {
  getCurrentRoute: () => (navigationRef.isReady() ? navigationRef.getCurrentRoute() : undefined),

  /** Calls once the page that is in front now isn't any more. */
  onceLeft(act: () => void): void {
    const here = NavigationService.getCurrentRoute()?.key;
    const stop = navigationRef.addListener('state', () => {
      if (NavigationService.getCurrentRoute()?.key === here) return;
      stop();
      act();
    });
  },

  navigate<Name extends RouteName>(
    name: Name,
    ...[params, navigation]: RouteArguments<Name, AnyNavigation>
  ): void {
    NavigationService.open(name, params, navigation);
  },

  push<Name extends RouteName>(
    name: Name,
    ...[params, navigation]: RouteArguments<Name, AnyNavigation>
  ): void {
    NavigationService.open(name, params, navigation, true);
  },

  /**
   * For a name that editors wrote, in a link, an article or a message: one that no page bears leads nowhere.
   * `isAbove` lays the page over one of the same name.
   */
  open(name: string, params?: object, navigation?: AnyNavigation, isAbove = false): void {
    if (navigationRef.isReady() && !NavigationService.canOpen(name)) {
      console.warn('There is no page with the name', name);
      return;
    }
    const action = isAbove ? StackActions.push(name, params) : navigateAction(name, params);
    move(isAbove ? 'push' : 'navigate', () => send(action, navigation), navigation, { name, params });
  },

  pop(navigation?: AnyNavigation): void {
    move('pop', () => stepBackInside(navigation) || send(StackActions.pop(), navigation), navigation);
  },

  goBack(navigation?: AnyNavigation): void {
    const back = () => {
      if (stepBackInside(navigation)) return;
      const target = navigation ?? navigationRef;
      if (target.canGoBack()) target.goBack();
    };
    move('goBack', back, navigation);
  },

  /** Whether a page of this name can be opened: the airline may have taken its tab out of the bar. */
  canOpen: (name: string) =>
    pageFacts.get(name)?.around !== undefined || NavigationService.isWithinReach(name),

  /** Whether a page could open in a stack that is there already. */
  isWithinReach: (name: string) => isMounted(navigationRef.getRootState(), name),

  /** Whether a page is open, though others may lie above it. */
  isOpen: (name: RouteName) => findOpen(navigationRef.getRootState(), name).length > 0,

  /** The page with which a stack begins, if the stack is open: a link may have opened it further in. */
  firstPageOf(name: string): string | undefined {
    const [around] = findOpen(navigationRef.getRootState(), name);
    const inner = around?.routes.find((route) => route.name === name)?.state;
    return inner?.type === 'stack' ? inner.routeNames?.[0] : undefined;
  },

  /** Whether the page in view is this one, or one inside it. */
  isInView: (name: RouteName) => NavigationService.namesInView().includes(name),

  /** The names of the page in view, which comes last, and of all the navigators around it. */
  namesInView(): string[] {
    const names: string[] = [];
    let state = navigationRef.getRootState() as NestedState;
    while (state) {
      const route = state.routes[state.index ?? state.routes.length - 1];
      if (route) names.push(route.name);
      state = route?.state as NestedState;
    }
    return names;
  },

  /** Closes the pages of these names, which are over, wherever they are open, also below others. */
  closeAll(names: ReadonlySet<string>): void {
    const close = (state: NestedState) => {
      if (!state) return;
      const routes = state.routes.filter(({ name }) => !names.has(name));
      if (state.type === 'stack' && routes.length < state.routes.length) {
        const left = routes.length ? routes : [{ name: state.routeNames[0] ?? '' }];
        const next = { ...state, routes: left, index: left.length - 1 } as NavigationState;
        send({ ...CommonActions.reset(next), target: state.key });
      }
      // An inner stack is closed after the one around it, which would bring back what was open inside.
      for (const { state: inner } of routes) close(inner as NestedState);
    };
    move('closeAll', () => unasked(() => close(navigationRef.getRootState())));
  },

  /** Closes what lies above an earlier step of the same stack; one that isn't open takes the present page's place. */
  backTo<Name extends RouteName>(
    name: Name,
    ...[params, navigation]: RouteArguments<Name, AnyNavigation>
  ): void {
    const action = StackActions.popTo(name, params, { merge: true });
    move('backTo', () => send(action, navigation), navigation, { name, params });
  },

  /** Closes all pages of a stack but these. The last one is in front then, and opens if it wasn't there. */
  keepOnly(names: readonly PlainRouteName[], navigation?: AnyNavigation): void {
    const keep = (state: NavigationState) => {
      const routes = names.flatMap((name, position) => {
        const open = state.routes.find((route) => route.name === name);
        return open ?? (position === names.length - 1 ? { name } : []);
      });
      // The new state isn't laid over the old one, so a page that opens gets the parameters with which its stack begins it.
      return CommonActions.reset({ routes, index: routes.length - 1 } as PartialState<NavigationState>);
    };
    const target = navigation ?? navigationRef;
    move('keepOnly', () => target.dispatch(keep as (state: unknown) => NavigationAction), navigation, {
      names,
    });
  },

  popToTop(navigation?: AnyNavigation): void {
    move('popToTop', () => send(StackActions.popToTop(), navigation), navigation);
  },

  reset(name: PlainRouteName): void {
    const state = { index: 0, routes: [{ name }] };
    move('reset', () => send(CommonActions.reset(state)), undefined, state);
  },

  /**
   * Shows the login over the page from which it was asked for, where the traveller then goes on; over home when there is
   * none. Whatever lies above the login closes.
   */
  resetToHomeAndShowLoginModal(params?: Routes['LoginModal']): void {
    const { routes = [] } = navigationRef.getRootState() ?? {};
    const position = routes.findIndex(({ name }) => name === 'LoginModal');
    const open = routes[position];
    const below = open ? routes.slice(0, position) : routes.filter(({ name }) => name === 'DashBoard');
    // A login that is open keeps what was typed into it, unless its fields are to begin with something new.
    const shown = open && !params ? open : { name: 'LoginModal', params: { ...open?.params, ...params } };
    const pages = [...(below.length ? below : [{ name: 'DashBoard' }]), shown];
    const state = { index: pages.length - 1, routes: pages } as PartialState<NavigationState>;
    move('resetToHomeAndShowLoginModal', () => send(CommonActions.reset(state)), undefined, state);
  },

  /** Closes the stack around a page, back to where it was opened; one with a tab of its own returns to its first page. */
  leaveStack(navigation: AnyNavigation): void {
    const around = navigation.getParent();
    const { type, routes = [], key } = around?.getState() ?? {};
    const before = type === 'stack' ? routes.at(-2) : undefined;
    const action = before
      ? { ...CommonActions.navigate(before.name, undefined, { merge: true, pop: true }), target: key }
      : StackActions.popToTop();
    move('leaveStack', () => send(action, before ? around : navigation), navigation);
  },

  openDrawer(navigation?: AnyNavigation): void {
    move('openDrawer', () => send(DrawerActions.openDrawer(), navigation), navigation);
  },

  closeDrawer(navigation?: AnyNavigation): void {
    move('closeDrawer', () => send(DrawerActions.closeDrawer(), navigation), navigation);
  },

  /** Hands an answer to the page that opened another one, wherever it hangs in the tree. */
  setParamsOf(routeKey: string, params: object): void {
    NavigationService.dispatch({ ...CommonActions.setParams(params), source: routeKey });
  },

  dispatch(action: NavigationAction): void {
    if (navigationRef.isReady()) navigationRef.dispatch(action);
  },
};
