import { useRef } from 'react';
import { useFresh } from '@/app/core/useFresh';
import { useOnceSeen } from '@/app/core/useWhileSeen';
import { hasExpired } from '@/features/common/flights/presentFares';

/**
 * Reads the maps when their page opens, and again for whoever comes back to it much later: others have taken seats
 * meanwhile. `load` says whether they are there.
 */
export function useFreshMaps(load: () => Promise<boolean>): void {
  const readAt = useRef<number>(undefined);
  async function read() {
    const isRead = await load();
    if (isRead) readAt.current = Date.now();
    return isRead;
  }
  useOnceSeen(read);
  useFresh(() => {
    if (readAt.current && hasExpired(readAt.current)) void read();
  });
}
