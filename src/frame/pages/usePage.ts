import type { CmsPage } from '@/core/records/content';
import { useAppSelector } from '@/state/hooks';

/** The layout of a content page, as it was last loaded. */
export const usePage = (code: string): CmsPage | undefined =>
  useAppSelector((state) => state.main.pages.find(({ pageCode }) => pageCode === code));
