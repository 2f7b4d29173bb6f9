/*
 * Signs in with Facebook on a phone, through the native library or, when configure gets an
 * authorizationUrl, through a page that stands in for it. configure has to run first, as it
 * chooses between the two. signIn leaves its result in module state beside the library's own
 * tokens, and proof, accessToken and email answer from there. signOut forgets that result after it
 * has picked up the token that it needs for revoking.
 */
import { CryptoDigestAlgorithm, digestStringAsync } from 'expo-crypto';
import { getTrackingPermissionsAsync } from 'expo-tracking-transparency';
import { AccessToken, AuthenticationToken, LoginManager, Settings } from 'react-native-fbsdk-next';
import { claimsOf } from '../authorizationPopup/authorization';
import { randomUuid } from '../random/random';
import { askFacebookPage } from './facebookPage';
import { graph } from './graph';
import type { FacebookProof, FacebookSignIn } from './types';

/** Facebook's library ends the app when it is used without an app id. */
let configured = false;
let standIn: Parameters<typeof askFacebookPage>[0] | undefined;
let standInToken: string | undefined;
/** Of the last sign-in. */
let rawNonce = '';
let isLimited = false;

async function accessToken(): Promise<string | undefined> {
  if (!configured) return standInToken;
  // One from an earlier sign-in may still be there.
  if (isLimited) return undefined;
  return (await AccessToken.getCurrentAccessToken())?.accessToken;
}

async function proof(): Promise<FacebookProof | undefined> {
  const token = await accessToken();
  if (token) return { accessToken: token };
  const identity = configured ? await AuthenticationToken.getAuthenticationTokenIOS() : undefined;
  // The nonce lives in memory only, so after a restart an identity token alone is no proof.
  return identity && rawNonce ? { idToken: identity.authenticationToken, rawNonce } : undefined;
}

export const facebookSignIn: FacebookSignIn = {
  configure({ appId, authorizationUrl, returnUrl, graphUrl }) {
    graph.configure(graphUrl);
    standIn = authorizationUrl ? { address: authorizationUrl, clientId: appId, returnUrl } : undefined;
    if (standIn || !appId) return;
    Settings.setAppID(appId);
    Settings.initializeSDK();
    configured = true;
  },
  isReady: () => configured || !!standIn,
  async signIn() {
    if (standIn) {
      const given = await askFacebookPage(standIn);
      if (!given) return undefined;
      standInToken = given;
      return proof();
    }
    if (!configured) throw new Error('This build has no Facebook app id');
    const nonce = randomUuid();
    // Facebook gets only the hash; whoever checks the identity token needs the plain nonce to
    // compare.
    const hashed = await digestStringAsync(CryptoDigestAlgorithm.SHA256, nonce);
    const permissions = ['public_profile', 'email'];
    // Unless its owner has allowed tracking, an iPhone gets an access token that Facebook then refuses.
    const { granted } = await getTrackingPermissionsAsync();
    const tracking = granted ? 'enabled' : 'limited';
    const { isCancelled } = await LoginManager.logInWithPermissions(permissions, tracking, hashed);
    if (isCancelled) return undefined;
    // Set only once the traveller has gone through, so giving up leaves the earlier sign-in's
    // values as they were. proof() reads both, so they must be set before it is called.
    rawNonce = nonce;
    isLimited = !granted;
    const given = await proof();
    if (!given) throw new Error('Facebook gave no token');
    return given;
  },
  proof,
  accessToken,
  async email() {
    const given = await proof();
    if (!given) return undefined;
    // An identity token carries the e-mail among its claims; with an access token the Graph API is
    // asked.
    return 'idToken' in given ? claimsOf(given.idToken).email : graph.email(given.accessToken);
  },
  async signOut() {
    // Read before anything is cleared, or there would be no token left to revoke with.
    const token = await accessToken();
    standInToken = undefined;
    rawNonce = '';
    if (token) await graph.revokePermissions(token);
    if (configured) LoginManager.logOut();
  },
};
