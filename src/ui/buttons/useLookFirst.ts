import { useCallback, useRef } from 'react';
import { type GestureResponderEvent, Platform, type PressableProps } from 'react-native';

/** Time for a browser to draw the pressed look. */
const UNTIL_DRAWN_MS = 20;

/** How long a button looks pressed: a tap is shorter than the eye needs. */
const SHOWN_FOR_MS = 120;

/**
 * What a press leads to may take a slow phone's browser a while. So what was pressed shows it first, and acts then:
 * by a timer, which leaves an iPhone's browser the right to open its keyboard.
 */
function useLookFirstInBrowser(props: PressableProps): PressableProps {
  const latest = useRef(props);
  latest.current = props;
  const press = useCallback((event: GestureResponderEvent) => {
    setTimeout(() => {
      const { disabled, onPress } = latest.current;
      // The press before this one may have switched it off.
      if (!disabled) onPress?.(event);
    }, UNTIL_DRAWN_MS);
  }, []);
  // React Native's type doesn't know the browser's delay.
  return { ...props, onPress: props.onPress && press, delayPressOut: SHOWN_FOR_MS } as PressableProps;
}

/** Phones show a press while the finger is still down. */
export const useLookFirst = Platform.OS === 'web' ? useLookFirstInBrowser : (props: PressableProps) => props;
