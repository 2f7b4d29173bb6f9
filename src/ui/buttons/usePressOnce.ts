import { useRef } from 'react';
import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';
import { coverSpot, SPOT_RADIUS, type Spot } from './coverSpot';

/** How long after a press nobody can have seen yet what it led to. */
const MOMENT_MS = 350;

/** How long the second half of a double press on the same button may take: some people press slowly. */
const SLOW_MS = 500;

interface Press {
  button: object;
  spot?: Spot;
  /** When it was made, or its latest half. */
  at: number;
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

/** Whether a press belongs to the one before: on the same button, or on what has taken its place since. */
function isSecondHalf(before: Press, event: GestureResponderEvent, button: object, repeats: boolean) {
  const since = timeOf(event) - before.at;
  if (before.button === button) return !repeats && since <= SLOW_MS;
  if (since > MOMENT_MS) return false;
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
    latest.at = performance.now();
    return;
  }
  try {
    act(event);
  } finally {
    const press: Press = { button, spot: spotOf(event), at: performance.now() };
    latest = press;
    coverSpot(event, press.spot, {
      isOver: () => performance.now() > press.at + MOMENT_MS,
      onPress: () => {
        press.at = performance.now();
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
