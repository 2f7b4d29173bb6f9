import { StackActions } from '@react-navigation/native';
import { NavigationService } from '@/app/core/navigation';

/** Leaves the summary for the step where a choice is made; one that isn't open yet takes the summary's place. */
export const returnTo = (step: string, params?: object) =>
  NavigationService.dispatch(StackActions.popTo(step, params, { merge: true }));
