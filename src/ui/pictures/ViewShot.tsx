import { type ReactNode, useRef } from 'react';
import { StyleSheet } from 'react-native';
import Capture, { type CaptureOptions } from 'react-native-view-shot';
import { screen } from '@/core/theme/screen';

interface Props {
  children: ReactNode;
  /** The function of the first drawing is told of every picture. */
  onCapture: (picture: { uri: string }) => void;
  options?: CaptureOptions;
}

/** Draws its children out of sight and hands over pictures of them. */
export function ViewShot({ children, onCapture, options }: Props) {
  const report = useRef((uri: string) => onCapture({ uri })).current;
  return (
    <Capture captureMode="continuous" onCapture={report} options={options} style={styles.outOfSight}>
      {children}
    </Capture>
  );
}

const styles = StyleSheet.create({
  outOfSight: {
    position: 'absolute',
    right: -screen.width - 5,
    width: screen.width,
    height: screen.height,
  },
});
