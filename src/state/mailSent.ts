import { tell } from '@/app/core/facade';
import { translate } from '@/app/core/translation';

/** Tells the traveller that an e-mail is on its way. */
export const tellMailSent = () =>
  tell(translate('send_mail_success'), { icon: 'tick_complete', colorIcon: '#459B02' });
