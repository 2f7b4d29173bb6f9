import type { PropsWithChildren } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { useWhileSeen } from '@/app/core/useWhileSeen';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';
import { Background } from '@/ui/Background';

/**
 * A page of somebody's account. It ends with their session: nothing of it stays, and it closes; one that lies behind
 * others closes when it comes to light.
 */
export function OwnPage({ children }: PropsWithChildren) {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  useWhileSeen(() => {
    if (!isSignedIn) NavigationService.navigate('Home');
  }, [isSignedIn]);
  return isSignedIn ? children : <Background />;
}
