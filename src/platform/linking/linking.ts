import type { SystemLinks } from './types';

/**
 * A page can't know whether an app owns a scheme, so other apps count as absent. It also keeps
 * "javascript:" and "data:" addresses from backend content out of this page.
 */
const OPENABLE = /^(https?|mailto|tel|sms):/i;

export const systemLinks: SystemLinks = {
  open: async (link) => {
    if (!OPENABLE.test(link)) throw new Error(`A browser can't open ${link}`);
    if (/^http/i.test(link)) window.open(link, '_blank', 'noopener');
    else window.location.assign(link);
  },
  // A page can't open the browser's settings.
  openSettings: async () => undefined,
};
