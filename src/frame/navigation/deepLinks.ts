import { useEffect, useRef } from 'react';
import { Linking } from 'react-native';
import { NavigationService } from '@/core/navigation/navigation';
import { pageAt } from '@/core/navigation/ownPages';

/** Takes away the title that an open article was given: the article of the link comes in its place. */
const UNTITLED = { headerTitle: undefined, isNews: undefined };

/** The page that a link names, if any: whoever sends a link may name anything in it. */
function targetOf(address: string) {
  const page = pageAt(address);
  return page && { ...page, params: { ...UNTITLED, ...page.params, isFromOutside: true } };
}

/**
 * Opens articles and pages that a link asks for. A link that starts the app waits until the start-up
 * screen has loaded everything and then opens above the main area.
 */
export function useDeepLinks(ready: boolean): void {
  const waiting = useRef<ReturnType<typeof targetOf>>(undefined);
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
    // After a restart the page that the address names is there again, and still known as the airline's own.
    const { url } = (NavigationService.getCurrentRoute()?.params ?? {}) as { url?: string };
    if (url && url === Reflect.get(params, 'url')) return;
    NavigationService.open(name, params);
  }, [ready]);
}
