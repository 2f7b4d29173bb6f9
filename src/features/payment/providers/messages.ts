import { showModal } from '@/app/core/facade';
import { format } from '@/app/core/text';
import { translate } from '@/app/core/translation';

/** Tells how a payment ended, and goes on when that has been read. */
export const tellEnd = (content: string, goOn?: () => void, button = 'close') =>
  showModal({
    status: true,
    title: translate('title_alert'),
    content,
    titleBtnLeft: translate(button),
    actionLeft: goOn,
    isShowBtnRight: false,
  });

/** The provider says that it was paid, and the reservation system doesn't know of it yet. */
export const tellUnpaid = (locator: string, goOn: () => void) =>
  tellEnd(format(translate('alert_external_3rd_party_payment_issue'), locator), goOn);
