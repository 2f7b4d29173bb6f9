import { today } from '@/core/dates';
import type { PageModule } from '@/core/records/content';
import { useFetched } from '@/frame/hooks/useFetched';
import { useTimely } from '@/frame/hooks/useTimely';
import { imageCache } from '@/platform/imageCache/imageCache';
import { withinTime } from '@/platform/timeLimit';
import { useAppSelector } from '@/state/hooks';
import { fetchModulePosts } from '@/state/main/modulePosts';
import type { MeasuredPost } from './moduleProps';

/** Modules that lay themselves out by their pictures' proportions. */
const MEASURED_MODULES = ['BannerSlide', 'BannerImage', 'PostSlider'];

/** How long the posts of a module wait for a picture of one of them. */
const PICTURE_LIMIT_MS = 10_000;

/** A post with the size of its picture; nothing where the picture is gone. One whose picture takes longer still comes. */
async function measure(post: MeasuredPost): Promise<MeasuredPost[]> {
  const address = post.article.articleLanguages[0]?.articleLanguageImage;
  if (!address) return [];
  const measured = imageCache.sizeOf(address).then(
    ({ width, height }) => [{ ...post, width, height }],
    () => [],
  );
  return withinTime(PICTURE_LIMIT_MS, measured).catch(() => [post]);
}

async function fetchPosts({ moduleId, moduleTitleCode }: PageModule): Promise<MeasuredPost[]> {
  const posts = await fetchModulePosts(moduleId);
  if (!MEASURED_MODULES.includes(moduleTitleCode)) return posts;
  return (await Promise.all(posts.map(measure))).flat();
}

/** The posts of a page slot in the current language. Those of before stay until the new ones have come. */
export function useModulePosts(module: PageModule, isKnown: boolean) {
  const language = useAppSelector((state) => state.system.language);
  // The app stays open for weeks, and offers end.
  const presentDay = useTimely(today);
  const cause = isKnown ? `${language} ${module.moduleId}` : undefined;
  const { data: posts, isLoading, error, tryAgain } = useFetched(cause, () => fetchPosts(module), presentDay);
  return { posts, isLoading, hasFailed: Boolean(error) && !posts, tryAgain };
}
