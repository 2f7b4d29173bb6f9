import { lazy } from 'react';
import { screen } from '@/app/core/theme/screen';
import type { Feature } from '@/app/registry';

const loadHome = () => import('./Home').then(({ Home }) => ({ default: Home }));
const loadBannerSlide = () => import('./BannerSlide').then(({ BannerSlide }) => ({ default: BannerSlide }));
const loadSpecialOffers = () =>
  import('./SpecialOffers').then(({ SpecialOffers }) => ({ default: SpecialOffers }));

// What the first screen shows arrives while the start-up picture still stands. A failure shows later on.
for (const load of [loadHome, loadBannerSlide, loadSpecialOffers]) load().catch(() => undefined);

const ofWidth = (size0: number, size1: number, size2: number) =>
  [size0 * screen.width, size1 * screen.width, size2 * screen.width] as const;

/** The home page, its header, and the banners and fares on it. */
export const homeFeature: Feature = {
  screens: { Home: lazy(loadHome) },
  modules: {
    BannerSlide: lazy(loadBannerSlide),
    SpecialOffers: lazy(loadSpecialOffers),
    Best_Deal: lazy(() => import('./BestDeal').then(({ BestDeal }) => ({ default: BestDeal }))),
    SlideAdvertisement: lazy(() =>
      import('./SlideAdvertisement').then(({ SlideAdvertisement }) => ({ default: SlideAdvertisement })),
    ),
    BannerImage: lazy(() => import('./BannerImage').then(({ BannerImage }) => ({ default: BannerImage }))),
  },
  moduleSizes: {
    BannerSlide: ofWidth(0.6, 0.666666, 0.7),
    SlideAdvertisement: ofWidth(0.4, 0.5, 0.6),
    BannerImage: ofWidth(0.3, 0.3191, 0.32),
  },
};
