import { isBackFromPaying } from '@/app/core/constants/partnerPages';
import { ownWindow } from '@/platform/ownWindow/ownWindow';

// A payment page comes back in the frame that shows it, in a window of its own, or in the whole tab, where the app then
// begins anew. The last two tell here where to; pages that may have sent the traveller there wait for it.

/** Says whether it was for them. */
type Act = (address: string) => boolean;

const waiting: Act[] = [];

/** Where to a payment page has come back, until somebody goes on from there. */
let returned: string | undefined;

/** At the start, before any page could wait: a window may come back while its tab loads anew. */
export async function readReturned(): Promise<void> {
  const address = ownWindow.takeAddress(isBackFromPaying);
  if (address && (await ownWindow.handOver(address))) return;
  returned = address;
  ownWindow.onReturn((later) => {
    if (!waiting.findLast((take) => take(later))) returned = later;
  });
}

/** Whether a payment page has led here, and nobody goes on from it yet. */
export const hasReturned = () => returned !== undefined;

/** The address to which it has led, for the one who goes on from there. */
export function takeReturned(): string | undefined {
  const address = returned;
  returned = undefined;
  return address;
}

/** Calls back when a window has come back, unless a page that lies above takes it. */
export function expectReturn(act: Act): () => void {
  waiting.push(act);
  return () => void waiting.splice(waiting.indexOf(act), 1);
}
