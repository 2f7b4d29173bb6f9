import type { AppleSignIn } from './types';

/** The app offers Apple's button on Apple's phones only. */
export const appleSignIn: AppleSignIn = {
  isSupported: async () => false,
  signIn: async () => undefined,
};
