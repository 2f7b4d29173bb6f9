import { initializeApp } from 'firebase/app';
import {
  browserLocalPersistence,
  browserPopupRedirectResolver,
  connectAuthEmulator,
  fetchSignInMethodsForEmail,
  initializeAuth,
} from 'firebase/auth';
import type { FirebaseAuthLoader } from './types';

export const createAuth: FirebaseAuthLoader['createAuth'] = async ({ emulatorUrl, ...client }) => {
  const auth = initializeAuth(initializeApp(client), {
    persistence: browserLocalPersistence,
    popupRedirectResolver: browserPopupRedirectResolver,
  });
  if (emulatorUrl) connectAuthEmulator(auth, emulatorUrl, { disableWarnings: true });
  return auth;
};

export const signInMethodsOf = fetchSignInMethodsForEmail;
