import { useEffect } from 'react';
import { Platform } from 'react-native';

const ask = (event: BeforeUnloadEvent) => event.preventDefault();

/** A browser asks before it closes the page, with which all that was entered would go, and can't tell that from a reload. */
export function useReloadQuestion(isWanted: boolean): void {
  useEffect(() => {
    if (Platform.OS !== 'web' || !isWanted) return undefined;
    window.addEventListener('beforeunload', ask);
    return () => window.removeEventListener('beforeunload', ask);
  }, [isWanted]);
}
