import { delay } from 'es-toolkit';
import { type ComponentType, type LazyExoticComponent, lazy } from 'react';
import { laterScripts } from '@/platform/laterScripts/laterScripts';

// biome-ignore lint/suspicious/noExplicitAny: each component keeps its own properties
type Loaded<Name extends string> = Record<Name, ComponentType<any>>;

const PAUSE_MS = 2000;

/** A script that can't be had now is asked for until it is: React would remember the first failure for good. */
async function persistently<Module>(load: () => Promise<Module>): Promise<Module> {
  try {
    return await laterScripts.load(load);
  } catch {
    await delay(PAUSE_MS);
    return persistently(load);
  }
}

/** What has arrived, by the function that fetches it. Several components may come in one script. */
const arrived = new Map<() => Promise<unknown>, unknown>();

/**
 * A component whose script loads when it is first drawn: `lazily(() => import('./Home'), 'Home')`. It stands inside `WhileLoading`,
 * which says so where the script doesn't come. After `preload` it draws at once: React holds back a component that it had to wait
 * for, by up to 300 ms.
 */
export function lazily<Name extends string, Module extends Loaded<Name>>(
  load: () => Promise<Module>,
  name: Name,
): LazyExoticComponent<Module[Name]> & { preload: () => Promise<unknown> } {
  const start = async () => {
    const module = await persistently(load);
    arrived.set(load, module);
    return { default: module[name] };
  };
  // React takes a result that is there already without a pause.
  const atOnce = (module: Module) =>
    // biome-ignore lint/suspicious/noThenProperty: React asks for it
    ({ then: (use: (value: object) => void) => use({ default: module[name] }) }) as unknown as ReturnType<
      typeof start
    >;
  const component = lazy(() => {
    const module = arrived.get(load) as Module | undefined;
    return module ? atOnce(module) : start();
  });
  return Object.assign(component, { preload: start });
}

/** For an area whose components all arrive in one script: `fromScript(() => import('@/tripScript'))('Payment')`. */
export const fromScript =
  <Script extends Loaded<keyof Script & string>>(load: () => Promise<Script>) =>
  <Name extends keyof Script & string>(name: Name) =>
    lazily<Name, Script>(load, name);
