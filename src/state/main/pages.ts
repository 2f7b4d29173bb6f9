import { getActionsMain } from '@/app/core/facade';
import { refusalOf } from '@/app/core/failures';
import type { CmsPage, PageModule } from '@/app/core/records/content';
import { anyText, listOf, number, partial, record, type Shape, text } from '@/app/core/shapes';
import { compareVersions, parseVersion } from '@/app/core/version';
import { identity } from '@/platform/identity/identity';
import { onRequest } from '../effects';
import { callForRecords } from '../http';
import { setLang } from '../sharedActions';
import { get_page_fail, get_page_ok, getPages } from './actions';

interface ServerPage {
  code: string;
  name: string;
  sampleImageUrl?: string;
  createdAt?: string;
  pageBackgroundImage?: string;
  pageModules?: {
    moduleId: string | number;
    order: number;
    module?: {
      name: string;
      size: number;
      sampleImageUrl?: string;
      variantCode: string;
      isSystemModule?: boolean;
      minAppVersion?: string;
      maxAppVersion?: string;
    };
  }[];
}

/** The older API's form of a page: each slot holds its module in a record of its own. */
interface NestedPage extends Omit<CmsPage, 'showAllGroupPages'> {
  showAllGroupPages?: NestedSlot[];
}

interface NestedSlot {
  moduleId: string | number;
  pageModuleId?: string | number;
  pageModuleIndex?: number;
  pageId?: string | number;
  module?: Omit<PageModule, 'pageModuleId' | 'pageModuleIndex' | 'pageCode'>;
}

const toNestedPage = (page: ServerPage): NestedPage => ({
  pageCode: page.code,
  pageName: page.name,
  pageSampleImageUrl: page.sampleImageUrl,
  pageCreatedAt: page.createdAt,
  pageBackground: page.pageBackgroundImage,
  showAllGroupPages: (page.pageModules ?? []).map(({ moduleId, order, module }) => ({
    moduleId,
    pageModuleIndex: order,
    module: module && {
      moduleId,
      moduleName: module.name,
      moduleSize: module.size,
      sampleImageUrl: module.sampleImageUrl,
      moduleTitleCode: module.variantCode,
      moduleTitleSystem: module.isSystemModule ? 1 : 0,
      minAppVersion: module.minAppVersion,
      maxAppVersion: module.maxAppVersion,
    },
  })),
});

const readSlot = partial({
  module: record(
    { moduleTitleCode: text },
    { moduleSize: number, moduleTitleSystem: number, minAppVersion: anyText, maxAppVersion: anyText },
  ),
});

/** A page without modules is an empty one. */
const readPage = record(
  { pageCode: text },
  { pageName: text, pageBackground: text, showAllGroupPages: listOf(readSlot) },
) as unknown as Shape<NestedPage>;

/** Whether the module is made for this version of the app. A version that can't be read sets no limit. */
function fitsVersion(appVersion: string, { minAppVersion = '', maxAppVersion = '' }: Partial<PageModule>) {
  const [app, min, max] = [appVersion, minAppVersion, maxAppVersion].map(parseVersion);
  if (!app) return true;
  return !(min && compareVersions(app, min) < 0) && !(max && compareVersions(app, max) > 0);
}

/** Pages as the screens read them: flat slots, less those made for another version of the app. */
export const flattenPages = (pages: readonly NestedPage[], appVersion: string): CmsPage[] =>
  pages.map((page) => ({
    ...page,
    showAllGroupPages: page.showAllGroupPages
      ?.filter(({ module }) => fitsVersion(appVersion, module ?? {}))
      .map(({ module, pageId, ...slot }) => ({ ...slot, ...module, pageCode: pageId }) as PageModule),
  }));

export const loadPages = onRequest(
  [getPages, setLang],
  async (_, { getState }) => {
    const { language, codePushUpdateInfo } = getState().system;
    if (!language || !codePushUpdateInfo.syncComplete) return undefined;
    const pages = await callForRecords({
      sls: '/mobile/pages',
      adapt: toNestedPage,
      api: '/api/page/showAllPageAndModule',
      read: readPage,
    });
    const { appVersion } = getActionsMain()?.getAppVersionInfo() ?? identity;
    return get_page_ok({ pages: flattenPages(pages, appVersion) });
  },
  (error) => get_page_fail(refusalOf(error)?.reasons[0]),
);
