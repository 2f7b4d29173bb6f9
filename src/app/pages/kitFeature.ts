import { lazily } from '../lazily';
import type { Feature } from '../registry';

/** The pages that belong to the kit: the list of a select field, and a message on a page of its own. */
export const kitFeature: Feature = {
  screens: {
    FullScreenModal: lazily(() => import('@/ui/sheets/FullScreenModal'), 'FullScreenModal'),
    Modal: lazily(() => import('@/ui/sheets/InfoModalScreen'), 'InfoModalScreen'),
  },
};
