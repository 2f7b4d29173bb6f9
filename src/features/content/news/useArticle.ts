import { isAxiosError } from 'axios';
import { useCallback, useEffect, useState } from 'react';
import type { Article } from '@/app/core/records/content';
import { fetchArticle } from '@/state/main/articles';

type Answer = { article: Article } | { problem: 'missing' | 'failed' };

async function load(id: string | number): Promise<Answer> {
  try {
    const article = await fetchArticle(id);
    return article ? { article } : { problem: 'missing' };
  } catch (error) {
    console.error(error);
    return { problem: isAxiosError(error) && error.response?.status === 404 ? 'missing' : 'failed' };
  }
}

/** One article. Neither an article nor a problem means that it is on its way. */
export function useArticle(id: string | number | undefined) {
  const [answer, setAnswer] = useState<Partial<{ article: Article; problem: 'missing' | 'failed' }>>({});
  const [attempt, setAttempt] = useState(0);
  const retry = useCallback(() => setAttempt((count) => count + 1), []);

  // biome-ignore lint/correctness/useExhaustiveDependencies: each attempt asks anew
  useEffect(() => {
    if (id === undefined) return undefined;
    let isCurrent = true;
    setAnswer({});
    load(id).then((loaded) => isCurrent && setAnswer(loaded));
    return () => {
      isCurrent = false;
    };
  }, [id, attempt]);

  return { ...answer, retry };
}
