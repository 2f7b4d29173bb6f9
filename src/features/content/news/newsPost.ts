import type { ModulePost } from '@/core/records/content';
import { translate } from '@/core/texts/translation';
import type { OpenPost } from '@/frame/pages/moduleProps';

export const groupTitle = ([first]: readonly ModulePost[]) =>
  first?.moduleTranslates[0]?.moduleTranslateTitle ?? '';

/** Opens an article under the title of the group that it stands in. */
export const openNews = (post: ModulePost, title: string, onPressUrl: OpenPost) =>
  onPressUrl(post, 'NewsDetail', {
    id: post.articleId,
    isNews: true,
    headerTitle: title || translate('news_detail'),
  });
