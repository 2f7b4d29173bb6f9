import type { GoogleSignIn } from './types';

/** In a browser the sign-in service opens Google's own page and needs no set-up. */
export const googleSignIn: GoogleSignIn = { configure: () => undefined };
