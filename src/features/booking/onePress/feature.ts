import { fromTripScript } from '@/features/common/lazyScripts';
import type { Feature } from '@/frame/registry';

declare module '@/core/navigation/routes' {
  interface Routes {
    AccountPreferencesScreen: { filterCityPair?: boolean } | undefined;
  }
}

/** One press books the trip of the search form as a preference profile has it. */
export const onePressFeature = {
  pages: {
    AccountPreferencesScreen: {
      screen: fromTripScript('AccountPreferencesScreen'),
      of: 'account',
      above: 'list',
      opensAgain: true,
      link: 'User',
    },
  },
} satisfies Feature;
