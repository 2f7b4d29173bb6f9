import { useIsFocused } from '@react-navigation/native';
import { useEffect } from 'react';
import { NavigationService } from '@/app/core/navigation';
import { selectIsSignedIn } from '@/state/auth/selectors';
import { useAppSelector } from '@/state/hooks';

/** Closes a page of somebody's account with their session; one that lies behind others, when it comes to light. */
export function useOwnPage(): void {
  const isSignedIn = useAppSelector(selectIsSignedIn);
  const isFocused = useIsFocused();
  useEffect(() => {
    if (isFocused && !isSignedIn) NavigationService.navigate('Home');
  }, [isFocused, isSignedIn]);
}
