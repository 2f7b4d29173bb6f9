import { type Article, readArticle } from '@/core/records/content';
import { aside, callForRecords } from '@/state/http';

/** Only the older API knows which articles belong together. */
export const fetchRelatedNews = ({ articleId, articleTag: tag, moduleTypeCode }: Article) =>
  callForRecords({
    api: (client) => client.post('/api/article/relatedNews', { articleId, tag, moduleTypeCode }, aside),
    read: readArticle,
  });
