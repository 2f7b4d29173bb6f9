import { FIREBASE_SUPPORTED_PROVIDERS } from '@/core/airline/signIn';
import { secureStore } from '@/platform/secureStore/secureStore';
import { currentFirebaseUser } from './firebaseSession';

// Apple's refresh token is kept for the day when its owner deletes the account: what Apple has allowed the airline can only
// be taken back with it.

const KEY = 'apple.refreshToken';

const appleUserId = () =>
  currentFirebaseUser()?.providerData.find(
    ({ providerId }) => providerId === FIREBASE_SUPPORTED_PROVIDERS.Apple,
  )?.uid;

export async function keepAppleRefreshToken(token: string): Promise<void> {
  const owner = appleUserId();
  if (owner && token) await secureStore.setItem(KEY, JSON.stringify({ owner, token })).catch(console.error);
}

/** Nothing when the kept token belongs to another Apple account than that of the signed-in traveller. */
export async function readAppleRefreshToken(): Promise<string | undefined> {
  const owner = appleUserId();
  if (!owner) return undefined;
  try {
    const kept = JSON.parse((await secureStore.getItem(KEY)) ?? '{}');
    return kept.owner === owner ? kept.token : undefined;
  } catch (error) {
    console.error(error);
    return undefined;
  }
}

export const forgetAppleRefreshToken = () => secureStore.removeItem(KEY).catch(console.error);
