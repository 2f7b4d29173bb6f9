import { startTransition, useEffect, useState } from 'react';

/**
 * Whether what opens has been seen. Its head answers the press that opened it; what is long or lies further down waits
 * for this, and is drawn without holding anybody up. (`useDeferredValue` with a first value would say the same, but
 * below a script that has just arrived React then draws the whole page again and again for 300 ms.)
 */
export function useHasOpened(): boolean {
  const [hasOpened, setHasOpened] = useState(false);
  useEffect(() => startTransition(() => setHasOpened(true)), []);
  return hasOpened;
}
