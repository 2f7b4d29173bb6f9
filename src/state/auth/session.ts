import { AnalyticsService } from '@/app/core/analytics';
import { onFirebaseUserChanged } from '@/app/core/firebaseSession';
import { socialLogout } from '@/app/core/socialLogout';
import { push } from '@/platform/push/push';
import { type EffectApi, on } from '../effects';
import { clear_token } from '../sharedActions';
import { deleteUserAccountOK, getProfileFail } from './actions';
import { endSession } from './ownRequest';
import { selectIsSignedIn } from './selectors';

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
export const endWithSignInService = ({ getState, dispatch }: EffectApi): (() => void) =>
  onFirebaseUserChanged((user) => {
    if (!user && selectIsSignedIn(getState())) dispatch(endSession());
  });

export const sessionEffects = [endWithAccount, leaveServices];
