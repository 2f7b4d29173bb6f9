import { authorize } from '../authorizationPopup/authorizationPopup';

/** Asks on Facebook's page, or on that of its stand-in, for an access token. */
export async function askFacebookPage(client: {
  address: string;
  clientId: string;
  returnUrl?: string;
}): Promise<string | undefined> {
  const answer = await authorize({ ...client, responseType: 'token', scope: 'public_profile,email' });
  return answer?.get('access_token') ?? undefined;
}
