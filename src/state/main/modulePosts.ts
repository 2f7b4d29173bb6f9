import { type ModulePost, readPost } from '@/core/records/content';
import type { Id } from '@/core/shapes';
import { callForRecords, path } from '../http';

/** The posts that fill a slot of a page, in the current language. */
export const fetchModulePosts = (moduleId: Id): Promise<ModulePost[]> =>
  callForRecords({
    sls: path`/mobile/modules/${moduleId}/posts`,
    api: path`/api/ModuleMapPost/showAllModulKeyMB/${moduleId}`,
    read: readPost,
  });
