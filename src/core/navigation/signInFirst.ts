import { isSignedIn } from '@/core/backends/session';
import { type AnyNavigation, NavigationService, navigationRef } from './navigation';

/**
 * For what needs an account: a guest is asked to log in, and it goes on if somebody is signed in once the login is closed.
 * Whoever joins or looks for their password meanwhile comes back to it.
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
