import { isEqual } from 'es-toolkit';
import { useEffect, useRef } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { useAppSelector } from '@/state/hooks';

/** Opens the form for what a provider's account lacks. The same demand twice opens it once. */
export function useSocialSignUp(): void {
  const demand = useAppSelector((state) => state.auth.mandatoryInfoRequired);
  const answered = useRef(demand);

  useEffect(() => {
    if (isEqual(demand, answered.current)) return;
    answered.current = demand;
    if (demand) NavigationService.navigate('SocialSignupModal');
  }, [demand]);
}
