import { authorize } from '../authorizationPopup/authorizationPopup';
import { graph } from './graph';
import type { FacebookSignIn } from './types';

const FACEBOOK_PAGE = 'https://www.facebook.com/dialog/oauth';

const client = { address: FACEBOOK_PAGE, clientId: '' };
let token: string | undefined;

export const facebookSignIn: FacebookSignIn = {
  configure: ({ appId, authorizationUrl, graphUrl }) => {
    client.clientId = appId;
    client.address = authorizationUrl || FACEBOOK_PAGE;
    graph.configure(graphUrl);
  },
  async signIn() {
    const answer = await authorize({ ...client, responseType: 'token', scope: 'public_profile,email' });
    if (!answer) return undefined;
    token = answer.get('access_token') ?? undefined;
    return token;
  },
  accessToken: async () => token,
  email: async () => token && graph.email(token),
  async signOut() {
    if (!token) return;
    const revoked = token;
    token = undefined;
    await graph.revokePermissions(revoked);
  },
};
