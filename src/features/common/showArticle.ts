/*
 * Fetches an article by the id in a remote parameter and shows the first of its language entries
 * as HTML; errors end in a toast.
 */
import { getParam, tell } from '@/core/facade';
import { ToastError } from '@/core/messages';
import { NavigationService } from '@/core/navigation/navigation';
import { coveredUntilLeft } from '@/core/overlay';
import { fetchArticle } from '@/state/main/articles';

/** Opens the article that a remote parameter names; without one nothing happens. */
export async function showParameterArticle(
  parameter: 'RequestSpecialHelp' | 'check_in_note',
  title?: string,
): Promise<void> {
  const articleId = getParam(parameter)?.articleId;
  if (articleId === undefined) return;
  try {
    // The wrapping object keeps an article that came back empty apart from a missing answer, which
    // ends quietly below.
    const answer = await coveredUntilLeft(NavigationService.onceLeft, async () => ({
      article: await fetchArticle(articleId),
    }));
    // Without an answer no message is shown.
    if (!answer) return;
    const [text] = answer.article?.articleLanguages ?? [];
    tell(text?.articleLanguageContent, {
      hideIcon: true,
      isHTML: true,
      title: title ?? text?.articleLanguageTitle,
    });
  } catch (error) {
    ToastError(error);
  }
}
