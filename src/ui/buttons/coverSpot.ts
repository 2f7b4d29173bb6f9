import { type GestureResponderEvent, Platform } from 'react-native';

export interface Spot {
  x: number;
  y: number;
}

/** How far a finger strays between the halves of a double press. */
export const SPOT_RADIUS = 20;

interface Moment {
  isOver: () => boolean;
  /** Called when somebody presses the covered spot. */
  onPress: () => void;
}

let frame = 0;
let cover: HTMLElement | undefined;

function createCover({ x, y }: Spot, onPress: () => void): HTMLElement {
  const element = document.createElement('div');
  Object.assign(element.style, {
    position: 'fixed',
    zIndex: '2147483647',
    left: `${x - SPOT_RADIUS}px`,
    top: `${y - SPOT_RADIUS}px`,
    width: `${2 * SPOT_RADIUS}px`,
    height: `${2 * SPOT_RADIUS}px`,
    borderRadius: '50%',
  });
  element.addEventListener('mousedown', (event) => {
    // Without this the press would take the focus away from where it is.
    event.preventDefault();
    onPress();
  });
  return element;
}

/**
 * Once something else lies where a button was pressed, nothing there can be pressed for the rest of the moment: also
 * no link of an article, no field and no bank's page, which aren't the app's buttons. On phones there is nothing of that kind.
 */
export function coverSpot(
  { nativeEvent }: GestureResponderEvent,
  spot: Spot | undefined,
  moment: Moment,
): void {
  if (Platform.OS !== 'web') return;
  // React Native's type knows the phone's number of a view only. The text in a button may be another one by now.
  const button = (nativeEvent.target as unknown as Element | undefined)?.closest('[tabindex]');
  if (!spot || !button) return;
  cancelAnimationFrame(frame);
  cover?.remove();
  cover = undefined;
  frame = requestAnimationFrame(function watch() {
    if (moment.isOver()) {
      cover?.remove();
      return;
    }
    if (!cover && !button.contains(document.elementFromPoint(spot.x, spot.y))) {
      cover = createCover(spot, moment.onPress);
      document.body.append(cover);
    }
    frame = requestAnimationFrame(watch);
  });
}
