import { useEffect } from 'react';
import { Platform } from 'react-native';

const ask = (event: BeforeUnloadEvent) => event.preventDefault();

/** A browser asks before it reloads or closes the page, with which all that was entered would go. */
export function useReloadQuestion(isWanted: boolean): void {
  useEffect(() => {
    if (Platform.OS !== 'web' || !isWanted) return undefined;
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [isWanted]);
}
