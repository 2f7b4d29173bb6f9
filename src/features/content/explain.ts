import { showModal } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Says what a search still needs. */
export const explain = (textKey: string): void =>
  showModal({
    status: true,
    title: translate('info'),
    content: translate(textKey),
    isShowBtnRight: false,
  });
