import { translate } from '@/core/texts/translation';
import { useSavedPicture } from '@/features/common/useSavedPicture';
import type { UsePagePicture } from './usePagePicture.types';

export const usePagePicture: UsePagePicture = (page, leave) => {
  const save = useSavedPicture(page, {
    content: 'content_download_success_back_to_home',
    isShowBtnRight: true,
    titleBtnRight: translate('go_home'),
    actionRight: leave,
  });
  return () => void save();
};
