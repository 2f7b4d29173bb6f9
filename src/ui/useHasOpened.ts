import { useDeferredValue } from 'react';

/**
 * Whether what opens has been seen. Its head answers the press that opened it; what is long or lies further down waits
 * for this, and is drawn without holding anybody up.
 */
export const useHasOpened = (): boolean => useDeferredValue(true, false);
