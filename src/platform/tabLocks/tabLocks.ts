import type { TabLocks } from './types';

/** Stands at the end of each lock's name, so that a tab knows its own. */
const OWN = ` ${Math.random()}`;

export const tabLocks: TabLocks = {
  hold(name) {
    let release = () => {};
    const held = new Promise<void>((resolve) => {
      release = resolve;
    });
    // A page that holds a lock can't come back at once by "Back", so it lets go when it is left.
    globalThis.addEventListener?.('pagehide', release, { once: true });
    void globalThis.navigator?.locks?.request(name + OWN, { mode: 'shared' }, () => held);
    return release;
  },
  async isHeldElsewhere(name) {
    const { held = [] } = (await globalThis.navigator?.locks?.query()) ?? {};
    return held.some((lock) => lock.name?.startsWith(`${name} `) && !lock.name.endsWith(OWN));
  },
};
