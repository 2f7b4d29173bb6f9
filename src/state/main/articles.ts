import { type Article, readArticle } from '@/app/core/records/content';
import { contentOf, readRecords } from '@/app/core/records/reading';
import type { Id } from '@/app/core/shapes';
import { call, get, path } from '../http';

/** Nothing for one that is gone. */
export async function fetchArticle(id: Id): Promise<Article | undefined> {
  const answer = await call({
    sls: get(path`/mobile/articles/${id}`),
    api: get(path`/api/article/showDetailAritcleAndLanguageMBV2/${id}`),
  });
  return readRecords(contentOf(answer), readArticle)[0];
}
