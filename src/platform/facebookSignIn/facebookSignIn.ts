/*
 * Signs in with Facebook's OAuth page in the browser and keeps the access token in a module
 * variable, so reloading the page loses it. configure fills the client that signIn sends along;
 * the other methods answer from the token.
 */
import { askFacebookPage } from './facebookPage';
import { graph } from './graph';
import type { FacebookSignIn } from './types';

const FACEBOOK_PAGE = 'https://www.facebook.com/dialog/oauth';

const client = { address: FACEBOOK_PAGE, clientId: '' };
let token: string | undefined;

const proof = async () => (token ? { accessToken: token } : undefined);

export const facebookSignIn: FacebookSignIn = {
  configure: ({ appId, authorizationUrl, graphUrl }) => {
    client.clientId = appId;
    client.address = authorizationUrl || FACEBOOK_PAGE;
    graph.configure(graphUrl);
  },
  isReady: () => client.address !== FACEBOOK_PAGE || !!client.clientId,
  async signIn() {
    const given = await askFacebookPage(client);
    if (!given) return undefined;
    token = given;
    return proof();
  },
  proof,
  accessToken: async () => token,
  email: async () => token && graph.email(token),
  async signOut() {
    if (!token) return;
    const revoked = token;
    // Forgotten before the request, so nobody gets the old token while Facebook still answers.
    token = undefined;
    await graph.revokePermissions(revoked);
  },
};
