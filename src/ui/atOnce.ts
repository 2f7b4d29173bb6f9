import { flushSync } from 'react-dom';

/**
 * For what moves the page: drawn before anything else happens. A browser drops a press whose button has gone from under
 * it by the time that the finger leaves.
 */
export const atOnce = (change: () => void): void => flushSync(change);
