/*
 * Draws one of three marks beside an optional label and makes the whole row the check box. What is
 * shown comes from the owner where isChecked is given, and from the state kept here otherwise. A
 * press reports the opposite of what is shown, then stores it here as well.
 */
import { useState } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle, type ViewStyle } from 'react-native';
import { Colors } from '@/core/theme/colors';
import { percentOfWidth, textOfWidth } from '@/core/theme/screen';
import { PressableArea } from '../buttons/PressableArea';
import { AppText } from '../text/AppText';
import { CheckCircle } from './CheckCircle';
import { CheckDotCircle } from './CheckDotCircle';
import { type CheckMarkStyle, CheckSquare } from './CheckSquare';

interface Props<Context> {
  label?: string;
  /** Appended to the label as a link of its own. */
  specialLabel?: string;
  onPressLink?: () => void;
  /** When given, the owner decides what is shown; otherwise the box keeps its own state. */
  isChecked?: boolean | null;
  onCheckedChange?: (checked: boolean, dataContext: Context) => void;
  /** Handed back with each change. */
  dataContext?: Context;
  /** A square or a dot instead of the round tick. */
  isSquare?: boolean;
  /**
   * Counts only without isSquare, which is looked at first.
   */
  isCircleDot?: boolean;
  /**
   * Left out, each mark takes its own default, and the dot's is a fixed 20 instead of a share of
   * the screen's width.
   */
  sizeIcon?: number;
  /**
   * Reaches the square only; the round marks ignore it.
   */
  checkMarkStyle?: CheckMarkStyle;
  disabled?: boolean;
  /** For a box without a label. */
  accessibilityLabel?: string;
  styleContainer?: StyleProp<ViewStyle>;
  styleLabel?: StyleProp<TextStyle>;
  specialLabelStyle?: StyleProp<TextStyle>;
}

export function CheckBox<Context = undefined>({
  label,
  specialLabel,
  onPressLink,
  isChecked,
  onCheckedChange,
  dataContext,
  isSquare,
  isCircleDot,
  sizeIcon,
  checkMarkStyle,
  disabled,
  accessibilityLabel = label,
  styleContainer,
  styleLabel,
  specialLabelStyle,
}: Props<Context>) {
  const [ownState, setOwnState] = useState(false);
  // Both null and undefined hand the decision to the own state, but false doesn't: with isChecked
  // false and an own state of true, the box shows unchecked.
  const checked = isChecked ?? ownState;

  function toggle() {
    // Without a dataContext the handler gets undefined, which fits the default type of Context;
    // the cast covers that case.
    onCheckedChange?.(!checked, dataContext as Context);
    // Under an owner this value stays hidden behind isChecked and shows only if that becomes null
    // or undefined later.
    setOwnState(!checked);
  }

  return (
    <PressableArea
      accessibilityRole="checkbox"
      accessibilityLabel={accessibilityLabel}
      aria-checked={checked}
      disabled={disabled}
      onPress={toggle}
      style={[styles.row, styleContainer]}
    >
      {isSquare ? (
        <CheckSquare isChecked={checked} size={sizeIcon} checkMarkStyle={checkMarkStyle} />
      ) : isCircleDot ? (
        <CheckDotCircle isChecked={checked} size={sizeIcon} />
      ) : (
        <CheckCircle isChecked={checked} size={sizeIcon} />
      )}
      {(label || specialLabel) && (
        <AppText style={[styles.label, styleLabel]}>
          {label}
          {specialLabel && (
            <Text accessibilityRole="link" onPress={onPressLink} style={specialLabelStyle}>
              {specialLabel}
            </Text>
          )}
        </AppText>
      )}
    </PressableArea>
  );
}

/**
 * The minimum height keeps enough to press where the mark and label are lower than that.
 */
const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: percentOfWidth(2), minHeight: 44 },
  label: { flex: 1, color: Colors.txtMainColor, fontSize: textOfWidth(3.5) },
});
