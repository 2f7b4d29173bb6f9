import { AccessToken, LoginManager, Settings } from 'react-native-fbsdk-next';
import { graph } from './graph';
import type { FacebookSignIn } from './types';

/** Facebook's library ends the app when it is used without an app id. */
let configured = false;

async function accessToken(): Promise<string | undefined> {
  if (!configured) return undefined;
  return (await AccessToken.getCurrentAccessToken())?.accessToken;
}

export const facebookSignIn: FacebookSignIn = {
  configure({ appId, graphUrl }) {
    graph.configure(graphUrl);
    if (!appId) return;
    Settings.setAppID(appId);
    Settings.initializeSDK();
    configured = true;
  },
  async signIn() {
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
    await graph.revokePermissions(token);
    LoginManager.logOut();
  },
};
