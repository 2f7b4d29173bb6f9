import { type ComponentType, type LazyExoticComponent, lazy } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each component keeps its own properties
type Loaded<Name extends string> = Record<Name, ComponentType<any>>;

/** A component whose script loads when it is first drawn: `lazily(() => import('./Home'), 'Home')`. */
export const lazily = <Name extends string, Module extends Loaded<Name>>(
  load: () => Promise<Module>,
  name: Name,
): LazyExoticComponent<Module[Name]> => lazy(() => load().then((module) => ({ default: module[name] })));
