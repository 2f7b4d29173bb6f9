import { randomUuid } from '../random/random';
import { tellProviderWindow } from './providerWindow';

export interface AuthorizationRequest {
  /** The provider's sign-in page. */
  address: string;
  clientId: string;
  responseType: 'token' | 'id_token token';
  scope: string;
  /** What the provider asks even when it knows who sits there: on a shared computer that may be somebody else. */
  prompt?: 'select_account';
}

/** An empty page of the app, registered with the providers as the place to return to. */
const RETURN_PAGE = '/signed-in.html';
const LOOK_EVERY_MS = 200;

/** What the provider hangs on the return address; nothing when the traveller closes the window. */
function answerIn(popup: Window): Promise<URLSearchParams | undefined> {
  return new Promise((resolve) => {
    const timer = setInterval(() => {
      const answer = readAnswer(popup);
      if (!answer && !popup.closed) return;
      clearInterval(timer);
      popup.close();
      resolve(answer);
    }, LOOK_EVERY_MS);
  });
}

function readAnswer({ location }: Window): URLSearchParams | undefined {
  try {
    return location.pathname === RETURN_PAGE ? new URLSearchParams(location.hash.slice(1)) : undefined;
  } catch {
    // The window still shows the provider's page, which this one may not look into.
    return undefined;
  }
}

/** What an identity token says; a local authentication emulator takes plain JSON in place of a signed token. */
export function claimsOf(idToken: string): { nonce?: string; email?: string } {
  if (idToken.startsWith('{')) return JSON.parse(idToken);
  const payload = idToken.split('.')[1] ?? '';
  const bytes = Uint8Array.from(atob(payload.replace(/-/g, '+').replace(/_/g, '/')), (sign) =>
    sign.charCodeAt(0),
  );
  return JSON.parse(new TextDecoder().decode(bytes));
}

/** Signs in on the provider's own page, in a window of its own. Nothing when the traveller gives up. */
export async function authorize(request: AuthorizationRequest): Promise<URLSearchParams | undefined> {
  const state = randomUuid();
  const nonce = randomUuid();
  const address = new URL(request.address, window.location.origin);
  address.search = new URLSearchParams({
    client_id: request.clientId,
    redirect_uri: window.location.origin + RETURN_PAGE,
    response_type: request.responseType,
    scope: request.scope,
    state,
    nonce,
    ...(request.prompt && { prompt: request.prompt }),
  }).toString();

  const popup = window.open(address, 'sign-in', 'popup,width=480,height=680');
  if (!popup) throw new Error('sign_in_window_blocked');
  tellProviderWindow({ show: () => popup.focus(), close: () => popup.close() });
  const answer = await answerIn(popup);
  tellProviderWindow(undefined);
  if (!answer || answer.get('error') === 'access_denied') return undefined;

  const idToken = answer.get('id_token');
  const isOurs = answer.get('state') === state && (!idToken || claimsOf(idToken).nonce === nonce);
  if (!isOurs) throw new Error('The sign-in answer belongs to another request');
  return answer;
}
