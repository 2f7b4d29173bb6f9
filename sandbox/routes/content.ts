/*
 * Serves the app's pages, the posts of their modules and single articles, and the website's
 * article pages with their fonts. The older backend's answers are made from the newer records and
 * not from the data, so a change to `pageRecord` or `postRecord` shows in both. A client first
 * reads the pages, takes a module ID from them and asks for that module's posts; `moduleIdOf`
 * makes the ID on the one side and the key of `slots` on the other.
 */
import { type Article, articleRecord, olderArticleRecord, type Post } from '../data/article';
import { articles, findArticle } from '../data/articles';
import { createdAt } from '../data/createdAt';
import type { Page, Slot } from '../data/page';
import { pages } from '../data/pages';
import { data, fieldsOf, html, type Router, type SandboxRequest } from '../http';
import { known } from '../refusal';
import { articlePage, siteFont } from '../sitePage';
import { inLanguage, languagesFrom } from '../texts/text';

export function registerContentRoutes(router: Router): void {
  router.get('/mobile/pages', ({ origin }) => data(pages.map((page) => pageRecord(page, origin))));

  router.get('/mobile/modules/:moduleId/posts', (request) => data(postsOf(request)));
  router.get('/mobile/articles/:id', (request) => data(articleRecord(articleOf(request), request)));

  registerOlderContentRoutes(router);

  router.get('/site/:id', (request) => {
    const { params, query, language, origin } = request;
    const article = findArticle(params.id ?? '');
    // An unknown ID still gets a readable page, with the text of `gone`. The status is then set to
    // 404 on a copy of the answer.
    const page = html(articlePage(article ?? gone, query.language ?? language, origin));
    return article ? page : { ...page, status: 404 };
  });
  router.get('/site/fonts/:weight', async ({ params }) =>
    known(await siteFont(params.weight ?? ''), 'There is no such font.'),
  );
}

/** What somebody reads who has kept the address of a page that was taken down. */
const gone: Article = {
  id: 'gone',
  title: ['This page isn’t here any more', 'Trang này không còn nữa'],
  html: [
    '<p>You find what we offer today on our home page.</p>',
    '<p>Mời bạn xem những gì đang có trên trang chủ.</p>',
  ],
};

const articleOf = ({ params }: SandboxRequest) =>
  known(findArticle(params.id ?? ''), 'There is no such article.');

/** The articles that stand in a module. */
function postsOf(request: SandboxRequest, asShown = (post: Post) => post) {
  // An unknown module is refused, while one that exists without posts gives an empty list.
  const slot = known(slots.get(request.params.moduleId ?? ''), 'There is no such module.');
  return (slot.posts ?? []).map((post, order) => postRecord(asShown(post), order, slot, request));
}

/**
 * The ID comes from the slot's place: the first slot of a page with the code 'home' is 'home-1'.
 * Moving a slot within its page therefore changes the IDs of those it passes.
 */
function moduleIdOf(page: Page, index: number): string {
  return `${page.code}-${index + 1}`;
}

/**
 * Is filled once, when the module loads. If two slots came to the same ID, the later one would
 * hide the earlier.
 */
const slots = new Map<string, Slot>(
  pages.flatMap((page) => page.slots.map((slot, index) => [moduleIdOf(page, index), slot] as const)),
);

/**
 * A page without a background has an undefined image and no broken address. A module counts as a
 * system module when its slot has no `posts` at all; an empty list is enough to make it an
 * ordinary one.
 */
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

/**
 * Nests itself through `nestedModulePosts`, which is undefined for a post without children.
 */
interface PostRecord {
  articleId: string;
  article: ReturnType<typeof articleRecord>;
  order: number;
  moduleLocalizedInfo: { languageCode: string; languageName: string }[];
  nestedModulePosts?: PostRecord[];
  createdAt: string;
}

/**
 * Takes `order` counted from 0 and writes it counted from 1. It calls itself for the children,
 * whose count starts anew under each post, and hands the same slot down, so they carry the title
 * of the module they stand in.
 */
