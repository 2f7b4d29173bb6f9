import { useRoute } from '@react-navigation/native';
import { type AnyNavigation, NavigationService } from '@/app/core/navigation';
import type { Routes } from '@/app/core/routes';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';

/** What the login around was opened with. */
export const useLoginRoute = () => (useRoute().params ?? {}) as NonNullable<Routes['LoginModal']>;

/**
 * A page of the login closes by itself as soon as somebody is signed in, and leads on to what they had asked for. It may
 * be closed already, and still be drawn: the page below isn't its own.
 */
export function useLeadingOn(navigation: AnyNavigation | undefined): void {
  const { next } = useLoginRoute();
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useWhileSeen(() => {
    if (!isSignedIn || !navigation?.isFocused()) return;
    NavigationService.pop(navigation);
    if (next) NavigationService.open(next.name, next.params);
  }, [isSignedIn]);
}
