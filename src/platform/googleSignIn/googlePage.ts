/*
 * Sends the traveller through an OAuth page and turns the answer's parameters into an account.
 */
import { claimsOf } from '../authorizationPopup/authorization';
import { authorize } from '../authorizationPopup/authorizationPopup';
import type { GoogleAccount } from './types';

/** Asks on Google's page, or on that of its stand-in. */
export async function askGooglePage(client: {
  address: string;
  clientId: string;
  returnUrl?: string;
}): Promise<GoogleAccount | undefined> {
  const answer = await authorize({
    ...client,
    responseType: 'id_token token',
    scope: 'openid profile email',
    prompt: 'select_account',
  });
  // Without an answer there is no account, rather than one with empty fields.
  if (!answer) return undefined;
  const idToken = answer.get('id_token') ?? '';
  // The e-mail comes from the identity token's claims.
  return { email: claimsOf(idToken).email ?? '', idToken, accessToken: answer.get('access_token') ?? '' };
}
