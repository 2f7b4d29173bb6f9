import { openAddress } from '@/app/core/ownPages';
import type { ModulePost } from '@/app/core/records/content';
import { type LinkContext, openLink, tellUnavailable } from './openLink';

const LINK_IN_APP = 1;
const LINK_WITH_ARTICLE = 2;

/** Pages that show an article know it by `id`. */
const targetOf = (post: ModulePost) => ({
  item: post,
  id: post.article.articleLanguages[0]?.articleIdLink || post.articleId,
});

/** Opens what a post links to: a screen of the app, a page inside it, or an address outside. */
export function openPost(post: ModulePost, context: LinkContext, screen?: string, params?: object): void {
  const {
    articleLanguageLinkInternal: type,
    articleLanguageLink: link = '',
    articleIdLink = '',
  } = post.article.articleLanguages[0] ?? {};
  const address = type === LINK_WITH_ARTICLE ? `${link}${articleIdLink}` : link;
  if (openAddress(address, { isInApp: type === LINK_IN_APP, navigation: context.navigation }) || !link)
    return;
  const handed = (name: string) => (name === screen ? params : { ...params, ...targetOf(post) });
  if (!openLink(link, context, handed)) tellUnavailable();
}