function postRecord(
  { article, children }: Post,
  order: number,
  slot: Slot,
  request: SandboxRequest,
): PostRecord {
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

/** Adds the older backend's requests. Only it knows related articles, and articles by their tag. */
function registerOlderContentRoutes(router: Router): void {
  // Is built from the same page records, so the module IDs listed here work for both backends'
  // requests for posts.
  router.get('/api/page/showAllPageAndModule', ({ origin }) =>
    data(pages.map((page) => olderPageRecord(pageRecord(page, origin)))),
  );
  router.get('/api/ModuleMapPost/showAllModulKeyMB/:moduleId', (request) => {
    // The texts are swapped by `asOlder` before the records are made, and the finished records are
    // renamed afterwards.
    return data(postsOf(request, asOlder).map(olderPostRecord));
  });
  router.get('/api/article/showDetailAritcleAndLanguageMBV2/:id', (request) => {
    return data(olderArticle(articleOf(request), request));
  });
  router.post('/api/article/relatedNews', (request) => {
    const { articleId, tag } = fieldsOf(request);
    // Without a tag nothing is related; otherwise articles that have no tag would match each
    // other. The article that was asked about is left out.
    const related = articles.filter((article) => tag && article.tag === tag && article.id !== articleId);
    return data(related.map((article) => olderArticle(article, request)));
  });
  router.post('/api/article/SearchAllArticleByTag', (request) => {
    const { searchTag = '', page = 1, limit = 50 } = fieldsOf<ArticleSearch>(request);
    // An empty search finds every article that has a tag, not every article.
    const found = articles.filter(({ tag }) => (searchTag ? tag === searchTag : tag));
    // Pages count from 1: page 2 with a limit of 50 takes the entries 50 to 99. Past the end the
    // list is empty, while `totalRecord` still counts all that were found.
    const shown = found.slice((page - 1) * limit, page * limit);
    return data({
      data: shown.map((article) => olderArticle(article, request)),
      info: { totalRecord: found.length },
    });
  });
  // Maps each tag to an icon. Where articles share a tag, the last of them gives the icon, because
  // `Object.fromEntries` keeps the last value of a key. An article without an icon gives an empty
  // string.
  router.post('/api/article/showAllTag', (request) =>
    data(
      Object.fromEntries(
        articles.flatMap((article) =>
          article.tag ? [[article.tag, olderArticle(article, request).articleIcon ?? '']] : [],
        ),
      ),
    ),
  );
}

/** A post with the text that is true where this backend serves the app. */
const asOlder = ({ article, ...post }: Post): Post => ({
  ...post,
  article: { ...article, html: article.olderHtml ?? article.html },
});

/**
 * Goes through the newer record first, so both backends take the article's content from the same
 * place.
 */
const olderArticle = (article: Article, request: SandboxRequest) =>
  olderArticleRecord(articleRecord(article, request));

interface ArticleSearch {
  searchTag: string;
  page: number;
  limit: number;
}

/**
 * Only renames and regroups what `pageRecord` has worked out. The module's ID appears twice,
 * beside the module and inside it, and the true or false of a system module becomes 1 or 0.
 */
function olderPageRecord({ code, name, pageBackgroundImage, pageModules }: ReturnType<typeof pageRecord>) {
  return {
    pageCode: code,
    pageName: name,
    pageCreatedAt: createdAt,
    pageBackground: pageBackgroundImage,
    showAllGroupPages: pageModules.map(({ moduleId, module }) => ({
      moduleId,
      pageModuleId: `${moduleId}-slot`,
      pageId: code,
      module: {
        moduleId,
        moduleTitleCode: module.variantCode,
        moduleName: module.name,
        moduleSize: module.size,
        moduleTitleSystem: module.isSystemModule ? 1 : 0,
        moduleCreatedAt: createdAt,
      },
    })),
  };
}

/**
 * Calls itself for nested posts, so the children are renamed at every depth. A post without
 * children keeps an undefined `modulePostChild`.
 */
function olderPostRecord(post: PostRecord): object {
  return {
    articleId: post.articleId,
    article: olderArticleRecord(post.article),
    modulePostIndex: post.order,
    moduleTranslates: post.moduleLocalizedInfo.map(({ languageCode, languageName }) => ({
      languageCode,
      moduleTranslateTitle: languageName,
    })),
    modulePostChild: post.nestedModulePosts?.map(olderPostRecord),
    modulePostCreatedAt: post.createdAt,
  };
}
