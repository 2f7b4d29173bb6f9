import { type ComponentType, type LazyExoticComponent, lazy } from 'react';

// biome-ignore lint/suspicious/noExplicitAny: each component keeps its own properties
type Loaded<Name extends string> = Record<Name, ComponentType<any>>;

const PAUSE_MS = 2000;

/** A script that can't be had now is asked for until it is: React would remember the first failure for good. */
async function persistently<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await load();
  } catch {
    await new Promise((resolve) => setTimeout(resolve, PAUSE_MS));
    return persistently(load);
  }
}

/** A component whose script loads when it is first drawn: `lazily(() => import('./Home'), 'Home')`. */
export const lazily = <Name extends string, Module extends Loaded<Name>>(
  load: () => Promise<Module>,
  name: Name,
): LazyExoticComponent<Module[Name]> =>
  lazy(() => persistently(load).then((module) => ({ default: module[name] })));
