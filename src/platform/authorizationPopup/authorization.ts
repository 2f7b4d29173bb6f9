import { fromBase64 } from '../base64';
import { randomUuid } from '../random/random';

export interface AuthorizationRequest {
  /** The provider's sign-in page. */
  address: string;
  clientId: string;
  responseType: 'token' | 'id_token token';
  scope: string;
  /** What the provider asks even when it knows who sits there: on a shared computer that may be somebody else. */
  prompt?: 'select_account';
  /** The link of the app's own that brings a phone's answer. A browser has a page for it. */
  returnUrl?: string;
}

/** What an identity token says; a local authentication emulator takes plain JSON in place of a signed token. */
export function claimsOf(idToken: string): { iss?: string; nonce?: string; email?: string } {
  if (idToken.startsWith('{')) return JSON.parse(idToken);
  const payload = idToken.split('.')[1] ?? '';
  const bytes = fromBase64(payload.replace(/-/g, '+').replace(/_/g, '/'));
  return JSON.parse(new TextDecoder().decode(bytes));
}

/** Has `open` show the provider's page, and gives back its answer. Nothing when the traveller gives up. */
export async function authorizeOn(
  request: AuthorizationRequest,
  returnUrl: string,
  open: (address: string) => Promise<URLSearchParams | undefined>,
): Promise<URLSearchParams | undefined> {
  const state = randomUuid();
  const nonce = randomUuid();
  const parameters = new URLSearchParams({
    client_id: request.clientId,
    redirect_uri: returnUrl,
    response_type: request.responseType,
    scope: request.scope,
    state,
    nonce,
    ...(request.prompt && { prompt: request.prompt }),
  });
  const answer = await open(`${request.address}?${parameters}`);
  if (!answer || answer.get('error') === 'access_denied') return undefined;

  const idToken = answer.get('id_token');
  const isOurs = answer.get('state') === state && (!idToken || claimsOf(idToken).nonce === nonce);
  if (!isOurs) throw new Error('The sign-in answer belongs to another request');
  return answer;
}
