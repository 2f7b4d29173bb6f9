import { GoogleSignin, type SignInResponse } from '@react-native-google-signin/google-signin';
import type { GoogleSignIn } from './types';

const SCOPES = [
  'https://www.googleapis.com/auth/userinfo.profile',
  'https://www.googleapis.com/auth/userinfo.email',
];

export const googleSignIn: GoogleSignIn = {
  configure: ({ webClientId, iosClientId }) =>
    GoogleSignin.configure({ scopes: SCOPES, offlineAccess: true, webClientId, iosClientId }),
  async signIn() {
    // The project is checked with the package's browser typings, whose answer has another form.
    const { data } = (await GoogleSignin.signIn()) as unknown as SignInResponse;
    if (!data) return undefined;
    const { idToken, accessToken } = await GoogleSignin.getTokens();
    return { email: data.user.email, idToken, accessToken };
  },
  async signOut() {
    if (!GoogleSignin.getCurrentUser()) return;
    const { accessToken } = await GoogleSignin.getTokens();
    await GoogleSignin.clearCachedAccessToken(accessToken);
    await GoogleSignin.signOut();
  },
};
