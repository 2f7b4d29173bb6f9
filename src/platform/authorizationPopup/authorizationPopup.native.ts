import { Linking } from 'react-native';
import { type AuthorizationRequest, authorizeOn } from './authorization';
import { tellProviderWindow } from './providerWindow';

/**
 * Shows the provider's page. Its answer comes with a link that leads back into the app; whoever comes back without one may look
 * again, or give up.
 */
function openBrowser(address: string, returnUrl: string): Promise<URLSearchParams | undefined> {
  return new Promise((resolve, reject) => {
    const show = () => void Linking.openURL(address).catch(reject);
    function end(answer?: URLSearchParams) {
      links.remove();
      tellProviderWindow(undefined);
      resolve(answer);
    }
    const links = Linking.addEventListener('url', ({ url }) => {
      if (url.startsWith(returnUrl)) end(new URLSearchParams(url.split('#')[1]));
    });
    tellProviderWindow({ show, close: () => end() });
    show();
  });
}

/** Signs in on the provider's own page, in the phone's browser. Nothing when the traveller gives up. */
export function authorize({ returnUrl = '', ...request }: AuthorizationRequest) {
  return authorizeOn(request, returnUrl, (address) => openBrowser(address, returnUrl));
}
