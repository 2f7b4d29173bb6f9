import { lazily } from '@/core/lazily';
import type { FullScreenModalParams } from '@/ui/sheets/FullScreenModal';
import type { Feature } from '../registry';

declare module '@/core/navigation/routes' {
  interface Routes {
    FullScreenModal: FullScreenModalParams;
    Modal: { title?: string; message?: string };
  }
}

/** The pages that belong to the kit: the list of a select field, and a message on a page of its own. */
export const kitFeature = {
  pages: {
    FullScreenModal: {
      screen: lazily(() => import('@/ui/sheets/FullScreenModal'), 'FullScreenModal'),
      above: 'sheet',
      opensAgain: false,
      link: false,
    },
    Modal: {
      screen: lazily(() => import('@/ui/sheets/InfoModalScreen'), 'InfoModalScreen'),
      above: 'sheet',
      opensAgain: false,
      link: false,
    },
  },
} satisfies Feature;
