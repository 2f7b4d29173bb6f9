import { isBackFromPaying } from '@/app/core/constants/partnerPages';
import { ownWindow } from '@/platform/ownWindow/ownWindow';

// A payment page comes back in the frame that shows it, in a window of its own, or in the whole tab, where the app then
// begins anew. The last two tell here where to; pages that may have sent the traveller there wait for it.

/** Says whether it was for them. */
type Act = (address: string) => boolean;

const waiting: Act[] = [];
let stop: () => void = () => undefined;

/** Calls back when a window has come back, unless a page that lies above takes it. */
export function expectReturn(act: Act): () => void {
  if (!waiting.length) {
    stop = ownWindow.onReturn((address) => void waiting.findLast((take) => take(address)));
  }
  waiting.push(act);
  return () => {
    waiting.splice(waiting.indexOf(act), 1);
    if (!waiting.length) stop();
  };
}

/** With which the app has begun in this tab. */
let returned: string | undefined;

export async function readReturned(): Promise<void> {
  const address = ownWindow.takeAddress(isBackFromPaying);
  const isTaken = address && (await ownWindow.handOver(address));
  returned = isTaken ? undefined : address;
}

/** Whether a payment page has led here, and nobody goes on from it yet. */
export const hasReturned = () => returned !== undefined;

/** The address to which it has led, for the one who goes on from there. */
export function takeReturned(): string | undefined {
  const address = returned;
  returned = undefined;
  return address;
}
