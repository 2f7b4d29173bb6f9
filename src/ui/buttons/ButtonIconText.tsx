/*
 * Draws a button whose fill is a gradient laid behind an optional glyph and the title. The
 * gradient is the first child of the pressable frame, so that what follows is drawn over it. Size,
 * rounding and title style come from `buttonStyles`.
 */
import type { ReactNode } from 'react';
import { type ColorValue, type StyleProp, StyleSheet, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { textColorOn } from '../contrast';
import { Gradient } from '../pictures/Gradient';
import { Icon, type IconSpec } from '../pictures/Icon';
import { AppText } from '../text/AppText';
import { buttonStyles } from './buttonStyles';
import { PressableArea, type PressableAreaProps } from './PressableArea';

interface Props extends Omit<PressableAreaProps, 'style' | 'children'> {
  icon?: IconSpec;
  /**
   * Has no default text, unlike the title of `Button`.
   */
  title?: string;
  /** Drawn in place of the title. */
  children?: ReactNode;
  /** The highlight gradient when absent. */
  backgroundColor?: ColorValue;
  /**
   * A background colour in here lies under the gradient and isn't looked at for the text colour;
   * `backgroundColor` is what changes both.
   */
  styleContainer?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** A button with a glyph before its title. */
export function ButtonIconText({
  icon,
  title,
  children,
  backgroundColor,
  styleContainer,
  textStyle,
  ...props
}: Props) {
  // Without a background colour, the text is matched to the middle one of the three gradient
  // colours only.
  const color = textColorOn(backgroundColor || Colors.firstGradientColor);
  return (
    <PressableArea {...props} style={[buttonStyles.frame, styleContainer]}>
      <Gradient
        colors={
          backgroundColor || [
            Colors.thirdGradientColor,
            Colors.firstGradientColor,
            Colors.secondGradientColor,
          ]
        }
        angle={45}
        style={styles.fill}
      />
      {icon && <Icon {...icon} />}
      {children ?? (
        <AppText
          numberOfLines={2}
          style={[buttonStyles.title, buttonStyles.besideGlyph, { color }, textStyle]}
        >
          {title}
        </AppText>
      )}
    </PressableArea>
  );
}

/**
 * The frame clips its children on Android only, so the gradient needs the same rounded corners
 * itself.
 */
const styles = StyleSheet.create({
  fill: { ...StyleSheet.flatten(StyleSheet.absoluteFill), borderRadius: buttonStyles.frame.borderRadius },
});
