import type { Article, ArticleLanguage } from '@/app/core/records/content';
import { readRecords } from '@/app/core/records/reading';
import { listOf, number, or, partial, record, type Shape, text } from '@/app/core/shapes';
import { call, path } from '../http';

export type Id = string | number;

interface ServerContent {
  languageCode: string;
  title: string;
  description?: string;
  content?: string;
  imageUrl?: string;
  actionLink?: string;
  actionLinkType?: number | string;
  actionArticleId?: Id;
  actionArticleName?: string;
  departureAirportCode?: string;
  arrivalAirportCode?: string;
  departureAirportName?: string;
  arrivalAirportName?: string;
  currencyCode?: string;
  amount?: number;
  createdAt?: string;
}

export interface ServerArticle {
  id?: Id;
  name: string;
  tag?: string;
  imageUrl?: string;
  parentId?: Id | null;
  moduleCategoryCode?: string;
  createdAt?: string;
  contents?: ServerContent[];
}

const toArticleLanguage = (content: ServerContent, articleId: Id | undefined): ArticleLanguage => ({
  articleId,
  languageCode: content.languageCode,
  articleLanguageContent: content.content,
  articleLanguageTitle: content.title,
  articleLanguageDescription: content.description,
  articleLanguageImage: content.imageUrl,
  articleLanguageLink: content.actionLink,
  articleLanguageLinkInternal: content.actionLinkType,
  articleIdLink: content.actionArticleId,
  articleIdName: content.actionArticleName,
  articleLanguageDeparture: content.departureAirportCode,
  articleLanguageDestination: content.arrivalAirportCode,
  articleLanguageDepartureName: content.departureAirportName,
  articleLanguageDestinationName: content.arrivalAirportName,
  articleLanguageCurrentcy: content.currencyCode,
  articleLanguageMoney: content.amount,
  articleLanguageCreatedAt: content.createdAt,
});

export const toArticle = (article: ServerArticle, articleId = article.id): Article => ({
  articleId,
  articleName: article.name,
  articleTag: article.tag,
  articleIcon: article.imageUrl,
  articleLanguages: (article.contents ?? []).map((content) => toArticleLanguage(content, articleId)),
  articleCreatedAt: article.createdAt,
  moduleTypeCode: article.moduleCategoryCode,
  parentId: article.parentId,
});

export const languageOfArticle = partial({
  articleLanguageTitle: text,
  articleLanguageDescription: text,
  articleLanguageContent: text,
  articleLanguageImage: text,
  articleLanguageLink: text,
  articleLanguageDeparture: text,
  articleLanguageDestination: text,
  articleLanguageCurrentcy: text,
  articleLanguageMoney: number,
});

/** From either backend. Without any text it is an empty one. */
export const readArticle = record(
  { articleLanguages: or(listOf(languageOfArticle), []) },
  { articleIcon: text },
) as unknown as Shape<Article>;

/** Nothing for one that is gone. */
export async function fetchArticle(id: Id): Promise<Article | undefined> {
  const found = await call<ServerArticle | null | undefined, unknown>({
    sls: (client) => client.get(path`/mobile/articles/${id}`),
    adapt: (article) => article && readRecords([article], toArticle as Shape<Article>)[0],
    api: (client) => client.get(path`/api/article/showDetailAritcleAndLanguageMBV2/${id}`),
  });
  return found ? readRecords([found], readArticle)[0] : undefined;
}
