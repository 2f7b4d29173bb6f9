import type { ModulePost } from '@/app/core/records/content';
import { readEach } from '@/app/core/records/reading';
import { callForRecords, path } from '../http';
import { type Id, readArticle, type ServerArticle, toArticle } from './articles';

interface ServerPost {
  articleId: Id;
  article?: ServerArticle;
  parentId?: Id | null;
  order: number;
  moduleLocalizedInfo?: { languageCode: string; languageName: string }[];
  nestedModulePosts?: ServerPost[];
  createdAt?: string;
}

const toModulePost = (post: ServerPost): ModulePost | undefined =>
  post.article && {
    articleId: post.articleId,
    article: toArticle(post.article, post.articleId),
    parentId: post.parentId,
    modulePostIndex: post.order,
    moduleTranslates: (post.moduleLocalizedInfo ?? []).map(({ languageCode, languageName }) => ({
      languageCode,
      moduleTranslateTitle: languageName,
    })),
    modulePostChild: post.nestedModulePosts && readEach(post.nestedModulePosts, toModulePost),
    modulePostCreatedAt: post.createdAt,
  };

/** A post has nothing to show once its article is gone. */
function readPost(received: unknown): ModulePost | undefined {
  const post = received as ModulePost;
  const article = readArticle(post.article);
  return (
    article && {
      ...post,
      article,
      moduleTranslates: post.moduleTranslates ?? [],
      modulePostChild: post.modulePostChild && readEach(post.modulePostChild, readPost),
    }
  );
}

/** The posts that fill a slot of a page, in the current language. */
export const fetchModulePosts = (moduleId: Id): Promise<ModulePost[]> =>
  callForRecords({
    sls: path`/mobile/modules/${moduleId}/posts`,
    adapt: toModulePost,
    api: path`/api/ModuleMapPost/showAllModulKeyMB/${moduleId}`,
    read: readPost,
  });
