import type { ComponentType } from 'react';
import type { RouteName } from './core/routes';

// A screen knows the parameters of its own route, a module what its page hands it beyond `ModuleProps`.
// biome-ignore lint/suspicious/noExplicitAny: the registry can't know either
type Registered = ComponentType<any>;
type SizePresets = readonly [size0: number, size1: number, size2: number];

/** What one area of the app adds to the frame. Screens and modules load when they are first shown. */
export interface Feature {
  /** By route. */
  screens?: Partial<Record<RouteName, Registered>>;
  /** Module code of a content page → component. */
  modules?: Record<string, Registered>;
  /** Module code → height (or number of items) for the three size steps that a page can ask for. */
  moduleSizes?: Record<string, SizePresets>;
}

const screens: Record<string, Registered> = {};
const modules: Record<string, Registered> = {};
const moduleSizes: Record<string, SizePresets> = {};

/** The entry registers the features before the first screen; a later one wins on the same name. */
export function registerFeatures(features: readonly Feature[]): void {
  for (const feature of features) {
    Object.assign(screens, feature.screens);
    Object.assign(modules, feature.modules);
    Object.assign(moduleSizes, feature.moduleSizes);
  }
}

const own = <Value>(table: Record<string, Value>, key: string) =>
  Object.hasOwn(table, key) ? table[key] : undefined;

export const findScreen = (name: string) => own(screens, name);
export const findModule = (code: string) => own(modules, code);
/** Fetches the scripts of screens and modules before they are drawn, so that the next step shows at once. */
export function preload(...names: string[]): void {
  for (const name of names) {
    const component = (findScreen(name) ?? findModule(name)) as { preload?: () => void } | undefined;
    component?.preload?.();
  }
}

export const findModuleSizes = (code: string) => own(moduleSizes, code);
