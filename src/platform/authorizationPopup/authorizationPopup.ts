import { type AuthorizationRequest, authorizeOn } from './authorization';
import { tellProviderWindow } from './providerWindow';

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

async function openPopup(address: string): Promise<URLSearchParams | undefined> {
  const popup = window.open(address, 'sign-in', 'popup,width=480,height=680');
  if (!popup) throw new Error('sign_in_window_blocked');
  tellProviderWindow({ show: () => popup.focus(), close: () => popup.close() });
  const answer = await answerIn(popup);
  tellProviderWindow(undefined);
  return answer;
}

/** Signs in on the provider's own page, in a window of its own. Nothing when the traveller gives up. */
export const authorize = (request: AuthorizationRequest) =>
  authorizeOn(request, window.location.origin + RETURN_PAGE, openPopup);
