import { backendClients } from '@/app/core/clients';
import type { Article } from '@/app/core/records/content';
import type { Enveloped } from '@/state/http';

/** Only the older API knows which articles belong together. */
export async function fetchRelatedNews({
  articleId,
  articleTag,
  moduleTypeCode,
}: Article): Promise<Article[]> {
  const { data } = await backendClients.api.post<Enveloped<Article[] | undefined>>(
    '/api/article/relatedNews',
    { articleId, tag: articleTag, moduleTypeCode },
  );
  return data.data ?? [];
}
