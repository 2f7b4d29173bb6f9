import { lazily } from '@/core/lazily';
import type { Feature } from '@/frame/registry';

declare module '@/core/navigation/routes' {
  interface Routes {
    NetworkInspector: { headerTitle?: string };
    StoryBook: undefined;
  }
}

/**
 * What developers and testers look into. The stories are only in builds that ask for them: the bundler leaves out
 * what stands behind a condition that is known to be false.
 */
export const devtoolsFeature = {
  pages: {
    NetworkInspector: {
      screen: lazily(() => import('./network/NetworkInspector'), 'NetworkInspector'),
      main: { title: 'Network Inspector', hasMenu: false },
      link: false,
    },
    ...(process.env.EXPO_PUBLIC_STORYBOOK_ENABLED === 'true'
      ? {
          StoryBook: {
            screen: lazily(() => import('./StoryCatalogue'), 'StoryCatalogue'),
            above: 'bare',
            opensAgain: false,
            link: false,
          },
        }
      : {}),
  },
} satisfies Feature;
