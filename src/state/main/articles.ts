import type { Article, ArticleLanguage } from '@/app/core/records/content';
import { call, type Enveloped, path } from '../http';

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

export const fetchArticle = (id: Id): Promise<Article | undefined> =>
  call({
    sls: (client) => client.get<Enveloped<ServerArticle | undefined>>(path`/mobile/articles/${id}`),
    adapt: (article) => article && toArticle(article),
    api: (client) =>
      client.get<Enveloped<Article | undefined>>(path`/api/article/showDetailAritcleAndLanguageMBV2/${id}`),
  });
