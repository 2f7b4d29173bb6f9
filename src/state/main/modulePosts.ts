import type { ModulePost } from '@/app/core/records/content';
import { call, type Enveloped, path } from '../http';
import { type Id, type ServerArticle, toArticle } from './articles';

interface ServerPost {
  articleId: Id;
  article: ServerArticle;
  parentId?: Id | null;
  order: number;
  moduleLocalizedInfo?: { languageCode: string; languageName: string }[];
  nestedModulePosts?: ServerPost[];
  createdAt?: string;
}

/** A post has nothing to show once its article is gone. */
const withArticle = <Post extends { article?: unknown }>(posts: Post[] | null | undefined): Post[] =>
  (posts ?? []).filter(({ article }) => article);

const toModulePost = (post: ServerPost): ModulePost => ({
  articleId: post.articleId,
  article: toArticle(post.article, post.articleId),
  parentId: post.parentId,
  modulePostIndex: post.order,
  moduleTranslates: (post.moduleLocalizedInfo ?? []).map(({ languageCode, languageName }) => ({
    languageCode,
    moduleTranslateTitle: languageName,
  })),
  modulePostChild: post.nestedModulePosts && withArticle(post.nestedModulePosts).map(toModulePost),
  modulePostCreatedAt: post.createdAt,
});

/** The posts that fill a slot of a page, in the current language. */
export const fetchModulePosts = async (moduleId: Id): Promise<ModulePost[]> =>
  withArticle(
    await call({
      sls: (client) => client.get<Enveloped<ServerPost[]>>(path`/mobile/modules/${moduleId}/posts`),
      adapt: (posts) => withArticle(posts).map(toModulePost),
      api: (client) =>
        client.get<Enveloped<ModulePost[]>>(path`/api/ModuleMapPost/showAllModulKeyMB/${moduleId}`),
    }),
  );
