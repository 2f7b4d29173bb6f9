import type { Article } from './article';
import { destinations } from './articles/destinations';
import { storyArticles } from './articles/home';
import { getTheApp, information, termsOfUse } from './articles/information';
import { news } from './articles/news';
import { serviceArticles } from './articles/services';

/** All articles that can be opened. */
export const articles: readonly Article[] = [
  ...news,
  ...storyArticles,
  ...destinations,
  ...serviceArticles,
  ...information,
  getTheApp,
  termsOfUse,
];

export function findArticle(id: string): Article | undefined {
  return articles.find((article) => article.id === id);
}
