import { type Article, readArticle } from '@/core/records/content';
import type { Id } from '@/core/shapes';
import { callForRecords, getPatiently, path } from '../http';

/** Fetches an article; nothing when it is gone. */
export async function fetchArticle(id: Id): Promise<Article | undefined> {
  const [article] = await callForRecords({
    sls: getPatiently(path`/mobile/articles/${id}`),
    api: getPatiently(path`/api/article/showDetailAritcleAndLanguageMBV2/${id}`),
    read: readArticle,
  });
  return article;
}
