import { accountChangeEffects } from './auth/accountChanges';
import { clubEffects } from './auth/club';
import { olderAccountEffects } from './auth/olderAccount';
import { preferenceChangeEffects } from './auth/preferencesChanges';
import { registrationEffects } from './auth/registration';
import { requestLoginSocial } from './auth/socialLogin';

/** What only the pages of an account ask for. */
export const accountEffects = [
  requestLoginSocial,
  ...registrationEffects,
  ...accountChangeEffects,
  ...clubEffects,
  ...olderAccountEffects,
  ...preferenceChangeEffects,
];
