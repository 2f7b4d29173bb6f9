import { randomUuid } from '../random/random';
import { tabLocks } from '../tabLocks/tabLocks';
import { appWindow } from '../window/window';
import { submitForm } from './submitForm';
import type { OwnWindow } from './types';

/** The tab's own name, which stays while it loads anew. */
const TAB = 'ownTab';
/** In a window: the tab that has opened it. A window begins with a copy of what its opener has in here. */
const OPENER = 'openedBy';

function tabName(): string {
  const name = sessionStorage.getItem(TAB) ?? randomUuid();
  sessionStorage.setItem(TAB, name);
  return name;
}

function canKeep(): boolean {
  try {
    return Boolean(globalThis.sessionStorage);
  } catch {
    return false;
  }
}

/** Held as long as the app is open there, also while the browser lets the tab sleep. */
const lockOf = (tab: string) => `return to ${tab}`;

let opened: Window | null = null;

export const ownWindow: OwnWindow = {
  open(page) {
    if (canKeep()) sessionStorage.setItem(OPENER, tabName());
    const isForm = page.body !== undefined;
    // One name for each: an older window would still show what was to be paid before.
    const name = `page-${randomUuid()}`;
    ownWindow.close();
    opened = window.open(isForm ? '' : page.uri, name, 'popup,width=480,height=680');
    if (canKeep()) sessionStorage.removeItem(OPENER);
    if (opened && isForm) submitForm(page, name);
    return opened !== null;
  },
  close() {
    opened?.close();
    opened = null;
  },
  leaveFor(page) {
    appWindow.endUnasked(() => {
      if (page.body === undefined) window.location.assign(page.uri);
      else submitForm(page, '_self');
    });
  },
  onReturn(act) {
    // Rules are tested without a browser, and one that keeps nothing has no way to tell.
    if (!canKeep()) return;
    const tab = tabName();
    new BroadcastChannel(tab).onmessage = ({ data }) => act(String(data));
    const hold = () => void tabLocks.hold(lockOf(tab));
    hold();
    // Whoever comes back by "Back" finds the page as it was.
    window.addEventListener('pageshow', ({ persisted }) => persisted && hold());
  },
  takeAddress(isWanted) {
    const address = globalThis.location?.href ?? '';
    if (!isWanted(address)) return undefined;
    // Whoever loads the page anew hasn't come back once more.
    window.history.replaceState(window.history.state, '', '/');
    return address;
  },
  async handOver(address) {
    if (!canKeep()) return false;
    const tab = sessionStorage.getItem(OPENER);
    sessionStorage.removeItem(OPENER);
    if (!tab || !(await tabLocks.isHeldElsewhere(lockOf(tab)))) return false;
    new BroadcastChannel(tab).postMessage(address);
    window.close();
    return true;
  },
};
