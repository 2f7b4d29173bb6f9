import { StyleSheet, View } from 'react-native';
import ModalPortal from 'react-native-web/dist/exports/Modal/ModalPortal';
import { screen } from '@/core/theme/screen';
import type { PassingLayerProps } from './PassingLayer.types';

/** Lies above everything without being a dialog, which in a browser would keep the keyboard to itself until it has gone. */
export const PassingLayer = ({ isOpen, children }: PassingLayerProps) =>
  isOpen && (
    <ModalPortal>
      <View style={styles.layer}>{children}</View>
    </ModalPortal>
  );

const styles = StyleSheet.create({
  layer: {
    // React Native's type doesn't know the browser's window.
    position: 'fixed' as 'absolute',
    inset: 0,
    zIndex: 9999,
    width: '100%',
    maxWidth: screen.width,
    marginHorizontal: 'auto',
    pointerEvents: 'none',
  },
});
