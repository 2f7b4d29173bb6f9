import { mapValues } from 'es-toolkit';
import type { ComponentType } from 'react';
import type {
  EmergencyContactRecord,
  PreferenceProfile,
  Trip,
  UserProfile,
} from '@/app/core/records/account';
import type { TransactionHistoryEntry } from '@/state/auth/types';
import type { RouteName, Routes } from './core/routes';
import { ownPage } from './navigation/OwnPage';

// A screen knows the parameters of its own route, a module what its page hands it beyond `ModuleProps`.
// biome-ignore lint/suspicious/noExplicitAny: the registry can't know either
type Registered = ComponentType<any>;
type SizePresets = readonly [size0: number, size1: number, size2: number];

type OwnRecord = EmergencyContactRecord | PreferenceProfile | TransactionHistoryEntry | Trip | UserProfile;
type Given<Params> = Params extends object ? Params[keyof Params] : never;

/** A route that is opened with a record of somebody's account. */
type OwnRoute = {
  [Name in RouteName]: Extract<Given<Routes[Name]>, OwnRecord> extends never ? never : Name;
}[RouteName];

/** What one area of the app adds to the frame. Screens and modules load when they are first shown. */
export interface Feature {
  /** By route. They are for everybody, and stay when somebody logs out. */
  screens?: Partial<Record<Exclude<RouteName, OwnRoute>, Registered>>;
  /** By route. Pages of somebody's account, for whoever has opened them. They close when that one logs out. */
  ownScreens?: Partial<Record<RouteName, Registered>>;
  /** By route. Pages for guests, too, which close with a logout like those of an account: they name who travels. */
  personalScreens?: Partial<Record<Exclude<RouteName, OwnRoute>, Registered>>;
  /** Module code of a content page → component. */
  modules?: Record<string, Registered>;
  /** Module code → height (or number of items) for the three size steps that a page can ask for. */
  moduleSizes?: Record<string, SizePresets>;
  /** The cards in which services are chosen, by name: `features/common/services/serviceCards.ts` says which. */
  serviceCards?: Record<string, Registered>;
}

const screens: Record<string, Registered> = {};
/** The names of all pages that close with a session. */
export const closingScreens = new Set<string>();
const modules: Record<string, Registered> = {};
const moduleSizes: Record<string, SizePresets> = {};
const serviceCards: Record<string, Registered> = {};

/** The entry registers the features before the first screen; a later one wins on the same name. */
export function registerFeatures(features: readonly Feature[]): void {
  for (const feature of features) {
    const { ownScreens = {}, personalScreens = {} } = feature;
    Object.assign(
      screens,
      feature.screens,
      mapValues(ownScreens as typeof screens, ownPage),
      personalScreens,
    );
    for (const name of Object.keys({ ...ownScreens, ...personalScreens })) closingScreens.add(name);
    Object.assign(modules, feature.modules);
    Object.assign(moduleSizes, feature.moduleSizes);
    Object.assign(serviceCards, feature.serviceCards);
  }
}

const own = <Value>(table: Record<string, Value>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined;

export const findScreen = (name: string) => own(screens, name);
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
