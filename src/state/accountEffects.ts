import { accountChangeEffects } from './auth/accountChanges';
import { clubEffects } from './auth/club';
import { olderAccountEffects } from './auth/olderAccount';
import { preferenceChangeEffects } from './auth/preferencesChanges';
import { registrationEffects } from './auth/registration';
import { requestLoginSocial } from './auth/socialLogin';

/** Effects that only the pages of an account need. */
export const accountEffects = [
  requestLoginSocial,
  ...registrationEffects,
  ...accountChangeEffects,
  ...clubEffects,
  ...olderAccountEffects,
  ...preferenceChangeEffects,
];
