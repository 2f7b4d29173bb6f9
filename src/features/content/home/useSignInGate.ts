import { useEffect } from 'react';
import { App } from '@/core/airline/app';
import { getActionsMain } from '@/core/facade';
import { NavigationService } from '@/core/navigation/navigation';
import { useAppSelector } from '@/state/hooks';
import { hasResumed } from '@/state/resume';

/** The pages that an invitation may cover. What a link has opened stays in sight, and a sign-in page is there already. */
const INVITING_ROUTES = ['Home', 'DashBoard'];

/** Invites a traveller who isn't signed in, once at the start, unless they go on with something. */
export function useSignInGate(): void {
  const token = useAppSelector((state) => state.auth.token);
  const showOnboardingScreen = useAppSelector((state) => state.main.showOnboardingScreen);

  // biome-ignore lint/correctness/useExhaustiveDependencies: only at the start
  useEffect(() => {
    if (token || hasResumed() || !App.featureAuthentication.enabled) return;
    const route = NavigationService.getCurrentRoute();
    const { hideLoginPopup } = (route?.params ?? {}) as { hideLoginPopup?: boolean };
    if (hideLoginPopup || (route && !INVITING_ROUTES.includes(route.name))) return;
    // An airline without a greeting invites at once.
    const greets = showOnboardingScreen && getActionsMain()?.getPageByKey('Onboarding');
    NavigationService.navigate(greets ? 'Onboarding' : 'LoginModal');
  }, []);
}
