import { useRef } from 'react';
import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';
import { coverSpot, SPOT_RADIUS, type Spot } from './coverSpot';

/** How long after a press nobody can have seen yet what it led to. */
const MOMENT_MS = 500;

interface Press {
  button: object;
  spot?: Spot;
  /** Until then another press is the second half of a double press. */
  endsAt: number;
}

let latest: Press | undefined;

/** A keyboard or a screen reader presses a button, not a spot. */
function spotOf({ nativeEvent: { pageX: x, pageY: y } }: GestureResponderEvent): Spot | undefined {
  return x || y ? { x, y } : undefined;
}

/** When a press was made: browsers know that, however late they tell. */
const timeOf = ({ nativeEvent }: GestureResponderEvent): number =>
  (nativeEvent as { timeStamp?: number }).timeStamp ?? performance.now();

// A press after somebody has typed is meant, however soon it comes.
if (Platform.OS === 'web' && typeof document !== 'undefined') {
  document.addEventListener('input', () => {
    latest = undefined;
  });
}

const momentFromNow = () => performance.now() + MOMENT_MS;

/** Whether a press belongs to the one before: on the same button, or on what has taken its place since. */
function isSecondHalf(before: Press, event: GestureResponderEvent, button: object, repeats: boolean) {
  if (timeOf(event) > before.endsAt) return false;
  if (before.button === button) return !repeats;
  const spot = spotOf(event);
  return !!spot && !!before.spot && Math.hypot(spot.x - before.spot.x, spot.y - before.spot.y) < SPOT_RADIUS;
}

export function pressOnce(
  event: GestureResponderEvent,
  button: object,
  repeats: boolean,
  act: (event: GestureResponderEvent) => void,
): void {
  if (latest && isSecondHalf(latest, event, button, repeats)) {
    latest.endsAt = momentFromNow();
    return;
  }
  try {
    act(event);
  } finally {
    const press: Press = { button, spot: spotOf(event), endsAt: momentFromNow() };
    latest = press;
    coverSpot(event, press.spot, {
      isOver: () => performance.now() > press.endsAt,
      onPress: () => {
        press.endsAt = momentFromNow();
      },
    });
  }
}

/** react-native-web hands on the bare event of a key that presses anything but a button. */
const complete = (event: GestureResponderEvent) =>
  event.nativeEvent ? event : ({ nativeEvent: event } as unknown as GestureResponderEvent);

/**
 * A double press counts once, and its second half never hits what the first one has brought up.
 * `repeats` is for buttons that are pressed again and again, such as a plus.
 */
export function usePressOnce(onPress: PressableProps['onPress'], repeats = false): PressableProps['onPress'] {
  const button = useRef(null);
  return onPress && ((event) => pressOnce(complete(event), button, repeats, onPress));
}
