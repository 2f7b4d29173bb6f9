import { AnalyticsService } from '@/core/analytics';
import { firebaseIdToken, onFirebaseUserChanged } from '@/core/backends/firebaseSession';
import { socialLogout } from '@/core/backends/socialLogout';
import { push } from '@/platform/push/push';
import { type EffectApi, on } from '../effects';
import { clear_token } from '../sharedActions';
import { deleteUserAccountOK } from './actions';
import { endSession } from './ownRequest';
import { askForProfile } from './profile';

// A session ends in one way: with `clear_token` each slice forgets the traveller, and nothing is sent in their name.

const endWithAccount = on(deleteUserAccountOK, (_, { dispatch }) => {
  dispatch(clear_token());
});

const leaveServices = on(clear_token, ({ payload }) => {
  push.sendTags({ user_name: '', birthdate: '' });
  AnalyticsService.onUserLeft();
  if (!payload?.isElsewhere) void socialLogout();
});

/**
 * Ends the session when the sign-in service drops its owner, whose account was deleted or got another password elsewhere. Returns
 * the function that stops watching.
 */
export const endWithSignInService = (api: EffectApi): (() => void) =>
  onFirebaseUserChanged((user) => {
    if (!user) endSession(api);
  });

/**
 * Looks into a refusal: the profile, asked for with a fresh token, says whether the session holds. When it can't be had,
 * nothing has been found out, and the session goes on.
 */
export async function checkSession(api: EffectApi): Promise<void> {
  try {
    await firebaseIdToken(true);
    await askForProfile(api, { endsNoSession: true });
  } catch (error) {
    console.warn('The session could not be looked into:', error);
  }
}

export const sessionEffects = [endWithAccount, leaveServices];
