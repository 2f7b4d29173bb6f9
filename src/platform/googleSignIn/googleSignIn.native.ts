import { GoogleSignin, type SignInResponse } from '@react-native-google-signin/google-signin';
import { Platform } from 'react-native';
import { askGooglePage } from './googlePage';
import type { GoogleSignIn } from './types';

const SCOPES = [
  'https://www.googleapis.com/auth/userinfo.profile',
  'https://www.googleapis.com/auth/userinfo.email',
];

/** Google's library ends the app when it is used without the identifiers. */
let hasLibrary = false;
let standIn: Parameters<typeof askGooglePage>[0] | undefined;

export const googleSignIn: GoogleSignIn = {
  configure({ webClientId, iosClientId, authorizationUrl, returnUrl }) {
    standIn = authorizationUrl ? { address: authorizationUrl, clientId: webClientId, returnUrl } : undefined;
    // With a webClientId but no iosClientId this is true on Android and false on an iPhone.
    hasLibrary = !standIn && !!webClientId && (Platform.OS !== 'ios' || !!iosClientId);
    if (hasLibrary) {
      GoogleSignin.configure({ scopes: SCOPES, offlineAccess: true, webClientId, iosClientId });
    }
  },
  isReady: () => hasLibrary || !!standIn,
  async signIn() {
    if (standIn) return askGooglePage(standIn);
    if (!hasLibrary) throw new Error('This build has no Google identifiers');
    // The project is checked with the package's browser typings, too, whose answer has another form.
    const { data } = (await GoogleSignin.signIn()) as unknown as SignInResponse;
    // The library answers without data when the traveller cancels.
    if (!data) return undefined;
    const { idToken, accessToken } = await GoogleSignin.getTokens();
    return { email: data.user.email, idToken, accessToken };
  },
  async signOut() {
    if (!hasLibrary || !GoogleSignin.getCurrentUser()) return;
    const { accessToken } = await GoogleSignin.getTokens();
    // Comes before signOut, since getTokens needs a signed-in user to name the token.
    await GoogleSignin.clearCachedAccessToken(accessToken);
    await GoogleSignin.signOut();
  },
};
