import { tell } from '@/core/facade';
import { translate } from '@/core/texts/translation';
import type { UsePagePicture } from './usePagePicture.types';

/** Browsers show nobody what stands on another site's page: the picture would be empty. */
export const usePagePicture: UsePagePicture = () => () =>
  void tell(translate('no_picture_of_page'), { title: translate('title_download') });
