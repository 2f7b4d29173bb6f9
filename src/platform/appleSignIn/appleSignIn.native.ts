import { AppleAuthenticationScope, isAvailableAsync, signInAsync } from 'expo-apple-authentication';
import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { randomUuid } from '../random/random';
import type { AppleSignIn } from './types';

const SCOPES = [AppleAuthenticationScope.FULL_NAME, AppleAuthenticationScope.EMAIL];

const isCancelled = (error: unknown) =>
  error instanceof Error && 'code' in error && error.code === 'ERR_REQUEST_CANCELED';

async function request(nonce: string) {
  const hashed = await digestStringAsync(CryptoDigestAlgorithm.SHA256, nonce);
  try {
    return await signInAsync({ requestedScopes: SCOPES, nonce: hashed });
  } catch (error) {
    if (isCancelled(error)) return undefined;
    throw error;
  }
}

export const appleSignIn: AppleSignIn = {
  isSupported: isAvailableAsync,
  async signIn() {
    const nonce = randomUuid();
    const answer = await request(nonce);
    if (!answer?.identityToken) return undefined;
    return {
      identityToken: answer.identityToken,
      nonce,
      authorizationCode: answer.authorizationCode ?? '',
      firstName: answer.fullName?.givenName ?? '',
      lastName: answer.fullName?.familyName ?? '',
    };
  },
};
