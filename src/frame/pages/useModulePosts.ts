import { useEffect, useRef, useState } from 'react';
import { today } from '@/core/dates';
import type { PageModule } from '@/core/records/content';
import { useFetched } from '@/frame/hooks/useFetched';
import { useTimely } from '@/frame/hooks/useTimely';
import { connection } from '@/platform/connection/connection';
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

async function fetchPosts(
  { moduleId, moduleTitleCode }: PageModule,
  lacksPictures: { current: boolean },
): Promise<MeasuredPost[]> {
  const posts = await fetchModulePosts(moduleId);
  if (!MEASURED_MODULES.includes(moduleTitleCode)) return posts;
  const measured = (await Promise.all(posts.map(measure))).flat();
  lacksPictures.current = measured.length < posts.length;
  return measured;
}

/** The posts of a page slot in the current language. Those of before stay until the new ones have come. */
export function useModulePosts(module: PageModule, isKnown: boolean) {
  const language = useAppSelector((state) => state.system.language);
  // The app stays open for weeks, and offers end.
  const presentDay = useTimely(today);
  const cause = isKnown ? `${language} ${module.moduleId}` : undefined;
  const lacksPictures = useRef(false);
  const [returns, setReturns] = useState(0);
  // What is missing without a connection comes by itself once that is back.
  useEffect(() => connection.onBack(() => lacksPictures.current && setReturns((count) => count + 1)), []);
  const fetch = () => fetchPosts(module, lacksPictures);
  const { data: posts, isLoading, error, tryAgain } = useFetched(cause, fetch, `${presentDay} ${returns}`);
  return { posts, isLoading, hasFailed: Boolean(error) && !posts, tryAgain };
}
