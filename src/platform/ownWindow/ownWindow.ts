import { randomUuid } from '../random/random';
import { ownTab } from '../tabLocks/ownTab';
import { appWindow } from '../window/window';
import { submitForm } from './submitForm';
import type { OwnWindow } from './types';

let opened: Window | null = null;

export const ownWindow: OwnWindow = {
  open(page) {
    const isForm = page.body !== undefined;
    // Each window has a name of its own: an older one would still show what was to be paid before.
    const name = `page-${randomUuid()}`;
    ownWindow.close();
    opened = window.open(isForm ? '' : page.uri, name, 'popup,width=480,height=680');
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
  async onReturn(act) {
    // Rules are tested without a browser.
    if (!globalThis.document) return;
    const { name } = await ownTab();
    new BroadcastChannel(name).onmessage = ({ data }) => act(String(data));
  },
  takeAddress(isWanted) {
    const address = globalThis.location?.href ?? '';
    if (!isWanted(address)) return undefined;
    // Whoever loads the page anew hasn't come back once more.
    window.history.replaceState(window.history.state, '', '/');
    return address;
  },
  async handOver(address) {
    const { copiedFrom } = await ownTab();
    if (!copiedFrom) return false;
    new BroadcastChannel(copiedFrom).postMessage(address);
    window.close();
    return true;
  },
};
