import { isSignedIn } from '@/core/backends/session';
import { type AnyNavigation, NavigationService, navigationRef } from './navigation';

/**
 * Asks a guest to log in before something that needs an account. Gives back whether somebody is signed in once the login is
 * closed; whoever joins or looks for their password meanwhile comes back to the login.
 */
export async function signInFirst(navigation?: AnyNavigation): Promise<boolean> {
  if (isSignedIn()) return true;
  NavigationService.navigate('LoginModal', undefined, navigation);
  return new Promise((resolve) => {
    const stop = navigationRef.addListener('state', () => {
      if (NavigationService.isOpen('LoginModal')) return;
      stop();
      resolve(isSignedIn());
    });
  });
}
