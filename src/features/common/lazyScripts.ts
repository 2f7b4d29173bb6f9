import { fromScript } from '@/core/lazily';
import { RenderedHtml } from '@/ui/text/HtmlText';

// An area's screens and modules arrive in one script, listed in a file beside the entry. What two scripts share comes
// with the first of them, whichever that is.

/** What belongs to a trip: booking, managing it, check-in. */
export const fromTripScript = fromScript(() => import('@/tripScript'));

/** What there is to read: news, questions, messages, and the home page below its fares. */
export const fromContentScript = fromScript(() => import('@/contentScript'));

/**
 * Pages of the same script that begin with texts with markup. Arriving later, those would push down what a traveller is about
 * to press.
 */
export const fromContentWithTexts = fromScript(async () => {
  const [script] = await Promise.all([import('@/contentScript'), RenderedHtml.preload()]);
  return script;
});

/** What belongs to an account: signing in and up, and the account itself. */
export const fromAccountScript = fromScript(() => import('@/accountScript'));
