import { StyleSheet } from 'react-native';
import { Icon, type IconSpec } from '../pictures/Icon';
import { PressableArea, type PressableAreaProps } from './PressableArea';

interface Props extends Omit<PressableAreaProps, 'children'> {
  icon: IconSpec;
  /** What the button does: a glyph says nothing to a screen reader. */
  accessibilityLabel: string;
}

/** A glyph that can be pressed. */
export function ButtonIcon({ icon, style, ...props }: Props) {
  return (
    <PressableArea {...props} style={[styles.center, style]}>
      <Icon {...icon} />
    </PressableArea>
  );
}

const styles = StyleSheet.create({
  center: { alignItems: 'center', justifyContent: 'center' },
});
