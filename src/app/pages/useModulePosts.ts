import { useEffect, useRef, useState } from 'react';
import type { PageModule } from '@/app/core/records/content';
import { imageCache } from '@/platform/imageCache/imageCache';
import { useAppSelector } from '@/state/hooks';
import { fetchModulePosts } from '@/state/main/modulePosts';
import type { MeasuredPost } from './moduleProps';

/** Modules that lay themselves out by their pictures' proportions. */
const MEASURED_MODULES = ['BannerSlide', 'BannerImage', 'PostSlider'];

/** Nothing for a post whose picture is gone. */
async function measure(post: MeasuredPost): Promise<MeasuredPost[]> {
  const address = post.article.articleLanguages[0]?.articleLanguageImage;
  if (!address) return [];
  return imageCache.sizeOf(address).then(
    ({ width, height }) => [{ ...post, width, height }],
    () => [],
  );
}

async function loadPosts({ moduleId, moduleTitleCode }: PageModule): Promise<MeasuredPost[]> {
  const posts = await fetchModulePosts(moduleId);
  if (!MEASURED_MODULES.includes(moduleTitleCode)) return posts;
  return (await Promise.all(posts.map(measure))).flat();
}

/** The posts of a page slot in the current language. A failed load keeps what was there. */
export function useModulePosts(module: PageModule, isKnown: boolean) {
  const language = useAppSelector((state) => state.system.language);
  const [posts, setPosts] = useState<MeasuredPost[]>();
  const [isLoading, setLoading] = useState(isKnown);
  const [attempt, setAttempt] = useState(1);
  const latest = useRef(0);

  // biome-ignore lint/correctness/useExhaustiveDependencies: the posts follow the language
  useEffect(() => {
    if (!isKnown) return;
    latest.current += 1;
    const request = latest.current;
    setLoading(true);
    loadPosts(module)
      // After two quick language changes only the answer to the second counts.
      .then((loaded) => request === latest.current && setPosts(loaded))
      .catch(() => undefined)
      .finally(() => request === latest.current && setLoading(false));
  }, [language, module.moduleId, isKnown, attempt]);

  const hasFailed = isKnown && !isLoading && !posts;
  return { posts, isLoading, hasFailed, tryAgain: () => setAttempt((last) => last + 1) };
}
