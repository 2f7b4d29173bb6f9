import { showModal } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Tells how a payment ended, and goes on when that has been read. */
export const tellEnd = (content: string, goOn?: () => void, button = 'close') =>
  showModal({
    status: true,
    title: translate('title_alert'),
    content,
    titleBtnLeft: translate(button),
    actionLeft: goOn,
    onRequestClose: goOn,
    isShowBtnRight: false,
  });
