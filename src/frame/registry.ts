import type { ComponentType } from 'react';
import { App } from '@/core/airline/app';
import { type PageLink, pageFacts } from '@/core/navigation/pageFacts';
import type { PayingRoutes, PlainRouteName, RouteName, Routes } from '@/core/navigation/routes';
import type { PreferenceProfile, UserProfile } from '@/core/records/account';
import type { EmergencyContactRecord } from '@/core/records/emergencyContacts';
import type { Trip } from '@/core/records/trips';
import type { TransactionHistoryEntry } from '@/state/auth/types';
import { ownPage } from './navigation/OwnPage';

// A screen knows the parameters of its own route, a module what its page hands it beyond `ModuleProps`.
// biome-ignore lint/suspicious/noExplicitAny: a list of all screens can't know the parameters of each
type Registered = ComponentType<any>;
type SizePresets = readonly [size0: number, size1: number, size2: number];

type OwnRecord = EmergencyContactRecord | PreferenceProfile | TransactionHistoryEntry | Trip | UserProfile;
type Given<Params> = Params extends object ? Params[keyof Params] : never;

/** A route that is opened with a record of somebody's account. */
type OwnRoute = {
  [Name in RouteName]: Extract<Given<Routes[Name]>, OwnRecord> extends never ? never : Name;
}[RouteName];

/** Where a page opens. Without a place it does so within the stack that lists it. */
export type Place =
  /** Above everything else, under a title or as a sheet. Cards, passwords and answers to a page below don't open again. */
  | { above: { title: string } | 'sheet' | 'list' | 'bare'; opensAgain: boolean; link: PageLink }
  /** In the main area, above home. Without a title it draws its own header. */
  | { main: { title?: string; hasMenu?: false }; link?: PageLink }
  /** In the bar below the main area; where the airline has none, above home. */
  | { isTab: true }
  /** As a tab of a page in the main area. */
  | { tabOf: RouteName; title: string }
  | { opensAgain?: false; link: PageLink };

/** All that the app knows of a page, beside its parameters in `Routes`. */
export type Page = Place & {
  screen: Registered;
  /** It is a stack, and only the pages inside count as pages. */
  isStack?: true;
  /**
   * Whose page it is. A traveller's page names who travels, also for guests; an account's page shows to nobody but its owner. Both
   * close when their session ends. Where it isn't said, the page is for everybody.
   */
  of?: 'traveller' | 'account';
  /**
   * The address by which links from outside open the page, after the app's scheme or the site's name: "NewsDetail/:id". Its
   * parameters then are texts, and anybody may have written them.
   */
  address?: string;
};

/** A route that can't be opened without knowing more. A link names a page and says nothing else. */
type InformedRoute = Exclude<
  { [Name in RouteName]: object extends Routes[Name] ? never : Name }[RouteName],
  PlainRouteName
>;
type LinkOf<Name extends RouteName> = Name extends InformedRoute ? Exclude<PageLink, true> : PageLink;

type PageOf<Name extends RouteName> = Page &
  (Name extends OwnRoute ? { of: 'account' } : unknown) &
  (Name extends keyof PayingRoutes ? { opensAgain: false } : unknown) &
  (Name extends InformedRoute ? { link: LinkOf<Name> } : unknown);

/** What one area of the app adds to the frame. Screens and modules load when they are first shown. */
export interface Feature {
  /** The area's pages, by route. */
  pages?: { [Name in RouteName]?: PageOf<Name> };
  /** Links to pages that stand in the file of their stack, with which the link begins. */
  links?: { [Name in RouteName]?: Exclude<LinkOf<Name>, boolean> };
  /** Module code of a content page → component. */
  modules?: Record<string, Registered>;
  /** Module code → height (or number of items) for the three size steps that a page can ask for. */
  moduleSizes?: Record<string, SizePresets>;
  /** The cards in which services are chosen, by name: `features/common/services/serviceCards.ts` says which. */
  serviceCards?: Record<string, Registered>;
}

const pages = new Map<string, Page>();
/** The names of all pages that close with a session. */
export const closingScreens = new Set<string>();
const modules: Record<string, Registered> = {};
const moduleSizes: Record<string, SizePresets> = {};
const serviceCards: Record<string, Registered> = {};

const MAIN = ['DashBoard', 'TabNavigator', 'MainStack'];

function aroundOf(page: Page): readonly string[] | undefined {
  if ('main' in page) return MAIN;
  return 'tabOf' in page ? [...MAIN, page.tabOf] : undefined;
}

function linkOf(name: RouteName, page: Page): PageLink {
  if ('tabOf' in page) return `${page.tabOf}/${name}`;
  return ('link' in page ? page.link : undefined) ?? true;
}

function registerPage(name: string, page: Page): void {
  pages.set(name, page.of === 'account' ? { ...page, screen: ownPage(page.screen) } : page);
  if (page.of) closingScreens.add(name);
  if (page.of === 'account') {
    App.tokenRequiredScreens.add(name);
    if ('tabOf' in page) App.tokenRequiredScreens.add(page.tabOf);
  }
  pageFacts.set(name, {
    around: aroundOf(page),
    opensAgain: 'opensAgain' in page ? page.opensAgain : undefined,
    link: linkOf(name as RouteName, page),
    address: page.address,
  });
}

/** The entry registers the features before the first screen; a later one wins on the same name. */
export function registerFeatures(features: readonly Feature[]): void {
  for (const feature of features) {
    for (const [name, page] of Object.entries<Page>(feature.pages ?? {})) registerPage(name, page);
    for (const [name, link] of Object.entries(feature.links ?? {})) {
      const [stack = link] = link.split('/');
      pageFacts.set(name, { link, around: [...(pageFacts.get(stack)?.around ?? []), stack] });
    }
    Object.assign(modules, feature.modules);
    Object.assign(moduleSizes, feature.moduleSizes);
    Object.assign(serviceCards, feature.serviceCards);
  }
}

const own = <Value>(table: Record<string, Value>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined;

/** Whether a route is a stack, also while its script is loading and nothing is known of the pages inside. */
export const isStack = (name: string) => pages.get(name)?.isStack === true;

export const findScreen = (name: string) => pages.get(name)?.screen;

/** The pages that open above everything else, with how each does. */
export const pagesAbove = () =>
  [...pages].flatMap(([name, page]) => ('above' in page ? [{ name, above: page.above }] : []));

export const pagesInMain = (hasBar: boolean): { name: string; title?: string; hasMenu?: false }[] =>
  [...pages].flatMap(([name, page]) => {
    if ('main' in page) return [{ name, ...page.main }];
    return 'isTab' in page && !hasBar ? [{ name }] : [];
  });

/** Title key of a page that is a tab. */
export function titleOfTab(name: string): string | undefined {
  const page = pages.get(name);
  return page && 'tabOf' in page ? page.title : undefined;
}
export const findModule = (code: string) => own(modules, code);
export const findCardComponent = (name: string) => own(serviceCards, name);

/** Fetches the scripts of screens and modules before they are drawn, so that the next step shows at once. */
export function preload(...names: string[]): void {
  for (const name of names) {
    const component = (findScreen(name) ?? findModule(name)) as { preload?: () => void } | undefined;
    component?.preload?.();
  }
}

export const findModuleSizes = (code: string) => own(moduleSizes, code);
