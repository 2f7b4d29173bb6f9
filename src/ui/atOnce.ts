import { flushSync } from 'react-dom';

/**
 * Draws a change that moves the page before anything else happens. A browser drops a press whose button has gone from under the
 * finger by the time that it leaves.
 */
export const atOnce = (change: () => void): void => flushSync(change);
