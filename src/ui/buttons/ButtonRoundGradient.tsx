import { clamp } from 'es-toolkit';
import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth } from '@/core/theme/screen';
import { elevationShadowStyle } from '@/core/theme/shadows';
import { Gradient } from '../pictures/Gradient';
import { Icon, type IconSpec } from '../pictures/Icon';
import { fillOf } from './buttonStyles';
import { PressableArea, type PressableAreaProps } from './PressableArea';

interface Props extends Omit<PressableAreaProps, 'style' | 'children'> {
  icon?: IconSpec;
  /** What the button does: a glyph says nothing to a screen reader. */
  accessibilityLabel: string;
  /** Its background colour fills the button. */
  styleContainer?: StyleProp<ViewStyle>;
  /** Drawn after the button, such as a badge. */
  children?: ReactNode;
}

/** A small round button with a glyph. */
export function ButtonRoundGradient({ icon, styleContainer, children, ...props }: Props) {
  const fill = fillOf(styleContainer) ?? [Colors.primaryColorDark, Colors.primaryColor];
  return (
    <View>
      <Gradient colors={fill} angle={45} style={[styles.round, styleContainer]}>
        <PressableArea {...props} style={styles.surface}>
          {icon && <Icon {...icon} />}
        </PressableArea>
      </Gradient>
      {children}
    </View>
  );
}

const size = clamp(percentOfWidth(5.5), 20, 50);

const styles = StyleSheet.create({
  round: {
    width: size,
    height: size,
    borderRadius: percentOfWidth(5),
    zIndex: 1,
    ...elevationShadowStyle(5),
  },
  surface: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
