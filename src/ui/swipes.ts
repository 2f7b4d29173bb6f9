import { type PanResponderGestureState, Platform, type ViewStyle } from 'react-native';

/** A swipe is sideways by more than this, and clearly more than up or down. */
const START = 12;

export const isSideways = ({ dx, dy }: Pick<PanResponderGestureState, 'dx' | 'dy'>) =>
  Math.abs(dx) > START && Math.abs(dx) > 2 * Math.abs(dy);

/**
 * For the area that is swiped over and for each scroll area in it: a browser takes a swipe to the right for
 * its back button otherwise, and the booking is gone.
 */
export const keepsSwipes = Platform.select({ web: { touchAction: 'pan-y' } as ViewStyle });
