import {
  amount,
  anyFlag,
  anyNumber,
  anyRecord,
  anyText,
  givenId,
  html,
  type Id,
  instant,
  type Read,
  record,
  type Shape,
  saysNothing,
  words,
} from '../shapes';
import { inUseFirst, wholeInUse } from '../texts/languageInUse';
import { madeFrom, recordsOf, renamed } from './reading';

const pageModule = renamed(
  {
    order: 'pageModuleIndex',
    name: 'moduleName',
    size: 'moduleSize',
    variantCode: 'moduleTitleCode',
    isSystemModule: 'moduleTitleSystem',
  },
  record(
    {
      /** Selects the component that draws it. */
      moduleTitleCode: anyText,
      /** Index into the size presets of the page composition. */
      moduleSize: amount,
      /** 1 for a module that needs no posts of its own. */
      moduleTitleSystem: (received) => (anyFlag(received) ? 1 : 0),
    },
    {
      moduleId: givenId,
      pageModuleId: givenId,
      pageModuleIndex: anyNumber,
      minAppVersion: anyText,
      maxAppVersion: anyText,
    },
  ),
);
/** One slot of a CMS page. */
export type PageModule = Read<typeof slot>;

/** Both backends put the module of a slot into a record of its own. A module's id is needed only to ask for its posts. */
const slot = (received: unknown) => {
  const { module: inner, ...said } = anyRecord<{ module?: unknown }>(received) ?? {};
  const module = pageModule({ ...said, ...anyRecord(inner) });
  const moduleId = module?.moduleId ?? (module?.moduleTitleSystem ? module.moduleTitleCode : undefined);
  return module && moduleId !== undefined ? { ...module, moduleId } : undefined;
};

/** A page without modules is an empty one. */
export const readPage = renamed(
  {
    code: 'pageCode',
    name: 'pageName',
    createdAt: 'pageCreatedAt',
    pageBackgroundImage: 'pageBackground',
    pageModules: 'showAllGroupPages',
  },
  record({ pageCode: anyText, showAllGroupPages: recordsOf(slot) }, { pageBackground: anyText }),
);
export type CmsPage = Read<typeof readPage>;

/** Where editors have left out an article, some backends write 0. */
const linkedId: Shape<Id> = (received) => (String(received) === '0' ? undefined : givenId(received));

export const readArticleLanguage = renamed(
  {
    content: 'articleLanguageContent',
    title: 'articleLanguageTitle',
    description: 'articleLanguageDescription',
    imageUrl: 'articleLanguageImage',
    actionLink: 'articleLanguageLink',
    actionLinkType: 'articleLanguageLinkInternal',
    actionArticleId: 'articleIdLink',
    departureAirportCode: 'articleLanguageDeparture',
    arrivalAirportCode: 'articleLanguageDestination',
    departureAirportName: 'articleLanguageDepartureName',
    arrivalAirportName: 'articleLanguageDestinationName',
    currencyCode: 'articleLanguageCurrentcy',
    amount: 'articleLanguageMoney',
    createdAt: 'articleLanguageCreatedAt',
  },
  record(
    { languageCode: words, articleLanguageTitle: words },
    {
      articleLanguageDescription: anyText,
      articleLanguageContent: html,
      articleLanguageImage: anyText,
      articleLanguageLink: anyText,
      /** How the link opens: 1 in the app, 2 outside with the article's id appended, else outside. */
      articleLanguageLinkInternal: anyNumber,
      articleIdLink: linkedId,
      articleLanguageDeparture: anyText,
      articleLanguageDestination: anyText,
      articleLanguageDepartureName: anyText,
      articleLanguageDestinationName: anyText,
      /** Spelled as the backend spells it. */
      articleLanguageCurrentcy: anyText,
      /** As editors have written it, cents and all: "49.90", "99 - 199". */
      articleLanguageMoney: anyText,
      /** "oneway", or the fare is for both ways. */
      articleLanguageRouteType: anyText,
      articleLanguageCreatedAt: instant,
    },
  ),
);

type ArticleLanguage = Read<typeof readArticleLanguage>;

/**
 * What is taken from one language only: a link with its kind, and an amount with its currency. The language in use has them, or
 * else the one in which the editors wrote first.
 */
function togetherIn(own: ArticleLanguage, first: ArticleLanguage) {
  const link = own.articleLanguageLink ? own : first;
  // Some backends write 0 for an amount that was left out: then the first language's counts.
  const fare = first.articleLanguageMoney && Number(own.articleLanguageMoney ?? 0) === 0 ? first : own;
  return {
    articleLanguageTitle: own.articleLanguageTitle || first.articleLanguageTitle,
    articleLanguageLink: link.articleLanguageLink,
    articleLanguageLinkInternal: link.articleLanguageLinkInternal,
    articleIdLink: own.articleIdLink ?? link.articleIdLink,
    articleLanguageMoney: fare.articleLanguageMoney,
    articleLanguageCurrentcy: fare.articleLanguageCurrentcy,
  };
}

/** An article; one without any text is read as an empty one. */
export const readArticle = renamed(
  {
    id: 'articleId',
    name: 'articleName',
    createdAt: 'articleCreatedAt',
    tag: 'articleTag',
    imageUrl: 'articleIcon',
    contents: 'articleLanguages',
    moduleCategoryCode: 'moduleTypeCode',
  },
  record(
    {
      articleName: words,
      /** The first entry is the one to show: in the language in use, if there is one. */
      articleLanguages: madeFrom(recordsOf(readArticleLanguage), (languages) =>
        wholeInUse(languages, togetherIn),
      ),
    },
    {
      articleId: givenId,
      articleTag: anyText,
      articleIcon: anyText,
      moduleTypeCode: anyText,
      /** 1 shows when the article was written. Only the older API sends it. */
      articleDisplayDate: anyNumber,
      /** 0 hides the articles related to this one. Only the older API sends it. */
      articleRelatednewDisplay: anyNumber,
      /** Takes the place of the content in the languages. Only the older API sends it. */
      articleLanguageContent: html,
    },
  ),
);
export type Article = Read<typeof readArticle>;

const noArticle: Article = { articleName: '', articleLanguages: [] };

const title = renamed(
  { languageName: 'moduleTranslateTitle' },
  record({ moduleTranslateTitle: anyText }, { languageCode: anyText }),
);

const children: Shape<ModulePost[]> = (received) => recordsOf(readPost)(received);

const post = madeFrom(
  record(
    {
      article: (received) => (saysNothing(received) ? noArticle : readArticle(received)),
      modulePostIndex: amount,
      moduleTranslates: madeFrom(recordsOf(title), inUseFirst),
      modulePostChild: children,
    },
    { articleId: givenId },
  ),
  ({ article, articleId = article.articleId ?? '', ...said }) =>
    article === noArticle && !said.modulePostChild.length
      ? undefined
      : { ...said, articleId, article: { ...article, articleId } },
);

export interface ModulePost extends Read<typeof post> {}

/** A post has nothing to show once its article is gone, unless it is the heading of others. */
export const readPost: Shape<ModulePost> = renamed(
  {
    order: 'modulePostIndex',
    moduleLocalizedInfo: 'moduleTranslates',
    nestedModulePosts: 'modulePostChild',
    createdAt: 'modulePostCreatedAt',
  },
  post,
);
