/*
 * Shows a message near the bottom edge and calls onDismissSnackBar when its time is up. The caller
 * owns visible: the message stays until that turns false.
 */
import { useEffect, useEffectEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Dimensions } from '@/core/theme/dimensions';
import { AppText } from '../text/AppText';
import { PassingLayer } from './PassingLayer';
import type { PassingLayerProps } from './PassingLayer.types';

/**
 * Left out because the snackbar sets both itself; the other properties go on to the layer.
 */
interface Props extends Omit<PassingLayerProps, 'isOpen' | 'children'> {
  visible: boolean;
  title: string;
  /** In milliseconds. */
  duration: number;
  onDismissSnackBar: () => void;
}

/** A short message that goes by itself. */
export function ModalSnackbar({ visible, title, duration, onDismissSnackBar, ...modal }: Props) {
  const insets = useSafeAreaInsets();

  // Calls the newest callback without being a dependency, so a new function at each drawing
  // doesn't restart the timer.
  const dismiss = useEffectEvent(onDismissSnackBar);
  // A new title alone doesn't restart the time: changed after 2000 of 3000 ms, it shows for the
  // remaining 1000.
  useEffect(() => {
    if (!visible) return undefined;
    const timer = setTimeout(dismiss, duration);
    return () => clearTimeout(timer);
  }, [visible, duration]);

  return (
    <PassingLayer {...modal} isOpen={visible}>
      <View style={[styles.bar, { bottom: 10 + insets.bottom }]}>
        <AppText accessibilityRole="alert" style={styles.text}>
          {title}
        </AppText>
      </View>
    </PassingLayer>
  );
}

const styles = StyleSheet.create({
  bar: {
    position: 'absolute',
    right: 10,
    left: 10,
    padding: 16,
    borderRadius: Dimensions.borderRadius,
    // Dark enough for white text on a white page.
    backgroundColor: '#000000b3',
  },
  text: { color: 'white' },
});
