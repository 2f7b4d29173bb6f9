import { covered, getParam, showModal } from '@/app/core/facade';
import { ToastError } from '@/app/core/messages';
import { fetchArticle } from '@/state/main/articles';

/** Opens the article that a remote parameter names; without one nothing happens. */
export async function showParameterArticle(
  parameter: 'RequestSpecialHelp' | 'check_in_note',
  title?: string,
): Promise<void> {
  const articleId = getParam(parameter)?.articleId;
  if (articleId === undefined) return;
  try {
    const article = await covered(() => fetchArticle(articleId));
    const [text] = article?.articleLanguages ?? [];
    showModal({
      status: true,
      hideIcon: true,
      isHTML: true,
      isShowBtnRight: false,
      title: title ?? text?.articleLanguageTitle,
      content: text?.articleLanguageContent,
    });
  } catch (error) {
    ToastError(error);
  }
}
