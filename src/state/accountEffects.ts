import { accountChangeEffects } from './auth/accountChanges';
import { registrationEffects } from './auth/registration';
import { requestLoginSocial } from './auth/socialLogin';

/** What only the pages of an account ask for. */
export const accountEffects = [requestLoginSocial, ...registrationEffects, ...accountChangeEffects];
