import { tell } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Tells how a payment ended, and goes on when that has been read. */
export const tellEnd = (content: string, goOn?: () => void, button = 'close') =>
  tell(content, {
    title: translate('title_alert'),
    titleBtnLeft: translate(button),
    actionLeft: goOn,
    onRequestClose: goOn,
  });
