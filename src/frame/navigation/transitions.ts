import type { StackCardInterpolationProps, StackNavigationOptions } from '@react-navigation/stack';
import { lessMotion } from '@/platform/lessMotion/lessMotion';
import { cutOff } from '@/ui/inSight';

const slideUpCard = ({ current, layouts: { screen } }: StackCardInterpolationProps) => ({
  cardStyle: !lessMotion.isWished() && {
    transform: [
      {
        translateY: current.progress.interpolate({
          inputRange: [0, 1],
          outputRange: [screen.height, 0],
          extrapolate: 'clamp',
        }),
      },
    ],
  },
  overlayStyle: {
    opacity: current.progress.interpolate({
      inputRange: [0, 1],
      outputRange: [0, 0.6],
      extrapolate: 'clamp',
    }),
  },
});

/** The card slides up from the bottom while the page behind it darkens. */
export const slideUp: StackNavigationOptions = {
  presentation: 'transparentModal',
  animation: 'slide_from_bottom',
  cardOverlayEnabled: true,
  // As high as the window and no higher: a browser would let a long list push the buttons below it out of sight.
  cardStyle: { flex: 1, backgroundColor: 'transparent', ...cutOff },
  cardStyleInterpolator: slideUpCard,
};

/** Slides up, but can't be swiped down: the list inside takes the vertical drag. */
export const slideUpFixed: StackNavigationOptions = { ...slideUp, gestureResponseDistance: 0 };
