import { StyleSheet } from 'react-native';

export const overlayStyles = StyleSheet.create({
  /** Covers its parent and lies above every sibling. */
  cover: {
    position: 'absolute',
    inset: 0,
    // The largest that a phone's layout engine holds.
    zIndex: 2147483647,
    alignItems: 'center',
    justifyContent: 'center',
  },
});
