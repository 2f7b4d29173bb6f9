import { type Article, articleRecord, type Post } from '../data/article';
import { articles, findArticle } from '../data/articles';
import { createdAt } from '../data/createdAt';
import type { Page, Slot } from '../data/page';
import { pages } from '../data/pages';
import { data, type Router, refuse, type SandboxRequest, text } from '../http';
import { articlePage, siteFont } from '../sitePage';
import { inLanguage, languagesFrom } from '../texts/text';

export function registerContentRoutes(router: Router): void {
  router.get('/mobile/pages', ({ origin }) => data(pages.map((page) => pageRecord(page, origin))));

  router.get('/mobile/modules/:moduleId/posts', (request) => {
    const slot = findSlot(request.params.moduleId ?? '');
    return slot
      ? data((slot.posts ?? []).map((post, order) => postRecord(post, order, slot, request)))
      : refuse(404, 'There is no such module.');
  });

  router.get('/mobile/articles/:id', (request) => {
    const article = findArticle(request.params.id ?? '');
    return article ? data(articleRecord(article, request)) : refuse(404, 'There is no such article.');
  });

  router.post('/api/article/relatedNews', (request) => {
    const { articleId, tag } = (request.body ?? {}) as { articleId?: string; tag?: string };
    const related = articles.filter((article) => tag && article.tag === tag && article.id !== articleId);
    return data(related.map((article) => olderArticleRecord(article, request)));
  });

  router.get('/site/:id', ({ params, query, language, origin }) => {
    const article = findArticle(params.id ?? '');
    return article
      ? text(articlePage(article, query.language ?? language, origin), 'text/html')
      : refuse(404, 'There is no such page.');
  });
  router.get(
    '/site/fonts/:weight',
    async ({ params }) => (await siteFont(params.weight ?? '')) ?? refuse(404, 'There is no such font.'),
  );
}

function moduleIdOf(page: Page, index: number): string {
  return `${page.code}-${index + 1}`;
}

function findSlot(moduleId: string): Slot | undefined {
  for (const page of pages) {
    const slot = page.slots.find((_, index) => moduleIdOf(page, index) === moduleId);
    if (slot) return slot;
  }
  return undefined;
}

function pageRecord(page: Page, origin: string) {
  return {
    code: page.code,
    name: page.code,
    createdAt,
    pageBackgroundImage: page.background && `${origin}/pictures/${page.background}`,
    pageModules: page.slots.map(({ code, size = 0, posts }, index) => ({
      moduleId: moduleIdOf(page, index),
      order: index + 1,
      module: {
        name: code,
        size,
        variantCode: code,
        isSystemModule: posts === undefined,
        createdAt,
      },
    })),
  };
}

function postRecord({ article, children }: Post, order: number, slot: Slot, request: SandboxRequest): object {
  const { title } = slot;
  return {
    articleId: article.id,
    article: articleRecord(article, request),
    order: order + 1,
    moduleLocalizedInfo: title
      ? languagesFrom(request.language).map((languageCode) => ({
          languageCode,
          languageName: inLanguage(title, languageCode),
        }))
      : [],
    nestedModulePosts: children?.map((child, index) => postRecord(child, index, slot, request)),
    createdAt: article.createdAt ?? createdAt,
  };
}

/** The record of the older backend, which alone knows related articles. */
function olderArticleRecord(article: Article, request: SandboxRequest) {
  const record = articleRecord(article, request);
  return {
    articleId: record.id,
    articleName: record.name,
    articleTag: record.tag,
    articleIcon: record.imageUrl,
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
    })),
  };
}
