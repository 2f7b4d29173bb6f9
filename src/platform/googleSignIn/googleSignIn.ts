import { askGooglePage } from './googlePage';
import type { GoogleSignIn } from './types';

const GOOGLE_PAGE = 'https://accounts.google.com/o/oauth2/v2/auth';

const client = { address: GOOGLE_PAGE, clientId: '' };

/** Opens Google's page itself: the sign-in library's own window would sign in before existing accounts can be checked. */
export const googleSignIn: GoogleSignIn = {
  configure: ({ webClientId, authorizationUrl }) => {
    client.clientId = webClientId;
    client.address = authorizationUrl || GOOGLE_PAGE;
  },
  isReady: () => client.address !== GOOGLE_PAGE || !!client.clientId,
  signIn: () => askGooglePage(client),
  // The page keeps no session with Google.
  signOut: async () => undefined,
};
