import { getStateFromPath } from '@react-navigation/native';
import { useEffect, useRef } from 'react';
import { Linking } from 'react-native';
import { NavigationService } from '@/app/core/navigation';
import { SETTING } from '@/app/core/settings';

interface Target {
  name: string;
  params?: object;
}

/** The route that an address asks for: the app's own scheme on a phone, the page's path in a browser. */
function targetOf(address: string): Target | undefined {
  const prefixes = [...SETTING.linking.prefixes, globalThis.location?.origin ?? ''];
  const prefix = prefixes.find((start) => start && address.startsWith(start));
  if (!prefix) return undefined;
  const route = getStateFromPath(address.slice(prefix.length), SETTING.linking.config)?.routes.at(-1);
  return route && { name: route.name, params: { ...route.params, isFromOutside: true } };
}

/**
 * Opens articles and pages that a link asks for. A link that starts the app waits until the start-up
 * screen has loaded everything and then opens above the main area.
 */
export function useDeepLinks(ready: boolean): void {
  const waiting = useRef<Target | undefined>(undefined);
  const isReady = useRef(ready);

  useEffect(() => {
    const open = (address: string | null) => {
      const target = address ? targetOf(address) : undefined;
      if (target && isReady.current) NavigationService.open(target.name, target.params);
      else waiting.current = target ?? waiting.current;
    };
    Linking.getInitialURL()
      .then(open)
      .catch(() => undefined);
    const subscription = Linking.addEventListener('url', ({ url }) => open(url));
    return () => subscription.remove();
  }, []);

  useEffect(() => {
    isReady.current = ready;
    if (!ready || !waiting.current) return;
    const { name, params } = waiting.current;
    waiting.current = undefined;
    NavigationService.open(name, params);
  }, [ready]);
}
