import { inUseFirst } from '../languageInUse';
import { anyFlag, anyText, givenId, type Id, instant, number, or, record, type Shape } from '../shapes';
import { madeFrom, recordsOf, renamed } from './reading';

/** One slot of a CMS page; `moduleTitleCode` selects the component that draws it. */
export interface PageModule {
  moduleId: Id;
  pageModuleId?: Id;
  pageModuleIndex?: number;
  moduleTitleCode: string;
  moduleName: string;
  /** Index into the size presets of the page composition. */
  moduleSize: number;
  /** 1 for a module that needs no posts of its own. */
  moduleTitleSystem: 0 | 1;
  minAppVersion?: string;
  maxAppVersion?: string;
}

export interface CmsPage {
  pageCode: string;
  pageName: string;
  pageBackground?: string;
  showAllGroupPages: PageModule[];
}

export interface ArticleLanguage {
  languageCode: string;
  /** HTML */
  articleLanguageContent?: string;
  articleLanguageTitle: string;
  articleLanguageDescription?: string;
  articleLanguageImage?: string;
  articleLanguageLink?: string;
  /** How the link opens: 1 in the app, 2 outside with the article's id appended, else outside. */
  articleLanguageLinkInternal?: number;
  articleIdLink?: Id;
  articleLanguageDeparture?: string;
  articleLanguageDestination?: string;
  articleLanguageDepartureName?: string;
  articleLanguageDestinationName?: string;
  /** Spelled as the backend spells it. */
  articleLanguageCurrentcy?: string;
  articleLanguageMoney?: number;
  /** "oneway", or the fare is for both ways. */
  articleLanguageRouteType?: string;
  articleLanguageCreatedAt?: string;
}

export interface Article {
  articleId?: Id;
  articleName: string;
  articleTag?: string;
  articleIcon?: string;
  /** The first entry is the one to show: in the language in use, if there is one. */
  articleLanguages: ArticleLanguage[];
  moduleTypeCode?: string;
  parentId?: Id;
  /** Older API only, like the next two: 1 shows when the article was written. */
  articleDisplayDate?: number;
  /** 0 hides the articles related to this one. */
  articleRelatednewDisplay?: number;
  /** HTML that takes the place of the one in the languages. */
  articleLanguageContent?: string;
}

export interface ModulePost {
  articleId: Id;
  article: Article;
  parentId?: Id;
  modulePostIndex: number;
  moduleTranslates: { languageCode?: string; moduleTranslateTitle: string }[];
  modulePostChild: ModulePost[];
}

const readModule: Shape<PageModule> = renamed(
  {
    order: 'pageModuleIndex',
    name: 'moduleName',
    size: 'moduleSize',
    variantCode: 'moduleTitleCode',
    isSystemModule: 'moduleTitleSystem',
  },
  record(
    {
      moduleId: givenId,
      moduleTitleCode: anyText,
      moduleName: or(anyText, ''),
      moduleSize: or(number, 0),
      moduleTitleSystem: (received) => (anyFlag(received) ? 1 : 0),
    },
    { pageModuleId: givenId, pageModuleIndex: number, minAppVersion: anyText, maxAppVersion: anyText },
  ),
);

/** Both backends put the module of a slot into a record of its own. */
const readSlot: Shape<PageModule> = (received) => {
  const { module, ...slot } = received as { module?: object };
  return readModule({ ...slot, ...module });
};

/** A page without modules is an empty one. */
export const readPage: Shape<CmsPage> = renamed(
  {
    code: 'pageCode',
    name: 'pageName',
    createdAt: 'pageCreatedAt',
    pageBackgroundImage: 'pageBackground',
    pageModules: 'showAllGroupPages',
  },
  record(
    { pageCode: anyText, pageName: or(anyText, ''), showAllGroupPages: recordsOf(readSlot) },
    { pageBackground: anyText },
  ),
);

export const readArticleLanguage: Shape<ArticleLanguage> = renamed(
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
    { languageCode: or(anyText, ''), articleLanguageTitle: or(anyText, '') },
    {
      articleLanguageDescription: anyText,
      articleLanguageContent: anyText,
      articleLanguageImage: anyText,
      articleLanguageLink: anyText,
      articleLanguageLinkInternal: number,
      articleIdLink: givenId,
      articleLanguageDeparture: anyText,
      articleLanguageDestination: anyText,
      articleLanguageDepartureName: anyText,
      articleLanguageDestinationName: anyText,
      articleLanguageCurrentcy: anyText,
      articleLanguageMoney: number,
      articleLanguageCreatedAt: instant,
    },
  ),
);

/** Without any text it is an empty one. */
export const readArticle: Shape<Article> = renamed(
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
      articleName: or(anyText, ''),
      articleLanguages: madeFrom(recordsOf(readArticleLanguage), inUseFirst),
    },
    {
      articleId: givenId,
      articleIcon: anyText,
      articleDisplayDate: number,
      articleRelatednewDisplay: number,
    },
  ),
);

const readTitle = renamed(
  { languageName: 'moduleTranslateTitle' },
  record({ moduleTranslateTitle: anyText }, { languageCode: anyText }),
);

/** A post has nothing to show once its article is gone. */
export const readPost: Shape<ModulePost> = renamed(
  {
    order: 'modulePostIndex',
    moduleLocalizedInfo: 'moduleTranslates',
    nestedModulePosts: 'modulePostChild',
    createdAt: 'modulePostCreatedAt',
  },
  madeFrom(
    record(
      {
        article: readArticle,
        modulePostIndex: or(number, 0),
        moduleTranslates: madeFrom(recordsOf(readTitle), inUseFirst),
        modulePostChild: (received): ModulePost[] | undefined => recordsOf(readPost)(received),
      },
      { articleId: givenId },
    ),
    ({ article, articleId = article.articleId ?? '', ...post }) => ({
      ...post,
      articleId,
      article: { ...article, articleId },
    }),
  ),
);
