/** One slot of a CMS page; `moduleTitleCode` selects the component that draws it. */
export interface PageModule {
  moduleId: string | number;
  pageModuleId?: string | number;
  pageModuleIndex?: number;
  moduleTitleCode: string;
  moduleName: string;
  /** Index into the size presets of the page composition. */
  moduleSize: number;
  /** 1 for a module that needs no posts of its own. */
  moduleTitleSystem: 0 | 1;
  sampleImageUrl?: string;
  minAppVersion?: string;
  maxAppVersion?: string;
  pageCode?: string | number;
}

export interface CmsPage {
  pageCode: string;
  pageName: string;
  pageSampleImageUrl?: string;
  pageCreatedAt?: string;
  pageBackground?: string;
  showAllGroupPages?: PageModule[];
}

export interface ArticleLanguage {
  articleId?: string | number;
  languageCode: string;
  /** HTML */
  articleLanguageContent?: string;
  articleLanguageTitle: string;
  articleLanguageDescription?: string;
  articleLanguageImage?: string;
  articleLanguageLink?: string;
  /** How the link opens: 1 in the app, 2 outside with the article's id appended, else outside. */
  articleLanguageLinkInternal?: number | string;
  articleIdLink?: string | number;
  articleIdName?: string;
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
  articleId?: string | number;
  articleName: string;
  articleTag?: string;
  articleIcon?: string;
  /** The first entry is the one to show. */
  articleLanguages: ArticleLanguage[];
  articleCreatedAt?: string;
  moduleTypeCode?: string;
  parentId?: string | number | null;
  /** Older API only, like the next two: 1 shows when the article was written. */
  articleDisplayDate?: number | string;
  /** 0 hides the articles related to this one. */
  articleRelatednewDisplay?: number | string;
  /** HTML that takes the place of the one in the languages. */
  articleLanguageContent?: string;
}

export interface ModulePost {
  articleId: string | number;
  article: Article;
  parentId?: string | number | null;
  modulePostIndex: number;
  moduleTranslates: { languageCode: string; moduleTranslateTitle: string }[];
  modulePostChild?: ModulePost[];
  modulePostCreatedAt?: string;
}
