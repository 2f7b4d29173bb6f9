import { AnalyticsService } from '@/app/core/analytics';
import { refusalOf } from '@/app/core/failures';
import { firebaseIdToken, onFirebaseUserChanged } from '@/app/core/firebaseSession';
import { socialLogout } from '@/app/core/socialLogout';
import { push } from '@/platform/push/push';
import { type EffectApi, on } from '../effects';
import { clear_token } from '../sharedActions';
import { deleteUserAccountOK, getProfileFail } from './actions';
import { endSession, trackTraveller } from './ownRequest';
import { fetchProfile } from './profile';

// A session ends in one way: with `clear_token` each slice forgets the traveller, and nothing is sent in their name.

const endWithAccount = on([deleteUserAccountOK, getProfileFail], (action, { dispatch }) => {
  dispatch(clear_token(getProfileFail.match(action) ? { isUnasked: true } : undefined));
});

const leaveServices = on(clear_token, ({ payload }) => {
  push.sendTags({ user_name: '', birthdate: '' });
  AnalyticsService.onUserLeft();
  if (!payload?.isElsewhere) void socialLogout();
});

/**
 * The sign-in service drops whose account was deleted, or got another password, elsewhere. Returns the function that
 * stops watching.
 */
export const endWithSignInService = (api: EffectApi): (() => void) =>
  onFirebaseUserChanged((user) => {
    if (!user) endSession(api);
  });

const DOORS_CLOSED = [401, 403, 404];

/**
 * Looks into a refusal: the profile, asked for with a fresh token, says whether the session holds. When it can't be had,
 * nothing has been found out, and the session goes on.
 */
export async function checkSession(api: EffectApi): Promise<void> {
  const isStillHere = trackTraveller(api);
  try {
    await firebaseIdToken(true);
    await fetchProfile({ endsNoSession: true });
  } catch (error) {
    if (isStillHere() && DOORS_CLOSED.includes(refusalOf(error)?.status ?? 0)) endSession(api);
  }
}

export const sessionEffects = [endWithAccount, leaveServices];
