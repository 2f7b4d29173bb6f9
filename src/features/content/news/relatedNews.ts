import { type Article, readArticle } from '@/core/records/content';
import { aside, callForRecords } from '@/state/http';

/** Asks for the articles that belong to one. Only the older API knows them. */
export const fetchRelatedNews = ({ articleId, articleTag: tag, moduleTypeCode }: Article) =>
  callForRecords({
    api: (client) => client.post('/api/article/relatedNews', { articleId, tag, moduleTypeCode }, aside),
    read: readArticle,
  });
