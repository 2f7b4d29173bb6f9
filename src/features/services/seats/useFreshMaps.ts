import { useRef } from 'react';
import { useFresh } from '@/core/useFresh';
import { useOnceSeen } from '@/core/useWhileSeen';
import { hasExpired } from '@/features/common/flights/presentFares';

/**
 * Fetches the maps when their page opens, and again for whoever comes back to it much later: others have taken seats
 * meanwhile. `load` says whether they are there.
 */
export function useFreshMaps(load: () => Promise<boolean>): void {
  const fetchedAt = useRef<number>(undefined);
  async function fetchMaps() {
    const isThere = await load();
    if (isThere) fetchedAt.current = Date.now();
    return isThere;
  }
  useOnceSeen(fetchMaps);
  useFresh(() => {
    if (fetchedAt.current && hasExpired(fetchedAt.current)) void fetchMaps();
  });
}
