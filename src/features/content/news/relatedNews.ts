import { backendClients } from '@/app/core/clients';
import { type Article, readArticle } from '@/app/core/records/content';
import { contentOf, readRecords } from '@/app/core/records/reading';

/** Only the older API knows which articles belong together. */
export async function fetchRelatedNews({
  articleId,
  articleTag,
  moduleTypeCode,
}: Article): Promise<Article[]> {
  const answer = await backendClients.api.post('/api/article/relatedNews', {
    articleId,
    tag: articleTag,
    moduleTypeCode,
  });
  return readRecords(contentOf(answer), readArticle);
}
