import { AccessToken, LoginManager, Settings } from 'react-native-fbsdk-next';
import { askFacebookPage } from './facebookPage';
import { graph } from './graph';
import type { FacebookSignIn } from './types';

/** Facebook's library ends the app when it is used without an app id. */
let configured = false;
let standIn: Parameters<typeof askFacebookPage>[0] | undefined;
let standInToken: string | undefined;

async function accessToken(): Promise<string | undefined> {
  if (!configured) return standInToken;
  return (await AccessToken.getCurrentAccessToken())?.accessToken;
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
      if (given) standInToken = given;
      return given;
    }
    if (!configured) throw new Error('This build has no Facebook app id');
    const { isCancelled } = await LoginManager.logInWithPermissions(['public_profile', 'email']);
    if (isCancelled) return undefined;
    const token = await accessToken();
    if (!token) throw new Error('Facebook gave no access token');
    return token;
  },
  accessToken,
  async email() {
    const token = await accessToken();
    return token && graph.email(token);
  },
  async signOut() {
    const token = await accessToken();
    if (!token) return;
    standInToken = undefined;
    await graph.revokePermissions(token);
    if (configured) LoginManager.logOut();
  },
};
