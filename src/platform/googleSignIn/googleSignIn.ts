import { authorize, claimsOf } from '../authorizationPopup/authorizationPopup';
import type { GoogleSignIn } from './types';

const GOOGLE_PAGE = 'https://accounts.google.com/o/oauth2/v2/auth';

const client = { address: GOOGLE_PAGE, clientId: '' };

/** Not through the sign-in library's own window: that signs in before existing accounts can be checked. */
export const googleSignIn: GoogleSignIn = {
  configure: ({ webClientId, authorizationUrl }) => {
    client.clientId = webClientId;
    client.address = authorizationUrl || GOOGLE_PAGE;
  },
  async signIn() {
    const answer = await authorize({
      ...client,
      responseType: 'id_token token',
      scope: 'openid profile email',
      prompt: 'select_account',
    });
    if (!answer) return undefined;
    const idToken = answer.get('id_token') ?? '';
    return { email: claimsOf(idToken).email ?? '', idToken, accessToken: answer.get('access_token') ?? '' };
  },
  // The page keeps no session with Google.
  signOut: async () => undefined,
};
