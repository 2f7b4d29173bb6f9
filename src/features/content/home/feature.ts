import { screen } from '@/app/core/theme/screen';
import { lazily } from '@/app/lazily';
import type { Feature } from '@/app/registry';

const loadHome = () => import('./Home');
const loadBannerSlide = () => import('./BannerSlide');
const loadSpecialOffers = () => import('./SpecialOffers');

// What the first screen shows arrives while the start-up picture still stands. A failure shows later on.
for (const load of [loadHome, loadBannerSlide, loadSpecialOffers]) load().catch(() => undefined);

const ofWidth = (size0: number, size1: number, size2: number) =>
  [size0 * screen.width, size1 * screen.width, size2 * screen.width] as const;

/** The home page, its header, and the banners and fares on it. */
export const homeFeature: Feature = {
  screens: { Home: lazily(loadHome, 'Home') },
  modules: {
    BannerSlide: lazily(loadBannerSlide, 'BannerSlide'),
    SpecialOffers: lazily(loadSpecialOffers, 'SpecialOffers'),
    Best_Deal: lazily(() => import('./BestDeal'), 'BestDeal'),
    SlideAdvertisement: lazily(() => import('./SlideAdvertisement'), 'SlideAdvertisement'),
    BannerImage: lazily(() => import('./BannerImage'), 'BannerImage'),
  },
  moduleSizes: {
    BannerSlide: ofWidth(0.6, 0.666666, 0.7),
    SlideAdvertisement: ofWidth(0.4, 0.5, 0.6),
    BannerImage: ofWidth(0.3, 0.3191, 0.32),
  },
};
