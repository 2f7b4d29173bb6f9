import { lazily } from '@/core/lazily';
import { screen } from '@/core/theme/screen';
import type { Feature } from '@/frame/registry';
import { BannerSlide } from './BannerSlide';
import { Home, type HomeParams } from './Home';
import { SpecialOffers } from './SpecialOffers';

declare module '@/core/navigation/routes' {
  interface Routes {
    Home: HomeParams | undefined;
  }
}

const ofWidth = (size0: number, size1: number, size2: number) =>
  [size0 * screen.width, size1 * screen.width, size2 * screen.width] as const;

/** The home page, its header, and the banners and fares on it. What each start shows comes with the app's own script. */
export const homeFeature = {
  pages: {
    Home: { screen: Home, main: {} },
  },
  modules: {
    BannerSlide,
    SpecialOffers,
    Best_Deal: lazily(() => import('./BestDeal'), 'BestDeal'),
    SlideAdvertisement: lazily(() => import('./SlideAdvertisement'), 'SlideAdvertisement'),
    BannerImage: lazily(() => import('./BannerImage'), 'BannerImage'),
  },
  moduleSizes: {
    BannerSlide: ofWidth(0.6, 0.666666, 0.7),
    SlideAdvertisement: ofWidth(0.4, 0.5, 0.6),
    BannerImage: ofWidth(0.3, 0.3191, 0.32),
  },
} satisfies Feature;
