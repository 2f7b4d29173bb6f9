import { type AnyNavigation, NavigationService } from '@/core/navigation/navigation';
import { useWhileSeen } from '@/core/useWhileSeen';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';

/**
 * A page of the login closes by itself as soon as somebody is signed in. It may be closed already, and still be drawn: the
 * page below isn't its own.
 */
export function useClosingLogin(navigation: AnyNavigation | undefined): void {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useWhileSeen(() => {
    if (isSignedIn && navigation?.isFocused()) NavigationService.pop(navigation);
  }, [isSignedIn]);
}
