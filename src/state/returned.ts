import { isBackFromPaying } from '@/core/constants/partnerPages';
import { ownWindow } from '@/platform/ownWindow/ownWindow';

// A payment page stands in a frame, in a window of its own, or in the whole tab, where the app then begins anew. The last
// two outlive the page that has opened them, and tell here where they have come back to:
//
// | it is               | what is known                                                                          |
// | ------------------- | -------------------------------------------------------------------------------------- |
// | asked for           | its address, by `ProviderPage`; nothing opens yet                                      |
// | kept                | what it is for is on the device, after `untilKept`                                     |
// | open                | an app that begins anew knows of it by `paypalOrder`, or by the payment of a booking   |
// | back with a word    | its own page goes on; without that the one with the ways to pay, and else home         |
// | back without a word | what the airline and the gateways say, who are asked all the time                      |
// | given up            | its page was left, and has closed it                                                   |

/** Takes the address to which a payment page has led, and says whether it was the expected one. */
type Act = (address: string) => boolean;

const waiting: Act[] = [];

/** The address to which a payment page has led, until somebody goes on from there. */
let returned: string | undefined;

/** Reads at the start where a payment page has led, before any page could wait: a window may come back while its tab loads. */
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

/** Hands over the address to which a payment page has led, to the page that goes on from there. */
export function takeReturned(): string | undefined {
  const address = returned;
  returned = undefined;
  return address;
}

/** Calls back when a window has come back, unless a page that has opened later takes it. */
export function expectReturn(act: Act): () => void {
  waiting.push(act);
  return () => void waiting.splice(waiting.indexOf(act), 1);
}

/** Calls back when a window has come back that no page has taken. */
export function expectLostReturn(act: Act): () => void {
  waiting.unshift(act);
  return () => void waiting.splice(waiting.indexOf(act), 1);
}
