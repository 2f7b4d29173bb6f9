/*
 * Draws a filled button on `PressableArea`, which handles presses, keys and reach. One fill
 * colour, found first, serves both the background and the choice of a text colour that can be read
 * on it.
 */
import type { ReactNode } from 'react';
import type { StyleProp, TextStyle, ViewStyle } from 'react-native';
import { translate } from '@/core/texts/translation';
import { Colors } from '@/core/theme/colors';
import { textColorOn } from '../contrast';
import { AppText } from '../text/AppText';
import { buttonStyles, fillOf } from './buttonStyles';
import { PressableArea, type PressableAreaProps } from './PressableArea';

export interface ButtonProps extends Omit<PressableAreaProps, 'style' | 'children'> {
  /** "Continue" when empty. */
  title?: string;
  /** Drawn in place of the title. */
  children?: ReactNode;
  /** Its background colour fills the button. */
  styleContainer?: StyleProp<ViewStyle>;
  /**
   * Comes last, so it overrides even the fill and the disabled look; the text colour doesn't
   * follow a background set here.
   */
  styleGradient?: StyleProp<ViewStyle>;
  textStyle?: StyleProp<TextStyle>;
}

/** The main action of a screen, form or dialog. */
export function Button({ title, children, styleContainer, styleGradient, textStyle, ...props }: ButtonProps) {
  // The fill is set again after `styleContainer` below: with `[{ backgroundColor: 'red' }, {
  // padding: 4 }]` it is the accent colour, and red would otherwise show under a text colour
  // chosen for another ground.
  const fill = fillOf(styleContainer) ?? Colors.accentColor;
  return (
    <PressableArea
      {...props}
      style={[
        buttonStyles.frame,
        styleContainer,
        { backgroundColor: fill },
        props.disabled && buttonStyles.disabled,
        styleGradient,
      ]}
    >
      {children ?? (
        <AppText numberOfLines={2} style={[buttonStyles.title, { color: textColorOn(fill) }, textStyle]}>
          {title || translate('continue')}
        </AppText>
      )}
    </PressableArea>
  );
}
