import { getStateFromPath } from '@react-navigation/native';
import { isWebAddress, safeOpenUrl } from './links';
import { type AnyNavigation, NavigationService } from './navigation';
import { SETTING } from './settings';

interface Page {
  name: string;
  params?: object;
}

/**
 * The page that an address of the app names: by the app's own scheme on a phone, by the page's path in a browser. Editors
 * also write the path alone.
 */
export function pageAt(address: string): Page | undefined {
  const prefixes = [...SETTING.linking.prefixes, globalThis.location?.origin ?? ''];
  const prefix = prefixes.find((start) => start && address.startsWith(start)) ?? '';
  const path = address.slice(prefix.length);
  const isElsewhere = /^[a-z][\w+.-]*:/i.test(path);
  return path && !isElsewhere ? getStateFromPath(path, SETTING.linking.config)?.routes.at(-1) : undefined;
}

/**
 * Opens an address that somebody has written: a page of our own by itself, any other in the app or outside. What is to
 * open in the app and is no address stays to the caller.
 */
export function openAddress(
  written: string,
  { isInApp, navigation }: { isInApp: boolean; navigation?: AnyNavigation },
): boolean {
  // As editors copy it from the source of a page.
  const address = written.trim().replace(/^\/\//, 'https://');
  const page = pageAt(address);
  if (page) NavigationService.open(page.name, page.params, navigation);
  else if (!isInApp) void safeOpenUrl(address);
  else if (isWebAddress(address)) NavigationService.navigate('Webview', { url: address }, navigation);
  else return false;
  return true;
}

/**
 * A web page in a frame has come to the app's own address, and nobody waits for it there: the page with the frame makes
 * way for what the address names.
 */
export function leaveFrameFor(address: string): void {
  const page = pageAt(address);
  NavigationService.goBack();
  if (page) NavigationService.open(page.name, page.params);
}
