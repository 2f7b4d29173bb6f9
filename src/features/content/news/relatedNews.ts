import { backendClients } from '@/app/core/clients';
import { type Article, readArticle } from '@/app/core/records/content';
import { readRecords } from '@/app/core/records/reading';
import type { Enveloped } from '@/state/http';

/** Only the older API knows which articles belong together. */
export async function fetchRelatedNews({
  articleId,
  articleTag,
  moduleTypeCode,
}: Article): Promise<Article[]> {
  const { data } = await backendClients.api.post<Enveloped<unknown>>('/api/article/relatedNews', {
    articleId,
    tag: articleTag,
    moduleTypeCode,
  });
  return readRecords(data?.data, readArticle);
}
