import type { Feature } from '@/app/registry';
import { fromTripScript } from '@/features/common/lazyScripts';

declare module '@/app/core/routes' {
  interface Routes {
    AccountPreferencesScreen: { filterCityPair?: boolean } | undefined;
  }
}

/** A trip booked as a preference profile has it. */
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
