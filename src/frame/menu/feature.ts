import { percentOfHeight } from '@/core/theme/screen';
import type { Feature } from '../registry';
import { BigLogin } from './BigLogin';
import { LinkingSocial } from './LinkingSocial';
import { MenuBarArticle } from './MenuBarArticle';

/** The modules of the side menu. They come with the first script: the closed menu is drawn with home. */
export const menuFeature = {
  modules: { BigLogin, MenuBarArticle, LinkingSocial },
  moduleSizes: {
    BigLogin: [percentOfHeight(8), percentOfHeight(9), percentOfHeight(13)],
    MenuBarArticle: [percentOfHeight(70), percentOfHeight(70), percentOfHeight(67)],
    LinkingSocial: [percentOfHeight(22), percentOfHeight(21), percentOfHeight(20)],
  },
} satisfies Feature;
