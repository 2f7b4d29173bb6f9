import { tell } from '@/core/facade';
import { translate } from '@/core/texts/translation';

/** Tells the traveller that an e-mail is on its way. */
export const tellMailSent = () =>
  tell(translate('send_mail_success'), { icon: 'tick_complete', colorIcon: '#459B02' });
