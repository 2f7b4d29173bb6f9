import { getStateFromPath } from '@react-navigation/native';
import { SETTING } from '@/core/settings';
import { hasScheme } from './links';
import { NavigationService } from './navigation';
import { pageFacts } from './pageFacts';

interface Page {
  name: string;
  params?: object;
}

/** The addresses of the pages that have one, by route. */
const addresses = () =>
  Object.fromEntries([...pageFacts].flatMap(([name, { address }]) => (address ? [[name, address]] : [])));

/**
 * The page that an address of the app names: by the app's own scheme on a phone, by the page's path in a browser. Editors
 * also write the path alone.
 */
export function pageAt(address: string): Page | undefined {
  const prefixes = [...SETTING.linking.prefixes, globalThis.location?.origin ?? ''];
  const prefix = prefixes.find((start) => start && address.startsWith(start)) ?? '';
  const path = address.slice(prefix.length);
  return path && !hasScheme(path)
    ? getStateFromPath(path, { screens: addresses() })?.routes.at(-1)
    : undefined;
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
