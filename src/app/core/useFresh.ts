import { AppState } from 'react-native';
import { useWhileSeen } from './useWhileSeen';

/**
 * Reads what may have changed elsewhere whenever it comes into view: its page, or the whole app, which stays open for
 * weeks. So does each new cause.
 */
export const useFresh = (read: () => void, causes: readonly unknown[] = []): void =>
  useWhileSeen(() => {
    read();
    const returning = AppState.addEventListener('change', (state) => {
      if (state === 'active') read();
    });
    return () => returning.remove();
  }, causes);
