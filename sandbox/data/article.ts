import type { SandboxRequest } from '../http';
import { inLanguage, languagesFrom, type Text } from '../texts/text';
import { createdAt as openingDay } from './createdAt';

/** Where a tap on an article's card leads. */
type Link =
  /** A route of the app, or "stack/route". */
  | { screen: string }
  /** An article as a page of its own, in the app's web view. */
  | { page: string }
  /** Anything that the phone opens: tel:, mailto:, another site. */
  | { outside: string };

interface Fare {
  from: string;
  to: string;
  amount: number;
  currency: string;
}

export interface Article {
  id: string;
  title: Text;
  description?: Text;
  html?: Text;
  /** The text in its place where the older backend serves the app, in which a booked trip can't be paid. */
  olderHtml?: Text;
  /** File names in sandbox/pictures. */
  picture?: string;
  icon?: string;
  tag?: string;
  category?: string;
  createdAt?: string;
  link?: Link;
  fare?: Fare & { fromName: Text; toName: Text };
}

/** An article in its place on a page, with what opens below it. */
export interface Post {
  article: Article;
  children?: readonly Post[];
}

export function articleRecord(article: Article, { origin, language }: SandboxRequest) {
  const { id, title, description, html, fare, createdAt = openingDay } = article;
  return {
    id,
    name: title[0],
    tag: article.tag,
    imageUrl: pictureUrl(article.icon, origin),
    moduleCategoryCode: article.category,
    createdAt,
    contents: languagesFrom(language).map((languageCode) => ({
      languageCode,
      title: inLanguage(title, languageCode),
      description: description && inLanguage(description, languageCode),
      content: html && inLanguage(html, languageCode),
      imageUrl: pictureUrl(article.picture, origin),
      ...linkFields(article.link, origin, languageCode),
      departureAirportCode: fare?.from,
      departureAirportName: fare && inLanguage(fare.fromName, languageCode),
      arrivalAirportCode: fare?.to,
      arrivalAirportName: fare && inLanguage(fare.toName, languageCode),
      currencyCode: fare?.currency,
      amount: fare?.amount,
      createdAt,
    })),
  };
}

/** The article as the older backend writes it. */
export function olderArticleRecord(record: ReturnType<typeof articleRecord>) {
  return {
    articleId: record.id,
    articleName: record.name,
    articleTag: record.tag,
    articleIcon: record.imageUrl,
    articleCreatedAt: record.createdAt,
    moduleTypeCode: record.moduleCategoryCode,
    articleDisplayDate: 1,
    articleRelatednewDisplay: 1,
    articleLanguages: record.contents.map((content) => ({
      articleId: record.id,
      languageCode: content.languageCode,
      articleLanguageTitle: content.title,
      articleLanguageDescription: content.description,
      articleLanguageContent: content.content,
      articleLanguageImage: content.imageUrl,
      articleLanguageCreatedAt: content.createdAt,
      articleLanguageLink: content.actionLink,
      articleLanguageLinkInternal: content.actionLinkType,
      articleLanguageDeparture: content.departureAirportCode,
      articleLanguageDepartureName: content.departureAirportName,
      articleLanguageDestination: content.arrivalAirportCode,
      articleLanguageDestinationName: content.arrivalAirportName,
      articleLanguageCurrentcy: content.currencyCode,
      articleLanguageMoney: content.amount,
    })),
  };
}

/** The address of an article's page. Without a language the page is in the browser's. */
export function pageUrl(origin: string, id: string, language?: string): string {
  return `${origin}/site/${id}${language ? `?language=${language}` : ''}`;
}

interface LinkFields {
  actionLinkType?: 0 | 1;
  actionLink?: string;
}

function linkFields(link: Link | undefined, origin: string, language: string): LinkFields {
  if (!link) return {};
  if ('screen' in link) return { actionLinkType: 1, actionLink: link.screen };
  if ('page' in link) return { actionLinkType: 1, actionLink: pageUrl(origin, link.page, language) };
  return { actionLinkType: 0, actionLink: link.outside };
}

function pictureUrl(name: string | undefined, origin: string): string | undefined {
  return name && `${origin}/pictures/${name}`;
}
