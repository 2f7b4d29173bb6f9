import { pick } from 'es-toolkit';
import type { ModulePost } from '@/core/records/content';
import type { OpenPost } from '@/frame/pages/moduleProps';

/** Opens a fare card's link. Where it leads home, the search form there takes over the route. */
export function openFare(post: ModulePost, onPressUrl: OpenPost): void {
  const [fare] = post.article.articleLanguages;
  onPressUrl(post, 'Home', {
    payload: fare && pick(fare, ['articleLanguageDeparture', 'articleLanguageDestination']),
  });
}
