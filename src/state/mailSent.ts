import { showModal } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Tells the traveller that an e-mail is on its way. */
export const tellMailSent = () =>
  showModal({
    status: true,
    content: translate('send_mail_success'),
    icon: 'tick_complete',
    colorIcon: '#459B02',
    isShowBtnRight: false,
  });
