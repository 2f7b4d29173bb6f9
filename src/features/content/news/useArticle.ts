import { isAxiosError } from 'axios';
import { useFetched } from '@/frame/hooks/useFetched';
import { fetchArticle } from '@/state/main/articles';

const isUnknown = (error: unknown) => isAxiosError(error) && error.response?.status === 404;

/** One article. Neither an article nor a problem means that it is on its way. */
export function useArticle(id: string | number | undefined) {
  const { data, isCurrent, error, isLoading, tryAgain } = useFetched(id, fetchArticle);
  const article = isCurrent ? data : undefined;
  const isMissing = id !== undefined && !article && !isLoading && (!error || isUnknown(error));
  const problem = isMissing ? 'missing' : error ? 'failed' : undefined;
  return { article, problem, retry: tryAgain } as const;
}
