import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';

/**
 * Closes a page of the login as soon as somebody is signed in. A page that is closed already may still be drawn, and must not
 * close the one below.
 */
export function useClosingLogin(navigation: AnyNavigation | undefined): void {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useWhileSeen(() => {
    if (isSignedIn && navigation?.isFocused()) NavigationService.pop(navigation);
  }, [isSignedIn]);
}
